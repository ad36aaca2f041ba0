import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { readSaved } from '@/foundation/saved';
import { STORAGE_KEY_USER_INFO } from '@/foundation/storageKeys';
import * as identity from '@/foundation/tracking/identity';
import type { UserInfo } from '@/records';
import { recordingServer } from '../../../test/recordingServer';
import { createStore, type RootStore } from '../root';

const seoul = { id: 1, address: '서울 종로구', dong: '종로' };
const busan = { id: 2, address: '부산 중구', dong: '중앙' };
const jeju = { id: 3, address: '제주 서귀포', dong: '중문' };
const hiking = {
  id: 4,
  name: '등산',
  categories: [
    { id: 5, name: '배낭' },
    { id: 3, name: '등산화' },
    { id: 9, name: '스틱' },
  ],
};
const user: UserInfo = { id: 7, nickname: '산들', area: seoul, interest_area: [busan] };

let server: Awaited<ReturnType<typeof recordingServer>>;
let root: RootStore;
let auth: RootStore['AuthStore'];

beforeAll(async () => {
  server = await recordingServer();
});
afterAll(() => server.close());
beforeEach(async () => {
  server.requests.length = 0;
  server.answer(() => ({}));
  root = createStore();
  auth = root.AuthStore;
  server.answer(() => ({ body: { activities: [hiking] } }));
  await root.DataStore.getAppConfigAsync();
  server.answer(() => ({}));
  auth.setUserInfo(user);
});

describe('a change of the account', () => {
  it.each<[string, () => Promise<unknown>, object, string, unknown, Partial<UserInfo>]>([
    [
      'profile',
      () => auth.patchAccountsUsersMeAsync({ weblink: '', description: '산이 좋아요' }),
      { data: { description: '산이 좋아요' } },
      'PATCH /accounts/users/7',
      { weblink: '', description: '산이 좋아요' },
      { description: '산이 좋아요' },
    ],
    [
      'image',
      () => auth.postUsersSetImageAsync({ image_id: 8 }),
      { data: { image: { url: 'a' } } },
      'POST /accounts/users/set-image',
      { image_id: 8 },
      { image: { url: 'a' } },
    ],
    [
      'nickname',
      () => auth.postUsersSetNicknameAsync({ nickname: '들꽃' }),
      { data: { nickname_updated_at: '2026-01-01T00:00:00Z' } },
      'POST /accounts/users/set-nickname',
      { nickname: '들꽃' },
      { nickname: '들꽃', nickname_updated_at: '2026-01-01T00:00:00Z' },
    ],
    [
      'area',
      () => auth.postUsersSetAreaAsync(jeju),
      {},
      'POST /accounts/users/set-area',
      { area_id: 3 },
      { area: jeju },
    ],
    [
      'added interest area',
      () => auth.postUsersAddLikeAreaAsync(jeju),
      {},
      'POST /accounts/users/add-like-area',
      { area_id: 3 },
      { interest_area: [busan, jeju] },
    ],
    [
      'removed interest area',
      () => auth.deleteUsersAddLikeAreaAsync({ area_id: 2 }),
      {},
      'DELETE /accounts/users/add-like-area',
      { area_id: 2 },
      { interest_area: [] },
    ],
    [
      'added crew area',
      () => auth.postAccountsUsersUseridCrewsInterestAreaAsync(jeju),
      {},
      'POST /v1/users/7/crews/interest-area',
      { area_id: 3 },
      { crew_interest_areas: [jeju] },
    ],
    [
      'removed crew area',
      () => auth.deleteAccountsUsersUseridCrewsInterestAreaAsync({ area_id: 3 }),
      {},
      'DELETE /v1/users/7/crews/interest-area',
      { area_id: 3 },
      { crew_interest_areas: [] },
    ],
    [
      'reset of the activity',
      () => auth.postUsersResetActivityCategoryAsync(),
      {},
      'POST /accounts/users/reset-activity-category',
      undefined,
      { activity: undefined, categories: [] },
    ],
    [
      'confirmed identity',
      () =>
        auth.postAuthenticationsConfirmAsync(
          { authentication_id: 6, authentication_otp: '123456' },
          '1012345678',
        ),
      {},
      'POST /v3/authentications/confirm',
      { authentication_id: 6, authentication_otp: '123456' },
      { is_verified: true, mobile: '1012345678' },
    ],
  ])(
    "%s is sent, then applied to the user's record",
    async (_, change, answer, request, body, fields) => {
      server.answer(() => ({ body: answer }));
      await change();
      const sent = server.last();
      expect(`${sent.method} ${sent.url}`).toBe(request);
      expect(sent.body ? JSON.parse(sent.body) : undefined).toEqual(body);
      expect(auth.userInfo).toEqual({ ...user, ...fields });
      expect(await readSaved(STORAGE_KEY_USER_INFO)).toEqual(auth.userInfo);
    },
  );

  it('keeps changes made during the request', async () => {
    const change = auth.postUsersSetAreaAsync(jeju);
    auth.changeUserInfo(() => ({ liked_board_count: 5 }));
    await change;
    expect(auth.userInfo).toEqual({ ...user, area: jeju, liked_board_count: 5 });
  });

  it('that turns on crew notifications keeps the other settings', () => {
    const settings = { keyword: { allow_keyword_push: false } };
    const crews = { allow_crew_push: false, allow_crew_comment_push: false };
    auth.changeUserInfo(() => ({ notification: { ...settings, crew_notification: crews } }));
    auth.enableCrewNotifications();
    expect(auth.userInfo?.notification).toEqual({
      ...settings,
      crew_notification: { ...crews, allow_crew_push: true },
    });
  });

  it('does nothing while nobody is signed in', async () => {
    auth.setUserInfo();
    await auth.postUsersSetAreaAsync(jeju);
    await auth.postUsersAddActivityAsync({ activity_id: 4 });
    expect(auth.userInfo).toBeUndefined();
    expect(await readSaved(STORAGE_KEY_USER_INFO)).toBeUndefined();
  });

  it('keeps the image when the response contains none', async () => {
    auth.changeUserInfo(() => ({ image: { url: 'old' } }));
    await auth.postUsersSetImageAsync({ image_id: 8 });
    expect(auth.userInfo?.image).toEqual({ url: 'old' });
  });

  it("updates the chosen area when the user's areas change", async () => {
    const { UserStore } = root;
    const choose = (index: number, id: number, isCommunity: boolean) => {
      UserStore.setSelectedLocationIndex(index, isCommunity);
      UserStore.setSelectedLocationId(id, isCommunity);
    };
    choose(1, seoul.id, false);
    choose(2, busan.id, true);
    await auth.postUsersSetAreaAsync(jeju);
    expect(UserStore).toMatchObject({ selectedLocationIndex: 1, selectedLocationId: jeju.id });
    expect(UserStore.selectedLocationIdCommunity).toBe(busan.id);
    await auth.deleteUsersAddLikeAreaAsync({ area_id: busan.id });
    expect(UserStore).toMatchObject({
      selectedLocationIndexCommunity: 0,
      selectedLocationIdCommunity: 0,
    });
  });

  it('adds an area once, though the user was loaded with it before the response', async () => {
    const adding = auth.postUsersAddLikeAreaAsync(jeju);
    auth.changeUserInfo(() => ({ interest_area: [busan, jeju] }));
    await adding;
    expect(auth.userInfo?.interest_area).toEqual([busan, jeju]);
  });

  it('runs one request at a time for the same field', async () => {
    const first = auth.postUsersSetAreaAsync(jeju);
    expect(await auth.deleteUsersAddLikeAreaAsync({ area_id: 2 })).toBeUndefined();
    await first;
    expect(auth.userInfo?.interest_area).toEqual([busan]);
  });
});

it('stores activity and categories on the phone only', async () => {
  server.requests.length = 0;
  expect(await auth.postUsersAddActivityAsync({ activity_id: 4 })).toMatchObject({ status: 200 });
  await auth.postUsersAddCategoriesAsync({ category_ids: [3, 5] }, 4);
  expect(auth.userInfo?.activity).toEqual(hiking);
  expect(auth.userInfo?.categories?.map(({ id }) => id)).toEqual([5, 3]);
  await auth.postUsersAddActivityAsync({ activity_id: 99 });
  await auth.postUsersAddCategoriesAsync({ category_ids: [3, 5] }, 99);
  expect(auth.userInfo).toMatchObject({ activity: hiking, categories: [] });
  expect(server.requests).toEqual([]);
});

it.each<[string, Partial<UserInfo> | undefined, string, string]>([
  ['nobody', undefined, '', ''],
  ['no activity', {}, '', ''],
  ['all activities', { activity: { id: 0, name: '' } }, 'all_all', '아웃도어'],
  ['an unknown activity', { activity: { id: 99, name: '?' } }, '', ''],
  [
    'chosen categories, in the order of the activity',
    {
      activity: hiking,
      categories: [
        { id: 3, name: '' },
        { id: 5, name: '' },
      ],
    },
    '등산_배낭,등산_등산화',
    '등산',
  ],
])('reports to the statistics: %s', (_, fields, product, name) => {
  const track = vi.spyOn(identity, 'setTrackUserProps');
  const record = fields && { ...user, ...fields };
  auth.setUserInfo(record);
  expect(track).toHaveBeenLastCalledWith(record, product, name, 0, 0);
});
