/*
 * Drives registerDevice with a fake auth store that answers from a list of statuses and logs its
 * calls, while fake timers step through the pauses between tries. The registration in progress is
 * module state, so it has to be ended after each test, or the next registerDevice call could
 * return the previous promise.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { endRegistration, registerDevice } from './pushRegistration';
import { createFamily } from './requests';

/** A service that responds with these statuses in turn, repeating the last one. */
function authWith(...statuses: number[]) {
  const calls: string[] = [];
  const requests = createFamily({
    name: 'postDevicesFcm',
    isLoading: () => false,
    setLoading: () => undefined,
    change: (step) => step(),
    onBlock: () => undefined,
  });
  const auth = {
    isSignIn: true,
    userInfo: { nickname: '고라니' },
    postDevicesFcmAsync: (body: { nickname: string }) =>
      requests.run(async () => {
        calls.push(`register ${body.nickname}`);
        // With (400, 201) the first call shifts out 400, and later calls keep getting 201 because
        // the last status stays.
        const status = (statuses.length > 1 ? statuses.shift() : statuses[0]) ?? 0;
        if (status !== 201) throw { response: { status } };
        return { status, data: undefined };
      }),
    postDevicesFcmRevokeAllAsync: async () => {
      calls.push('revoke');
    },
  };
  // `state` is the same object as `auth`, so a test can sign the user out in the middle of a
  // registration.
  return { auth: auth as unknown as Parameters<typeof registerDevice>[0], state: auth, calls };
}

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  // Ends a pending pause while the fake clock that created its timer is still installed.
  endRegistration();
  vi.useRealTimers();
});

it('retries after a second when the service refuses the phone', async () => {
  const { auth, calls } = authWith(400, 201);
  const done = registerDevice(auth);
  expect(registerDevice(auth)).toBe(done);
  await vi.advanceTimersByTimeAsync(999);
  expect(calls).toEqual(['register 고라니']);
  await vi.advanceTimersByTimeAsync(1);
  expect(calls).toEqual(['register 고라니', 'revoke', 'register 고라니']);
  expect(await done).toBe(true);
});

it('gives up after several refusals, and at once after any other failure', async () => {
  const refused = authWith(400);
  const done = registerDevice(refused.auth);
  // Five tries have four pauses between them, 1 + 2 + 4 + 8 = 15 seconds, so an hour covers them
  // all.
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(await done).toBe(false);
  expect(refused.calls.filter((call) => call !== 'revoke')).toHaveLength(5);

  const broken = authWith(500);
  expect(await registerDevice(broken.auth)).toBe(false);
  expect(broken.calls).toHaveLength(1);
});

it('stops after a sign-out, and starts at once for the next user', async () => {
  const first = authWith(400);
  registerDevice(first.auth);
  await vi.advanceTimersByTimeAsync(500);
  first.state.isSignIn = false;
  // Cuts the pause short and frees the slot, so the next user's registration needn't wait for the
  // remaining 500 ms.
  endRegistration();
  const next = authWith(201);
  expect(await registerDevice(next.auth)).toBe(true);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(first.calls).toHaveLength(1);
});
