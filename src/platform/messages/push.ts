import { requireOptionalNativeModule } from 'expo';
import {
  addNotificationReceivedListener,
  getDevicePushTokenAsync,
  getPermissionsAsync,
  IosAuthorizationStatus,
  type NotificationPermissionsStatus,
  requestPermissionsAsync,
  setNotificationHandler,
  unregisterForNotificationsAsync,
} from 'expo-notifications';
import { Platform } from 'react-native';
import type { PushAuthorization, PushMessage, Unsubscribe } from './push.types';
import { remoteTrigger, toMessage } from './pushContent';

/**
 * Only for iPhones (`modules/firebase-token`). Without Firebase's file, the app is built without its
 * functions.
 */
const firebase = requireOptionalNativeModule<{
  getToken?: (appleToken: Uint8Array) => Promise<string>;
  deleteToken?: () => Promise<void>;
}>('FirebaseToken');

export async function pushAuthorization(): Promise<PushAuthorization> {
  return authorizationOf(await getPermissionsAsync());
}

/** iOS: asks for the permission, including a link to the app's own settings within the system's. */
export async function askForPush(): Promise<PushAuthorization> {
  const ios = {
    allowAlert: true,
    allowBadge: true,
    allowSound: true,
    provideAppNotificationSettings: true,
  };
  return authorizationOf(await requestPermissionsAsync({ ios }));
}

/** The token of Firebase, through which the service sends. Empty if it can't reach this phone. */
export async function pushToken(): Promise<string> {
  const { data } = await getDevicePushTokenAsync();
  if (Platform.OS === 'android') return data;
  // The service would refuse Apple's own token, and the user's other phones would be signed off, too.
  return (await firebase?.getToken?.(bytesOf(data))) ?? '';
}

const bytesOf = (hexadecimal: string) =>
  Uint8Array.from(hexadecimal.match(/../g) ?? [], (byte) => Number.parseInt(byte, 16));

export async function deletePushRegistration(): Promise<void> {
  await Promise.all([firebase?.deleteToken?.(), unregisterForNotificationsAsync()]);
}

/**
 * Messages that arrive while the app is in the foreground. The system doesn't show them; the
 * listener decides. The app's own notifications are shown as they are.
 */
export function onPushMessage(listener: (message: PushMessage) => void): Unsubscribe {
  setNotificationHandler({
    handleNotification: async (notification) => {
      const show = !remoteTrigger(notification.request);
      return {
        shouldShowBanner: show,
        shouldShowList: show,
        shouldPlaySound: show,
        shouldSetBadge: false,
      };
    },
  });
  const subscription = addNotificationReceivedListener((notification) => {
    if (remoteTrigger(notification.request)) listener(toMessage(notification));
  });
  return () => subscription.remove();
}

function authorizationOf({
  granted,
  ios,
  status,
}: NotificationPermissionsStatus): PushAuthorization {
  if (ios?.status === IosAuthorizationStatus.PROVISIONAL) return 'provisional';
  if (granted) return 'authorized';
  return status === 'denied' ? 'denied' : 'undetermined';
}
