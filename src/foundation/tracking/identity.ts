import { deviceLocale } from '@/platform/locale';
import * as analytics from '@/platform/services/analytics';
import * as crashReporter from '@/platform/services/crashReporter';
import * as deepLinkService from '@/platform/services/deepLinkService';
import * as marketingPush from '@/platform/services/marketingPush';
import * as messenger from '@/platform/services/messenger';
import * as productAnalytics from '@/platform/services/productAnalytics';
import type { UserInfo } from '@/records';
import { IS_PRODUCTION, SDK_CHANNEL_TALK_KEY } from '../config';
import { ignoreFailure } from './ignoreFailure';
import { oneSignalSendTag } from './tracking';

/** Counts since the start of the app or the last sign-out. */
const runCounters = { upload_count: 0, delete_count: 0, crew_count: 0, crewchat_count: 0 };
type RunCounter = keyof typeof runCounters;

/** Identifies the user to the measuring services; without a user it resets them. */
export function setTrackUserProps(
  user: UserInfo | undefined,
  activityProduct: string,
  activityName: string,
  abTestType: number,
  abTestTypeOnboarding: number,
): void {
  const abTests = {
    abtest: String(abTestType),
    ab_onboarding_activity: String(abTestTypeOnboarding),
  };
  if (user) {
    channelTalkBoot();
    if (IS_PRODUCTION) identify(user, activityProduct, activityName, abTests);
  } else {
    ignoreFailure(messenger.shutdown);
    if (IS_PRODUCTION) clearIdentity(abTests);
  }
}

function identify(
  user: UserInfo,
  activityProduct: string,
  activityName: string,
  abTests: Record<string, string>,
): void {
  const id = String(user.id);
  const properties = {
    nickname: user.nickname,
    activity_product: activityProduct || 'all_all',
    push_agreement: String(user.allow_marketing_push ?? false),
    ...abTests,
  };
  ignoreFailure(() => analytics.setUserId(id));
  ignoreFailure(() => analytics.setUserProperties({ user_id: id, ...properties }));

  ignoreFailure(() => productAnalytics.setUserId(id));
  ignoreFailure(() => productAnalytics.setUserProperties({ user_id: user.id, ...properties }));

  ignoreFailure(() => marketingPush.login(id));
  ignoreFailure(() => marketingPush.addEmail(user.email ?? ''));
  ignoreFailure(() => marketingPush.addSms(phoneNumber(user)));
  oneSignalSendTag('nickname', user.nickname);
  oneSignalSendTag('activity', activityName);
  oneSignalSendTag('upload_second', user.seller_counts?.all_product_count);
  oneSignalSendTag('purchase', user.buyer_counts?.all_order_count);
  oneSignalSendTag('pinned_feed', user.interested_board_count);

  ignoreFailure(() => crashReporter.setUserId(id));
  ignoreFailure(() =>
    crashReporter.setAttributes({
      ...fieldTexts(user),
      email: user.email ?? '',
      phone_number: phoneNumber(user),
      nickname: user.nickname,
    }),
  );
  ignoreFailure(() => deepLinkService.setIdentity(id));
}

function clearIdentity(abTests: Record<string, string>): void {
  for (const name of Object.keys(runCounters) as RunCounter[]) runCounters[name] = 0;

  ignoreFailure(() => analytics.setUserId(null));
  ignoreFailure(analytics.reset);
  ignoreFailure(() => analytics.setUserProperties(abTests));

  ignoreFailure(() => productAnalytics.setUserId(null));
  ignoreFailure(productAnalytics.clearUserProperties);
  ignoreFailure(() => productAnalytics.setUserProperties(abTests));

  ignoreFailure(marketingPush.logout);
  ignoreFailure(() => crashReporter.setUserId(''));
  ignoreFailure(() => crashReporter.setAttributes({}));
  ignoreFailure(deepLinkService.logout);
}

/** The general analytics get the count before this event: the first upload is number 0. */
export function addTrackUserProps(name: string, value: number): void {
  const text = String(name in runCounters ? runCounters[name as RunCounter]++ : value);
  ignoreFailure(() => analytics.setUserProperties({ [name]: text }));
  ignoreFailure(() => productAnalytics.increase(name, value));
}

/** Starts the customer service's messenger, for a guest or for a member. */
export function channelTalkBoot(user?: UserInfo): void {
  const isUnwilling = user ? !user.allow_marketing_push : false;
  ignoreFailure(() =>
    messenger.boot({
      pluginKey: SDK_CHANNEL_TALK_KEY,
      language: messengerLanguage(),
      tracksDefaultEvents: true,
      unsubscribesEmail: isUnwilling,
      unsubscribesTexting: isUnwilling,
      hidesPopups: isUnwilling,
      ...(user && {
        memberId: String(user.id),
        profile: {
          ...fieldTexts(user),
          name: user.nickname,
          email: user.email ?? '',
          mobileNumber: phoneNumber(user),
          avatarUrl: user.image?.url ?? '',
        },
      }),
    }),
  );
}

function messengerLanguage(): 'ko' | 'en' | 'jp' {
  const locale = deviceLocale().toLowerCase();
  if (locale.includes('ko')) return 'ko';
  return locale.includes('en') ? 'en' : 'jp';
}

const phoneNumber = ({ mobile }: UserInfo) => (mobile ? `+82${mobile}` : '');

const fieldTexts = (user: UserInfo): Record<string, string> =>
  Object.fromEntries(
    Object.entries(user).map(([field, value]) => [field, JSON.stringify(value) ?? '']),
  );
