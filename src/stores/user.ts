import { applySnapshot, types } from 'mobx-state-tree';
import { SCREEN_COMMUNITY, SCREEN_HOME, SCREEN_PRODUCT } from '@/foundation/routes';
import { forgetWith, save } from '@/foundation/saved';
import { STORAGE_KEY_LAST_TAB_NAME } from '@/foundation/storageKeys';
import { ChosenAreas } from './user/areas';
import { Follows } from './user/follows';
import { Notices } from './user/notices';
import { Registered } from './user/registered';

/** Other tabs are remembered as the home. */
const rememberedTab = (tab: string) =>
  ([SCREEN_PRODUCT, SCREEN_COMMUNITY] as const).find((name) => name === tab) ?? SCREEN_HOME;

/** Everything that belongs to the signed-in user. */
export const UserStore = types
  .compose('UserStore', Follows, Notices, Registered, ChosenAreas)
  .props({ lastTabName: types.optional(types.string, SCREEN_HOME) })
  .actions((self) => ({
    setLastTabName(tab: string) {
      const name = rememberedTab(tab);
      self.lastTabName = name;
      save(STORAGE_KEY_LAST_TAB_NAME, name);
    },
    clearAllUserRequest() {
      self.getFrontBannersAsyncCancel();
      self.accountsUsersUseridFollowAsyncCancel();
      self.getUsersUseridNotificationsAsyncCancel();
      self.postUsersUseridNotificationsReadAllAsyncCancel();
      self.requestPushAsyncCancel();
      self.requestMyFollowListAsyncCancel();
      self.requestMyProfileListAsyncCancel();
      self.getAccountsUsersUseridReceivedReviewsAsyncCancel();
      self.requestMyKeywordListAsyncCancel();
      self.requestMyBankAccountAsyncCancel();
      self.requestMyDeliveryAddressAsyncCancel();
    },
  }))
  .actions((self) => ({
    /** Resets the store for the next user. */
    initializeUserStore() {
      self.clearAllUserRequest();
      applySnapshot(self, { lastTabName: '' });
      forgetWith('user');
    },
  }));
