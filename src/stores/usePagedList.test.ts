import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { getBoards } from '@/api/boards';
import type { FeedData } from '@/api/types';
import { recordingServer } from '../../test/recordingServer';
import { removeById } from './merge';
import { PagedList } from './usePagedList';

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
    return { body: { results, next, total_count: 4 }, delay: 5 };
  });
  list = new PagedList({ name: 'getBoards', read: getBoards, onFailure });
});

const ids = () => list.items.map(({ id }) => id);

it('loads page after page, and nothing more after an empty one', async () => {
  const first = list.load({ sort: 'latest' });
  await list.loadMore();
  expect(list.isLoaded).toBe(false);
  await first;
  expect(server.last().url).toBe('/v3/boards?page_size=30&sort=latest');
  expect(list).toMatchObject({ isLoaded: true, total: 4 });

  await Promise.all([list.loadMore(), list.loadMore()]);
  expect(ids()).toEqual([1, 2, 3, 4]);
  await list.loadMore();
  await list.loadMore();
  expect(server.requests).toHaveLength(3);
});

it('starts anew with another query, and keeps what was changed meanwhile', async () => {
  const old = list.load({ sort: 'old' });
  await list.load({ sort: 'new' });
  await old;
  expect(ids()).toEqual([1, 2]);

  const more = list.loadMore();
  list.change((items) => removeById(items, 1));
  await more;
  expect(ids()).toEqual([2, 3, 4]);
  expect(onFailure).not.toHaveBeenCalled();
});

it('keeps its rows after a failure, and can be asked again', async () => {
  await list.load();
  server.answer(() => ({ status: 500 }));
  await list.refresh();
  expect(onFailure).toHaveBeenCalledOnce();
  expect(list).toMatchObject({ isRefreshing: false, isLoaded: true, isLoading: false });
  expect(ids()).toEqual([1, 2]);
  await list.loadMore();
  expect(onFailure).toHaveBeenCalledTimes(2);
  expect(list.next).not.toBe('');
});
