/*
 * Passes each user event on to several measuring services, each with its own parameters.
 * `trackEvent` looks up the event's rule, then hands the event to one function per service, and
 * these can also be called directly. Each service call is wrapped in `ignoreFailure`, so one
 * failing service doesn't keep the event from the next. `initializeTrack` starts the services and
 * itself reports an event when a deferred link arrives.
 */
import { Platform } from 'react-native';
import { log } from '@/platform/log';
import { setConversionValue } from '@/platform/services/adNetwork';
import * as analytics from '@/platform/services/analytics';
import * as attribution from '@/platform/services/attribution';
import * as crashReporter from '@/platform/services/crashReporter';
import * as marketingPush from '@/platform/services/marketingPush';
import * as performance from '@/platform/services/performance';
import * as productAnalytics from '@/platform/services/productAnalytics';
import * as socialAds from '@/platform/services/socialAds';
import {
  IS_PRODUCTION,
  SDK_ADJUST_APP_TOKEN,
  SDK_AMPLITUDE_KEY,
  SDK_FACEBOOK_APP_ID,
} from '../config';
import type { RouteName } from '../routes';
import type { EventName, EventParams, MessageTriggers, UserTag } from './events';
import { ignoreFailure } from './ignoreFailure';
import {
  type AdsParams,
  type AttributionToken,
  attributionTokens,
  type EventCategory,
  eventRules,
} from './rules';

// Reports user events to the measuring services. Only production builds do so, except for the
// attribution service, which has a sandbox for test builds. No function here ever throws.

/**
 * Starts the services. `onDeferredLink` gets the link that was tapped before the app was installed.
 */
export async function initializeTrack(onDeferredLink: (link: string) => void): Promise<void> {
  // This and the attribution start run in every build, so they come before the production check
  // below.
  ignoreFailure(() => productAnalytics.initialize(SDK_AMPLITUDE_KEY));
  ignoreFailure(() =>
    attribution.start(
      {
        appToken: SDK_ADJUST_APP_TOKEN,
        environment: IS_PRODUCTION ? 'production' : 'sandbox',
        socialAdsAppId: SDK_FACEBOOK_APP_ID,
        readsLinkFromPasteboard: true,
        opensDeferredLinks: true,
      },
      (link) => {
        // Resolving the link may take time or fail; the event below neither waits for it nor
        // depends on it. A missing address is resolved as an empty string.
        ignoreFailure(async () =>
          onDeferredLink(await attribution.resolveLink(link.address ?? '')),
        );
        // Without an address the whole link object is reported instead.
        trackEvent('deferred_deeplink', { link: link.address ?? link });
      },
    ),
  );
  if (!IS_PRODUCTION) return;
  try {
    // All three have to be enabled before the two calls below; if one is rejected, neither session
    // tracking nor the ads service starts.
    await Promise.all([analytics.enable(), crashReporter.enable(), performance.enable()]);
    productAnalytics.trackSessions();
    socialAds.initialize({ appId: SDK_FACEBOOK_APP_ID, isAdvertiserTracked: true });
  } catch {
    // The next start tries again.
  }
}

/** Reports an event to every service that counts it, translated by `eventRules`. */
export function trackEvent<Name extends EventName>(
  name: Name,
  ...[params]: EventParams[Name] extends undefined ? [] : [params: EventParams[Name]]
): void {
  const values = params as EventParams[Name];
  // An event without a rule gets an empty category and no `reach`, so it goes to all the analytics
  // and ads services.
  const { category = '', reach, adsParams, isAttributed, revenue } = eventRules[name] ?? {};
  eventTrack(name, category, values);
  // `reach` narrows the audience: when absent, all services are included; "analytics" leaves only
  // the general analytics and the breadcrumb; any other value drops product analytics but keeps
  // the ads service.
  if (!reach) amplitudeEventTrack(name, category, values);
  if (reach !== 'analytics') {
    facebookEventTrack(name, category, adsParams ? adsParams(values) : values);
  }
  // Only some events have a token, hence the partial type; the others end here without an
  // attribution call.
  const token = (attributionTokens as Partial<Record<EventName, AttributionToken>>)[name];
  // Compared with false, because a rule without `isAttributed` yields undefined and its event must
  // still be sent.
  if (token && isAttributed?.(values) !== false) adjustEventTrack(token, revenue?.(values));
}

/** Reports to the general analytics; the crash reporter keeps the name as a breadcrumb. */
export function eventTrack<Name extends EventName>(
  name: Name,
  category?: EventCategory,
  params?: EventParams[Name],
): void {
  if (!IS_PRODUCTION) {
    log('Event', name, category, params);
    return;
  }
  // The spread turns missing parameters into an empty object and hands over a copy of the others.
  ignoreFailure(() => analytics.event(name, { ...params }));
  crashlyticsTrack(name);
}

export function amplitudeEventTrack<Name extends EventName>(
  name: Name,
  _category?: EventCategory,
  params?: EventParams[Name],
): void {
  if (IS_PRODUCTION) ignoreFailure(() => productAnalytics.event(name, { ...params }));
}

export function facebookEventTrack<Name extends EventName>(
  name: Name,
  _category?: EventCategory,
  params?: EventParams[Name] | AdsParams,
): void {
  if (IS_PRODUCTION) ignoreFailure(() => socialAds.event(name, { ...params }));
}

/** Revenue in won is sent only with the token of a confirmed purchase. */
export function adjustEventTrack(token: AttributionToken, revenue?: number): void {
  // Zero or missing revenue counts as none. With the `revenue_front` token, 12,000 gives an amount
  // of 12,000 KRW; with another token the same value is dropped and the event is still sent.
  const hasRevenue = token === attributionTokens.revenue_front && revenue;
  ignoreFailure(() =>
    attribution.event(token, hasRevenue ? { amount: revenue, currency: 'KRW' } : undefined),
  );
}

export function screenTrack(name: RouteName): void {
  if (IS_PRODUCTION) ignoreFailure(() => analytics.screenView(name, name));
}

export function crashlyticsTrack(message: string): void {
  if (IS_PRODUCTION) ignoreFailure(() => crashReporter.breadcrumb(message));
}

export function crashlyticsErrorTrack(error: unknown, _label?: string): void {
  if (IS_PRODUCTION) ignoreFailure(() => crashReporter.recordError(error));
}

/**
 * Tags are sent as text: 3 becomes "3", 0 stays "0", and a missing value becomes an empty string.
 */
export function oneSignalSendTag(key: UserTag, value?: string | number): void {
  if (IS_PRODUCTION) ignoreFailure(() => marketingPush.addTag(key, String(value ?? '')));
}

export function oneSignalAddTrigger<Key extends keyof MessageTriggers>(
  key: Key,
  value: MessageTriggers[Key],
): void {
  if (IS_PRODUCTION) ignoreFailure(() => marketingPush.addTrigger(key, value));
}

/**
 * Does nothing outside iOS. The promise resolves without waiting for the ad network, so it tells
 * nothing about success.
 */
export async function updateConversionValue(value: number): Promise<void> {
  if (IS_PRODUCTION && Platform.OS === 'ios') ignoreFailure(() => setConversionValue(value));
}
