import { Platform } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';
import * as permissions from '@/foundation/permissions';
import * as registration from '@/stores/pushRegistration';
import type { RootStore } from '@/stores/root';
import { createPushPermissionRequest } from './pushPermission';

const browser = Object.getOwnPropertyDescriptors(Platform);
afterEach(() => Object.defineProperties(Platform, browser));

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

it("registers an Android phone once notifications are allowed in its settings, and doesn't ask again before", async () => {
  Object.defineProperty(Platform, 'OS', { value: 'android' });
  const ask = vi.spyOn(permissions, 'requestPushPermission').mockResolvedValue(true);
  const register = vi.spyOn(registration, 'registerDevice').mockResolvedValue(true);
  const status = vi.spyOn(permissions, 'hasPushPermission').mockResolvedValue('denied');
  const auth = { isSignIn: false, pushToken: '' } as RootStore['AuthStore'];
  const { askOnReturn } = createPushPermissionRequest(auth);

  await askOnReturn();
  expect(ask).not.toHaveBeenCalled();
  status.mockResolvedValue('authorized');
  await askOnReturn();
  expect(register).toHaveBeenCalledTimes(1);
});
