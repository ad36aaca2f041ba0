import {
  AndroidImportance,
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  dismissAllNotificationsAsync,
  getLastNotificationResponse,
  scheduleNotificationAsync,
  setBadgeCountAsync,
  setNotificationChannelAsync,
} from 'expo-notifications';
import { Platform } from 'react-native';
import { downloadFile } from '../media/fileDownload';
import type { PushMessage, Unsubscribe } from './push.types';
import { toMessage } from './pushContent';

const CHANNEL = 'default';

/** Android shows nothing without a channel. */
export async function createNotificationChannel(): Promise<void> {
  if (Platform.OS !== 'android') return;
  await setNotificationChannelAsync(CHANNEL, {
    name: 'General',
    importance: AndroidImportance.HIGH,
    sound: 'default',
  });
}

/**
 * Shows a notification now, in place of an earlier one with the same `identifier`. That must not be
 * the id of a push message: the package handles one notification per identifier at a time. The
 * picture appears on iOS only: the package supports none on Android. If the message `isOutdated` once
 * its picture has loaded, it isn't shown.
 */
export async function showNotification(
  message: PushMessage,
  identifier: string,
  isOutdated: () => boolean,
): Promise<void> {
  const { title, body, data, picture } = message;
  const attachments = Platform.OS === 'ios' && picture ? await attachmentsOf(picture) : undefined;
  if (isOutdated()) return;
  await scheduleNotificationAsync({
    identifier,
    content: { title, body, data, sound: 'default', attachments },
    trigger: Platform.OS === 'android' ? { channelId: CHANNEL } : null,
  });
}

export async function removeAllNotifications(): Promise<void> {
  await dismissAllNotificationsAsync();
}

export async function setBadge(count: number): Promise<void> {
  await setBadgeCountAsync(count);
}

/** Taps on notifications, shown by the app or by the system for a push message. */
export function onNotificationPress(listener: (message: PushMessage) => void): Unsubscribe {
  const subscription = addNotificationResponseReceivedListener(({ notification }) => {
    clearLastNotificationResponse();
    listener(toMessage(notification));
  });
  return () => subscription.remove();
}

/** The notification whose tap started the app; returned only once. */
export function launchNotification(): PushMessage | undefined {
  const response = getLastNotificationResponse();
  if (!response) return undefined;
  clearLastNotificationResponse();
  return toMessage(response.notification);
}

/** Without its picture, the notification is shown all the same. */
async function attachmentsOf(picture: string) {
  const name = `notification_${Date.now()}.${/\.(png|gif)\b/i.exec(picture)?.[1] ?? 'jpg'}`;
  try {
    const { uri } = await downloadFile(picture, name).done;
    // iOS requires an identifier and fills in an empty one, though the package's type has none.
    return [{ identifier: '', url: uri, type: null }];
  } catch {
    return undefined;
  }
}
