import { AppState, type NativeEventSubscription, Platform } from 'react-native';
import { afterEach, expect, it, vi } from 'vitest';
import * as android from '@/platform/androidPermissions';
import * as push from '@/platform/messages/push';
import * as permissions from '@/platform/permissions';
import * as tracking from '@/platform/trackingPermission';
import {
  requestAttPermission,
  requestLocationPermission,
  requestPhotoPermission,
  requestPushPermission,
} from './permissions';

const browser = Object.getOwnPropertyDescriptors(Platform);
afterEach(() => Object.defineProperties(Platform, browser));

function runOn(OS: 'ios' | 'android', version: number) {
  Object.defineProperties(Platform, { OS: { value: OS }, Version: { value: version } });
}

/** An Android phone whose user refuses the permissions that end in one of `refused`. */
function androidPhone(version: number, ...refused: string[]) {
  runOn('android', version);
  return vi.spyOn(android, 'requestAndroidPermissions').mockImplementation(async (...asked) => {
    return asked.map((name) => (refused.some((end) => name.endsWith(end)) ? 'denied' : 'granted'));
  });
}

it('requests notifications from Android 13 on, and reads the current setting on older versions', async () => {
  const current = vi.spyOn(push, 'pushAuthorization').mockResolvedValue('denied');
  const ask = androidPhone(32);
  expect(await requestPushPermission()).toBe(false);
  expect(ask).not.toHaveBeenCalled();

  runOn('android', 33);
  expect(await requestPushPermission()).toBe(true);
  expect(ask).toHaveBeenCalledWith('android.permission.POST_NOTIFICATIONS');
  expect(current).toHaveBeenCalledTimes(1);
});

it('on iOS provisional push permission is enough, and an error counts as a refusal', async () => {
  runOn('ios', 18);
  const ask = vi.spyOn(push, 'askForPush').mockResolvedValue('provisional');
  expect(await requestPushPermission()).toBe(true);
  ask.mockRejectedValue(new Error('No push service'));
  expect(await requestPushPermission()).toBe(false);
});

it('on iOS asks about tracking only once the app is active again after another prompt', async () => {
  runOn('ios', 18);
  vi.spyOn(tracking, 'trackingStatus').mockResolvedValue('undetermined');
  const ask = vi.spyOn(tracking, 'askForTracking').mockResolvedValue('authorized');
  vi.spyOn(AppState, 'currentState', 'get').mockReturnValue('inactive');
  const listen = vi
    .spyOn(AppState, 'addEventListener')
    .mockReturnValue({ remove: () => undefined } as NativeEventSubscription);
  const asked = requestAttPermission();
  await vi.waitFor(() => expect(listen).toHaveBeenCalled());
  const [, change] = listen.mock.calls[0] ?? [];
  change?.('background');
  expect(ask).not.toHaveBeenCalled();
  change?.('active');
  await asked;
  expect(ask).toHaveBeenCalledTimes(1);
});

it.each([
  // Android refuses permissions that the app doesn't declare, without asking.
  { version: 33, refused: ['READ_EXTERNAL_STORAGE', 'IMAGES', 'VIDEO'], asked: 0, allowed: true },
  { version: 32, refused: [], asked: 1, allowed: true },
  { version: 32, refused: ['READ_EXTERNAL_STORAGE'], asked: 1, allowed: false },
])('photos on Android $version, refused $refused: $allowed', async (phone) => {
  const ask = androidPhone(phone.version, ...phone.refused);
  expect(await requestPhotoPermission()).toBe(phone.allowed);
  expect(ask).toHaveBeenCalledTimes(phone.asked);
});

it('accepts access to part of the photo library on iOS', async () => {
  runOn('ios', 18);
  const ask = vi.spyOn(permissions, 'askForPhotoLibrary').mockResolvedValue('limited');
  expect(await requestPhotoPermission()).toBe(true);
  ask.mockResolvedValue('denied');
  expect(await requestPhotoPermission()).toBe(false);
});

it('is content with the approximate position on Android, and asks again only without it', async () => {
  const ask = androidPhone(31, 'FINE_LOCATION');
  expect(await requestLocationPermission()).toBe('granted');
  expect(ask.mock.lastCall).toHaveLength(2);
  androidPhone(31, 'LOCATION');
  expect(await requestLocationPermission()).toBe('denied');
  ask.mockClear();
  vi.spyOn(android, 'hasAndroidPermission').mockResolvedValue(true);
  expect(await requestLocationPermission()).toBe('granted');
  expect(ask).not.toHaveBeenCalled();
});
