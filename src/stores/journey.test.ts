/*
 * Takes one account through sign-up, sign-out, sign-in, a restart on the next day, changes in many
 * stores and finally a block. It is a single long test because each step builds on what the
 * earlier ones left in the service and in storage. `restart` makes a new store from the saved
 * values alone, so what it shows must really have been saved. The changes made shortly before the
 * block put values into storage, and the last check tells which of them outlive the account's
 * session.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { postStoresProductsProductidQuickMessageQuickmessageid } from '@/api/products';
import { restoreSession } from '@/app/start/session';
import { forget, restoreSaved } from '@/foundation/saved';
import { STORAGE_PREFIX, type StorageKey, storedValues } from '@/foundation/storageKeys';
import { storage } from '@/platform/storage/storage';
import type { FeedData, ProductData } from '@/records';
import { type Service, startService } from '../../service/testing';
import { createStore, type RootStore } from './root';

/**
 * Taken from the table of stored values, so a newly added key is cleared at the start and checked
 * at the end without a change here.
 */
const everyKey = Object.keys(storedValues) as StorageKey[];
const mobile = 1099998888;
/**
 * Refuses each retry, so that a failed restore ends at once.
 */
const noRetries = { canRetry: async () => false };

let service: Service;
beforeAll(async () => {
  service = await startService();
  // Values left in storage by an earlier run would otherwise be restored by the first `restart`.
  await forget(...everyKey);
});
afterAll(() => service.close());

/** Restarts the app with the stored session. */
async function restart(): Promise<RootStore> {
  const root = createStore();
  await restoreSession(root, await restoreSaved(), noRetries);
  return root;
}

async function askForCode({ AuthStore }: RootStore) {
  // The service has a code for this number only after this request, so it must finish before the
  // code is read.
  await AuthStore.postUsersSendVerifySmsAsync({ mobile, android_hash_code: '' });
  return { mobile, auth_key: service.code(mobile) ?? '' };
}

it('follows a member from the sign-up to the block of the account', async () => {
  // A new phone number.
  let root = await restart();
  await root.DataStore.getAppConfigAsync();
  await root.HomeStore.getHomeModulesAsync();
  const code = await askForCode(root);
  // The code is right, but no account has this number yet, hence the 404.
  await expect(root.AuthStore.postUsersSmsLoginAsync(code)).rejects.toMatchObject({
    response: { status: 404 },
  });
  await root.AuthStore.postUsersSignUpAsync({
    username: mobile,
    activity_id: 0,
    marketing_consent: true,
    age_policy_agreed: true,
    service_policy_agreed: true,
    area_id: 1,
  });
  // Signing up does not sign in by itself, whereas the login by SMS further down needs no such
  // call.
  root.AuthStore.signin();
  expect(root.AuthStore).toMatchObject({ isSignIn: true, isOnboarding: true });
  const userId = root.AuthStore.userInfo?.id;

  // Sign out and in again.
  root.AuthStore.initializeAuthStore();
  expect(root.AuthStore.isSignIn).toBe(false);
  await root.AuthStore.postUsersSmsLoginAsync(await askForCode(root));
  expect(root.AuthStore).toMatchObject({ isSignIn: true, userInfo: { id: userId } });

  // The next day.
  service.clock.move(23.5 * 3_600_000);
  // The service's clock and the app's move by the same 23.5 hours, or 84,600,000 ms, so both agree
  // on the age of the token. Only `Date` is faked, because requests still need working timers.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 23.5 * 3_600_000 });
  // Read before the restart, which has to replace the token with a new one.
  const oldToken = root.AuthStore.jwt;
  root = await restart();
  expect(root.AuthStore).toMatchObject({ isSignIn: true, userInfo: { id: userId } });
  expect(root.AuthStore.jwt).not.toBe(oldToken);

  await changeSomethingInEachStore(root);

  // Blocked by an administrator.
  const member = service.world.member(userId);
  // Set in the service only; the app learns of it from its next request, whichever that is.
  member.blockCode = 55501;
  await expect(root.ProductStore.getStoresProductsAsync()).rejects.toThrow();
  expect(root.AuthStore).toMatchObject({ isSignIn: false, blockUserErrorCode: 55501 });
  // Still signed out after a restart, so the saved session is gone as well and not just the one in
  // memory.
  expect((await restart()).AuthStore.isSignIn).toBe(false);

  const saved = await storage.multiGet(everyKey);
  const left = everyKey.filter((key) => saved[key] !== null);
  // What belongs to the device stays, such as the search history and the last tab, while the
  // account's own values are gone. A new stored value that should outlive a block has to be added
  // here.
  expect(left.map((key) => key.replace(STORAGE_PREFIX, '')).sort()).toEqual([
    'brandList',
    'isVisibleMapViewHistory',
    'joinedCrewChatHistory',
    'lastTabName',
    'linkMetaDataList',
    'neverSeeFrontBannerIds',
    'photoPermissionChecked',
    'searchHistory',
  ]);
  vi.useRealTimers();
});

async function changeSomethingInEachStore(root: RootStore): Promise<void> {
  const { DataStore, AuthStore, UserStore, PaymentStore, HomeStore, ProductStore } = root;
  const { CommunityStore, FeedStore, CrewStore, SearchStore, MessageStore, MediaStore } = root;

  // A like reaches every list that holds the product.
  await Promise.all([
    ProductStore.getStoresProductsAsync({ page_size: 30, sort: 'latest' }),
    HomeStore.getHomeModulesProductsAsync(),
  ]);
  const product = HomeStore.homeNewProductList[0] as ProductData;
  // Searching for the product's own title brings it into the search results, so that a third list
  // holds it before the like.
  await SearchStore.getSearchesProductsAsync({ keyword: product.title });
  await ProductStore.postUsersAddLikeGoodsAsync(product);
  // The list of liked products was never loaded here: the like itself has to add the product.
  const productLists = [
    ProductStore.productList,
    SearchStore.searchProductList,
    HomeStore.homeNewProductList,
    UserStore.likeProductList,
  ];
  for (const list of productLists) {
    expect(list.find(({ id }) => id === product.id)).toMatchObject({ is_like: true });
  }
  expect(AuthStore.userInfo?.like_products_count).toBe(1);

  // So does a bookmark of a crew's post, which has another number in its crew.
  await FeedStore.getBoardsAsync({ page_size: 100 });
  const post = FeedStore.feedList.find(({ type }) => type === 2) as FeedData;
  const crewId = post.crew?.id ?? -1;
  const numberInCrew = post.crew_board_id ?? -1;
  await CrewStore.getCrewsCrewidBoardsAsync(crewId, { page_size: 100 });
  // A function, because it has to look the post up again after the change.
  const inCrew = () =>
    CrewStore.crewDetailFeedList[crewId]?.feedList?.find(({ id }) => id === numberInCrew);
  expect(inCrew()).toMatchObject({ is_interest: false });
  await CrewStore.postCrewsCrewidBoardsBoardidInterestAsync(crewId, numberInCrew, post);
  expect(inCrew()).toMatchObject({ id: numberInCrew, is_interest: true });
  // Guards against mixing up the two numbers: a community post whose id happens to equal
  // `numberInCrew` must not be marked.
  const changed = FeedStore.feedList.filter(({ is_interest }) => is_interest);
  expect(changed.map(({ id }) => id)).toEqual([post.id]);
  expect(UserStore.bookmarkFeedList).toHaveLength(1);

  // A question to the seller opens a room.
  await postStoresProductsProductidQuickMessageQuickmessageid(product.id, 1);
  await MessageStore.getChatsChatroomsAsync({ page_size: 30 });
  expect(MessageStore.messageRoomList).toHaveLength(1);

  await UserStore.postAccountsUsersUseridKeywordsAsync(AuthStore.userInfo?.id ?? -1, {
    keyword: '텐트',
  });
  expect(UserStore.myKeywordList).toMatchObject([{ keyword: '텐트' }]);
  await PaymentStore.getPaymentsBanksAsync();
  expect(PaymentStore.paymentBankList).not.toEqual([]);
  const banners = await UserStore.getFrontBannersAsync();
  await UserStore.neverSeeFrontBanner(banners?.frontBanners[0]?.id ?? -1);
  await DataStore.getBrandsAsync({ page_size: 1000 });
  DataStore.addMetaDataList('https://quarel.example', {
    title: '',
    description: '',
    image: '',
    url: '',
    created_at: 0,
  });
  // The tab, the map view, the crew chat and the search keyword set here are among the values that
  // the check after the block expects to find still saved.
  UserStore.setLastTabName('Communty');
  CommunityStore.setIsVisibleMapViewHistory(true);
  CrewStore.addJoinedCrewChatHistory(crewId);
  SearchStore.addSearchKeyword('텐트');
  MediaStore.setVideoVolume(1);
}
