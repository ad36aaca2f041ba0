import { getSnapshot } from 'mobx-state-tree';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { forget, readSaved } from '@/foundation/saved';
import {
  STORAGE_KEY_MY_BANK_ACCOUNT_LIST,
  STORAGE_KEY_MY_KEYWORD_LIST,
  STORAGE_KEY_NEVER_SEE_FRONT_BANNER_IDS,
} from '@/foundation/storageKeys';
import * as tracking from '@/foundation/tracking/tracking';
import type { BankAccountRecord, CursorPage, DeliveryAddressBody, Keyword } from '@/records';
import { type Service, startService } from '../../service/testing';
import { signedInStore, signIn } from '../../test/signedInStore';
import type { RootStore } from './root';
import type { ProductChip } from './user/ownListRequests';

let service: Service;
let root: RootStore;
let user: RootStore['UserStore'];

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  root = signedInStore(service);
  user = root.UserStore;
});

const ids = (list: readonly { id: number }[]) => list.map(({ id }) => id);
const me = () => service.world.member(1);

describe("the user's own lists", () => {
  type Load = (
    params: { page_size: number },
    cursor?: string,
  ) => Promise<{ data: CursorPage<unknown> } | undefined>;
  const products =
    (kind: 'sell' | 'buy' | 'like', chip: ProductChip): Load =>
    (...page) =>
      user.getMyProductAsync(kind, chip, ...page);
  const crews =
    (kind: 'create' | 'join'): Load =>
    (...page) =>
      user.getMyCrewAsync(kind, ...page);
  const posts =
    (kind: 'create' | 'join' | 'like'): Load =>
    (...page) =>
      user.getMyFeedAsync(kind, ...page);
  const people =
    (kind: 0 | 1): Load =>
    (...page) =>
      user.getMyFollowAsync(kind, ...page);
  const reviews: Load = (params, cursor) =>
    user.getAccountsUsersUseridReceivedReviewsAsync(1, { ...params, status: 0 }, cursor);

  it.each<[string, Load, path: string, counter?: string]>([
    ['mySellTotalProductList', products('sell', 0), 'all-products'],
    ['mySellCompleteProductList', products('sell', 2), 'order-products/as-seller'],
    ['myBuyTotalProductList', products('buy', 0), 'order-products/as-buyer'],
    ['likeProductList', products('like', 1), 'liked-products'],
    ['createCrewList', crews('create'), 'crews/as-owner', 'create_crew_count'],
    ['joinCrewList', crews('join'), 'crews/as-member', 'join_crew_count'],
    ['createFeedList', posts('create'), 'boards', 'board_count'],
    ['joinFeedList', posts('join'), 'interacted-boards', 'interacted_board_count'],
    ['bookmarkFeedList', posts('like'), 'interested-boards', 'interested_board_count'],
    ['totalReviewList', reviews, 'received-reviews', 'received_review_count'],
    ['followerList', people(0), 'followers', 'followers_count'],
    ['followingList', people(1), 'followings', 'followings_count'],
  ])(
    '%s loads page by page, with the total from the first page',
    async (list, load, path, counter) => {
      for (const crew of service.world.crews.slice(0, 3)) crew.ownerId = 1;
      const lists = () =>
        Object.entries<unknown>(getSnapshot(user)).filter(
          ([, value]) => Array.isArray(value) && value.length > 0,
        );
      const { AuthStore } = root;
      const { userInfo } = AuthStore;
      const outdated = counter ? { [counter]: -5 } : {};

      AuthStore.changeUserInfo(() => outdated);
      const first = await load({ page_size: 1 });
      const { results = [], next, total_count: total } = first?.data ?? {};
      expect(service.requests(`GET */users/1/${path}`)).toMatchObject([
        { query: { page_size: '1' } },
      ]);
      expect(lists()).toEqual([[list, results]]);
      expect(AuthStore.userInfo).toEqual({ ...userInfo, ...(counter && { [counter]: total }) });

      AuthStore.changeUserInfo(() => outdated);
      const second = await load({ page_size: 1 }, next ?? '');
      expect(second?.data.results).toHaveLength(1);
      expect(lists()).toEqual([[list, [...results, ...(second?.data.results ?? [])]]]);
      if (/^my(Sell|Buy)/.test(list)) {
        expect(getSnapshot(user)).toMatchObject({ [`${list}TotalCount`]: total });
      }
      expect(AuthStore.userInfo).toMatchObject(outdated);
    },
  );

  it('load in parallel for each chip, and can restart right after a cancel', async () => {
    const all = user.getMyProductAsync('sell', 0, { page_size: 2 });
    const running = user.getMyProductAsync('sell', 1, { page_size: 2 });
    expect(await user.getMyProductAsync('buy', 1)).toBeUndefined();
    expect(await user.getMyCrewAsync('join')).toBeUndefined();
    user.requestMyProfileListAsyncCancel();
    const again = user.getMyProductAsync('sell', 0, { page_size: 3 });
    await expect(all).rejects.toThrow('canceled');
    await expect(running).rejects.toThrow('canceled');
    expect(user.isLoadingMyProfileList).toBe(true);
    expect(await user.getMyProductAsync('sell', 0)).toBeUndefined();
    await again;
    expect(user.mySellTotalProductList).toHaveLength(3);
    expect(user.isLoadingMyProfileList).toBe(false);
  });

  it('of reviews load one at a time', async () => {
    const load = (status: 0 | 1 | 2) =>
      user.getAccountsUsersUseridReceivedReviewsAsync(1, { status });
    const all = load(0);
    expect(await load(1)).toBeUndefined();
    await all;
    await load(1);
    expect(service.requests('GET *').map(({ query }) => query.status)).toEqual(['0', '1']);
  });

  it('send no request for an unknown kind', async () => {
    const kind = 'sold' as never;
    expect(await user.getMyProductAsync(kind, 0)).toBeUndefined();
    expect(await user.getMyCrewAsync(kind)).toBeUndefined();
    expect(await user.getMyFeedAsync(kind)).toBeUndefined();
    expect(await user.getMyFollowAsync(kind)).toBeUndefined();
    expect(user.isLoadingMyProfileList).toBe(false);
    expect(service.requests()).toEqual([]);
  });

  it('append a page to the rows that are left when it arrives', async () => {
    const first = await user.getMyProductAsync('sell', 0, { page_size: 3 });
    const [gone, ...kept] = user.mySellTotalProductList;
    const total = user.mySellTotalProductListTotalCount;
    const next = user.getMyProductAsync('sell', 0, {}, first?.data.next ?? '');
    root.ProductStore.removeProductList(gone?.id ?? -1);
    const arrived = await next;
    expect(ids(user.mySellTotalProductList)).toEqual([
      ...ids(kept),
      ...ids(arrived?.data.results ?? []),
    ]);
    expect(user.mySellTotalProductListTotalCount).toBe(total - 1);
  });

  it.each([
    [
      'liked-products',
      () => user.getMyProductAsync('like', 0),
      () => user.likeProductList,
      (id: number) => root.ProductStore.deleteUsersAddLikeGoodsAsync({ id }),
      (id: number) => root.ProductStore.postUsersAddLikeGoodsAsync({ id }),
    ],
    [
      'interested-boards',
      () => user.getMyFeedAsync('like'),
      () => user.bookmarkFeedList.filter(({ type }) => type === 1),
      (id: number) => root.FeedStore.deleteBoardsBoardidInterestAsync({ id, type: 1 }),
      (id: number) => root.FeedStore.postBoardsBoardidInterestAsync({ id, type: 1 }),
    ],
  ])('follow a row that is unmarked or marked while their page loads: %s', async (...row) => {
    const [path, load, list, unmark, mark] = row;
    await load();
    const [changed = -1, ...others] = ids(list());
    const loadDuring = async (change: typeof mark) => {
      const count = service.requests(`GET *${path}`).length;
      service.next(`GET *${path}`, { hold: true });
      const page = load();
      await vi.waitFor(() => expect(service.requests(`GET *${path}`)).toHaveLength(count + 1));
      await change(changed);
      await service.release();
      await page;
      return ids(list());
    };
    expect(await loadDuring(unmark)).toEqual(others);
    expect(await loadDuring(mark)).toEqual(expect.arrayContaining([changed, ...others]));
  });

  it("find a trade by its product's id, not by its own", async () => {
    await user.getMyProductAsync('sell', 1, { status: 'paid,approved,reserved,cancel_requested' });
    const trades = user.mySellProgressingProductList;
    const trade = trades.find(({ id, product }) => id !== product.id);
    if (!trade) throw new Error('No trade with a number of its own');

    user.updateMyProductListItem({ id: trade.id, review_status: 2 });
    user.removeMySellProductList(trade.id);
    expect(user.mySellProgressingProductList).toBe(trades);
    user.updateMyProductListItem({ id: trade.product.id, review_status: 2 });
    expect(user.mySellProgressingProductList).toContainEqual({ ...trade, review_status: 2 });
    user.removeMySellProductList(trade.product.id);
    expect(ids(user.mySellProgressingProductList)).not.toContain(trade.id);
    expect(user.mySellProgressingProductListTotalCount).toBe(trades.length - 1);
  });

  it('and their counters lose records that are removed elsewhere', () => {
    const counts = () => {
      const { like_products_count, interested_board_count } = root.AuthStore.userInfo ?? {};
      return [like_products_count, interested_board_count];
    };
    const [likes = 0, marks = 0] = counts();
    user.addLikeProductList({ id: 7_000, title: '' });
    user.addBookmarkFeedList({ id: 8_000, type: 1 });
    for (const id of [7_000, 7_001]) root.ProductStore.removeProductList(id);
    for (const id of [8_000, 8_001]) root.FeedStore.removeFeedList(id);
    expect([user.likeProductList, user.bookmarkFeedList]).toEqual([[], []]);
    expect(counts()).toEqual([likes - 1, marks - 1]);
  });

  it('keep the right counters when responses arrive out of order', async () => {
    const { AuthStore, CrewStore, FeedStore } = root;
    await FeedStore.getBoardsAsync({ page_size: 100 });
    const free = FeedStore.feedList.filter(({ is_like }) => !is_like);
    const [first, second] = free.filter(({ type }) => type === 1);
    const inCrew = free.find(({ type }) => type === 2);
    if (!first || !second || !inCrew) throw new Error('Too few posts');
    const likes = AuthStore.userInfo?.liked_board_count ?? 0;

    const held = 'POST /v3/crews/*';
    service.next(held, { hold: true });
    const { crew: { id: crewId = -1 } = {}, crew_board_id = -1 } = inCrew;
    const like = CrewStore.postCrewsCrewidBoardsBoardidLikeAsync(crewId, crew_board_id, inCrew);
    await vi.waitFor(() => expect(service.requests(held)).toHaveLength(1));
    await FeedStore.postBoardsBoardidLikeAsync(first);
    // Two likes at the same time: the user is loaded again. A third one follows meanwhile.
    service.next('GET /accounts/users/1', { hold: true });
    await service.release();
    await like;
    await vi.waitFor(() => expect(service.requests('GET /accounts/users/1')).toHaveLength(1));
    await FeedStore.postBoardsBoardidLikeAsync(second);
    await service.release();
    await expect.poll(() => AuthStore.userInfo?.liked_board_count).toBe(likes + 3);

    // A list's total is older than the follow.
    const followings = AuthStore.userInfo?.followings_count ?? 0;
    const stranger = service.world.members.find(({ id }) => id !== 1 && !me().follows.has(id));
    service.next('GET */followings', { hold: true });
    const page = user.getMyFollowAsync(1);
    await vi.waitFor(() => expect(service.requests('GET */followings')).toHaveLength(1));
    await user.postAccountsUsersUseridFollowAsync(stranger?.id ?? -1, '');
    await service.release();
    await page;
    await expect.poll(() => AuthStore.isLoadingUser).toBe(false);
    expect(AuthStore.userInfo?.followings_count).toBe(followings + 1);

    // The same while the user is being loaded.
    const load = 'GET /accounts/users/1';
    const count = service.requests(load).length;
    service.next(load, { delay: 100, times: 2 });
    AuthStore.renewUserInfo();
    service.next('GET */followings', { hold: true });
    const olderPage = user.getMyFollowAsync(1);
    await vi.waitFor(() => expect(service.requests('GET */followings')).toHaveLength(2));
    await user.deleteAccountsUsersUseridFollowAsync(stranger?.id ?? -1, '');
    await vi.waitFor(() => expect(service.requests(load)).toHaveLength(count + 2));
    await service.release();
    await olderPage;
    await expect.poll(() => AuthStore.isLoadingUser).toBe(false);
    expect(AuthStore.userInfo?.followings_count).toBe(followings);
  });

  it('contain a bookmark once, and tell crew posts from others with the same number', async () => {
    const post = { id: 40, type: 1, title: '' };
    const crewPost = { id: 900, type: 2, crew_board_id: 40, title: '' };
    for (const each of [post, crewPost, { ...crewPost, id: 40 }]) user.addBookmarkFeedList(each);
    user.updateMyFeedListItem({ id: 40, crew_board_id: 40, title: '크루' });
    expect(user.bookmarkFeedList).toMatchObject([{ type: 2, title: '크루' }, post]);
    user.removeBookmarkFeedList(40, 3);
    expect(user.bookmarkFeedList).toEqual([post]);
    user.addBookmarkFeedList({ ...crewPost, id: 40 });
    user.removeBookmarkFeedList(40);
    expect(user.bookmarkFeedList).toMatchObject([{ type: 2 }]);
  });
});

describe('following', () => {
  it.each([
    [0, 1],
    [2, 3],
  ])('turns the status %j into %j in both lists and counts it, and back', async (before, after) => {
    const other = service.world.members.find(
      ({ id, follows }) => id !== 1 && follows.has(1) === (before === 2),
    );
    if (!other) throw new Error('Nobody to follow');
    me().follows.delete(other.id);
    // The same person is in both lists.
    service.next('GET /accounts/users/1/follow*', {
      status: 200,
      body: {
        results: [
          { id: other.id, follow_status: before },
          { id: 0, follow_status: 2 },
        ],
      },
      times: 2,
    });
    await user.getMyFollowAsync(0);
    await user.getMyFollowAsync(1);
    root.AuthStore.changeUserInfo(() => ({ followings_count: 0 }));
    const statuses = () =>
      [user.followerList, user.followingList].map((list) =>
        list.map(({ follow_status }) => follow_status),
      );

    // A failure of the statistics must not undo the follow.
    vi.spyOn(tracking, 'trackEvent').mockImplementationOnce(() => {
      throw new Error('No statistics');
    });
    const response = await user.postAccountsUsersUseridFollowAsync(other.id, 'profile');
    expect(response?.status).toBe(200);
    expect(tracking.trackEvent).toHaveBeenCalledWith('follow', {
      place: 'profile',
      target_id: other.id,
    });
    expect(statuses()).toEqual([
      [after, 2],
      [after, 2],
    ]);
    expect(root.AuthStore.userInfo?.followings_count).toBe(1);
    expect(me().follows.has(other.id)).toBe(true);

    root.AuthStore.changeUserInfo(() => ({ followings_count: 0 }));
    await user.deleteAccountsUsersUseridFollowAsync(other.id);
    expect(statuses()).toEqual([
      [before, 2],
      [before, 2],
    ]);
    expect(root.AuthStore.userInfo?.followings_count).toBe(0);
  });
});

describe('the chosen area', () => {
  const area = (id: number) => ({ id, address: '', dong: '' });

  it('stays chosen when another phone removes an area before it, or the areas change', async () => {
    me().info.interest_area = [area(51), area(52), area(53)];
    await root.AuthStore.getAccountsUsersMeAsync();
    const choose = (index: number, id: number, isCommunity: boolean) => {
      user.setSelectedLocationIndex(index, isCommunity);
      user.setSelectedLocationId(id, isCommunity);
    };
    const chosen = () => [
      [user.selectedLocationIndex, user.selectedLocationId],
      [user.selectedLocationIndexCommunity, user.selectedLocationIdCommunity],
    ];
    choose(4, 53, false);
    choose(3, 52, true);

    me().info.interest_area?.splice(1, 1);
    await root.AuthStore.getAccountsUsersMeAsync();
    expect(chosen()).toEqual([
      [3, 53],
      [0, 0],
    ]);

    choose(1, me().info.area?.id ?? -1, true);
    me().info.area = area(52);
    await root.AuthStore.getAccountsUsersMeAsync();
    expect(chosen()).toEqual([
      [3, 53],
      [1, 52],
    ]);
  });
});

describe('notification settings', () => {
  const notification = (isCrewOn: boolean, isKeywordOn: boolean) => ({
    notification: {
      crew_notification: { allow_crew_push: isCrewOn },
      keyword: { allow_keyword_push: isKeywordOn },
    },
  });

  it.each([
    [
      'POST */set-allow-chatting-push',
      () => user.postSetPushAsync({ value: false }, 'allow_chatting_push'),
      { allow_chatting_push: false },
    ],
    [
      'POST */users/1/notification/crew',
      () => user.postPushAsync('allow_crew_push'),
      notification(true, true),
    ],
    [
      'DELETE */users/1/notification/keyword',
      () => user.deletePushAsync('allow_keyword_push'),
      notification(false, false),
    ],
  ])(
    '%s: the response is merged with changes made during the request',
    async (request, change, settings) => {
      Object.assign(me().info, notification(false, true));
      const before = root.AuthStore.userInfo;
      const switched = change();
      expect(await user.postPushAsync('allow_crew_push')).toBeUndefined();
      root.AuthStore.changeUserInfo(() => ({ liked_board_count: 77 }));
      await switched;
      expect(service.requests(request)).toHaveLength(1);
      expect(root.AuthStore.userInfo).toEqual({ ...before, ...settings, liked_board_count: 77 });
    },
  );

  it('stay as they were when the service refuses', async () => {
    const before = root.AuthStore.userInfo;
    service.next('DELETE *', { status: 500, times: 2 });
    await expect(user.deletePushAsync('allow_crew_push')).rejects.toThrow();
    expect(root.AuthStore.userInfo).toBe(before);
    expect(user.isLoadingPush).toBe(false);
  });
});

it('tells whether the newest notification is unread', async () => {
  const [newest, ...others] = me().notifications;
  if (!newest) throw new Error('No notifications');
  me().notifications = [{ ...newest, is_unread: true }, ...others];
  const look = () => user.getUsersUseridNotificationsAsync({ page_size: 1 });
  await look();
  expect(user.isUnreadNotification).toBe(true);
  service.next('GET *notifications', { hold: true });
  const early = look().catch(() => undefined);
  await vi.waitFor(() => expect(service.requests('GET *notifications')).toHaveLength(2));
  await user.postUsersUseridNotificationsReadAllAsync();
  await service.release();
  await early;
  expect(user.isUnreadNotification).toBe(false);
  me().notifications = [{ ...newest, is_unread: true }];
  await look();
  me().notifications = [];
  await look();
  expect(user.isUnreadNotification).toBe(false);
});

it("shows banners that weren't dismissed, and keeps the last ones when loading fails", async () => {
  await forget(STORAGE_KEY_NEVER_SEE_FRONT_BANNER_IDS);
  const results = [5, 6, 7].map((id) => ({
    id,
    title: '',
    content: '',
    weblink: '',
    image: { url: '' },
  }));
  service.next('GET /v3/banners', { status: 200, body: { results } });
  service.next('GET /v3/banners', { status: 204 });
  await user.neverSeeFrontBanner(6);
  await user.neverSeeFrontBanner(6);
  expect(await readSaved(STORAGE_KEY_NEVER_SEE_FRONT_BANNER_IDS)).toEqual([6]);

  const shown = await user.getFrontBannersAsync();
  expect(ids(shown?.frontBanners ?? [])).toEqual([5, 7]);
  expect(service.requests('GET /v3/banners')[0]?.query).toMatchObject({ banner_type: '0' });
  expect(await user.getFrontBannersAsync()).toMatchObject({
    response: { status: 204 },
    frontBanners: shown?.frontBanners,
  });
});

it("replaces the keywords with each response, and drops one that the service doesn't know", async () => {
  await user.getAccountsUsersUseridKeywordsAsync();
  const known = user.myKeywordList;
  await user.postAccountsUsersUseridKeywordsAsync(1, { keyword: '침낭' });
  const added = user.myKeywordList[0] as Keyword;
  expect(user.myKeywordList).toEqual([{ id: added.id, keyword: '침낭' }, ...known]);
  expect(await readSaved(STORAGE_KEY_MY_KEYWORD_LIST)).toEqual(user.myKeywordList);

  me().keywords = [...known];
  const removal = user.deleteAccountsUsersUseridKeywordsKeywordIdAsync(1, added.id, '침낭');
  await expect(removal).rejects.toMatchObject({ response: { data: { code: 10203 } } });
  expect(user.myKeywordList).toEqual(known);
  expect(await readSaved(STORAGE_KEY_MY_KEYWORD_LIST)).toHaveLength(known.length + 1);
});

describe('bank accounts', () => {
  const account = (id: number, is_default = false) =>
    ({ id, is_default, bank_code: '001' }) as BankAccountRecord;

  it('have the default one first, the others in the order of the service', async () => {
    me().accounts = [account(1), account(2, true), account(3)];
    await user.getPaymentsBankAccountsAsync();
    expect(ids(user.myBankAccountList)).toEqual([2, 1, 3]);
    await user.postPaymentsBankAccountsBankaccountidDefaultAsync(3);
    expect(user.myBankAccountList).toMatchObject([
      { id: 3, is_default: true },
      { id: 1, is_default: false },
      { id: 2, is_default: false },
    ]);
    expect(await readSaved(STORAGE_KEY_MY_BANK_ACCOUNT_LIST)).toEqual(user.myBankAccountList);
  });

  it('of the last user never reappear for the next one', async () => {
    await user.getPaymentsBankAccountsAsync();
    expect(user.myBankAccountList).not.toEqual([]);
    root.AuthStore.initializeAuthStore();
    service.world.member(2).accounts = [account(8, true), account(9)];
    signIn(root, service, 2);
    // As restored from the phone's storage.
    user.setMyBankAccountList(service.world.member(2).accounts);
    await user.postPaymentsBankAccountsBankaccountidDefaultAsync(9);
    expect(ids(user.myBankAccountList)).toEqual([9, 8]);
  });
});

it('sorts the last used delivery address first', async () => {
  const body: DeliveryAddressBody = {
    name: '산들',
    phone_number: '01012345678',
    zonecode: '04790',
    road_address: '',
    jibun_address: '',
    detailed_address: '',
  };
  me().addresses = [1, 2, 3].map((id) => ({ ...body, id, is_used: id === 2 }));
  await user.getAccountsUsersUseridDeliveryAddressAsync(1, { page_size: 30 });
  expect(ids(user.myDeliveryAddressList)).toEqual([2, 1, 3]);

  service.next('POST *', { status: 200, body: { ...body, id: 4 } });
  await user.postAccountsUsersUseridDeliveryAddressAsync(1, body);
  expect(ids(user.myDeliveryAddressList)).toEqual([2, 1, 3]);
  const added = await user.postAccountsUsersUseridDeliveryAddressAsync(1, body);
  await user.putAccountsUsersUseridDeliveryAddressAddressidAsync(1, 1, { ...body, name: '들꽃' });
  await user.deleteAccountsUsersUseridDeliveryAddressAddressidAsync(1, 2);
  expect(user.myDeliveryAddressList.map(({ id, name }) => [id, name])).toEqual([
    [added?.data.id, '산들'],
    [1, '들꽃'],
    [3, '산들'],
  ]);
});

it.each([
  {
    what: 'a keyword',
    load: () => user.getAccountsUsersUseridKeywordsAsync(),
    list: () => user.myKeywordList,
    remove: (id: number) => user.deleteAccountsUsersUseridKeywordsKeywordIdAsync(1, id, ''),
  },
  {
    what: 'a bank account',
    load: () => user.getPaymentsBankAccountsAsync(),
    list: () => user.myBankAccountList,
    remove: (id: number) => user.deletePaymentsBankAccountsBankaccountidAsync(id),
  },
  {
    what: 'a delivery address',
    load: () => user.getAccountsUsersUseridDeliveryAddressAsync(1),
    list: () => user.myDeliveryAddressList,
    remove: (id: number) => user.deleteAccountsUsersUseridDeliveryAddressAddressidAsync(1, id),
  },
])('$what is removed although the response was lost, and nothing else', async (registered) => {
  const { load, list, remove } = registered;
  await load();
  const [first, ...others] = ids(list()) as [number, ...number[]];
  service.next('DELETE *', { status: 502, times: 2 });
  await expect(remove(first)).rejects.toMatchObject({ response: { status: 502 } });
  expect(ids(list())).toEqual([first, ...others]);
  service.next('DELETE *', { isDone: true });
  await remove(first);
  expect(ids(list())).toEqual(others);
});

it.each([
  {
    counter: 'followings_count',
    add: (id: number) => user.postAccountsUsersUseridFollowAsync(id, 'profile'),
    first: () => service.world.members.find(({ id }) => id !== 1 && !me().follows.has(id)),
  },
  {
    counter: 'like_products_count',
    add: (id: number) => root.ProductStore.postUsersAddLikeGoodsAsync({ id }),
    first: () => service.world.products.find(({ likes }) => !likes.has(1)),
  },
  {
    counter: 'liked_board_count',
    add: (id: number) => root.FeedStore.postBoardsBoardidLikeAsync({ id }),
    first: () => service.world.posts.find(({ likes }) => !likes.has(1)),
  },
] as const)('$counter goes up by one, though it was loaded before the answer came', async (of) => {
  const before = root.AuthStore.userInfo?.[of.counter] ?? 0;
  service.next('POST *', { hold: true });
  const answer = of.add(of.first()?.id ?? -1);
  await vi.waitFor(() => expect(service.requests('POST *')).toHaveLength(1));
  await root.AuthStore.getAccountsUsersMeAsync();
  await service.release();
  await answer;
  expect(root.AuthStore.userInfo?.[of.counter]).toBe(before + 1);
});
