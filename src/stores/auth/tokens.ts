import { when } from 'mobx';
import { getAccountsUsersUserid, postAuthenticationsTokenRefresh } from '@/api/accounts';
import { type ApiResponse, renewAccessTokenBy, setAccessToken } from '@/api/client';
import type { Id } from '@/api/endpoint';
import { errorStatus, isProxyPage } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { MAX_MY_KEYWORD_LIST_COUNT } from '@/foundation/config';
import { forget, save } from '@/foundation/saved';
import { STORAGE_KEY_JWT, STORAGE_KEY_REFRESH_TOKEN } from '@/foundation/storageKeys';
import { log } from '@/platform/log';
import type { UserInfo, Wrapped } from '@/records';
import { type Answer, enqueueRequest, requestFamily } from '../requests';
import { rootOf } from '../rootOf';
import { UserAccount } from './account';
import { needsRenewal, remainingTokenTime } from './tokenTime';

/** A response with status 200 and the expected record. */
export function holdsData({ status, data }: ApiResponse<Partial<Wrapped<unknown>>>): boolean {
  return status === 200 && Boolean(data?.data);
}

/** Timeout and rate limit: worth a retry, and no reason to end the session. */
const LATER = [408, 429];

/** The service rejected the request, rather than failing or being cancelled. */
const isRefusal = (error: unknown) => {
  const status = errorStatus(error) ?? 0;
  return status >= 400 && status < 500 && !LATER.includes(status) && !isProxyPage(error);
};

/**
 * Everything else waits this long for a renewal, then uses the old token: it may still be valid, also
 * after its time if the phone's clock is wrong.
 */
const RENEWAL_PATIENCE = 3_000;

/** Access token, refresh token and the id of their user. */
export const AuthTokens = UserAccount.props({
  isLoadingToken: false,
  /** The access token. */
  jwt: '',
  refreshToken: '',
})
  .actions((self) => ({
    setJwt(token: string) {
      self.jwt = token;
      setAccessToken(token);
      if (token) save(STORAGE_KEY_JWT, token);
      else forget(STORAGE_KEY_JWT);
    },
    setRefreshToken(token: string) {
      self.refreshToken = token;
      if (token) save(STORAGE_KEY_REFRESH_TOKEN, token);
      else forget(STORAGE_KEY_REFRESH_TOKEN);
    },
  }))
  .actions((self) => {
    const refresh = requestFamily(self, 'isLoadingToken');
    let renewedAt: number | undefined;
    const renew = async (
      isForced = false,
    ): Promise<ApiResponse<{ access?: string }> | undefined> => {
      if (!isForced) {
        log('JWT remainTime', remainingTokenTime(self.jwt));
        if (!needsRenewal(self.jwt, renewedAt)) return undefined;
      }
      const body = { refresh: self.refreshToken };
      if (!body.refresh) return undefined;
      return refresh.run((config) => postAuthenticationsTokenRefresh(body, config), {
        name: 'postAuthenticationsTokenRefresh',
        isSecret: true,
        apply: (data) => {
          if (!data?.access) throw new Error('The answer holds no access token');
          renewedAt = Date.now();
          self.setJwt(data.access);
        },
        onError: (error) => {
          if (isRefusal(error)) rootOf(self).AuthStore.initializeAuthStore();
        },
      });
    };
    const untilRenewed = () =>
      when(() => !self.isLoadingToken, { timeout: RENEWAL_PATIENCE }).catch(() => undefined);
    return {
      /** Renews the access token if it expires soon, or always if forced. */
      postAuthenticationsTokenRefreshAsync: renew,
      postAuthenticationsTokenRefreshAsyncCancel: () => refresh.cancel(),
      /**
       * Renews the access token if it expires soon, before something that needs it. Never fails, and
       * doesn't wait long on a bad network.
       */
      async freshenToken(): Promise<void> {
        if (self.isLoadingToken) return;
        renew().catch(() => undefined);
        await untilRenewed();
      },
      /**
       * Returns undefined while the access token is valid, or if a new one would expire as early.
       */
      renewEndedToken(): Promise<unknown> | undefined {
        if (!(remainingTokenTime(self.jwt) <= 0)) return undefined;
        if (!self.isLoadingToken) {
          if (!needsRenewal(self.jwt, renewedAt)) return undefined;
          renew().catch(() => undefined);
        }
        return untilRenewed();
      },
    };
  })
  .actions((self) => ({
    afterCreate: () => renewAccessTokenBy(self.renewEndedToken),
  }))
  .actions((self) => {
    const user = requestFamily(self, 'isLoadingUser');
    return {
      /** Loads the signed-in user, or the one who is signing in. */
      getAccountsUsersMeAsync(userId?: Id): Promise<Answer<Wrapped<UserInfo>>> {
        const id = userId ?? self.userInfo?.id ?? -1;
        let take: ReturnType<typeof self.beginUserInfoLoad>;
        return user.run((config) => getAccountsUsersUserid(id, config), {
          name: 'getAccountsUsersMe',
          expects: holdsData,
          // Not earlier: a queued request already knows the changes made while it waited.
          prepare: () => {
            take = self.beginUserInfoLoad();
          },
          apply: ({ data }) => take(data),
          afterwards: [
            () =>
              rootOf(self).UserStore.getAccountsUsersUseridKeywordsAsync({
                page_size: MAX_MY_KEYWORD_LIST_COUNT,
              }),
            () =>
              rootOf(self).UserStore.getAccountsUsersUseridDeliveryAddressAsync(id, {
                page_size: PAGE_SIZE,
              }),
          ],
          onError: async (error) => {
            // The caller can retry once with the renewed token.
            if (errorStatus(error) === 401 && self.refreshToken) {
              await self.postAuthenticationsTokenRefreshAsync(true);
            } else if (isRefusal(error)) {
              rootOf(self).AuthStore.initializeAuthStore();
            }
          },
        });
      },
      getAccountsUsersMeAsyncCancel: () => user.cancel(),
    };
  })
  .actions((self) => ({
    /**
     * Reloads the user's record after a change that only the service can count. During a withdrawal
     * there is no record any more, and a refusal would end the session too early.
     */
    async renewUserInfo(): Promise<Answer> {
      if (rootOf(self).AuthStore.isLoadingSignOut) return undefined;
      return enqueueRequest(() => self.getAccountsUsersMeAsync()).answer;
    },
  }));
