import { types } from 'mobx-state-tree';
import type { UserInfo } from '@/api/types';

export const AuthStore = types
  .model('AuthStore', {
    isSignIn: false,
    userInfo: types.frozen<UserInfo | null>(null),
    blockUserErrorCode: -1,
  })
  .actions((self) => ({
    setUserInfo(user: UserInfo | null | undefined) {
      self.userInfo = user ?? null;
    },
    initializeAuthStore(code?: number) {
      if (code !== undefined) self.blockUserErrorCode = code;
    },
  }))
  .actions((self) => ({
    /** Lays a change over the record as it is now. Nobody signed in: nothing changes. */
    changeUserInfo(change: (user: UserInfo) => Partial<UserInfo>) {
      if (self.userInfo) self.setUserInfo({ ...self.userInfo, ...change(self.userInfo) });
    },
  }));
