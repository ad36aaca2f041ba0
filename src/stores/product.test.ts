/*
 * Tests the product store inside a signed-in root store, against a test service whose next
 * responses can be delayed, replaced or dropped. The first group covers paging and the order of
 * responses. The others fill the lists of several stores with the same products, change or delete
 * one, and check which lists, totals and user counters follow. Each test gets a reset service and
 * a new root, so neither queued faults nor loaded rows carry over.
 */
import { getSnapshot } from 'mobx-state-tree';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import * as identity from '@/foundation/tracking/identity';
import * as tracking from '@/foundation/tracking/tracking';
import type { ProductData } from '@/records';
import { type Service, startService } from '../../service/testing';
import { signedInStore, signIn } from '../../test/signedInStore';
import type { RootStore } from './root';

let service: Service;
let root: RootStore;
let store: RootStore['ProductStore'];

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  root = signedInStore(service);
  store = root.ProductStore;
});

const ids = (list: readonly { id: number }[] = []) => list.map(({ id }) => id);

describe('the list of the store', () => {
  it('loads its next page, whatever another screen loads meanwhile', async () => {
    await store.getStoresProductsAsync({ page_size: 3, sort: 'latest' });
    const first = store.productList;
    const address = store.getStoresProductsNext;
    // Uses the same endpoint but another family, so it may neither replace the list nor move its
    // next address.
    const other = await store.getStoresProductsFilteringAsync({ page_size: 2, sort: 'popular' });
    expect(other?.data.results).toHaveLength(2);
    expect(store).toMatchObject({ productList: first, getStoresProductsNext: address });

    // With an address the params are ignored: the request below still carries `latest` and the
    // page size of 3, which come from the address and not from this `popular`.
    const next = store.getStoresProductsAsync({ sort: 'popular' }, address);
    // Removes a row while the next page is on its way. The page must be appended to the list as it
    // is on arrival; a copy taken at the start would bring the row back.
    store.removeProductList(first[0]?.id ?? -1);
    const arrived = await next;
    expect(service.requests('GET /v3/stores/products').at(-1)?.query).toMatchObject({
      page_size: '3',
      sort: 'latest',
    });
    expect(ids(store.productList)).toEqual([...ids(first.slice(1)), ...ids(arrived?.data.results)]);
    expect(store.getStoresProductsNext).toBe(arrived?.data.next);
  });

  it("shows the last filter's products when responses arrive out of order", async () => {
    // Holds the first response back, so that the request for the old filter is still open during
    // the next calls.
    service.next('GET /v3/stores/products', { delay: 60 });
    const old = store.getStoresProductsAsync({ page_size: 2, sort: 'lower_price' });
    // A call during a running request is dropped, even with other params. A screen that changes
    // its filter therefore has to cancel first, as the next line does.
    expect(await store.getStoresProductsAsync({ page_size: 3 })).toBeUndefined();
    store.getStoresProductsAsyncCancel();
    const current = store.getStoresProductsAsync({ page_size: 3 });
    await expect(old).rejects.toThrow('canceled');
    // The end of the canceled request must not mark the family as free: `current` is still
    // running, so this call is dropped as well.
    expect(await store.getStoresProductsAsync()).toBeUndefined();
    const answer = await current;
    expect(store.productList).toHaveLength(3);
    expect(store.productList).toEqual(answer?.data.results);
  });

  it('has no next page after a failed refresh', async () => {
    await store.getStoresProductsAsync({ page_size: 3 });
    const shown = store.productList;
    service.next('GET /v3/stores/products', { status: 500 });
    await expect(store.getStoresProductsAsync({ page_size: 3 })).rejects.toThrow();
    // The address is cleared before the request and the list is replaced only by a response. The
    // old rows therefore stay, but no old address can append a page to them.
    expect(store).toMatchObject({ productList: shown, getStoresProductsNext: '' });
  });
});

/** Loads every list that can hold products, with the same products in them. */
async function fillLists(): Promise<ProductData[]> {
  const { HomeStore, SearchStore, UserStore } = root;
  // The filtering request returns products without writing them to a list. The known values, not
  // liked and 4 likes, let the tests expect exact results later.
  const results = (
    await store.getStoresProductsFilteringAsync({ page_size: 3, sort: 'latest' })
  )?.data.results.map((product) => ({ ...product, is_like: false, like_count: 4 }));
  if (!results) throw new Error('No products');
  // From here on the `GET` requests below receive the same three products, whichever list they
  // load.
  service.next('GET *', { status: 200, body: { results, total_count: 3 }, times: 20 });
  await Promise.all([
    store.getStoresProductsAsync(),
    store.getRecentViewedProductsAsync('similar'),
    HomeStore.getHomeModulesRecentViewedProductsAsync(),
    HomeStore.getHomeModulesProductsRelatedToRecentViewedProductsAsync(),
    HomeStore.getHomeModulesPopularProductsAsync(),
    HomeStore.getHomeModulesProductsAsync(),
    HomeStore.getHomeModulesProductsByActivityAsync(1),
    SearchStore.getSearchesProductsAsync({ keyword: '' }),
    UserStore.getMyProductAsync('sell', 0),
    UserStore.getMyProductAsync('sell', 1),
    UserStore.getMyProductAsync('sell', 2),
  ]);
  await UserStore.getMyProductAsync('like', 0);
  return results;
}

/** What each of these lists contains of a product. */
function findEverywhere(productId: number): Record<string, ProductData | undefined> {
  // Looks through the fields of all stores in the snapshot instead of naming them, so a newly
  // added product list is covered as soon as its name fits the pattern.
  const stores = Object.values(getSnapshot(root));
  const lists = stores.flatMap((each) => Object.entries<unknown>(each));
  return Object.fromEntries(
    lists.flatMap(([name, list]) =>
      Array.isArray(list) && /product(Similar)?List$/i.test(name) && list.length > 0
        ? [[name, (list as ProductData[]).find(({ id }) => id === productId)]]
        : [],
    ),
  );
}

/**
 * The lists that must follow a change. `mySellCompleteProductList` is absent on purpose, because
 * its rows stay as they were at the end of the trade.
 */
const updatedLists = [
  'mySellTotalProductList',
  'mySellProgressingProductList',
  'likeProductList',
  'homeRecentViewedProductList',
  'homeRecentViewedProductSimilarList',
  'homePopularProductList',
  'homeNewProductList',
  'productList',
  'recentViewedProductList',
  'searchProductList',
];

describe('a change of a product', () => {
  it('by a like reaches every list that holds it, and no other product', async () => {
    const [product, other] = (await fillLists()) as [ProductData, ProductData];
    const before = findEverywhere(other.id);
    // Starts the user's own counter at a known 0, so that one like must give exactly 1.
    root.AuthStore.changeUserInfo(() => ({ like_products_count: 0 }));

    // Somebody else's product, pulled up today and sold since it was drawn.
    const drawn = { ...product, is_daily_pull_up_available: false };
    // The status changes after `drawn` was copied. If the like merged the whole drawn product, it
    // would put the old status back into the lists.
    store.updateProductListItem({ id: product.id, status: 2 });
    await store.postUsersAddLikeGoodsAsync(drawn);
    const liked = findEverywhere(product.id);
    // `likeProductList` is checked separately and without the status, since a like hands it the
    // product as it was drawn.
    for (const name of updatedLists.filter((list) => list !== 'likeProductList')) {
      const now = { status: 2, is_like: true, like_count: 5 };
      expect([name, liked[name]]).toMatchObject([name, now]);
    }
    expect(liked.likeProductList).toMatchObject({ is_like: true, like_count: 5 });
    expect(root.HomeStore.homeActivityProductList[1]?.[0]).toMatchObject({ is_like: true });
    // Completed trades keep their record.
    expect(liked.mySellCompleteProductList).toMatchObject({ is_like: false });
    // Compares the neighbouring product in the lists found before, so a change that hits the wrong
    // row or drops one fails here.
    expect(findEverywhere(other.id)).toEqual(before);
    // The product was in this list already, so liking it must not add a second row.
    expect(ids(root.UserStore.likeProductList)).toHaveLength(3);
    expect(root.AuthStore.userInfo?.like_products_count).toBe(1);

    root.AuthStore.changeUserInfo(() => ({ like_products_count: 0 }));
    // Both the product's count and the user's counter start at 0 here, and taking one away must
    // leave 0 rather than -1.
    await store.deleteUsersAddLikeGoodsAsync({ ...product, like_count: 0 });
    expect(store.productList[0]).toMatchObject({ is_like: false, like_count: 0 });
    expect(ids(root.UserStore.likeProductList)).not.toContain(product.id);
    expect(root.AuthStore.userInfo?.like_products_count).toBe(0);

    // A page opened from a card doesn't know the counts yet.
    const { id, price, title } = other;
    // Without a `like_count` there is nothing to count from, so the row becomes liked but keeps
    // the 4 it had.
    await store.postUsersAddLikeGoodsAsync({ id, price, title } as ProductData);
    expect(store.productList[1]).toMatchObject({ is_like: true, like_count: 4 });
  });

  it("keeps the row's picture unless it contains another one", async () => {
    const [{ id, image }] = (await fillLists()) as [ProductData];
    const tile = () => root.HomeStore.homeNewProductList[0];
    // This change says nothing about pictures, so the tile must keep its own.
    store.updateProductListItem({ id, review_status: 2 });
    expect(tile()).toMatchObject({ image, review_status: 2 });
    // A tile shows one picture, which follows the first entry of `images`. An empty array differs
    // from a missing one: it removes the picture.
    store.updateProductListItem({ id, images: [{ url: 'new' }] });
    expect(tile()?.image).toEqual({ url: 'new' });
    store.updateProductListItem({ id, images: [] });
    expect(tile()?.image).toBeUndefined();
    // The row in `productList` keeps its own `image` throughout, although it received the same
    // three changes.
    expect(store.productList[0]?.image).toEqual(image);
  });

  it('by hiding it removes it from the same lists', async () => {
    const [product, other] = (await fillLists()) as [ProductData, ProductData];
    const before = findEverywhere(other.id);
    await store.postUsersAddBlockGoodsAsync({ block_goods_id: product.id });
    const left = findEverywhere(product.id);
    // A list that no longer holds the product has the value `undefined` and drops out here, so the
    // names left are the lists that still show it.
    const holding = Object.keys(left).filter((name) => left[name]);
    expect(holding).toEqual(['mySellCompleteProductList']);
    expect(findEverywhere(other.id)).toEqual(before);
    expect(root.HomeStore.homeActivityProductList[1]).toHaveLength(2);
    // The total of 3 came from the response and has to fall together with the rows.
    expect(root.UserStore.mySellTotalProductListTotalCount).toBe(2);
  });

  // In the second case the service carries out the pull-up but sends no answer, so the store has
  // to find out by reading the product again.
  it.each([
    ['', { delay: 0 }],
    [' without an answer', { isDone: true }],
  ])('by pulling it up%s uses up the daily pull-up of all own products', async (_, fault) => {
    await root.UserStore.getMyProductAsync('sell', 0, { page_size: 100, status: 1 });
    const own = root.UserStore.mySellTotalProductList;
    const oldest = own.at(-1) as ProductData;
    const { id, total_pull_up_count: count } = oldest;
    service.next('POST *', fault);
    // Passes the count from before the pull-up, which the recovery compares with the count it
    // reads.
    await store.postStoresProductsProductidPullUpAsync(id, { price: 12_000 }, count);
    const now = root.UserStore.mySellTotalProductList;
    // The product stays last: the change is merged into its row and doesn't move it to the top.
    expect(now.at(-1)).toMatchObject({ id: oldest.id, price: 12_000 });
    expect(now.filter((product) => product.is_daily_pull_up_available)).toEqual([]);

    // A success may come with an empty body. There is no product to merge then, so the list must
    // remain the very same object.
    service.next('POST *', { status: 200, body: '' });
    const answer = await store.postStoresProductsProductidPullUpAsync(oldest.id, { price: 1 });
    expect(answer?.status).toBe(200);
    expect(root.UserStore.mySellTotalProductList).toBe(now);
  });

  it('is not applied after the sign-out', async () => {
    const [product] = (await fillLists()) as [ProductData];
    // The delay keeps the like open while the first user signs out and the second one signs in.
    service.next('POST *', { delay: 40 });
    // Whether the like fails or not doesn't matter here, only that it changes nothing for the
    // second user.
    const like = store.postUsersAddLikeGoodsAsync(product).catch(() => undefined);
    root.AuthStore.initializeAuthStore();
    signIn(root, service, 2);
    const { userInfo } = root.AuthStore;
    await like;
    // Compares the identity of the object, so even a write that leaves the same values would be
    // noticed.
    expect(root.AuthStore.userInfo).toBe(userInfo);
    expect(root.UserStore.likeProductList).toEqual([]);
  });
});

describe('deleting', () => {
  const own = async () => {
    await root.UserStore.getMyProductAsync('sell', 0, { page_size: 100, status: 1 });
    const traded = service.world.orders.map(({ productId }) => productId);
    // Picks an own product that no order refers to.
    const free = root.UserStore.mySellTotalProductList.find(({ id }) => !traded.includes(id));
    return free as ProductData;
  };

  it('a product updates counter and statistics, even if some of them fail', async () => {
    const product = await own();
    const count = root.AuthStore.userInfo?.seller_counts?.all_product_count ?? 0;
    // Fails the step right after the store update. The event and the tag come later in the same
    // sequence, so they show that one failing step doesn't stop the rest.
    vi.spyOn(identity, 'addTrackUserProps').mockImplementationOnce(() => {
      throw new Error('No statistics');
    });
    const event = vi.spyOn(tracking, 'trackEvent');
    const tag = vi.spyOn(tracking, 'oneSignalSendTag');
    expect(await store.deleteStoresProductsProductidAsync(product)).toMatchObject({ status: 200 });
    expect(ids(root.UserStore.mySellTotalProductList)).not.toContain(product.id);
    expect(root.AuthStore.userInfo?.seller_counts).toMatchObject({ all_product_count: count - 1 });
    expect(event).toHaveBeenCalledWith('delete_second', {
      product_id: product.id,
      title: product.title,
      price: product.price,
      location: product.area?.address ?? '',
    });
    // The tag carries the lowered counter, which proves that it is read after the counter was
    // updated.
    expect(tag).toHaveBeenCalledWith('upload_second', count - 1);
  });

  // 204 is in the list because a success with another status than the expected one must not count
  // as a deletion either.
  it.each([500, 403, 204])(
    'a product changes nothing after the unexpected status %j',
    async (status) => {
      const product = await own();
      const before = getSnapshot(root);
      // Queued twice, so that a repeated request would meet the same status.
      service.next('DELETE *', { status, times: 2 });
      await store.deleteStoresProductsProductidAsync(product).catch(() => undefined);
      expect(getSnapshot(root)).toEqual(before);
    },
  );

  // A lost answer ends as a success with status 200. A 404 still rejects, yet the product is
  // removed and counted in both cases.
  it.each([
    ['whose answer was lost', { drop: true }, { status: 200 }],
    ['that was gone already', { status: 404 }, { response: { status: 404 } }],
  ])('a product %s removes it as well', async (_, fault, outcome) => {
    const product = await own();
    const count = root.AuthStore.userInfo?.seller_counts?.all_product_count ?? 0;
    const total = root.UserStore.mySellTotalProductListTotalCount;
    service.next('DELETE *', fault);
    const answer = store.deleteStoresProductsProductidAsync(product);
    // Turns a rejection into a value, so that one assertion serves both rows of the table.
    expect(await answer.catch((error) => error)).toMatchObject(outcome);
    expect(ids(root.UserStore.mySellTotalProductList)).not.toContain(product.id);
    expect(root.UserStore.mySellTotalProductListTotalCount).toBe(total - 1);
    // Exactly one less: the update after an error and the one after a success must not both run.
    expect(root.AuthStore.userInfo?.seller_counts).toMatchObject({ all_product_count: count - 1 });
  });

  it("a purchase removes its trades from the user's lists", async () => {
    await root.UserStore.getMyProductAsync('buy', 0, { page_size: 100 });
    const { myBuyTotalProductList: bought, myBuyTotalProductListTotalCount: total } =
      root.UserStore;
    const count = root.AuthStore.userInfo?.buyer_counts?.all_order_count ?? 0;
    // A row of this list is a trade with its own id. The request names the product in it, so the
    // id is taken from `product`.
    const goods_id = bought[0]?.product.id ?? -1;
    await store.postAccountsUsersUseridPurchasedGoodsDeletePurchasedAsync({ goods_id });
    expect(ids(root.UserStore.myBuyTotalProductList)).toEqual(ids(bought.slice(1)));
    expect(root.UserStore.myBuyTotalProductListTotalCount).toBe(total - 1);
    expect(root.AuthStore.userInfo?.buyer_counts?.all_order_count).toBe(count - 1);
  });
});
