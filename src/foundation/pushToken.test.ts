import { expect, it, vi } from 'vitest';
import * as push from '@/platform/messages/push';
import { deletePushToken, getPushToken } from './pushToken';

it('never returns a token that is being deleted', async () => {
  let token = 'old';
  vi.spyOn(push, 'pushToken').mockImplementation(async () => token);
  vi.spyOn(push, 'deletePushRegistration').mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    token = 'new';
  });
  await deletePushToken();
  expect(await getPushToken()).toBe('new');
});

it('is empty without a push service', async () => {
  vi.spyOn(push, 'pushToken').mockRejectedValue(new Error('No push service'));
  expect(await getPushToken()).toBe('');
});
