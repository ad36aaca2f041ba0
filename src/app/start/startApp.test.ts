/*
 * Starts the app against a test service and checks what ends up signed in, loaded and requested. A
 * test saves a session if it needs one, tells the service how to answer the next requests, and
 * calls `start`. Each start creates a new store, so only the saved values carry over from one to
 * the next, as after a restart of the app. The tests share one service, which is reset before each
 * of them along with the saved values.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { forget, save } from '@/foundation/saved';
import {
  STORAGE_KEY_JWT,
  STORAGE_KEY_MESSAGE_ROOM_LIST,
  STORAGE_KEY_MY_BANK_ACCOUNT_LIST,
  STORAGE_KEY_REFRESH_TOKEN,
  STORAGE_KEY_USER_INFO,
  type StorageKey,
  storedValues,
} from '@/foundation/storageKeys';
import { markUnsaved } from '@/navigation/interruptions';
import { secureStore } from '@/platform/storage/secureStore';
import { storage } from '@/platform/storage/storage';
import type { UserInfo } from '@/records';
import { createStore } from '@/stores/root';
import { type Service, startService } from '../../../service/testing';
import { getRemoteConfig } from './configuration';
import { startApp } from './startApp';

const HOUR = 3_600_000;
const me = 'GET /accounts/users/1';
const refresh = 'POST /v3/authentications/tokens/refresh';

let service: Service;
let minute = 0;
beforeAll(async () => {
  service = await startService();
});
beforeEach(async () => {
  service.reset();
  await forget(...(Object.keys(storedValues) as StorageKey[]));
  // The remote configuration of the last test has expired.
  minute += 2;
  // Only `Date` is faked, so real timers still drive delayed answers. Each test begins at least
  // two minutes after the one before, which exceeds the 60,000 ms for which a fetched
  // configuration is kept.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + minute * 60_000 });
});
afterAll(() => {
  vi.useRealTimers();
  return service.close();
});

async function start() {
  const store = createStore();
  const onForcedUpdate = vi.fn();
  const pauses: number[] = [];
  // Records the pause instead of waiting, so retries follow at once. `push` returns the new
  // length, so the 21st pause throws.
  const wait = async (milliseconds: number) => {
    // More pauses would mean an endless loop.
    if (pauses.push(milliseconds) > 20) throw new Error('The start does not give up');
  };
  const { isFirstLaunch } = await startApp({ store, wait, onForcedUpdate });
  return { store, pauses, isFirstLaunch, onForcedUpdate };
}

async function signedInBefore(user: Partial<UserInfo> = {}) {
  // `restoreSession` needs both tokens and the user; if one were missing, it wouldn't sign in.
  const signedIn = service.signIn(1);
  await save(STORAGE_KEY_JWT, signedIn.access);
  await save(STORAGE_KEY_REFRESH_TOKEN, signedIn.refresh);
  await save(STORAGE_KEY_USER_INFO, { ...signedIn.user, ...user });
}

/** Moves the clocks of the phone and the service to the next morning. */
function nextMorning() {
  // Both clocks move together, or the app and the service would disagree about the age of the
  // token. After 23.5 hours it is due for renewal.
  service.clock.move(23.5 * HOUR);
  vi.setSystemTime(Date.now() + 23.5 * HOUR);
}

it('starts signed out on the first launch', async () => {
  const { store, isFirstLaunch, pauses } = await start();
  expect(isFirstLaunch).toBe(true);
  expect(store.AuthStore.isSignIn).toBe(false);
  expect(store.HomeStore.homeModuleList.length).toBeGreaterThan(0);
  expect(pauses).toEqual([]);
});

it('retries until the service is available, and signs in', async () => {
  await signedInBefore();
  service.next('GET /v3/app/config', { status: 500, times: 2 });
  service.next(me, { drop: true });
  const { store, pauses } = await start();
  expect(store.AuthStore.isSignIn).toBe(true);
  expect(pauses.every((pause) => pause === 3_000)).toBe(true);
  expect(pauses.length).toBeGreaterThan(0);
});

it('retries a request that fails only after the start has gone on without it', async () => {
  // The units fail first and trigger a retry while this request is still running. The store
  // doesn't repeat a running request, so the start ends without the modules. The late failure then
  // reaches the `catch` that `getConfigData` has left on the running requests, which loads them
  // again.
  service.next('GET /v3/home-modules', { status: 504, isDone: true, delay: 200 });
  service.next('GET /v3/units', { status: 500 });
  const { store } = await start();
  expect(store.HomeStore.homeModuleList).toEqual([]);
  await vi.waitFor(() => expect(store.HomeStore.homeModuleList).not.toEqual([]));
});

it.each([
  ['blocked', 403, 55501],
  ['deleted', 404, undefined],
])('signs out at once if the account is %s', async (_, status, code) => {
  await signedInBefore();
  // Would also fail repeated requests, so a retry couldn't hide behind a later success. The empty
  // list of pauses shows that there was none.
  service.next(me, { status, body: { code }, times: 9 });
  const { store, pauses } = await start();
  expect(store.AuthStore).toMatchObject({ isSignIn: false, jwt: '' });
  expect(pauses).toEqual([]);
});

it('renews an expiring token before other requests', async () => {
  // The reset is only sent if the stored user has an activity.
  await signedInBefore({ activity: { id: 3, name: '캠핑' } });
  nextMorning();
  const { store } = await start();
  expect(store.AuthStore.isSignIn).toBe(true);
  const inOrder = service
    .requests()
    .filter(({ path }) => /refresh|reset-activity|users\/1$/.test(path))
    .map(({ path, status }) => [path.split('/').at(-1), status]);
  // The renewal has to come first, since the other two requests need the new token.
  expect(inOrder).toEqual([
    ['refresh', 200],
    ['reset-activity-category', 200],
    ['1', 200],
  ]);
});

it('signs out at once if the token renewal is rejected', async () => {
  await signedInBefore();
  nextMorning();
  service.next(refresh, { status: 401, times: 9 });
  const { store, pauses } = await start();
  expect(store.AuthStore.isSignIn).toBe(false);
  // The rejection has removed the refresh token, so `restoreSession` resolves with true and the
  // start isn't repeated.
  expect(pauses).toEqual([]);
});

it('repeats the start if the token renewal has failed temporarily', async () => {
  await signedInBefore({ activity: { id: 3, name: '캠핑' } });
  nextMorning();
  service.next(refresh, { status: 503 });
  const { store, pauses } = await start();
  expect(store.AuthStore.isSignIn).toBe(true);
  expect(pauses).toEqual([3_000]);
  // The first run returns before the reset and leaves the stored activity in place, so the second
  // run still sends it, once.
  expect(service.requests('POST /accounts/users/reset-activity-category')).toHaveLength(1);
});

it('waits for a token renewal that was started by returning to the app', async () => {
  await signedInBefore();
  nextMorning();
  service.next(refresh, { status: 503 });
  service.next(refresh, { delay: 400 });
  const store = createStore();
  // Starts a renewal during the pause without awaiting it. The repeated start finds it running and
  // waits for its delayed answer. The token is then new, so there are two requests and not three.
  const wait = async () => {
    store.AuthStore.postAuthenticationsTokenRefreshAsync().catch(() => undefined);
  };
  await startApp({ store, wait, onForcedUpdate: vi.fn() });
  expect(store.AuthStore.isSignIn).toBe(true);
  expect(service.requests(refresh)).toHaveLength(2);
});

it('signs in after the app was closed between the code and the loading of the user', async () => {
  const { AuthStore } = createStore();
  const mobile = Number(service.world.member(1).info.mobile);
  await AuthStore.postUsersSendVerifySmsAsync({ mobile, android_hash_code: '' });
  // Lets the login save its tokens but fail to load the user, which is the state that closing the
  // app at that moment leaves behind.
  service.next(me, { status: 503 });
  await AuthStore.postUsersSmsLoginAsync({ mobile, auth_key: service.code(mobile) ?? '' });
  expect(AuthStore.isSignIn).toBe(false);
  const { store } = await start();
  expect(store.AuthStore).toMatchObject({ isSignIn: true, userInfo: { id: 1 } });
});

it('keeps the session for the next start if the phone can not read the tokens now', async () => {
  await signedInBefore();
  // Fails a single read. The affected key is then absent from the saved values, which
  // `restoreSession` tells apart from an empty one, so it doesn't clear the session.
  vi.spyOn(secureStore, 'get').mockRejectedValueOnce(new Error('The key store is busy'));
  expect((await start()).store.AuthStore.isSignIn).toBe(false);
  expect((await start()).store.AuthStore.isSignIn).toBe(true);
});

it('leaves nothing of a user whose tokens could not be read to the next one who signs in', async () => {
  await signedInBefore();
  await save(STORAGE_KEY_MY_BANK_ACCOUNT_LIST, service.world.member(1).accounts);
  vi.spyOn(secureStore, 'get').mockRejectedValueOnce(new Error('The key store is busy'));
  // Has to be the store of this start: it still knows the first user, and so the sign-in can
  // notice that somebody else has come.
  const { AuthStore } = (await start()).store;
  const mobile = Number(service.world.member(2).info.mobile);
  await AuthStore.postUsersSendVerifySmsAsync({ mobile, android_hash_code: '' });
  await AuthStore.postUsersSmsLoginAsync({ mobile, auth_key: service.code(mobile) ?? '' });
  const { store } = await start();
  expect(store.AuthStore).toMatchObject({ isSignIn: true, userInfo: { id: 2 } });
  expect(store.UserStore.myBankAccountList).toEqual([]);
});

it('signs in even if a stored list is damaged', async () => {
  await signedInBefore();
  // Written as raw text, since it is cut off in the middle of the JSON.
  await storage.set(STORAGE_KEY_MESSAGE_ROOM_LIST, '{"rooms":');
  expect((await start()).store.AuthStore.isSignIn).toBe(true);
});

it('signs out and requires an update if this version is too old', async () => {
  await signedInBefore();
  service.setRemote({ minimumAppVersion: JSON.stringify({ version: '99.0.0', build: 9900 }) });
  const { store, onForcedUpdate } = await start();
  expect(onForcedUpdate).toHaveBeenCalled();
  expect(store.DataStore.isForceUpdate).toBe(true);
});

it('applies a changed limit while the user is writing', async () => {
  const { store } = await start();
  const send = markUnsaved('chat');
  service.setRemote({ locationDistance: 7 });
  // Goes past the 60,000 ms interval, so that the changed value is fetched.
  vi.setSystemTime(Date.now() + 2 * 60_000);
  // Must resolve while the input is still unsaved. Only a configuration that closes the app waits
  // for the input, and here that wait would never end, because `send` comes later.
  await getRemoteConfig(store, vi.fn());
  expect(store.DataStore.locationDistance).toBe(7);
  send();
});
