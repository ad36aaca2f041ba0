import { Platform } from 'react-native';
import { hasAndroidPermission, requestAndroidPermissions } from '@/platform/androidPermissions';
import { whenActive } from '@/platform/appState';
import { askForLocation } from '@/platform/geolocation';
import { logError } from '@/platform/log';
import { askForPush, pushAuthorization } from '@/platform/messages/push';
import type { PushAuthorization } from '@/platform/messages/push.types';
import { askForCamera, askForPhotoLibrary } from '@/platform/permissions';
import { askForTracking, trackingStatus } from '@/platform/trackingPermission';

const isAndroid = () => Platform.OS === 'android';
/** The first version that asks for notifications. */
const ANDROID_13 = 33;
const isFrom = (version: number) => Number(Platform.Version) >= version;

const isGranted = (answer: string) => answer === 'granted';
const isUsable = (answer: string) => isGranted(answer) || answer === 'limited';
export const allowsPush = (status: PushAuthorization) =>
  status === 'authorized' || status === 'provisional';

/** iOS: shows the prompt for app tracking where it was not answered yet. */
export async function requestAttPermission(): Promise<void> {
  if (isAndroid()) return;
  try {
    const status = await trackingStatus();
    if (status === 'authorized' || status === 'unavailable') return;
    // iOS ignores the request while the app isn't active, such as right after another prompt.
    await whenActive();
    await askForTracking();
  } catch (error) {
    logError('requestAttPermission Error', error);
  }
}

export function hasPushPermission(): Promise<PushAuthorization> {
  return pushAuthorization();
}

let pushQuestion: Promise<boolean> | undefined;

/** Concurrent calls share one prompt and its result. */
export function requestPushPermission(): Promise<boolean> {
  pushQuestion ??= askForPushPermission().finally(() => {
    pushQuestion = undefined;
  });
  return pushQuestion;
}

async function askForPushPermission(): Promise<boolean> {
  try {
    if (!isAndroid()) return allowsPush(await askForPush());
    if (!isFrom(ANDROID_13)) return allowsPush(await hasPushPermission());
    const answers = await requestAndroidPermissions('android.permission.POST_NOTIFICATIONS');
    return answers.every(isGranted);
  } catch (error) {
    logError('requestPushPermission Error', error);
    return false;
  }
}

/** The system's answer, "granted" when the position may be read; undefined after an error. */
export async function requestLocationPermission(): Promise<string | undefined> {
  try {
    if (!isAndroid()) return await askForLocation();
    // From Android 12 on, users can allow only the approximate position, which is enough.
    const approximate = 'android.permission.ACCESS_COARSE_LOCATION';
    // Otherwise Android would ask for the exact one each time.
    if (await hasAndroidPermission(approximate)) return 'granted';
    const answers = await requestAndroidPermissions(
      'android.permission.ACCESS_FINE_LOCATION',
      approximate,
    );
    return answers.find(isGranted) ?? answers[0];
  } catch (error) {
    logError('requestLocationPermission Error', error);
    return undefined;
  }
}

/** Android refuses it as long as `app.config.ts` blocks the permission, which nothing needs yet. */
export async function requestCameraPermission(): Promise<boolean> {
  if (!isAndroid()) return isUsable(await askForCamera());
  try {
    return (await requestAndroidPermissions('android.permission.CAMERA')).every(isGranted);
  } catch {
    return false;
  }
}

export async function requestPhotoPermission(): Promise<boolean> {
  if (!isAndroid()) return isUsable(await askForPhotoLibrary());
  try {
    // Newer versions need no permission for the system's picker, nor to save.
    if (isFrom(ANDROID_13)) return true;
    const answers = await requestAndroidPermissions('android.permission.READ_EXTERNAL_STORAGE');
    return answers.every(isGranted);
  } catch (error) {
    logError('requestPhotoPermission Error', error);
    return false;
  }
}
