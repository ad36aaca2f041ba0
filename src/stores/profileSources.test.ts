/*
 * Runs the sources of profile lists against a test service and checks what the lists return, what
 * lands in the store and which requests arrive. The service starts once, while each test resets it
 * and signs in a new store. A source is wrapped in a PagedList and loaded, then compared with the
 * service's request log or its data. Leaving out the user id takes the path through the store;
 * passing 2 reads that member's endpoint directly.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { type Service, startService } from '../../service/testing';
import { signedInStore } from '../../test/signedInStore';
import { profileSources } from './profileSources';
import type { RootStore } from './root';
import { type ListSource, PagedList } from './usePagedList';

const { products, reviews, crews, posts, follows } = profileSources;

let service: Service;
let store: RootStore;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  store = signedInStore(service);
});

const listOf = <Item>(source: ListSource<Item>) => new PagedList(source);
const queries = (path: string) => service.requests(path).map(({ query }) => query);

describe("the user's own", () => {
  it('products, crews, posts, reviews and followers load one after another without refusals', async () => {
    const lists = [
      ...([0, 1, 2, 3] as const).map((chip) => listOf(products(store, 'sell', chip))),
      listOf(crews(store, 'create')),
      listOf(crews(store, 'join')),
      listOf(posts(store, 'like')),
      ...([0, 1, 2] as const).map((status) => listOf(reviews(store, status))),
      listOf(follows(store, 0)),
      listOf(follows(store, 1)),
    ];
    // Twelve loads start together: four product chips, two crew lists, one post list, three review
    // statuses and two follow lists. A cancelled or superseded load would resolve with false and
    // fail the comparison.
    expect(await Promise.all(lists.map((list) => list.load()))).toEqual(lists.map(() => true));
  });

  it('lists leave running requests of others alone when they are cancelled while queued', async () => {
    const sold = listOf(products(store, 'sell', 0));
    const joined = listOf(crews(store, 'join'));
    const first = sold.load();
    const waiting = joined.load();
    // The crew request is still queued behind the products, so cancelling drops it before it is
    // sent.
    joined.cancel();
    expect(await first).toBe(true);
    expect(await waiting).toBe(false);
    expect(service.requests('GET */crews/as-member')).toEqual([]);
  });

  it('lists reload with another query, and leave the other tabs alone', async () => {
    const all = listOf(products(store, 'sell', 0));
    const progressing = listOf(products(store, 'sell', 1));
    const old = all.load({ keyword: '' });
    const other = progressing.load({ keyword: '' });
    expect(await all.load({ keyword: '텐트' })).toBe(true);
    expect(await old).toBe(false);
    expect(await other).toBe(true);
    // Only the newest request counts here, as the superseded load may have been logged too.
    expect(queries('GET *all-products').at(-1)).toEqual({ page_size: '30', keyword: '텐트' });
    expect(queries('GET *order-products/as-seller')).toEqual([
      { page_size: '30', keyword: '', status: 'paid,approved,reserved,cancel_requested' },
    ]);
  });

  it('lists show the stored rows at once, with a total that follows changes elsewhere', async () => {
    await listOf(products(store, 'sell', 0)).load();
    // This second list is never loaded: its rows and total come straight from UserStore, filled by
    // the first one.
    const again = listOf(products(store, 'sell', 0));
    const [gone] = again.items;
    const { total = 0 } = again;
    store.ProductStore.removeProductList(gone?.id ?? -1);
    expect(again.total).toBe(total - 1);
    expect(again.items).not.toContain(gone);
  });
});

it("lists are not touched when another member's lists load", async () => {
  const written = listOf(posts(store, 'create', 2));
  const bought = listOf(reviews(store, 2, 2));
  await Promise.all([written.load(), bought.load()]);
  expect(written.items.length).toBeGreaterThan(0);
  expect(written.total).toBe(service.world.posts.filter(({ writerId }) => writerId === 2).length);
  // Rows of another member stay in the PagedList; in UserStore they would show up among the user's
  // own posts.
  expect(store.UserStore.createFeedList).toEqual([]);
  expect(queries('GET *users/2/received-reviews')).toEqual([{ page_size: '30', status: '2' }]);
});

it.each([undefined, 2])(
  'followers are requested with a new cache key each time',
  async (userId) => {
    const list = listOf(follows(store, 0, userId));
    await list.load();
    await list.refresh();
    const keys = queries('GET *followers').map(({ query_key }) => query_key);
    // The key is the fraction of a random number without its leading "0.", so 0.5 would give a 5
    // followed by fifteen zeros.
    expect(keys).toEqual([expect.stringMatching(/^\d+$/), expect.stringMatching(/^\d+$/)]);
    expect(new Set(keys).size).toBe(2);
  },
);
