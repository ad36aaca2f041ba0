/*
 * Runs the saving functions against the plain and the secure store, and spies on a store call
 * where a test needs a delay or a refusal. Many tests write raw text straight to a store and read
 * it back through the functions, or the other way round, so that the stored text and the parsed
 * value are checked apart from each other. The stores and the module's maps outlive a single test,
 * so each test starts by forgetting all keys. Timing matters throughout: some calls are
 * deliberately not awaited, and tests of throttled writes drive fake timers or the app state
 * listener.
 */
import { AppState } from 'react-native';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { secureStore } from '@/platform/storage/secureStore';
import { storage } from '@/platform/storage/storage';
import type { ChatRoom } from '@/records';
import { forget, forgetWith, readSaved, restoreSaved, save, saveThrottled } from './saved';
import * as keys from './storageKeys';

/**
 * The chat time is `id` minutes after 1970, so a higher id means a later chat: room 1999 is newer
 * than room 1998.
 */
const room = (id: number): ChatRoom => ({
  id,
  users: [],
  last_chat: { id, type: 'chat_message', created_at: new Date(id * 60_000).toISOString() },
});
const everyKey = Object.keys(keys.storedValues) as keys.StorageKey[];

// Besides emptying both stores, this turns throttled writes that still wait into no-ops, so none
// can leak into the next test.
beforeEach(() => forget(...everyKey));

describe('sign-out', () => {
  it("removes the user's values and keeps the phone's", async () => {
    for (const key of everyKey) {
      // Bypasses `save`, so every key holds a text, even where '1' is no valid value for it. Only
      // presence is checked below.
      await (keys.storedValues[key].secret ? secureStore : storage).set(key, '1');
    }

    await Promise.all([forgetWith('auth'), forgetWith('user'), forgetWith('message')]);

    const plain = await storage.multiGet(everyKey);
    const left = everyKey.filter((key) => plain[key] !== null);
    // The list is exact and sorted: a new plain key that outlives these three resets has to be
    // added here, and one missing from it fails the test.
    expect(left.map((key) => key.replace(keys.STORAGE_PREFIX, '')).sort()).toEqual([
      'brandList',
      'firstLaunch',
      'isRealPay',
      'isVisibleMapViewHistory',
      'joinedCrewChatHistory',
      'lastTabName',
      'linkMetaDataList',
      'neverSeeFrontBannerIds',
      'openOrders',
      'photoPermissionChecked',
      'productDeliveryFee',
      'profileHasBanners',
      'profileMyCrewChipIndex',
      'profileMyFeedChipIndex',
      'profileMyProductChipIndex',
      'searchChatHistory',
      'searchHistory',
      'searchLocationHistory',
    ]);
    expect(await secureStore.get(keys.STORAGE_KEY_JWT)).toBeNull();
    expect(await secureStore.get(keys.STORAGE_KEY_REFRESH_TOKEN)).toBeNull();
  });

  it('also removes a token that was still being written', async () => {
    // Taken before the spy replaces it; otherwise the mock would call itself.
    const write = secureStore.set;
    vi.spyOn(secureStore, 'set').mockImplementation(async (key, value) => {
      await new Promise((resolve) => setTimeout(resolve, 20));
      await write(key, value);
    });

    // Not awaited, so the removal starts while this write is still under way.
    save(keys.STORAGE_KEY_JWT, 'late');
    await forgetWith('auth');

    expect(await readSaved(keys.STORAGE_KEY_JWT)).toBeUndefined();
  });

  it('also removes a list whose throttled write is pending', async () => {
    const rooms = keys.STORAGE_KEY_MESSAGE_ROOM_LIST;
    vi.useFakeTimers();
    // Starts the 10-second timer; the next call only replaces the waiting value, so a single write
    // stores room 2.
    saveThrottled(rooms, [room(1)]);
    saveThrottled(rooms, [room(2)]);
    await vi.runAllTimersAsync();
    expect(await readSaved(rooms)).toEqual([room(2)]);

    // The finished write has cleared the waiting entry, so this starts a new timer. `forgetWith`
    // doesn't stop that timer but leaves it nothing to write, which is why the timers run once
    // more before the check.
    saveThrottled(rooms, [room(3)]);
    await forgetWith('message');
    await vi.runAllTimersAsync();
    vi.useRealTimers();
    expect(await readSaved(rooms)).toBeUndefined();
  });
});

it('delays a throttled write until the app is idle', async () => {
  const rooms = keys.STORAGE_KEY_MESSAGE_ROOM_LIST;
  // Idle milliseconds, read anew at each callback. 5 is below the 17 of a frame, so `whenIdle`
  // tries again every second.
  let left = 5;
  vi.useFakeTimers();
  vi.stubGlobal('requestIdleCallback', (act: IdleRequestCallback) =>
    act({ timeRemaining: () => left, didTimeout: false }),
  );
  saveThrottled(rooms, [room(4)]);
  // The interval ends after 10 seconds; the retries of the other 20 must not write.
  await vi.advanceTimersByTimeAsync(30_000);
  const whileMoving = await readSaved(rooms);
  left = 50;
  await vi.advanceTimersByTimeAsync(2_000);
  // Real globals and timers return before the expectations, so a failing one can't leave fakes
  // behind for later tests.
  vi.unstubAllGlobals();
  vi.useRealTimers();
  expect(whileMoving).toBeUndefined();
  expect(await readSaved(rooms)).toEqual([room(4)]);
});

it('writes pending lists when the app goes to the background', async () => {
  const listen = vi.spyOn(AppState, 'addEventListener');
  // The listener is added once, while the module loads. Only a fresh import registers it where the
  // spy can see it, and that copy has its own map of waiting writes, hence the calls through
  // `anew`.
  vi.resetModules();
  const anew = await import('./saved');
  const [, leave] = listen.mock.calls.find(([type]) => type === 'change') ?? [];
  const rooms = keys.STORAGE_KEY_MESSAGE_ROOM_LIST;
  anew.saveThrottled(rooms, [room(1)]);
  // Timers are real here, so without the listener the list would still wait for its 10 seconds and
  // the read would give undefined.
  leave?.('background');
  expect(await anew.readSaved(rooms)).toEqual([room(1)]);
});

describe('a full storage', () => {
  const rooms = keys.STORAGE_KEY_MESSAGE_ROOM_LIST;
  const orders = keys.STORAGE_KEY_OPEN_ORDERS;
  const open = [{ order_number: 'Q1', goods: { id: 1 } }] as unknown as readonly keys.OpenOrder[];

  it('is not caused by thousands of chat rooms: only the latest are stored', async () => {
    // Each content is 600 times 7 bytes in UTF-8, so 2,000 rooms hold over 8 MB of it. The ids
    // ascend, so the newest room comes last in the input but first in the stored list.
    const all = Array.from({ length: 2_000 }, (_, id) => ({
      ...room(id),
      product: { id, title: '텐트', content: '설명 '.repeat(600) },
    }));
    await save(rooms, all);
    const stored = (await readSaved(rooms)) ?? [];
    expect(new TextEncoder().encode(JSON.stringify(stored)).length).toBeLessThan(1_000_000);
    expect(stored[0]?.id).toBe(1_999);
  });

  it('still takes what matters, in place of what is loaded again', async () => {
    await save(rooms, [room(1)]);
    const write = storage.set;
    // Refuses every write while the room list is stored. The first attempt fails, `save` removes
    // the cached keys, and its second attempt succeeds.
    vi.spyOn(storage, 'set').mockImplementation(async (key, text) => {
      if (await storage.get(rooms)) throw new Error('database or disk is full');
      await write(key, text);
    });
    await save(orders, open);
    expect(await readSaved(orders)).toEqual(open);
  });

  it.each([
    ['removed', () => forget(orders), undefined],
    ['saved anew', () => save(orders, []), []],
  ])('does not bring back a value that was %s meanwhile', async (_, change, left) => {
    // Only the first write fails, and late. `save` calls the store before it first waits, so this
    // failure hits the save below and not the one in `change`.
    vi.spyOn(storage, 'set').mockImplementationOnce(async () => {
      await new Promise((resolve) => setTimeout(resolve, 10));
      throw new Error('database or disk is full');
    });
    const saving = save(orders, open);
    // Raises the key's change count during the pending write. If that save was change 5, the count
    // is now 6, so it gives up instead of trying again.
    await change();
    await saving;
    expect(await readSaved(orders)).toEqual(left);
  });

  it('is reported if it takes nothing, without the value', async () => {
    const said = vi.spyOn(console, 'error').mockReturnValue();
    // The error carries the order number, as a system error might contain the value; the log may
    // name only the key.
    vi.spyOn(storage, 'set').mockRejectedValue(new Error('Q1'));
    await save(orders, open);
    // A cached key that can't be written is skipped silently, so the log holds just the message
    // for the orders.
    await save(rooms, []);
    expect(said.mock.calls).toEqual([[`${orders} could not be saved`]]);
  });
});

describe('tokens', () => {
  it('are never in the plain store, and migrate out of it', async () => {
    await save(keys.STORAGE_KEY_JWT, 'new access');
    // Goes to the plain store directly, because `save` would put a token into the secure one. The
    // access token now exists in both, the refresh token only here.
    await storage.set(keys.STORAGE_KEY_JWT, 'old access');
    await storage.set(keys.STORAGE_KEY_REFRESH_TOKEN, 'old refresh');

    const restored = await restoreSaved();

    // The secure value wins over the plain one, which is deleted without being copied.
    expect(restored[keys.STORAGE_KEY_JWT]).toBe('new access');
    expect(restored[keys.STORAGE_KEY_REFRESH_TOKEN]).toBe('old refresh');
    expect(await storage.get(keys.STORAGE_KEY_JWT)).toBeNull();
    expect(await storage.get(keys.STORAGE_KEY_REFRESH_TOKEN)).toBeNull();
    expect(await secureStore.get(keys.STORAGE_KEY_REFRESH_TOKEN)).toBe('old refresh');
  });
});

describe('stored texts', () => {
  // Text of the wrong shape reads as undefined as a whole: one bad entry drops the entire search
  // history. Tab names must match letter for letter.
  it.each([
    [keys.STORAGE_KEY_USER_INFO, '[1]', undefined],
    [keys.STORAGE_KEY_MESSAGE_ROOM_LIST, '{"id":1}', undefined],
    [keys.STORAGE_KEY_SEARCH_HISTORY, '["텐트"', undefined],
    [keys.STORAGE_KEY_SEARCH_HISTORY, '["텐트",{"keyword":"침낭"}]', undefined],
    [keys.STORAGE_KEY_SEARCH_HISTORY, '["텐트"]', ['텐트']],
    [keys.STORAGE_KEY_BRAND_LIST, '[1]', undefined],
    [keys.STORAGE_KEY_PROFILE_MY_CREW_CHIP_INDEX, '-1', undefined],
    [keys.STORAGE_KEY_PROFILE_MY_CREW_CHIP_INDEX, '2', 2],
    [keys.STORAGE_KEY_LAST_TAB_NAME, 'Community', undefined],
    [keys.STORAGE_KEY_LAST_TAB_NAME, 'Communty', 'Communty'],
    [keys.STORAGE_KEY_IS_VISIBLE_MAP_VIEW_HISTORY, 'false', false],
    [keys.STORAGE_KEY_IS_REAL_PAY, 'yes', true],
  ] as const)('%s holding %s reads as %j', async (key, text, value) => {
    await storage.set(key, text);
    expect(await readSaved(key)).toEqual(value);
  });

  it("reads undefined and doesn't reject when the store fails", async () => {
    vi.spyOn(storage, 'get').mockRejectedValue(new Error('broken'));
    vi.spyOn(storage, 'set').mockRejectedValue(new Error('full'));
    // With the joint read broken too, `restoreSaved` falls back to single reads; these fail as
    // well, and each leaves its key out.
    vi.spyOn(storage, 'multiGet').mockRejectedValue(new Error('broken'));

    await save(keys.STORAGE_KEY_PUSH_TOKEN, 'push');

    expect(await readSaved(keys.STORAGE_KEY_PUSH_TOKEN)).toBeUndefined();
    expect((await restoreSaved())[keys.STORAGE_KEY_PUSH_TOKEN]).toBeUndefined();
  });

  it('loses only the unreadable value when the start reads them all at once', async () => {
    await save(keys.STORAGE_KEY_PUSH_TOKEN, 'push');
    await storage.set(keys.STORAGE_KEY_MESSAGE_ROOM_LIST, '[]');
    const read = storage.get;
    // One oversized row makes the joint read fail for all keys, so the push token can only come
    // from the single reads.
    vi.spyOn(storage, 'multiGet').mockRejectedValue(new Error('row too big'));
    vi.spyOn(storage, 'get').mockImplementation(async (key) => {
      if (key === keys.STORAGE_KEY_MESSAGE_ROOM_LIST) throw new Error('row too big');
      return read(key);
    });

    const saved = await restoreSaved();

    expect(saved[keys.STORAGE_KEY_PUSH_TOKEN]).toBe('push');
    expect(saved[keys.STORAGE_KEY_MESSAGE_ROOM_LIST]).toBeUndefined();
  });
});
