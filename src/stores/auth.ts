import {
  postAccountsUsersWithdrawal,
  postDevicesFcm,
  postDevicesFcmRevokeAll,
} from '@/api/accounts';
import { type ApiResponse, setAccessToken } from '@/api/client';
import { errorStatus, isOutcomeUnknown } from '@/api/errors';
import { deletePushToken } from '@/foundation/pushToken';
import { forget, forgetWith, save } from '@/foundation/saved';
import { STORAGE_KEY_PUSH_TOKEN } from '@/foundation/storageKeys';
import { trackEvent } from '@/foundation/tracking/tracking';
import { log } from '@/platform/log';
import { clearWebData } from '@/platform/webData';
import type { PushDevice } from '@/records';
import { emptyForNextUser } from './auth/nextUser';
import { AuthSignIn } from './auth/signIn';
import { type Answer, endSession, enqueueRequest, requestFamily } from './requests';
import { rootOf, runIsolated } from './rootOf';

/** Error code of an account that is blocked but stays signed in. */
const BLOCKED_BUT_SIGNED_IN = 55502;

/**
 * The session: who is signed in, signing in and out. One model in five files, each extending the
 * one before: `auth/record`, `account`, `tokens`, `signIn`, and this.
 */
export const AuthStore = AuthSignIn.named('AuthStore')
  .props({
    isLoadingPushToken: false,
    isLoadingSignOut: false,
    /** The push token registered with the service. */
    pushToken: '',
    /** Error code of an account block that the user still has to be told about; -1 for none. */
    blockUserErrorCode: -1,
  })
  .actions((self) => ({
    setPushToken(token: string) {
      self.pushToken = token;
      if (token) save(STORAGE_KEY_PUSH_TOKEN, token);
      else forget(STORAGE_KEY_PUSH_TOKEN);
    },
    setBlockUserErrorCode(code: number) {
      log('setBlockUserErrorCode', code);
      self.blockUserErrorCode = code;
    },
  }))
  .actions((self) => {
    const push = requestFamily(self, 'isLoadingPushToken');
    const withdrawal = requestFamily(self, 'isLoadingSignOut');
    return {
      async postDevicesFcmAsync(body: PushDevice): Promise<ApiResponse | undefined> {
        if (!self.jwt) return undefined;
        return push.run((config) => postDevicesFcm(body, config), {
          name: 'postDevicesFcm',
          expects: 201,
          apply: () => self.setPushToken(body.registration_id),
        });
      },
      /** Revokes push messages for all of the user's phones. */
      async postDevicesFcmRevokeAllAsync(): Promise<ApiResponse | undefined> {
        if (!self.jwt) return undefined;
        const nobody = { registration_id: '', device_id: '', type: '', nickname: '' } as const;
        const owner = self.refreshToken;
        return push.run((config) => postDevicesFcmRevokeAll(nobody, config), {
          name: 'postDevicesFcmRevokeAll',
          // Sent during a sign-out, which is over before the response.
          outlivesSession: true,
          apply: () => {
            const isNextUserHere = self.refreshToken !== '' && self.refreshToken !== owner;
            if (isNextUserHere) return;
            self.setPushToken('');
            deletePushToken();
          },
          // Nobody repeats this after a sign-out, and the phone would keep showing the user's messages.
          onError: () => self.refreshToken === '' && deletePushToken(),
        });
      },
      postDevicesFcmAsyncCancel: () => push.cancel(),

      postAccountsUsersWithdrawalAsync(body: {
        template_id: number;
        withdrawal_reason: string;
      }): Promise<Answer> {
        const count = () => trackEvent('signout', { reason: body.withdrawal_reason });
        return withdrawal.run((config) => postAccountsUsersWithdrawal(body, config), {
          name: 'postAccountsUsersWithdrawal',
          expects: 204,
          afterwards: [count, () => rootOf(self).AuthStore.leaveAsUser()],
          // The account may have been deleted although the request failed, or by an earlier try (401).
          // If the user can't be loaded any more, the session ends.
          onError: async (error) => {
            if (!isOutcomeUnknown(error) && errorStatus(error) !== 401) return;
            await enqueueRequest(() => self.getAccountsUsersMeAsync()).answer.catch(
              () => undefined,
            );
            if (!self.jwt) runIsolated(count);
          },
        });
      },
      postAccountsUsersWithdrawalAsyncCancel: () => withdrawal.cancel(),
    };
  })
  .actions((self) => ({
    /**
     * Empties the phone for its next user. Whichever way a user leaves, or gives up signing in, ends
     * here.
     */
    removeUser(): void {
      const hadSession = self.jwt !== '' || self.userInfo !== undefined;
      setAccessToken();
      if (hadSession) endSession();
      self.isSignIn = false;
      self.jwt = '';
      self.refreshToken = '';
      self.pushToken = '';
      const stores = rootOf(self);
      runIsolated(
        () => stores.UserStore.initializeUserStore(),
        () => stores.MessageStore.initializeMessageStore(),
        // At the start of the app there was no session, and the first requests are already running.
        () => hadSession && emptyForNextUser(stores),
        () => hadSession && clearWebData(),
        () => forgetWith('auth'),
        () => self.setUserInfo(),
      );
    },
  }))
  .actions((self) => ({
    /** Ends the session. Call `initializeAuthStore` instead, which also cancels its requests. */
    signout(): void {
      log('signout');
      // Needs the access token, so it is sent before the token is removed.
      self.postDevicesFcmRevokeAllAsync().catch(() => undefined);
      self.removeUser();
    },
    clearAllAuthRequest() {
      self.postUsersSendVerifySmsAsyncCancel();
      self.postAuthenticationsTokenRefreshAsyncCancel();
      self.postDevicesFcmAsyncCancel();
      self.postUsersAppleLoginAsyncCancel();
      self.postUsersSmsLoginAsyncCancel();
      self.postUsersSignUpAsyncCancel();
      self.postAccountsUsersWithdrawalAsyncCancel();
      self.getAccountsUsersMeAsyncCancel();
      self.patchAccountsUsersMeAsyncCancel();
      self.postUsersAddActivityAsyncCancel();
      self.postUsersAddCategoriesAsyncCancel();
      self.postUsersSetAreaAsyncCancel();
      self.requestUsersAddLikeAreaAsyncCancel();
      self.postUsersCheckNicknameAsyncCancel();
      self.postUsersSetNicknameAsyncCancel();
      self.postUsersSetImageAsyncCancel();
    },
  }))
  .actions((self) => ({
    /**
     * Ends the session, which empties this store. With the code of an account that stays signed in,
     * only keeps the code.
     */
    initializeAuthStore(code?: number) {
      log('initializeAuthStore', code);
      if (code !== BLOCKED_BUT_SIGNED_IN) {
        self.clearAllAuthRequest();
        self.signout();
      }
      if (code !== undefined) self.setBlockUserErrorCode(code);
    },
  }))
  .actions((self) => ({
    /**
     * Signs out by the user's own choice: first unsubscribes from the live socket, while it is
     * still open.
     */
    leaveAsUser() {
      rootOf(self).MessageStore.sendWebSocketMessage({ type: 'unsubscription', token: self.jwt });
      self.initializeAuthStore();
    },
  }));
