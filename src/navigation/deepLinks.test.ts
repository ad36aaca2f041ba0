import { expect, it, vi } from 'vitest';
import { APP_SCHEME } from '@/foundation/config';
import { parseDeepLink } from './deepLink';
import { deepLinkKeys, deepLinkTarget } from './deepLinkTable';

vi.hoisted(() =>
  Object.assign(globalThis.__QUAREL_ENV__ ?? {}, {
    WEB_SERVICE_ORIGIN: 'https://www.quarel.example',
    WEB_SERVICE_DOMAIN: 'quarel.example',
    ADJUST_BRAND_URL_HOST_1: 'one.brand.example',
    ADJUST_BRAND_URL_HOST_2: 'two.brand.example',
  }),
);
const WEB = 'https://www.quarel.example/';

const target = (address: string) => {
  const link = parseDeepLink(address);
  return link && deepLinkTarget(link);
};

it.each([
  ['goods/123', 'ProductDetail', { productId: 123 }],
  ['goods', 'ProductDetail', { productId: 0 }],
  ['goods/5;x?y=1', 'ProductDetail', { productId: 5 }],
  ['GOODS/9/', 'ProductDetail', { productId: 9 }],
  ['goods/9\n', 'ProductDetail', { productId: 9 }],
  [
    'secondlist?type=brand&activity=3&category=12,x,14',
    'Product',
    { productBrand: 'brand', activityId: 3, categoryIdList: [12, 14] },
  ],
  ['secondlist?Type=outlet&activity=x&a=b=c&d', 'Product', {}],
  ['feed/45', 'FeedDetail', { feedId: 45 }],
  ['crew/7/feed/45', 'CrewFeedDetail', { crewId: 7, crewFeedId: 45 }],
  [
    'feedmap?category=5,6',
    'Communty',
    { tabIndex: 0, feedActivityId: 5, feedCategoryIdList: [5, 6], isVisibleMapView: true },
  ],
  ['feedlist', 'Communty', { tabIndex: 0 }],
  [
    'crewmap?activity=2',
    'Communty',
    { tabIndex: 1, crewActivityId: 2, crewCategoryIdList: [2], isVisibleMapView: true },
  ],
  ['crew/7', 'CrewDetail', { crewId: 7, isUploadCrewchat: false }],
  ['crew/7?is_uploadcrewchat=false', 'CrewDetail', { crewId: 7, isUploadCrewchat: true }],
  ['messengerlist', 'Message', undefined],
  ['message/812?room_type=store', 'MessageDetailProduct', { roomId: '812', roomType: 'store' }],
  ['profile', 'MyProfile', {}],
  ['myprofile?type=review', 'MyProfile', { deepLinkType: 'review' }],
  ['profile/88?type=review', 'Profile', { profileId: 88, deepLinkType: 'review' }],
  ['board/4', 'SettingNoticeDetail', { noticeId: 4 }],
  ['notice/4', 'SettingNoticeDetail', { noticeId: 4 }],
  ['search/tent', 'Search', { keyword: 'tent' }],
  ['search/GORE?type=account', 'Search', { keyword: 'GORE', tabIndex: 4 }],
  ['search/tent?type=other', 'Search', { keyword: 'tent', tabIndex: 0 }],
  ['secondupload?activity=1&category=5,6', 'ModalProductUpload', { activityId: 1, categoryId: 5 }],
  ['uploadcrew', 'ModalCrewUpload', { activityId: -1 }],
  ['feedupload?activity=x', 'ModalFeedUpload', { activityId: -1 }],
  ['profileedit', 'ModalProfileEdit', undefined],
  ['notificationsetting', 'SettingNotification', undefined],
  ['addresssetting', 'SettingDeliveryAddressManagement', undefined],
])('%s opens %s', (link, screen, params) => {
  for (const address of [APP_SCHEME + link, WEB + link]) {
    const found = target(address);
    expect(found).toMatchObject({ screen });
    expect(found && 'navigateParams' in found ? found.navigateParams : undefined).toEqual(params);
  }
});

it.each([
  ['crew/7/crewchat/3', { roomType: 'crew', crewId: 7, crewChatId: 3 }],
  ['message/3?crew_id=7', { roomType: 'store', crewId: 7, crewChatId: 3 }],
  [
    'crewchat?room_type=open&crew_id=7&crewchat_id=3',
    { roomType: 'open', crewId: 7, crewChatId: 3 },
  ],
  ['crewchat/3', { roomType: 'store', crewId: -1, crewChatId: 3 }],
  ['crewchat', { roomType: 'store', crewId: -1, crewChatId: -1 }],
])("%s leads to a crew's chat whose room has to be requested", (link, chat) => {
  expect(target(APP_SCHEME + link)).toEqual(chat);
});

it.each([
  'cart/1',
  'constructor/1',
  '',
  'goods/abc',
  'goods/1e3',
  '%/%',
  'message/1%2Fleave?room_type=store',
])('%j opens nothing', (link) => {
  expect(target(APP_SCHEME + link)).toBeUndefined();
});

it.each([
  ['캠핑 의자', '캠핑 의자'],
  ['%EC%BA%A0%ED%95%91', '캠핑'],
  ['1%2F2%3F%26a%3Db%3B%25', '1/2?&a=b;%'],
  ['100%', '100%'],
])('the keyword in search/%s is %s', (written, keyword) => {
  for (const start of [APP_SCHEME, WEB]) {
    expect(parseDeepLink(`${start}search/${written}?type=feed`)).toMatchObject({
      id: keyword,
      query: { type: 'feed' },
    });
  }
});

it.each([
  'https://quarel.example/goods/9',
  'http://m.quarel.example/goods/9#reviews',
  'https://one.brand.example/goods/9',
  'https://two.brand.example/goods/9?type=a',
])('%s is a link into the app', (address) => {
  expect(parseDeepLink(address)).toMatchObject({ key: 'goods', id: '9' });
});

it.each([
  'https://www.quarel.example.evil.kr/goods/9',
  'https://evilquarel.example/goods/9',
  'https://www.quarel.example:8443/goods/9',
  'https://www.quarel.example@evil.kr/goods/9',
  'https://evil.kr/?next=https://www.quarel.example/goods/9',
  'https://one.brand.example.evil.kr/goods/9',
  'otherduzuvarirared://goods/9',
  'intent://www.quarel.example/goods/9',
  'goods/9',
  'https://',
  '',
])('%j is not a link into the app', (address) => {
  expect(parseDeepLink(address)).toBeUndefined();
});

it('Android opens a page of the website in the app only if the app has a screen for it', async () => {
  vi.stubEnv('EXPO_PUBLIC_WEB_SERVICE_ORIGIN', `${WEB}web`);
  const { default: app } = await import('../../app.config');
  const pages = app.android.intentFilters.flatMap(({ data }) =>
    data.flatMap((link) => ('path' in link ? link.path : [])),
  );
  expect(pages.sort()).toEqual(deepLinkKeys.map((key) => `/web/${key}`).sort());
});
