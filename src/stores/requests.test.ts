/*
 * Runs the request runner through a small example store, against a local server that records what
 * it receives. An action of the store hands a send function and options to its request family,
 * which guards the loading flag, sends, applies the response and frees the flag again. Server
 * answer and tree are set anew before each test, so a test first changes the answer if it needs
 * another one, then calls actions and looks at the store. The session counter lives in the module
 * and carries over between tests, which does no harm, since a request compares it just with its
 * value at the start.
 */
import { types } from 'mobx-state-tree';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { getBoards, postBoardsBoardidLike } from '@/api/boards';
import type { CursorPage, FeedData } from '@/records';
import { recordingServer } from '../../test/recordingServer';
import { intoList, listOf, pageAt, type Query } from './paged';
import {
  type Answer,
  endSession,
  enqueueRequest,
  type RequestOptions,
  requestFamily,
  type Send,
} from './requests';
import { RootStoreModel } from './root';

const like: Send<unknown> = (config) => postBoardsBoardidLike(7, config);

/** An example store: one list, a like, and likes that run in parallel. */
const PostStore = types
  .model({
    isLoadingList: false,
    isLoadingLike: false,
    next: '',
    total: 0,
    list: listOf<FeedData>(),
    likes: 0,
  })
  .actions((self) => {
    const lists = requestFamily(self, 'isLoadingList');
    const likes = requestFamily(self, 'isLoadingLike');
    // Shares the flag with `likes` but has its own map of running requests. Cancelling this family
    // therefore finds nothing to stop and leaves the flag as it is.
    const others = requestFamily(self, 'isLoadingLike');
    return {
      getListAsync(params?: Query, cursor?: string): Promise<Answer<CursorPage<FeedData>>> {
        return lists.run(
          pageAt(getBoards, params, cursor),
          intoList(self, { list: 'list', next: 'next', total: 'total' }, cursor),
        );
      },
      getListAsyncCancel: () => lists.cancel(),
      likeAsync(
        options: RequestOptions<unknown> = {},
        send: Send<unknown> = like,
      ): Promise<Answer> {
        return likes.run(send, {
          // The options are spread after this default, so a test that passes its own `apply`
          // replaces the counting and `likes` stays at 0.
          apply: () => {
            self.likes += 1;
          },
          ...options,
        });
      },
      // Without a key, `undefined` selects the default of `cancel`, which matches every running
      // request of the family.
      likeAsyncCancel: (key?: string) => likes.cancel(key ? (each) => each === key : undefined),
      otherAsyncCancel: () => others.cancel(),
    };
  });

/**
 * The runner reaches `change` and `AuthStore` through the root of the tree, so the example store
 * has to sit below a complete root model.
 */
const Tree = types.compose(RootStoreModel, types.model({ PostStore }));
const createTree = () => Tree.create({ PostStore: {} });

let server: Awaited<ReturnType<typeof recordingServer>>;
let root: ReturnType<typeof createTree>;
let store: (typeof root)['PostStore'];

beforeAll(async () => {
  server = await recordingServer();
});
afterAll(() => server.close());
beforeEach(() => {
  server.requests.length = 0;
  server.answer(() => ({ delay: 5 }));
  root = createTree();
  store = root.PostStore;
});

const canceled = expect.objectContaining({ message: 'canceled' });
/**
 * The total is 9 however many rows there are, so a test can tell it from the length of the list.
 */
const page = (...ids: number[]) => ({ results: ids.map((id) => ({ id })), total_count: 9 });
const ids = () => store.list.map(({ id }) => id);

describe('one at a time', () => {
  it('refuses a second request while the first runs', async () => {
    const first = store.likeAsync();
    // A free family sets the flag before `run` awaits anything, so a second call right after the
    // first is already refused.
    expect(store.isLoadingLike).toBe(true);
    expect(await store.likeAsync()).toBeUndefined();
    expect(await first).toMatchObject({ status: 200 });
    expect(server.requests).toHaveLength(1);
    expect(store).toMatchObject({ isLoadingLike: false, likes: 1 });
  });

  it('queues with `enqueueRequest`, which throws if the action awaits before `run`', async () => {
    const first = store.likeAsync();
    // `run` takes the queue slot synchronously and then waits for the family to become free
    // instead of returning undefined. Both likes are sent, which makes 2.
    const second = enqueueRequest(() => store.likeAsync());
    expect(await second.answer).toMatchObject({ status: 200 });
    await first;
    expect(store.likes).toBe(2);

    // Pauses before `run`, so the slot is still filled when the promise is returned, and that
    // makes `enqueueRequest` throw. It also empties the slot, so the like that follows later
    // counts as an ordinary request.
    const late = async () => {
      await undefined;
      return store.likeAsync();
    };
    expect(() => enqueueRequest(late)).toThrow('before any `await`');
  });

  it('can restart right after a cancel, and the old request changes nothing any more', async () => {
    // The old answer would arrive after 30 ms, the new one after 60. If the old request still had
    // an effect, it would show while the new one is running.
    server.answer(({ url }) =>
      url.includes('old') ? { body: page(1), delay: 30 } : { body: page(2), delay: 60 },
    );
    const old = store.getListAsync({ sort: 'old' });
    store.getListAsyncCancel();
    expect(store.isLoadingList).toBe(false);

    const next = store.getListAsync({ sort: 'new' });
    await expect(old).rejects.toEqual(canceled);
    // The old request's `finally` finds the stop function of the new one under their common key,
    // so it must leave the flag alone.
    expect(store.isLoadingList).toBe(true);
    expect(await store.getListAsync()).toBeUndefined();

    await next;
    expect(ids()).toEqual([2]);
    expect(store.isLoadingList).toBe(false);
  });

  it('changes nothing when it is cancelled just as the response arrives', async () => {
    // Cancels from within `send` but still resolves with status 200. The token check after the
    // response is what keeps `apply` from running.
    const answered = async () => {
      store.likeAsyncCancel();
      return { status: 200, data: {} };
    };
    await expect(store.likeAsync({}, answered)).rejects.toEqual(canceled);
    expect(store.likes).toBe(0);
  });

  it('runs one request for each key, and cancels some or all', async () => {
    // The flag blocks just requests without a key of their own. That is why `b` can start although
    // `a` has already set it, while a second `a` is refused.
    const a = store.likeAsync({ key: 'a' });
    const b = store.likeAsync({ key: 'b' });
    expect(await store.likeAsync({ key: 'a' })).toBeUndefined();
    store.likeAsyncCancel('a');
    await expect(a).rejects.toEqual(canceled);
    await b;
    expect(store.likes).toBe(1);
  });

  it('keeps a shared flag while another family is running', async () => {
    const like = store.likeAsync();
    store.otherAsyncCancel();
    expect(store.isLoadingLike).toBe(true);
    await like;
    expect(store.isLoadingLike).toBe(false);
  });

  it('a forced request replaces the running one', async () => {
    const first = store.likeAsync();
    // The running request with the same key is cancelled before the family checks whether that key
    // is free, so this call isn't refused.
    const second = store.likeAsync({ isForced: true });
    await expect(first).rejects.toEqual(canceled);
    await second;
    expect(store.likes).toBe(1);
  });
});

describe('before the request', () => {
  it('sends nothing if it is cancelled during `first`', async () => {
    const like = store.likeAsync({ first: () => new Promise((done) => setTimeout(done, 10)) });
    // The token is checked once `first` has settled and before `send` is called, so a cancel
    // during the 10 ms reaches the server with nothing.
    store.likeAsyncCancel();
    await expect(like).rejects.toEqual(canceled);
    expect(server.requests).toHaveLength(0);
  });

  it('ignores a failure of `first`', async () => {
    await store.likeAsync({ first: () => Promise.reject(new Error('no token')) });
    expect(store.likes).toBe(1);
  });
});

describe('the response', () => {
  it('with another status is returned and changes nothing', async () => {
    // 201 differs from the default of 200, so the first call returns the response without calling
    // `apply`. The second call expects 201 and counts.
    server.answer(() => ({ status: 201 }));
    expect(await store.likeAsync()).toMatchObject({ status: 201 });
    expect(store.likes).toBe(0);
    await store.likeAsync({ expects: 201 });
    expect(store.likes).toBe(1);
  });

  it('is applied even if a side effect fails, and the other side effects run', async () => {
    const steps = vi.fn();
    // One step throws and one returns a rejected promise, two failures that `runIsolated` catches
    // separately. `steps` comes last to show that neither ends the loop.
    const response = await store.likeAsync({
      afterwards: [
        () => {
          throw new Error('the store is full');
        },
        () => Promise.reject(new Error('the statistics are down')),
        steps,
      ],
    });
    expect(response?.status).toBe(200);
    expect(store.likes).toBe(1);
    expect(steps).toHaveBeenCalledOnce();
  });

  it('keeps the request running until `apply` has finished', async () => {
    const isStillLoading = vi.fn();
    await store.likeAsync({
      // `run` awaits the promise returned here before its `finally` clears the flag, so the flag
      // is still true after 10 ms.
      apply: async () => {
        await new Promise((done) => setTimeout(done, 10));
        isStillLoading(store.isLoadingLike);
      },
    });
    expect(isStillLoading).toHaveBeenCalledWith(true);
    expect(store.isLoadingLike).toBe(false);
  });

  it('of an ended session changes nothing, unless it is public data', async () => {
    const own = store.likeAsync({ key: 'own' });
    const common = store.likeAsync({ key: 'common', outlivesSession: true });
    // Both requests belong to the session that ends here. `own` resolves to undefined instead of
    // rejecting, and `common` is still applied, so `likes` is 1 and not 2.
    endSession();
    expect(await own).toBeUndefined();
    await common;
    expect(store).toMatchObject({ likes: 1, isLoadingLike: false });
  });
});

describe('a failure', () => {
  const blocked = { status: 403, body: { code: 55502 } };

  it('reaches the caller unchanged and frees the family', async () => {
    server.answer(() => ({ status: 500 }));
    const onError = vi.fn();
    // Turns the rejection into a value, so that it can be compared with the error that `onError`
    // received.
    const error = await store.likeAsync({ onError }).catch((reason) => reason);
    expect(error).toMatchObject({ response: { status: 500 } });
    expect(onError).toHaveBeenCalledWith(error);
    expect(store).toMatchObject({ likes: 0, isLoadingLike: false });
  });

  // The code reaches `AuthStore` through the `onBlock` callback. With `ignoresBlock` the runner
  // doesn't pass that callback on, and the field keeps its -1.
  it.each([
    ['tells of a blocked account', {}, 55502],
    ['can leave a block alone', { ignoresBlock: true }, -1],
  ])('%s', async (_, options, code) => {
    server.answer(() => blocked);
    await expect(store.likeAsync(options)).rejects.toThrow();
    expect(root.AuthStore.blockUserErrorCode).toBe(code);
  });

  it("of the last account doesn't block the next one", async () => {
    server.answer(() => ({ ...blocked, delay: 10 }));
    const like = store.likeAsync();
    // The session changes during the delay of 10 ms, so the block is no longer heeded when the 403
    // arrives. The caller gets the error all the same.
    endSession();
    await expect(like).rejects.toThrow();
    expect(root.AuthStore.blockUserErrorCode).toBe(-1);
  });
});

it('logs arguments, but only name and status of a secret request', async () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  server.answer(() => ({ body: page(1, 2) }));
  await store.getListAsync({ sort: 'latest' });
  await store.likeAsync({ isSecret: true });
  // The 2 is the number of rows. The like gets the same two rows as its response, but being secret
  // it logs neither its options nor a count.
  expect(log.mock.calls).toEqual([
    ['getListAsync', { sort: 'latest' }],
    ['getListAsync Success', 200, 2],
    ['likeAsync'],
    ['likeAsync Success', 200],
  ]);
});

describe('a list', () => {
  it('loads page by page and keeps the total of its first page', async () => {
    // The last page claims a total of 1, which must not replace the 9 of the first page.
    server.answer(({ url }) =>
      url.includes('cursor')
        ? { body: { results: [{ id: 3 }], next: null, total_count: 1 } }
        : { body: { ...page(1, 2), next: `${server.origin}/v3/boards?cursor=2` } },
    );
    await store.getListAsync({ page_size: 2 });
    expect(server.last().url).toBe('/v3/boards?page_size=2');
    await store.getListAsync({ page_size: 2 }, store.next);
    // The query of the cursor takes the place of the params, so `page_size` is gone from the
    // second URL.
    expect(server.last().url).toBe('/v3/boards?cursor=2');
    expect(ids()).toEqual([1, 2, 3]);
    expect(store).toMatchObject({ next: '', total: 9 });
  });

  it('keeps its rows, but no next page, when its first page fails', async () => {
    server.answer(() => ({ body: { ...page(1), next: 'http://next' } }));
    await store.getListAsync();
    server.answer(() => ({ status: 503 }));
    await expect(store.getListAsync()).rejects.toThrow();
    expect(ids()).toEqual([1]);
    expect(store.next).toBe('');
  });

  it.each([[{}], [{ results: null }], [null]])('is empty after the response %j', async (body) => {
    // Loads a row first, so that the empty list below proves that the odd response cleared it.
    server.answer(() => ({ body: page(1) }));
    await store.getListAsync();
    server.answer(() => ({ body }));
    await store.getListAsync();
    expect(store).toMatchObject({ list: [], next: '', total: 0 });
  });
});
