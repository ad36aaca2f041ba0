import { types } from 'mobx-state-tree';
import { save } from '@/foundation/saved';
import { STORAGE_KEY_IS_VISIBLE_MAP_VIEW_HISTORY } from '@/foundation/storageKeys';

export const CommunityStore = types
  .model('CommunityStore', {
    /** Whether the community showed its map when it was last open. */
    isVisibleMapViewHistory: false,
  })
  .actions((self) => ({
    setIsVisibleMapViewHistory(isShown: boolean) {
      self.isVisibleMapViewHistory = isShown;
      save(STORAGE_KEY_IS_VISIBLE_MAP_VIEW_HISTORY, isShown);
    },
  }));
