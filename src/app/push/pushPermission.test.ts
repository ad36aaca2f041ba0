import { expect, it, vi } from 'vitest';
import * as permissions from '@/foundation/permissions';
import * as registration from '@/stores/pushRegistration';
import type { RootStore } from '@/stores/root';
import { createPushPermissionRequest } from './pushPermission';

it('shows one dialog, even if the app returns to the foreground while it is open', async () => {
  const ask = vi.spyOn(permissions, 'requestPushPermission').mockResolvedValue(false);
  const askForTracking = vi.spyOn(permissions, 'requestAttPermission').mockResolvedValue();
  const auth = { isSignIn: true, pushToken: '' } as RootStore['AuthStore'];
  const { askForMessages } = createPushPermissionRequest(auth);

  await Promise.all([askForMessages(), askForMessages()]);
  expect([ask, askForTracking].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);

  // The user returns from the system's settings.
  await askForMessages();
  expect(ask).toHaveBeenCalledTimes(2);
});

it("registers the phone once notifications are allowed in its settings, and doesn't ask again before", async () => {
  const ask = vi.spyOn(permissions, 'requestPushPermission').mockResolvedValue(false);
  const register = vi.spyOn(registration, 'registerDevice').mockResolvedValue(true);
  const status = vi.spyOn(permissions, 'hasPushPermission').mockResolvedValue('denied');
  const auth = { isSignIn: false, pushToken: '' } as RootStore['AuthStore'];
  const { askForMessages, askOnReturn } = createPushPermissionRequest(auth);

  await askOnReturn();
  expect(ask).not.toHaveBeenCalled();

  // The first request has already been refused, but isn't over yet.
  askForMessages();
  ask.mockResolvedValue(true);
  status.mockResolvedValue('authorized');
  await askOnReturn();
  expect(register).toHaveBeenCalledTimes(1);
});
