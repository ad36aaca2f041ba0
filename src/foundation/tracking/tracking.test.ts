/*
 * Runs the event and identity reporting against recording services and compares the calls that
 * each action leaves behind. `build` loads the tracking code, the identity code and the recorder
 * together for one RUN_ENV, so they share one set of module instances and begin with no user and
 * no recorded calls. Its `calls` flattens each record to "service.call" followed by the arguments.
 * The tests cover what stays silent outside production, how one event differs per service, what a
 * failing service affects, and how a user is set and cleared.
 */
import { expect, it, vi } from 'vitest';
import type { UserInfo } from '@/records';

const user: UserInfo = {
  id: 7,
  nickname: '산들',
  mobile: '1012345678',
  allow_marketing_push: true,
  seller_counts: { all_product_count: 3 },
  interested_board_count: 5,
};

/** Modules read build values once, when loaded, so each case loads them anew. */
async function build(runEnv: string) {
  // Has to precede the imports below, because the build values are fixed while the modules load.
  globalThis.__QUAREL_ENV__ = { ...globalThis.__QUAREL_ENV__, RUN_ENV: runEnv };
  // Without this the imports would return the modules of the previous case, with its RUN_ENV and
  // its counters.
  vi.resetModules();
  vi.spyOn(console, 'log').mockReturnValue();
  const tracking = await import('./tracking');
  const identity = await import('./identity');
  // Imported after the reset, so that it is the same instance the freshly loaded services write
  // to.
  const { recorded, clearRecorded } = await import('@/platform/services/recorder');
  const calls = (service?: string) =>
    recorded(service).map(({ service, call, args }) => [`${service}.${call}`, ...args]);
  return { ...tracking, ...identity, recorded, clearRecorded, calls };
}

// Only the exact value "prd" counts as production: an empty value and the upper-case "PRD" behave
// like "stg".
it.each(['', 'PRD', 'stg'])(
  'reports no events from a build whose RUN_ENV is "%s"',
  async (runEnv) => {
    const app = await build(runEnv);

    await app.initializeTrack(() => undefined);
    app.trackEvent('like_feed', { feed_id: 1 });
    app.trackEvent('follow', { place: 'profile', target_id: 2 });
    app.screenTrack('Communty');
    app.crashlyticsErrorTrack(new Error('broken'));
    app.oneSignalSendTag('search', '텐트');
    app.oneSignalAddTrigger('open_map', 'find');
    app.setTrackUserProps(user, '', '', 0, 0);
    app.setTrackUserProps(undefined, '', '', 0, 0);

    // Product analytics and attribution start before the production check, and attribution events
    // go to its sandbox. Of the two tracked events only one leaves an attribution call. The
    // messenger boots for the user and shuts down when there is none.
    expect(app.calls().map(([call]) => call)).toEqual([
      'productAnalytics.initialize',
      'attribution.start',
      'attribution.event',
      'messenger.boot',
      'messenger.shutdown',
    ]);
    expect(app.recorded('attribution')[0]?.args[0]).toMatchObject({ environment: 'sandbox' });
  },
);

it('translates an event for each service', async () => {
  const app = await build('prd');
  // Clears the recorder first, so that each list holds the calls of a single action, in order.
  const reports = (track: () => void) => {
    app.clearRecorded();
    track();
    return app.calls();
  };

  const trade = { price: 12_000, seller_id: 3, product_id: 4 };
  expect(reports(() => app.trackEvent('click_payment', trade))).toEqual([
    ['analytics.event', 'click_payment', trade],
    ['crashReporter.breadcrumb', 'click_payment'],
    ['productAnalytics.event', 'click_payment', trade],
    ['socialAds.event', 'click_payment', trade],
    ['attribution.event', 'wo1tlz', undefined],
  ]);
  // This event's rule has a `reach` that skips product analytics but keeps the ads service. Its
  // price of 12,000 becomes the attributed amount.
  expect(reports(() => app.trackEvent('revenue_front', trade))).toEqual([
    ['analytics.event', 'revenue_front', trade],
    ['crashReporter.breadcrumb', 'revenue_front'],
    ['socialAds.event', 'revenue_front', trade],
    ['attribution.event', 'fy2bqs', { amount: 12_000, currency: 'KRW' }],
  ]);
  // Only the ads service gets the renamed parameter; the others receive `type` as it was passed.
  expect(reports(() => app.trackEvent('signup', { type: 'apple' }))).toContainEqual([
    'socialAds.event',
    'signup',
    { content_name: 'apple' },
  ]);
  // The 500 is dropped, because this token is not the one of `revenue_front`.
  expect(reports(() => app.adjustEventTrack('gp5wle', 500))).toEqual([
    ['attribution.event', 'gp5wle', undefined],
  ]);
  // The token is right here, but zero is no revenue, so no amount is sent.
  expect(reports(() => app.adjustEventTrack('fy2bqs', 0))).toEqual([
    ['attribution.event', 'fy2bqs', undefined],
  ]);

  // Attribution can depend on the parameters: the same event name ends with an attribution call
  // for a "usual" room, while a "quick" one stops at four calls.
  const quick = reports(() => app.trackEvent('chat_second', { room_id: 1, type: 'quick' }));
  const usual = reports(() => app.trackEvent('chat_second', { room_id: 1, type: 'usual' }));
  expect(quick).toHaveLength(4);
  expect(usual.at(-1)).toEqual(['attribution.event', 'ud3hqc', undefined]);
});

it('reports to the other services when one fails', async () => {
  const app = await build('prd');
  // Has to follow `build`, which resets the modules: this import then yields the instance that the
  // tracking code calls through its namespace.
  vi.spyOn(await import('@/platform/services/analytics'), 'event').mockImplementation(() => {
    throw new Error('no connection');
  });

  app.trackEvent('profile_edit');

  expect(app.calls().map(([call]) => call)).toEqual([
    'crashReporter.breadcrumb',
    'productAnalytics.event',
    'socialAds.event',
  ]);
});

it('passes on the link that was tapped before the installation', async () => {
  const app = await build('stg');
  const onDeferredLink = vi.fn();
  await app.initializeTrack(onDeferredLink);

  // The second argument of `attribution.start` is the link callback; calling it plays the part of
  // the service.
  const report = app.recorded('attribution')[0]?.args[1] as (link: object) => void;
  report({ address: 'https://brand1.quarel.example/goods/9' });

  // The link is resolved asynchronously before it is passed on, so the call has to be waited for.
  await vi.waitFor(() =>
    expect(onDeferredLink).toHaveBeenCalledWith('https://brand1.quarel.example/goods/9'),
  );
});

it('sets the identity, counts events of this run, and clears both', async () => {
  const app = await build('prd');

  app.setTrackUserProps(user, '', '등산', 1, 0);
  // Neither the order nor further calls matter here. The phone number gains "+82", and the product
  // count of 3 is sent as the text "3".
  expect(app.calls()).toEqual(
    expect.arrayContaining([
      ['analytics.setUserId', '7'],
      ['productAnalytics.setUserId', '7'],
      ['marketingPush.login', '7'],
      ['marketingPush.addEmail', ''],
      ['marketingPush.addSms', '+821012345678'],
      ['marketingPush.addTag', 'activity', '등산'],
      ['marketingPush.addTag', 'upload_second', '3'],
      ['marketingPush.addTag', 'purchase', ''],
      ['crashReporter.setUserId', '7'],
      ['deepLinkService.setIdentity', '7'],
    ]),
  );
  expect(app.recorded('productAnalytics')[1]?.args[0]).toEqual({
    user_id: 7,
    nickname: '산들',
    activity_product: 'all_all',
    push_agreement: 'true',
    abtest: '1',
    ab_onboarding_activity: '0',
  });

  // Calls without the property, including those whose first argument is null, drop out. A count of
  // "0" stays, because it is a non-empty string.
  const uploads = () =>
    app
      .recorded('analytics')
      .map(({ args }) => (args[0] as { upload_count?: string } | null)?.upload_count)
      .filter(Boolean);
  app.addTrackUserProps('upload_count', 1);
  app.addTrackUserProps('upload_count', 1);
  // Each report carries the count before its own addition: the first sends "0", the second "1".
  expect(uploads()).toEqual(['0', '1']);

  app.clearRecorded();
  app.setTrackUserProps(undefined, '', '', 1, 0);
  // Here the order counts: the test groups are set after the user properties are cleared, since
  // clearing later would remove them again.
  expect(app.calls()).toEqual([
    ['messenger.shutdown'],
    ['analytics.setUserId', null],
    ['analytics.reset'],
    ['analytics.setUserProperties', { abtest: '1', ab_onboarding_activity: '0' }],
    ['productAnalytics.setUserId', null],
    ['productAnalytics.clearUserProperties'],
    ['productAnalytics.setUserProperties', { abtest: '1', ab_onboarding_activity: '0' }],
    ['marketingPush.logout'],
    ['crashReporter.setUserId', ''],
    ['crashReporter.setAttributes', {}],
    ['deepLinkService.logout'],
  ]);
  // Signing out has reset the counter, so the next report starts at "0" again instead of "2".
  app.addTrackUserProps('upload_count', 1);
  expect(uploads()).toEqual(['0']);
});

it('starts the messenger for guests and members, without advertising for those who refused it', async () => {
  const app = await build('stg');

  app.channelTalkBoot();
  app.channelTalkBoot({ ...user, allow_marketing_push: false });

  // One record per boot, in call order: first the guest, then the member.
  const [guest, member] = app.recorded('messenger').map(({ args }) => args[0]);
  expect(guest).toMatchObject({ unsubscribesEmail: false, hidesPopups: false });
  expect(guest).not.toHaveProperty('memberId');
  expect(guest).not.toHaveProperty('profile');
  expect(member).toMatchObject({
    memberId: '7',
    unsubscribesEmail: true,
    hidesPopups: true,
    profile: { name: '산들', mobileNumber: '+821012345678', avatarUrl: '' },
  });
});
