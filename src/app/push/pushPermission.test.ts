import { expect, it, vi } from 'vitest';
import * as permissions from '@/foundation/permissions';
import type { RootStore } from '@/stores/root';
import { createPushPermissionRequest } from './pushPermission';

it('shows one dialog, even if the app returns to the foreground while it is open', async () => {
  const ask = vi.spyOn(permissions, 'requestPushPermission').mockResolvedValue(false);
  const askForTracking = vi.spyOn(permissions, 'requestAttPermission').mockResolvedValue();
  const auth = { isSignIn: true, pushToken: '' } as RootStore['AuthStore'];
  const askForMessages = createPushPermissionRequest(auth);

  await Promise.all([askForMessages(), askForMessages()]);
  expect([ask, askForTracking].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);

  // The user returns from the system's settings.
  await askForMessages();
  expect(ask).toHaveBeenCalledTimes(2);
});
