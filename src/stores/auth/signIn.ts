import {
  postUsersAppleLogin,
  postUsersSendVerifySms,
  postUsersSignUp,
  postUsersSmsLogin,
} from '@/api/accounts';
import { isCanceled, isOutcomeUnknown } from '@/api/errors';
import { deletePushToken } from '@/foundation/pushToken';
import { save } from '@/foundation/saved';
import { STORAGE_KEY_USER_INFO } from '@/foundation/storageKeys';
import { crashlyticsTrack, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import type { AppleSignIn, SignUp, Tokens, Wrapped } from '@/records';
import { sameId } from '../merge';
import { type Answer, type RequestFamily, requestFamily, type Send } from '../requests';
import { rootOf, runIsolated } from '../rootOf';
import { AuthTokens, holdsData } from './tokens';

type SignInType = 'mobile' | 'apple';
type SmsSignIn = { mobile: number; auth_key: string };

/** Signing in with an SMS code or an Apple account, and signing up. */
export const AuthSignIn = AuthTokens.props({
  isSignIn: false,
  /** The user has just signed up: the first screens show their introductions. */
  isOnboarding: false,
  isLoadingSms: false,
  isLoadingSignIn: false,
})
  .actions((self) => ({
    setOnboarding(isOnboarding: boolean) {
      self.isOnboarding = isOnboarding;
    },
    /** Does nothing if the user's record could not be loaded. */
    signin() {
      if (!self.userInfo) return;
      self.isSignIn = true;
      runIsolated(() => crashlyticsTrack('User Signed In'));
    },
  }))
  .actions((self) => {
    const sms = requestFamily(self, 'isLoadingSms');
    const smsLogin = requestFamily(self, 'isLoadingSignIn');
    const appleLogin = requestFamily(self, 'isLoadingSignIn');
    const signUp = requestFamily(self, 'isLoadingSignIn');

    // Signing in and signing up take two requests: the first returns tokens, the second loads the user.
    // Each can fail alone, and the next attempt goes on from there:

    /** The second has failed, or is still running. */
    let unfinished:
      | { family: RequestFamily; retryKey: string; answer: Wrapped<Tokens> }
      | undefined;
    /**
     * The response to the first was lost, so that the account may exist: the phone number or Apple id of
     * a sign-up. Who then signs in by it is a new member.
     */
    let lostSignUp: string | undefined;

    /**
     * Sends a sign-in or sign-up and loads the user. If only the loading fails, the next attempt with
     * the same `retryKey` repeats just that: the code is already used up, or the new account exists.
     */
    function enter(
      family: RequestFamily,
      send: Send<Wrapped<Tokens>>,
      options: {
        name: string;
        /** What identifies a retry. The rest of the request may have changed since. */
        retryKey: readonly unknown[];
        onTokens?: () => void;
        onUser?: () => void;
        onError?: (error: unknown) => void;
      },
    ): Promise<Answer<Wrapped<Tokens>>> {
      const retryKey = options.retryKey.join('/');
      const isRetry =
        unfinished?.retryKey === retryKey && unfinished.answer.data.refresh === self.refreshToken;
      const earlier = isRetry ? unfinished?.answer : undefined;
      return family.run(earlier ? async () => ({ status: 200, data: earlier }) : send, {
        name: options.name,
        isSecret: true,
        expects: holdsData,
        onError: options.onError,
        apply: async (answer) => {
          const { access = '', refresh = '', user_id } = answer.data;
          unfinished = { family, retryKey, answer };
          if (!earlier) {
            const left = self.userInfo;
            // An earlier start that failed to load its user may have left another user's data here,
            // or a bare id.
            if (left && !(left.nickname && sameId(left.id, user_id)))
              rootOf(self).AuthStore.signout();
            self.setJwt(access);
            self.setRefreshToken(refresh);
            // If the app is closed before the user is loaded, the next start loads the record by
            // this id.
            if (user_id) save(STORAGE_KEY_USER_INFO, { id: user_id, nickname: '' });
            options.onTokens?.();
          }
          try {
            await self.getAccountsUsersMeAsync(user_id);
          } catch (error) {
            if (isCanceled(error)) throw error;
          }
          if (!self.userInfo) return;
          unfinished = undefined;
          options.onUser?.();
        },
      });
    }

    /**
     * Also gives up a sign-in whose user isn't loaded yet. Otherwise that user would be signed in
     * after all, now or at the next start.
     */
    const cancelSignIn = (family: RequestFamily) => () => {
      if (unfinished?.family === family && !self.isSignIn) {
        unfinished = undefined;
        self.getAccountsUsersMeAsyncCancel();
        self.postAuthenticationsTokenRefreshAsyncCancel();
        rootOf(self).AuthStore.removeUser();
        // The phone may still get push messages for an earlier session.
        deletePushToken();
        self.setOnboarding(false);
      }
      family.cancel();
    };

    const welcome = (type: SignInType) => {
      lostSignUp = undefined;
      self.setOnboarding(true);
      runIsolated(
        () => rootOf(self).UserStore.setSelectedLocationIndex(0),
        () => rootOf(self).UserStore.setSelectedLocationId(0),
        () => trackEvent('signup', { type }),
        () => oneSignalSendTag('signup', type),
      );
    };
    const signInBy = (type: SignInType, account: unknown) => () => {
      const isNew = lostSignUp === String(account);
      if (isNew) welcome(type);
      self.signin();
      if (!isNew) runIsolated(() => trackEvent('signin', { type }));
    };

    return {
      postUsersSendVerifySmsAsync(body: {
        mobile: number;
        android_hash_code: string;
      }): Promise<Answer> {
        return sms.run((config) => postUsersSendVerifySms(body, config), {
          name: 'postUsersSendVerifySms',
          isSecret: true,
        });
      },
      postUsersSendVerifySmsAsyncCancel: () => sms.cancel(),

      postUsersSmsLoginAsync(body: SmsSignIn): Promise<Answer<Wrapped<Tokens>>> {
        return enter(smsLogin, (config) => postUsersSmsLogin(body, config), {
          name: 'postUsersSmsLogin',
          retryKey: [body.mobile, body.auth_key],
          onUser: signInBy('mobile', body.mobile),
        });
      },
      postUsersSmsLoginAsyncCancel: cancelSignIn(smsLogin),

      postUsersAppleLoginAsync(body: AppleSignIn): Promise<Answer<Wrapped<Tokens>>> {
        return enter(appleLogin, (config) => postUsersAppleLogin(body, config), {
          name: 'postUsersAppleLogin',
          retryKey: [body.snsid],
          onUser: signInBy('apple', body.snsid),
        });
      },
      postUsersAppleLoginAsyncCancel: cancelSignIn(appleLogin),

      /** Creates the account. The screen then calls `signin` to start the session. */
      postUsersSignUpAsync(body: SignUp): Promise<Answer<Wrapped<Tokens>>> {
        const account = String(body.username ?? body.snsid);
        return enter(signUp, (config) => postUsersSignUp(body, config), {
          name: 'postUsersSignUp',
          retryKey: [account],
          onTokens: () => welcome(/^\d+$/.test(String(body.username)) ? 'mobile' : 'apple'),
          onError: (error) => {
            if (isOutcomeUnknown(error)) lostSignUp = account;
          },
        });
      },
      postUsersSignUpAsyncCancel: cancelSignIn(signUp),
    };
  });
