import { log } from '@/platform/log';
import {
  removeAllNotifications,
  setBadge,
  showNotification,
} from '@/platform/messages/localNotifications';
import type { PushMessage } from '@/platform/messages/push.types';

let lastShownId: string | undefined;
/** The last message that has replaced all earlier ones. */
let newest: PushMessage | undefined;

/** Removes all notifications and the badge, which aren't needed while the app is open. */
export async function cancelAllNotifications(): Promise<void> {
  await Promise.allSettled([setBadge(0), removeAllNotifications()]);
}

/**
 * Shows a push message that was received while the app is open. A message delivered twice is shown
 * once. With `isAlone`, it replaces all earlier ones.
 */
export async function displayNotification(message: PushMessage, isAlone = false): Promise<void> {
  if (message.id && message.id === lastShownId) return;
  lastShownId = message.id;
  if (isAlone) newest = message;
  // A newer message can arrive while this one is prepared, which takes long with a picture.
  const isOutdated = () => isAlone && message !== newest;
  if (isAlone) await cancelAllNotifications();
  if (isOutdated()) return;
  try {
    // Several messages can arrive at once: those that replace each other share an identifier.
    await showNotification(message, isAlone ? 'latest' : `shown ${message.id}`, isOutdated);
  } catch (error) {
    log('displayNotification', error);
  }
}
