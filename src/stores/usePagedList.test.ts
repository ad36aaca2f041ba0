import { autorun } from 'mobx';
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { getBoards } from '@/api/boards';
import type { FeedData } from '@/records';
import { recordingServer } from '../../test/recordingServer';
import { removeById } from './merge';
import { createStore } from './root';
import { type ListSource, PagedList } from './usePagedList';

let server: Awaited<ReturnType<typeof recordingServer>>;
let list: PagedList<FeedData>;
const onFailure = vi.fn();

beforeAll(async () => {
  server = await recordingServer();
});
afterAll(() => server.close());
beforeEach(() => {
  onFailure.mockClear();
  server.requests.length = 0;
  server.answer(({ url }) => {
    const start = Number(new URL(url, server.origin).searchParams.get('cursor') ?? 0);
    const results = start < 4 ? [{ id: start + 1 }, { id: start + 2 }] : [];
    const next = `${server.origin}/v3/boards?cursor=${start + 2}`;
    return { body: { results, next, total_count: start === 0 ? 4 : 5 }, delay: 5 };
  });
  list = new PagedList({ name: 'getBoards', read: getBoards, onFailure });
});

const ids = () => list.items.map(({ id }) => id);

it('loads page after page, and stops after an empty one', async () => {
  const first = list.load({ sort: 'latest' });
  await list.loadMore();
  expect(list).toMatchObject({ isLoaded: false, isLoading: true, isRefreshing: false });
  expect(list.total).toBeUndefined();
  await first;
  expect(server.last().url).toBe('/v3/boards?page_size=30&sort=latest');
  expect(list).toMatchObject({ isLoaded: true, total: 4 });

  await Promise.all([list.loadMore(), list.loadMore()]);
  expect(ids()).toEqual([1, 2, 3, 4]);
  expect(list.total).toBe(5);
  await list.loadMore();
  await list.loadMore();
  expect(server.requests).toHaveLength(3);
});

it('loads all remaining pages for actions on the whole list, also while a page is loading', async () => {
  await list.load();
  const next = list.loadMore();
  expect(await list.loadAll()).toBe(true);
  await next;
  expect(ids()).toEqual([1, 2, 3, 4]);

  list.load();
  expect(await list.loadAll()).toBe(true);
  expect(ids()).toEqual([1, 2, 3, 4]);

  await list.load();
  server.answer(() => ({ status: 500 }));
  expect(await list.loadAll()).toBe(false);
  expect(ids()).toEqual([1, 2]);
});

it('loads the next page after a reload during which the end was reached, or which interrupted it', async () => {
  await list.load();
  const refreshed = list.refresh();
  await list.loadMore();
  await refreshed;
  await vi.waitFor(() => expect(ids()).toEqual([1, 2, 3, 4]));

  await list.refresh();
  const more = list.loadMore();
  await list.reloadShownRows();
  await more;
  await vi.waitFor(() => expect(ids()).toEqual([1, 2, 3, 4]));
  expect(list.isLoading).toBe(false);
});

it.each<[string, () => ListSource<FeedData>]>([
  ['of a screen', () => ({ name: 'getBoards', read: getBoards, onFailure })],
  [
    'of a store',
    () => {
      const { FeedStore } = createStore();
      return { items: () => FeedStore.feedList, load: FeedStore.getBoardsAsync, onFailure };
    },
  ],
])(
  'reloads all rows of a long list %s at once, although the service limits its pages',
  async (_, source) => {
    let shift = 0;
    server.answer(({ url }) => {
      const { searchParams } = new URL(url, server.origin);
      const start = Number(searchParams.get('cursor') ?? 0);
      const size = Math.min(30, Number(searchParams.get('page_size') ?? 30));
      const results = Array.from({ length: size }, (_row, index) => ({
        id: start + index + shift,
      }));
      return { body: { results, next: `${server.origin}/v3/boards?cursor=${start + size}` } };
    });
    list = new PagedList(source());
    await list.load({ page_size: 30 });
    await list.loadMore();
    await list.loadMore();
    expect(list.items).toHaveLength(90);

    shift = 1000;
    const lengths = new Set<number>();
    const stop = autorun(() => lengths.add(list.items.length));
    await list.reloadShownRows();
    stop();
    expect([...lengths]).toEqual([90]);
    expect(ids()[0]).toBe(1000);
    await list.loadMore();
    expect(ids().at(-1)).toBe(1119);
  },
);

it.each([
  ['itself', [1]],
  ['one before it', [1, 2]],
])('stops at a page whose next page is %s', async (_, nexts) => {
  server.answer(({ url }) => {
    const page = Number(new URL(url, server.origin).searchParams.get('page') ?? 0);
    const next = `${server.origin}/v3/boards?page=${nexts[page % nexts.length]}`;
    return { body: { results: [{ id: page }], next } };
  });
  await list.load();
  for (let times = 0; times < 5; times += 1) await list.loadMore();
  expect(list.next).toBe('');
  expect(server.requests.length).toBeLessThan(5);
});

it('reloads with another query, and keeps changes made during the request', async () => {
  const old = list.load({ sort: 'old' });
  await list.load({ sort: 'new' });
  await old;
  expect(ids()).toEqual([1, 2]);

  const more = list.loadMore();
  list.change((items) => removeById(items, 1));
  await more;
  expect(ids()).toEqual([2, 3, 4]);
  expect(list.total).toBe(3);

  const pull = list.refresh();
  list.change((items) => removeById(items, 2));
  await pull;
  expect(ids()).toEqual([1]);
  expect(list.total).toBe(3);

  const another = list.load({ sort: 'another' });
  expect(list).toMatchObject({ isLoaded: false, next: '', total: 3 });
  await another;
  expect(onFailure).not.toHaveBeenCalled();

  server.answer(() => ({ status: 500 }));
  list.clear();
  await list.load({ sort: 'refused' });
  expect(list.total).toBeUndefined();
});

it.each([
  ['is refused', { status: 500 }],
  ['is no page', { body: { detail: 'maintenance' } }],
])("doesn't show the empty text after a first load that %s", async (_, answer) => {
  server.answer(() => answer);
  expect(await list.load()).toBe(false);
  expect(list).toMatchObject({ isLoaded: false, isLoading: false, failure: expect.any(Error) });
  expect(onFailure).toHaveBeenCalledExactlyOnceWith(list.failure);

  server.answer(() => ({ body: { results: [] } }));
  const again = list.retry();
  expect(list).toMatchObject({ isLoading: true, failure: undefined });
  await again;
  expect(list).toMatchObject({ isLoaded: true, failure: undefined });
});

it('keeps its rows after a failure, and can be retried', async () => {
  await list.load();
  server.answer(() => ({ status: 500 }));
  const pull = list.refresh();
  expect(list.isRefreshing).toBe(true);
  await pull;
  expect(onFailure).toHaveBeenCalledOnce();
  expect(list).toMatchObject({ isRefreshing: false, isLoaded: true, isLoading: false });
  expect(ids()).toEqual([1, 2]);
  await list.loadMore();
  expect(onFailure).toHaveBeenCalledTimes(2);
  expect(list.next).not.toBe('');
});

it('sends nothing after `clear`', async () => {
  await list.load();
  list.clear();
  await Promise.all([list.refresh(), list.retry(), list.loadMore()]);
  expect(server.requests).toHaveLength(1);
  expect(list).toMatchObject({ items: [], isLoaded: false, isRefreshing: false });
});

it.each([
  { results: null, next: null, total_count: 0 },
  { next: null, total_count: 0 },
])('a page without rows is an empty list, not a failure: %j', async (body) => {
  server.answer(() => ({ body }));
  await list.load();
  expect(list).toMatchObject({ isLoaded: true, failure: undefined, items: [] });
});

it('shows a list of a store, but never its rows under another query', async () => {
  const { FeedStore } = createStore();
  list = new PagedList<FeedData>({
    items: () => FeedStore.feedList,
    load: FeedStore.getBoardsAsync,
    onFailure,
  });
  await list.load({ sort: 'old' });
  await list.loadMore();
  expect(ids()).toEqual([1, 2, 3, 4]);

  server.answer(() => ({ status: 500 }));
  list.clear();
  await list.load({ sort: 'new' });
  expect(list).toMatchObject({ items: [], isLoaded: false, failure: expect.any(Error) });
  expect(FeedStore.feedList).toHaveLength(4);
});
