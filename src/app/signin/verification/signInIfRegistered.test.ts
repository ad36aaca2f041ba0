import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import * as tracking from '@/foundation/tracking/tracking';
import { createStore, type RootStore } from '@/stores/root';
import { type Service, startService } from '../../../../service/testing';
import { signInIfRegistered } from './signInIfRegistered';

const SIGN_UP = 'POST /accounts/users/sign-up';
const mobile = 1055556666;

let service: Service;
let auth: RootStore['AuthStore'];
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  auth = createStore().AuthStore;
});

const signUp = (areaId = 1) =>
  auth.postUsersSignUpAsync({
    username: mobile,
    activity_id: 0,
    marketing_consent: false,
    age_policy_agreed: true,
    service_policy_agreed: true,
    area_id: areaId,
  });
const failure = (request: Promise<unknown>) =>
  request.then(
    () => undefined,
    (error) => error,
  );

/**
 * Confirms a phone number without an account. Returns a request that signs in with the same code.
 */
async function confirmNumber() {
  await auth.postUsersSendVerifySmsAsync({ mobile, android_hash_code: '' });
  const proof = { mobile, auth_key: service.code(mobile) ?? '' };
  await failure(auth.postUsersSmsLoginAsync(proof));
  return () => auth.postUsersSmsLoginAsync(proof);
}

it.each([
  ['signs in as a new member if the account was created but the response was lost', 0, 'done'],
  ['requires a new code if the old one has expired', 301_000, 'newCode'],
])('%s', async (_, pause, way) => {
  const track = vi.spyOn(tracking, 'trackEvent');
  const signIn = await confirmNumber();
  service.next(SIGN_UP, { drop: true });
  const lost = await failure(signUp());
  expect(await signInIfRegistered(lost, signIn)).toBe('refused');
  service.clock.move(pause);
  expect(await signInIfRegistered(await failure(signUp()), signIn)).toBe(way);
  const isDone = way === 'done';
  expect(auth).toMatchObject({ isSignIn: isDone, isOnboarding: isDone });
  expect(track.mock.calls).toEqual(isDone ? [['signup', { type: 'mobile' }]] : []);
});

it('keeps the refusal if there is no such account', async () => {
  const signIn = await confirmNumber();
  expect(await signInIfRegistered(await failure(signUp(-5)), signIn)).toBe('refused');
  expect(auth.isSignIn).toBe(false);
});
