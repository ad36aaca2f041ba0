import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { getBoards } from '@/api/boards';
import * as pushToken from '@/foundation/pushToken';
import { forgetWith, readSaved, restoreSaved } from '@/foundation/saved';
import * as keys from '@/foundation/storageKeys';
import * as tracking from '@/foundation/tracking/tracking';
import type { SignUp, UserInfo } from '@/records';
import { type Recorded, recordingServer } from '../../test/recordingServer';
import { createStore, type RootStore } from './root';

let server: Awaited<ReturnType<typeof recordingServer>>;
let root: RootStore;
let auth: RootStore['AuthStore'];

type Answer = { status?: number; body?: unknown; text?: string; delay?: number };

/** A signed access token that expires after some minutes. */
function accessToken(minutes: number, payload: object = {}): string {
  const exp = Math.floor(Date.now() / 1000) + minutes * 60;
  const text = JSON.stringify({ exp, name: '한라산 >>> ???', ...payload });
  return `e30.${Buffer.from(text).toString('base64url')}.c2ln`;
}

const user: UserInfo = { id: 7, nickname: '산들', liked_board_count: 1 };
const renewed = accessToken(301);
const tokens = { access: accessToken(300), refresh: 'refresh-7', user_id: 7 };
const smsBody = { mobile: 1012345678, auth_key: '1234' };

/** Mocked responses, by method and end of the path. */
let answers: Record<string, Answer>;
const paths = () => server.requests.map(({ method, url }) => `${method} ${url.split('?')[0]}`);
const requestsTo = (end: string) => server.requests.filter(({ url }) => url.endsWith(end));

beforeAll(async () => {
  server = await recordingServer();
});
afterAll(() => server.close());
beforeEach(async () => {
  await forgetWith('auth');
  server.requests.length = 0;
  answers = {
    '/sms-login': { body: { data: tokens } },
    '/apple-login': { body: { data: tokens } },
    '/sign-up': { body: { data: tokens } },
    '/users/7': { body: { data: user } },
    '/tokens/refresh': { body: { access: renewed } },
    '/withdrawal': { status: 204 },
    '/devices/fcm': { status: 201 },
  };
  server.answer(
    ({ url }: Recorded) =>
      Object.entries(answers).find(([end]) => url.split('?')[0]?.endsWith(end))?.[1] ?? {},
  );
  root = createStore();
  auth = root.AuthStore;
});
afterEach(async () => {
  auth.initializeAuthStore();
  await vi.waitFor(() => expect(auth.isLoadingPushToken).toBe(false));
});

async function signIn() {
  await auth.postUsersSmsLoginAsync(smsBody);
  expect(auth.isSignIn).toBe(true);
  server.requests.length = 0;
}

describe('signing in', () => {
  it('sets and saves tokens and user', async () => {
    const response = await auth.postUsersSmsLoginAsync(smsBody);
    expect(response?.status).toBe(200);
    expect(auth).toMatchObject({ isSignIn: true, userInfo: user, isLoadingSignIn: false });
    expect(requestsTo('/users/7')[0]?.headers.authorization).toBe(`Bearer ${tokens.access}`);
    expect(await restoreSaved()).toMatchObject({
      [keys.STORAGE_KEY_JWT]: tokens.access,
      [keys.STORAGE_KEY_REFRESH_TOKEN]: 'refresh-7',
      [keys.STORAGE_KEY_USER_INFO]: user,
    });
  });

  it.each([
    ['by SMS', () => auth.postUsersSmsLoginAsync(smsBody), '/sms-login'],
    [
      'by Apple',
      () => auth.postUsersAppleLoginAsync({ channel: 'apple', snsid: 'a', name: '' }),
      '/apple-login',
    ],
    ['as a new member', () => signUp().finally(() => auth.signin()), '/sign-up'],
  ])(
    '%s: a retry repeats only the loading of the user, if only that has failed',
    async (_, enter, path) => {
      answers['/users/7'] = { status: 503 };
      expect(await enter()).toMatchObject({ status: 200 });
      expect(auth.isSignIn).toBe(false);

      answers['/users/7'] = { body: { data: user } };
      expect(await enter()).toMatchObject({ status: 200 });
      expect(auth.isSignIn).toBe(true);
      expect(requestsTo(path)).toHaveLength(1);
      expect(requestsTo('/users/7')).toHaveLength(2);
    },
  );

  it('signs up only once, even if the form changed before the retry', async () => {
    answers['/users/7'] = { status: 503 };
    await signUp();
    answers['/users/7'] = { body: { data: user } };
    await signUp({ area_id: 4, marketing_consent: false });
    expect(auth.userInfo).toEqual(user);
    expect(requestsTo('/sign-up')).toHaveLength(1);
  });

  it('sends a new sign-in for another code, or after the service refused the user', async () => {
    answers['/users/7'] = { status: 503 };
    await auth.postUsersSmsLoginAsync(smsBody);
    await auth.postUsersSmsLoginAsync({ ...smsBody, auth_key: '9999' });
    answers['/users/7'] = { status: 404 };
    await auth.postUsersSmsLoginAsync({ ...smsBody, auth_key: '9999' });
    expect(auth.jwt).toBe('');
    await auth.postUsersSmsLoginAsync({ ...smsBody, auth_key: '9999' });
    expect(requestsTo('/sms-login')).toHaveLength(3);
  });

  it('removes the data of an earlier user whose session could not be restored', async () => {
    auth.setJwt(tokens.access);
    auth.setRefreshToken('refresh-9');
    auth.setUserInfo({ id: 9, nickname: '바람', email: 'wind@example.com' });
    root.UserStore.setMyKeywordList([{ id: 1, keyword: '텐트' }]);

    answers['/users/7'] = { status: 503 };
    await auth.postUsersSmsLoginAsync(smsBody);
    expect(auth).toMatchObject({ isSignIn: false, userInfo: undefined, refreshToken: 'refresh-7' });
    expect(root.UserStore.myKeywordList).toEqual([]);
    answers['/users/7'] = { body: { data: user } };
    await auth.postUsersSmsLoginAsync(smsBody);
    expect(auth).toMatchObject({ isSignIn: true, userInfo: user, jwt: tokens.access });
    expect(auth.userInfo).toEqual(user);
    expect(await readSaved(keys.STORAGE_KEY_JWT)).toBe(tokens.access);
  });

  it.each([
    ['an SMS code', () => auth.postUsersSmsLoginAsync(smsBody), 'postUsersSmsLoginAsyncCancel'],
    [
      'an Apple account',
      () => auth.postUsersAppleLoginAsync({ channel: 'apple', snsid: 'a', name: '' }),
      'postUsersAppleLoginAsyncCancel',
    ],
  ] as const)(
    'gives up a sign-in with %s whose user is still loading, and signs in the next one',
    async (_, enter, cancel) => {
      const other = { id: 8, nickname: '바람' };
      answers['/users/7'] = { body: { data: user }, delay: 5_000 };
      answers['/users/8'] = { body: { data: other } };
      const first = enter();
      await vi.waitFor(() => expect(requestsTo('/users/7')).toHaveLength(1));
      auth[cancel]();
      await expect(first).rejects.toThrow('canceled');
      expect(auth.isSignIn).toBe(false);
      expect(await savedSession()).toEqual([]);

      answers['/sms-login'] = { body: { data: { ...tokens, refresh: 'refresh-8', user_id: 8 } } };
      await auth.postUsersSmsLoginAsync({ mobile: 1087654321, auth_key: '9999' });
      expect(auth).toMatchObject({ isSignIn: true, userInfo: other, refreshToken: 'refresh-8' });
    },
  );

  it('keeps a sign-in whose user could not be loaded for the next start, unless it is given up', async () => {
    answers['/users/7'] = { status: 503 };
    await auth.postUsersSmsLoginAsync(smsBody);
    expect(await savedSession()).toEqual([tokens.access, 'refresh-7', { id: 7, nickname: '' }]);
    auth.postUsersSmsLoginAsyncCancel();
    expect(await savedSession()).toEqual([]);
    expect(auth).toMatchObject({ jwt: '', refreshToken: '' });
    expect(requestsTo('/revoke_all')).toEqual([]);
  });

  it("doesn't sign in with a stored record that has only an id", async () => {
    auth.setJwt(tokens.access);
    auth.setRefreshToken('refresh-7');
    auth.setUserInfo({ id: 7, nickname: '' });
    answers['/users/7'] = { status: 503 };
    await auth.postUsersSmsLoginAsync(smsBody);
    expect(auth).toMatchObject({ isSignIn: false, userInfo: undefined });
  });

  it('runs one sign-in at a time', async () => {
    const first = auth.postUsersSmsLoginAsync(smsBody);
    expect(await signUp()).toBeUndefined();
    auth.postUsersSignUpAsyncCancel();
    expect(auth.isLoadingSignIn).toBe(true);
    await first;
    expect(paths()).not.toContain('POST /accounts/users/sign-up');
  });

  it('logs neither codes nor tokens', async () => {
    const log = vi.spyOn(console, 'log').mockReturnValue();
    await auth.postUsersSmsLoginAsync(smsBody);
    await auth.postAuthenticationsTokenRefreshAsync(true);
    const text = JSON.stringify(log.mock.calls);
    for (const secret of ['1234"', tokens.access, 'refresh-7', auth.jwt]) {
      expect(text).not.toContain(secret);
    }
  });
});

/** What the next start would restore. */
async function savedSession() {
  const session = [
    keys.STORAGE_KEY_JWT,
    keys.STORAGE_KEY_REFRESH_TOKEN,
    keys.STORAGE_KEY_USER_INFO,
  ] as const;
  return (await Promise.all(session.map((key) => readSaved(key)))).filter(Boolean);
}

function signUp(changed: Partial<SignUp> = {}) {
  return auth.postUsersSignUpAsync({
    username: 1012345678,
    activity_id: 0,
    marketing_consent: true,
    age_policy_agreed: true,
    service_policy_agreed: true,
    area_id: 3,
    ...changed,
  });
}

describe('the renewal of the access token', () => {
  it.each([
    ['59 minutes left', () => accessToken(59), false, 1],
    ['61 minutes left', () => accessToken(61), false, 0],
    ['61 minutes left, but forced', () => accessToken(61), true, 1],
    ['no expiry', () => accessToken(0, { exp: undefined }), false, 1],
    ['an invalid token', () => 'abc', false, 1],
  ])('is requested only if needed: %s', async (_, token, isForced, count) => {
    auth.setJwt(token());
    auth.setRefreshToken('refresh-7');
    await auth.postAuthenticationsTokenRefreshAsync(isForced);
    expect(requestsTo('/refresh')).toHaveLength(count);
    expect(requestsTo('/refresh')[0]?.headers.authorization).toBeUndefined();
    if (count) expect(auth.jwt).toBe(renewed);
  });

  it.each([
    ['half an hour', 30, 14, 16],
    ['a day less than none, by a clock that is ahead', -1_440, 9, 11],
  ])(
    'waits for half of the lifetime of a token that lives for %s',
    async (_, life, early, late) => {
      vi.useFakeTimers({ toFake: ['Date'] });
      try {
        answers['/tokens/refresh'] = { body: { access: accessToken(life) } };
        auth.setRefreshToken('refresh-7');
        const start = Date.now();
        for (const [minutes, count] of [
          [0, 1],
          [early, 1],
          [late, 2],
        ] as const) {
          vi.setSystemTime(start + minutes * 60_000);
          await auth.postAuthenticationsTokenRefreshAsync();
          expect(requestsTo('/refresh')).toHaveLength(count);
        }
      } finally {
        vi.useRealTimers();
      }
    },
  );

  it('is not put off by a clock that was days ahead at the last one', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    try {
      const day = 86_400_000;
      const start = Date.now();
      answers['/tokens/refresh'] = { body: { access: accessToken(1_440) } };
      auth.setRefreshToken('refresh-7');
      vi.setSystemTime(start + 3 * day);
      await auth.postAuthenticationsTokenRefreshAsync();
      vi.setSystemTime(start + day);
      await auth.postAuthenticationsTokenRefreshAsync();
      expect(requestsTo('/refresh')).toHaveLength(2);
    } finally {
      vi.useRealTimers();
    }
  });

  it('happens before the first request after the token has expired in the background', async () => {
    await signIn();
    auth.setJwt(accessToken(-1_440));
    await Promise.all([getBoards({}), getBoards({})]);
    const sentWith = (end: string) => requestsTo(end).map(({ headers }) => headers.authorization);
    expect(sentWith('/refresh')).toEqual([undefined]);
    expect(sentWith('/boards')).toEqual([`Bearer ${renewed}`, `Bearer ${renewed}`]);
  });

  it('keeps the old token when the response contains none', async () => {
    await signIn();
    answers['/tokens/refresh'] = { body: {} };
    await expect(auth.postAuthenticationsTokenRefreshAsync(true)).rejects.toThrow();
    expect(auth).toMatchObject({ isSignIn: true, jwt: tokens.access });
  });

  it.each([
    [401, undefined, false, -1],
    [403, 55502, false, 55502],
    [429, undefined, true, -1],
    [503, undefined, true, -1],
  ])('refused with %j %j: the user stays signed in: %j', async (status, code, isSignIn, block) => {
    await signIn();
    answers['/tokens/refresh'] = { status, body: { code } };
    await expect(auth.postAuthenticationsTokenRefreshAsync(true)).rejects.toThrow();
    expect(auth).toMatchObject({ isSignIn, blockUserErrorCode: block });
  });
});

describe('loading the user', () => {
  it.each<[number, boolean, number, page?: string]>([
    [401, true, 1],
    [404, false, 0],
    [404, true, 0, '<h1>Not Found</h1>'],
    [429, true, 0],
    [500, true, 0],
  ])('failed with %j: the user stays signed in: %j', async (status, isSignIn, renewals, text) => {
    await signIn();
    answers['/users/7'] = { status, text };
    await expect(auth.getAccountsUsersMeAsync()).rejects.toMatchObject({ response: { status } });
    expect(auth.isSignIn).toBe(isSignIn);
    expect(requestsTo('/refresh')).toHaveLength(renewals);
  });

  it('keeps changes made during the request, and a queued reload runs after it', async () => {
    await signIn();
    const answer = (board_count: number) => ({ body: { data: { ...user, board_count } } });
    answers['/users/7'] = { ...answer(3), delay: 50 };
    const load = auth.getAccountsUsersMeAsync();
    const renewal = auth.renewUserInfo();
    auth.changeUserInfo(() => ({ board_count: 5 }));
    await load;
    expect(auth.userInfo?.board_count).toBe(5);
    answers['/users/7'] = answer(4);
    await renewal;
    expect(auth.userInfo?.board_count).toBe(4);
  });

  it('changes nothing when cancelled', async () => {
    await signIn();
    const load = auth.getAccountsUsersMeAsync();
    auth.getAccountsUsersMeAsyncCancel();
    await expect(load).rejects.toThrow('canceled');
    expect(auth.isSignIn).toBe(true);
  });
});

describe('the end of a session', () => {
  it('revokes push messages with the old token and removes everything saved', async () => {
    const forgetPhone = vi.spyOn(pushToken, 'deletePushToken');
    await signIn();
    await auth.postDevicesFcmAsync({
      registration_id: 'phone',
      device_id: 'd',
      type: 'ios',
      nickname: '',
    });
    auth.initializeAuthStore();
    expect(auth).toMatchObject({ isSignIn: false, jwt: '', refreshToken: '', userInfo: undefined });

    await vi.waitFor(() => expect(requestsTo('/revoke_all')).toHaveLength(1));
    expect(requestsTo('/revoke_all')[0]?.headers.authorization).toBe(`Bearer ${tokens.access}`);
    await vi.waitFor(() => expect(forgetPhone).toHaveBeenCalledOnce());
    await getBoards();
    expect(server.last().headers.authorization).toBeUndefined();
    const saved = Object.values(await restoreSaved()).filter((value) => value !== undefined);
    expect(saved).toEqual([]);
  });

  it('gives up the push registration even if the service can not revoke it', async () => {
    const forgetPhone = vi.spyOn(pushToken, 'deletePushToken');
    await signIn();
    answers['/revoke_all'] = { status: 503 };
    await auth.postDevicesFcmRevokeAllAsync().catch(() => undefined);
    expect(forgetPhone).not.toHaveBeenCalled();
    auth.initializeAuthStore();
    await vi.waitFor(() => expect(forgetPhone).toHaveBeenCalledOnce());
  });

  it.each([
    [10302, false],
    [55501, false],
    [55502, true],
  ])('with the error code %j: the user stays signed in: %j', async (code, isSignIn) => {
    await signIn();
    auth.initializeAuthStore(code);
    expect(auth).toMatchObject({ isSignIn, blockUserErrorCode: code });
  });

  it('happens once, even if its last request reports the block again', async () => {
    await signIn();
    answers['/revoke_all'] = { status: 403, body: { code: 10302 } };
    auth.initializeAuthStore(10302);
    auth.setBlockUserErrorCode(-1);
    await vi.waitFor(() => expect(auth.isLoadingPushToken).toBe(false));
    expect(auth.blockUserErrorCode).toBe(-1);
  });

  it('keeps the push registration of the next user', async () => {
    await signIn();
    answers['/revoke_all'] = { delay: 40 };
    auth.initializeAuthStore();
    answers['/sms-login'] = { body: { data: { ...tokens, refresh: 'refresh-8' } } };
    await auth.postUsersSmsLoginAsync(smsBody);
    auth.setPushToken('next');
    await vi.waitFor(() => expect(auth.isLoadingPushToken).toBe(false));
    expect(auth.pushToken).toBe('next');
  });

  it('follows a withdrawal only if the service has confirmed it', async () => {
    await signIn();
    const body = { template_id: 1, withdrawal_reason: '이사' };
    answers['/withdrawal'] = { status: 200 };
    expect(await auth.postAccountsUsersWithdrawalAsync(body)).toMatchObject({ status: 200 });
    expect(auth.isSignIn).toBe(true);
    answers['/withdrawal'] = { status: 204 };
    expect(await auth.postAccountsUsersWithdrawalAsync(body)).toMatchObject({ status: 204 });
    expect(auth.isSignIn).toBe(false);
  });

  it.each([
    ['ends the session if the account is gone', 504, { status: 401 }, false],
    ['ends the session if an earlier try has deleted the account', 401, { status: 401 }, false],
    ['keeps the session if the account still exists', 504, { body: { data: user } }, true],
  ])('%s, when the response to a withdrawal was lost', async (_, status, answer, isSignIn) => {
    await signIn();
    const track = vi.spyOn(tracking, 'trackEvent');
    // The failure arrives while the record is loading, so it doesn't prove that the account is
    // gone.
    answers['/users/7'] = { body: { data: user }, delay: 300 };
    auth.getAccountsUsersMeAsync();
    await vi.waitFor(() => expect(requestsTo('/users/7')).toHaveLength(1));
    Object.assign(answers, {
      '/withdrawal': { status },
      '/users/7': answer,
      '/tokens/refresh': { status: 403 },
    });
    const body = { template_id: 1, withdrawal_reason: '이사' };
    await expect(auth.postAccountsUsersWithdrawalAsync(body)).rejects.toThrow();
    expect(auth.isSignIn).toBe(isSignIn);
    expect(track.mock.calls).toEqual(isSignIn ? [] : [['signout', { reason: '이사' }]]);
  });

  it('ignores later responses, also after another user has signed in', async () => {
    await signIn();
    const area = { id: 5, address: '서울 종로구', dong: '종로' };
    answers['/set-area'] = { delay: 40 };
    // The cancellation comes too late: the service has handled the request.
    const change = auth.postUsersSetAreaAsync(area).catch(() => undefined);
    auth.signout();
    await auth.postUsersSmsLoginAsync(smsBody);
    expect(await change).toBeUndefined();
    expect(auth.userInfo).toEqual(user);
    expect(await readSaved(keys.STORAGE_KEY_USER_INFO)).toEqual(user);
  });
});
