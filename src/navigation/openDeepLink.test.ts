import { StackActions } from '@react-navigation/native';
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { WEB_SERVICE_ORIGIN } from '@/foundation/config';
import { recordingServer } from '../../test/recordingServer';
import { type Screen, stack } from '../../test/screenStack';
import { isLinkLoading, openDeepLink } from './openDeepLink';

const product = (productId: number): Screen => ['ProductDetail', { productId }];
const crewFeed = (crewId: number, crewFeedId: number): Screen => [
  'CrewFeedDetail',
  { crewId, crewFeedId },
];
const feed = (feedId: number): Screen => ['FeedDetail', { feedId }];
const setting: Screen = ['SettingNotification', undefined];

describe('a link', () => {
  it.each<{ is: string; link: string; before: Screen[]; after: Screen[] }>([
    { is: 'opens its page', link: 'goods/5', before: [], after: [product(5)] },
    {
      is: 'to the shown page does nothing',
      link: 'goods/5',
      before: [product(5)],
      after: [product(5)],
    },
    {
      is: 'to an open page goes back to it, as it was',
      link: 'goods/5',
      before: [['ProductDetail', { productId: '5', entryPoint: 'a' }], feed(1), product(7)],
      after: [['ProductDetail', { productId: '5', entryPoint: 'a' }]],
    },
    {
      is: 'to a page that is open twice goes back to the nearer one',
      link: 'goods/5',
      before: [product(5), feed(1), product(5), feed(2)],
      after: [product(5), feed(1), product(5)],
    },
    {
      is: 'to another page of the shown screen opens it',
      link: 'goods/5',
      before: [product(7)],
      after: [product(7), product(5)],
    },
    {
      is: 'opens a post, though a product with the same number is shown',
      link: 'feed/5',
      before: [product(5)],
      after: [product(5), feed(5)],
    },
    {
      is: "opens a crew's post, though one of another crew with the same number is shown",
      link: 'crew/2/feed/5',
      before: [crewFeed(1, 5)],
      after: [crewFeed(1, 5), crewFeed(2, 5)],
    },
    {
      is: 'opens a product from the filtered list',
      link: 'goods/5',
      before: [['ProductFiltering', undefined]],
      after: [['ProductFiltering', undefined], product(5)],
    },
    {
      is: 'to a search replaces the keyword and the filters of the open one',
      link: 'search/tent',
      before: [['Search', { keyword: 'bag', activityId: 3 }], product(5)],
      after: [['Search', { keyword: 'tent' }]],
    },
    {
      is: 'to a form keeps the one that is being filled in',
      link: 'feedupload?activity=1',
      before: [
        ['ModalFeedUpload', { activityId: 2 }],
        ['ModalLocationSearch', undefined],
      ],
      after: [
        ['ModalFeedUpload', { activityId: 2 }],
        ['ModalLocationSearch', undefined],
      ],
    },
    {
      is: 'to the shown settings does nothing',
      link: 'notificationsetting',
      before: [setting],
      after: [setting],
    },
    { is: 'with an unknown key does nothing', link: 'cart/1', before: [feed(1)], after: [feed(1)] },
  ])('$is', async ({ link, before, after }) => {
    const { handle, screens } = stack(...before);
    await openDeepLink(`${WEB_SERVICE_ORIGIN}/${link}`, handle);
    expect(screens()).toEqual(after);
  });
});

describe("a link to a crew's chat", () => {
  let server: Awaited<ReturnType<typeof recordingServer>>;
  beforeAll(async () => {
    server = await recordingServer();
  });
  afterAll(() => server.close());
  beforeEach(() => {
    server.requests.length = 0;
  });

  const link = 'duzuvarirared://crew/7/crewchat/3';
  const chat = { id: 3, room_id: 812, crew: { id: 7 } };
  const room: Screen = [
    'MessageDetailCrew',
    {
      roomId: 812,
      roomType: 'crew',
      crewId: 7,
      crewChatId: 3,
      crewChatData: chat,
      entryPoint: 'crew_crewchatlist',
    },
  ];

  it('opens the room that the service returns', async () => {
    server.answer(() => ({ body: chat }));
    const { handle, screens } = stack(['MessageDetailProduct', { roomId: '' }]);
    await openDeepLink(link, handle);
    expect(server.last().url).toBe('/crews/7/crewchats/3');
    expect(screens().slice(1)).toEqual([room]);
  });

  it('returns to the room if it is open', async () => {
    server.answer(() => ({ body: chat }));
    const { handle, screens } = stack(['MessageDetailCrew', { roomId: '812' }], feed(1));
    await openDeepLink(link, handle);
    expect(screens()).toEqual([['MessageDetailCrew', { roomId: '812' }]]);
  });

  it('also opens above a screen that the user has opened meanwhile, but not after a later link', async () => {
    server.answer(() => ({ body: chat, delay: 50 }));
    const { handle, screens } = stack(feed(1));
    const opening = openDeepLink(link, handle);
    handle.dispatch(StackActions.push('FeedDetail', { feedId: 1 }));
    expect(isLinkLoading()).toBe(true);
    await opening;
    expect(screens()).toEqual([feed(1), feed(1), room]);
    expect(isLinkLoading()).toBe(false);

    const outdated = openDeepLink('duzuvarirared://crew/7/crewchat/4', handle);
    await openDeepLink('duzuvarirared://feed/2', handle);
    expect(isLinkLoading()).toBe(false);
    await outdated;
    expect(screens()).toEqual([feed(1), feed(1), room, feed(2)]);
  });

  it.each([
    [404, 'errorNotfoundCrewChat'],
    [403, 'errorAccessFailCrew'],
    [500, 'errorFailed'],
    [204, 'errorFailed'],
  ])('opens nothing after a %i, and resolves with %s', async (status, toast) => {
    server.answer(() => ({ status }));
    const { handle, screens } = stack();
    expect(await openDeepLink(link, handle)).toBe(toast);
    expect(screens()).toEqual([]);
  });

  it('sends no request when the link contains the room of a trade', async () => {
    const { handle, screens } = stack();
    await openDeepLink('duzuvarirared://message/812', handle);
    expect(screens()).toEqual([['MessageDetailProduct', { roomId: '812', roomType: 'store' }]]);
    expect(server.requests).toEqual([]);
  });
});
