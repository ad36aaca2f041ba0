/*
 * Tests the search store against a local service, with a newly signed-in store for each test. The
 * histories make a round trip: one store saves its keywords, and a second one reads them back as
 * it would after a restart. The searches go through paging, a failed refresh, a response that
 * lacks some lists, and a reset while a request is still running.
 */
import { getSnapshot } from 'mobx-state-tree';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { STORAGE_KEY_SEARCH_HISTORY } from '@/foundation/storageKeys';
import { storage } from '@/platform/storage/storage';
import { type Service, startService } from '../../service/testing';
import { signedInStore } from '../../test/signedInStore';
import { createStore, type RootStore } from './root';

let service: Service;
let store: RootStore['SearchStore'];

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  store = signedInStore(service).SearchStore;
});

describe('the search history', () => {
  // The new store has nothing in common with the tested one but the stored values, so it shows
  // what was really saved.
  const afterRestart = async () => {
    const { SearchStore } = createStore();
    await Promise.all([
      SearchStore.getSearchKeyword(),
      SearchStore.getLocationSearchKeyword(),
      SearchStore.getChatSearchKeyword(),
    ]);
    return SearchStore;
  };

  it.each([
    ['searchHistoryList', 'SearchKeyword'],
    ['searchLocationHistoryList', 'LocationSearchKeyword'],
    ['searchChatHistoryList', 'ChatSearchKeyword'],
  ] as const)('is kept in %s: the last ten, each once, the newest first', async (list, action) => {
    // Twelve keywords leave the last ten, `l` down to `c`. Adding `e` again moves it to the front
    // without pushing out `c`, and removing `k` leaves the nine letters `eljihgfdc`.
    for (const keyword of 'abcdefghijkl'.split('')) store[`add${action}`](keyword);
    store[`add${action}`]('e');
    store[`remove${action}`]('k');
    expect(store[list].join('')).toBe('eljihgfdc');
    expect((await afterRestart())[list]).toEqual(store[list]);
    const others = ['searchHistoryList', 'searchLocationHistoryList', 'searchChatHistoryList']
      .filter((name) => name !== list)
      .map((name) => getSnapshot(store)[name as typeof list]);
    // The other two histories stay empty, so the three kinds of keyword don't mix.
    expect(others).toEqual([[], []]);
  });

  it('can be cleared, and is empty when it is unreadable', async () => {
    store.addSearchKeyword('텐트');
    store.addChatSearchKeyword('모임');
    store.removeSearchKeywordAll();
    store.removeChatSearchKeywordAll();
    expect(await storage.get(STORAGE_KEY_SEARCH_HISTORY)).toBeNull();
    expect(await afterRestart()).toMatchObject({
      searchHistoryList: [],
      searchChatHistoryList: [],
    });
    // Cut-off JSON that can't be parsed. Loading has to end with an empty history, since a
    // rejection would fail `afterRestart`.
    await storage.set(STORAGE_KEY_SEARCH_HISTORY, '{"keyword":');
    expect((await afterRestart()).searchHistoryList).toEqual([]);
  });
});

describe('a search', () => {
  it.each([
    ['Products', 'searchProductList'],
    ['Crews', 'searchCrewList'],
    ['Boards', 'searchFeedList'],
    ['Users', 'searchUserList'],
  ] as const)('for %s goes on from page to page', async (name, list) => {
    const search = store[`getSearches${name}Async`];
    const first = await search({ page_size: 2, keyword: '' });
    const next = store[`getSearches${name}Next`];
    expect(next).toBe(first?.data.next);
    // Passes no params, because the cursor alone has to lead to the second page. Its two rows are
    // added to the first two, which makes four.
    const second = await search(undefined, next);
    expect(store[list]).toEqual([...(first?.data.results ?? []), ...(second?.data.results ?? [])]);
    expect(store[list]).toHaveLength(4);

    // During a refresh, and after it failed, the visible results can still load their next page.
    service.next('GET *', { status: 500 });
    const refresh = search({ page_size: 2 });
    expect(store[`getSearches${name}Next`]).toBe(second?.data.next);
    await expect(refresh).rejects.toThrow();
    expect(store[list]).toHaveLength(4);
  });

  it('for everything empties the lists that the response lacks', async () => {
    await store.getSearchesAllAsync({ page_size: 2, keyword: '' });
    // A function, so that the lengths are read anew after each search.
    const found = () => [
      store.searchTotalProductList.length,
      store.searchTotalCrewList.length,
      store.searchTotalFeedList.length,
      store.searchTotalUserList.length,
    ];
    expect(found()).toEqual([2, 2, 2, 2]);
    // The body has users but none of the other three lists. Those must drop from 2 rows to 0
    // instead of keeping the results of the earlier search.
    service.next('GET *', { status: 200, body: { users: [{ id: 3, nickname: '산들' }] } });
    await store.getSearchesAllAsync({ keyword: '산들' });
    expect(found()).toEqual([0, 0, 0, 1]);
  });

  it('clears old results, but keeps the content of the start page', async () => {
    await Promise.all([
      store.getSearchesTopKeywordsAsync({ page_size: 10 }),
      store.getSearchesQuarelRecommendedKeywordsAsync({ page_size: 10 }),
      store.getStoresRecentViewedProductsAsync({ page_size: 10 }),
      store.getSearchFeedPopularAsync({ page_size: 6, sort: 'popular' }),
      store.getSearchesTopCrewsAsync({ page_size: 10 }),
      store.getSearchesPopularUnusedProductsAsync({ page_size: 9 }),
    ]);
    // A snapshot is immutable, so it still shows the start page after the searches below and can
    // be compared with the store after its reset.
    const startView = getSnapshot(store);
    expect(startView).toMatchObject({
      searchPopularKeywordList: { length: 10 },
      searchRecommendKeywordList: { length: 6 },
      searchFeedPopularList: { length: 6 },
      searchPopularCrewList: { length: 10 },
      searchRecommendProductList: { length: 9 },
    });
    expect(startView.searchRecentViewedProductList).not.toEqual([]);

    await store.getSearchesAutocompleteAsync({ keyword: '' });
    // Gives the reset some results to remove, and is the first of the two product requests counted
    // below.
    await store.getSearchesProductsAsync({ keyword: '' });
    service.next('GET *', { delay: 500 });
    const old = store.getSearchesProductsAsync({ keyword: '', page_size: 5 });
    // Waits until the service has received the second product request, so that the reset meets a
    // request in flight and not one still to be sent.
    await vi.waitFor(() => expect(service.requests('GET /v3/searches/products')).toHaveLength(2));
    store.initializeSearchStore();
    expect(getSnapshot(store)).toEqual(startView);
    const current = store.getSearchesProductsAsync({ keyword: '', page_size: 3 });
    await expect(old).rejects.toThrow('canceled');
    // The cancelled request has ended by now, but it must not clear the flag that the current one
    // has set.
    expect(store.isLoadingSearchProduct).toBe(true);
    await current;
    // Three rows belong to the current request; the cancelled one had asked for five.
    expect(store.searchProductList).toHaveLength(3);
  });
});
