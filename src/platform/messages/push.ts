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
import type { PushAuthorization, PushMessage, Unsubscribe } from './push.types';
import { remoteTrigger, toMessage } from './pushContent';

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

/** Android: the token of Firebase. iOS: Apple's own. */
export async function pushToken(): Promise<string> {
  return (await getDevicePushTokenAsync()).data;
}

export async function deletePushRegistration(): Promise<void> {
  await unregisterForNotificationsAsync();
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
