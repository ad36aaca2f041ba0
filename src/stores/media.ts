import { types } from 'mobx-state-tree';
import { log } from '@/platform/log';

export const MediaStore = types
  .model('MediaStore', {
    /** From 0 to 1, shared by all players. The app starts muted. */
    videoVolume: 0,
  })
  .actions((self) => ({
    setVideoVolume(volume: number) {
      log('setVideoVolume', volume);
      self.videoVolume = volume;
    },
  }));
