import { log } from '@/platform/log';
import {
  removeAllNotifications,
  setBadge,
  showNotification,
} from '@/platform/messages/localNotifications';
import type { PushMessage } from '@/platform/messages/push.types';

let lastShownId: string | undefined;

/** Whoever looks at the app needs no notifications of it. */
export async function cancelAllNotifications(): Promise<void> {
  await Promise.allSettled([setBadge(0), removeAllNotifications()]);
}

/**
 * Shows a message that came while the app was open; one that comes twice is shown once. `isAlone` lets it take
 * the place of all earlier ones.
 */
export async function displayNotification(message: PushMessage, isAlone = false): Promise<void> {
  if (message.id && message.id === lastShownId) return;
  lastShownId = message.id;
  if (isAlone) await cancelAllNotifications();
  try {
    await showNotification(message);
  } catch (error) {
    log('displayNotification', error);
  }
}
