import { types } from 'mobx-state-tree';
import {
  deleteAccountsUsersUseridNotificationCrew,
  deleteAccountsUsersUseridNotificationKeyword,
  getUsersUseridNotifications,
  postAccountsUsersUseridNotificationCrew,
  postAccountsUsersUseridNotificationKeyword,
  postUsersAllowChattingPush,
  postUsersAllowMarketingPush,
  postUsersAllowServicePush,
  postUsersUseridNotificationsReadAll,
} from '@/api/accounts';
import type { ApiResponse } from '@/api/client';
import { getBanners } from '@/api/configuration';
import { PAGE_SIZE } from '@/api/paging';
import { readSaved, save } from '@/foundation/saved';
import { STORAGE_KEY_NEVER_SEE_FRONT_BANNER_IDS } from '@/foundation/storageKeys';
import type { Banner, CursorPage, Notification, UserInfo, Wrapped } from '@/records';
import { BANNER_PLATFORM } from '../bannerPlatform';
import { listOf, type Query, resultsOf } from '../paged';
import { type Answer, requestFamily, type Send } from '../requests';
import { rootOf } from '../rootOf';
import { signedInId } from './signedIn';

const FRONT_BANNERS = 0;

type FrontBanners = {
  response: ApiResponse<CursorPage<Banner>>;
  frontBanners: readonly Banner[];
};

type Config = Parameters<Send<unknown>>[0];

/** The user's notification settings, each with the endpoint that changes it. */
const switches = {
  allow_chatting_push: postUsersAllowChattingPush,
  allow_marketing_push: postUsersAllowMarketingPush,
  allow_service_push: postUsersAllowServicePush,
};
const notificationSwitches = {
  allow_crew_push: {
    on: (userId: number, config: Config) =>
      postAccountsUsersUseridNotificationCrew(userId, {}, config),
    off: deleteAccountsUsersUseridNotificationCrew,
  },
  allow_keyword_push: {
    on: (userId: number, config: Config) =>
      postAccountsUsersUseridNotificationKeyword(userId, {}, config),
    off: deleteAccountsUsersUseridNotificationKeyword,
  },
};

/** The list of notifications, and the settings for them. */
export const Notices = types
  .model({
    isLoadingFrontBanners: false,
    isLoadingNotification: false,
    isLoadingNotificationReadAll: false,
    isLoadingPush: false,
    frontBanners: listOf<Banner>(),
    isUnreadNotification: false,
  })
  .actions((self) => {
    const banners = requestFamily(self, 'isLoadingFrontBanners');
    const notifications = requestFamily(self, 'isLoadingNotification');
    const reading = requestFamily(self, 'isLoadingNotificationReadAll');
    const pushes = requestFamily(self, 'isLoadingPush');

    const switchNotification = (
      key: keyof typeof notificationSwitches,
      to: 'on' | 'off',
    ): Promise<Answer<Pick<UserInfo, 'notification'>>> | undefined => {
      const send = notificationSwitches[key]?.[to];
      if (!send) return undefined;
      return pushes.run<Pick<UserInfo, 'notification'>>(
        (config) => send(signedInId(self), config),
        { afterwards: [(settings) => rootOf(self).AuthStore.changeUserInfo(() => settings)] },
      );
    };

    return {
      async getFrontBannersAsync(): Promise<FrontBanners | undefined> {
        let hidden: readonly number[] = [];
        const params = {
          banner_type: FRONT_BANNERS,
          platform_type: BANNER_PLATFORM,
          page_size: PAGE_SIZE,
        };
        const response = await banners.run<CursorPage<Banner>>(
          async (config) => {
            const answer = await getBanners({ ...config, params });
            hidden = (await readSaved(STORAGE_KEY_NEVER_SEE_FRONT_BANNER_IDS)) ?? [];
            return answer;
          },
          {
            apply: (page) => {
              self.frontBanners = resultsOf(page).filter(({ id }) => !hidden.includes(id));
            },
          },
        );
        return response && { response, frontBanners: self.frontBanners };
      },
      async neverSeeFrontBanner(bannerId: number) {
        const hidden = (await readSaved(STORAGE_KEY_NEVER_SEE_FRONT_BANNER_IDS)) ?? [];
        if (hidden.includes(bannerId)) return;
        await save(STORAGE_KEY_NEVER_SEE_FRONT_BANNER_IDS, [...hidden, bannerId]);
      },

      getUsersUseridNotificationsAsync: (
        params?: Query,
      ): Promise<Answer<Wrapped<CursorPage<Notification>>>> =>
        notifications.run(
          (config) => getUsersUseridNotifications(signedInId(self), { ...config, params }),
          {
            name: 'getUsersUseridNotifications',
            apply: (body) => {
              self.isUnreadNotification = resultsOf(body?.data)[0]?.is_unread ?? false;
            },
          },
        ),
      postUsersUseridNotificationsReadAllAsync: (): Promise<Answer> =>
        reading.run((config) => postUsersUseridNotificationsReadAll(signedInId(self), config), {
          name: 'postUsersUseridNotificationsReadAll',
          apply: () => {
            // An older request could bring the unread state back.
            notifications.cancel();
            self.isUnreadNotification = false;
          },
        }),

      async postSetPushAsync(
        body: { value: boolean },
        key: keyof typeof switches,
      ): Promise<Answer<Wrapped<Partial<UserInfo>>>> {
        const send = switches[key];
        if (!send) return undefined;
        return pushes.run((config) => send(body, config), {
          afterwards: [(answer) => rootOf(self).AuthStore.changeUserInfo(() => answer.data)],
        });
      },
      postPushAsync: async (
        key: keyof typeof notificationSwitches,
      ): Promise<Answer<Pick<UserInfo, 'notification'>>> => switchNotification(key, 'on'),
      deletePushAsync: async (
        key: keyof typeof notificationSwitches,
      ): Promise<Answer<Pick<UserInfo, 'notification'>>> => switchNotification(key, 'off'),

      getFrontBannersAsyncCancel: () => banners.cancel(),
      getUsersUseridNotificationsAsyncCancel: () => notifications.cancel(),
      postUsersUseridNotificationsReadAllAsyncCancel: () => reading.cancel(),
      requestPushAsyncCancel: () => pushes.cancel(),
    };
  });
