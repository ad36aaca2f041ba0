import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { MediaPick } from '@/platform/media/pick.types';
import type { RootStore } from '@/stores/root';
import { ownRequests } from '@/stores/useRequest';
import { idempotentCreation } from '@/ui/form/sending/createOnce';
import { startSending } from '@/ui/form/sending/sending';
import { type Service, startService } from '../../../../service/testing';
import { signedInStore } from '../../../../test/signedInStore';
import { changeNickname } from './changeNickname';
import { saveProfile } from './saveProfile';

let service: Service;
let AuthStore: RootStore['AuthStore'];
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  AuthStore = signedInStore(service).AuthStore;
});

const PATCH = 'PATCH /accounts/users/:userId';
const form = { link: ' a.kr ', introduction: '안녕하세요\n\n\n\n반가워요 ' };

function photo(): MediaPick {
  const uri = URL.createObjectURL(new Blob(['photo']));
  const known = { name: 'a.jpg', mime: 'image/jpeg', size: 5, width: 4, height: 4, seconds: 0 };
  return { id: uri, uri, kind: 'image', ...known };
}
const steps = () => startSending(ownRequests('test'), () => undefined).steps;
const save = (picture?: MediaPick) =>
  saveProfile(steps(), AuthStore, form, picture).catch(() => false);
const storedTexts = () => {
  const { weblink, description } = service.world.member(1).info;
  return { weblink, description };
};

test('texts are trimmed, and sent only after a running load of the record', async () => {
  service.next('GET /accounts/users/:userId', { hold: true });
  const loading = AuthStore.getAccountsUsersMeAsync();
  const saving = save();
  await vi.waitFor(() => expect(service.requests('GET /accounts/users/*')).toHaveLength(1));
  expect(service.requests('PATCH /accounts/users/*')).toHaveLength(0);
  await service.release();
  await loading;
  expect(await saving).toBe(true);
  expect(storedTexts()).toEqual({ weblink: 'a.kr', description: '안녕하세요\n\n반가워요' });
  expect(AuthStore.userInfo).toMatchObject(storedTexts());
});

test('a failure to save the texts keeps the old picture, and a retry saves both', async () => {
  const before = AuthStore.userInfo?.image;
  service.next(PATCH, { status: 500, times: 2 });
  const picture = photo();
  expect(await save(picture)).toBe(false);
  expect(AuthStore.userInfo?.image).toEqual(before);
  expect(await save(picture)).toBe(true);
  expect(AuthStore.userInfo?.image).not.toEqual(before);
  expect(AuthStore.userInfo).toMatchObject(storedTexts());
});

test('a failure to set the picture fails the save, although the texts are stored', async () => {
  service.next('POST /accounts/users/set-image', { status: 500, times: 2 });
  expect(await save(photo())).toBe(false);
  expect(storedTexts().weblink).toBe('a.kr');
});

test('a nickname is changed, refused, or changed although the response was lost', async () => {
  const change = (nickname: string) =>
    changeNickname(
      steps(),
      AuthStore,
      nickname,
      idempotentCreation<string, boolean>().createOnce,
    ).catch(() => 'failed');
  expect(await change(service.world.member(2).info.nickname)).toBe('taken');
  expect(await change('운영자')).toBe('refused');
  service.next('POST /accounts/users/set-nickname', { drop: true });
  expect(await change('산지기')).toBeUndefined();
  expect(AuthStore.userInfo?.nickname).toBe('산지기');
  expect(await change('들지기')).toBe('failed');
  // Changed on another phone: the lock proves success.
  service.world.member(1).info.nickname = '들지기';
  expect(await change('들지기')).toBeUndefined();
  expect(AuthStore.userInfo?.nickname).toBe('들지기');
});
