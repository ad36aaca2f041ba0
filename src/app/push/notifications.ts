import { log } from '@/platform/log';
import {
  removeAllNotifications,
  setBadge,
  showNotification,
} from '@/platform/messages/localNotifications';
import type { PushMessage } from '@/platform/messages/push.types';

let lastShownId: string | undefined;
/** Counts how often all notifications were removed. */
let removals = 0;

/** Removes all notifications and the badge, which aren't needed while the app is open. */
export async function cancelAllNotifications(): Promise<void> {
  removals += 1;
  await Promise.allSettled([setBadge(0), removeAllNotifications()]);
}

/**
 * Shows a push message that was received while the app is open. A message delivered twice is shown
 * once. With `isAlone`, it replaces all earlier ones.
 */
export async function displayNotification(message: PushMessage, isAlone = false): Promise<void> {
  if (message.id && message.id === lastShownId) return;
  lastShownId = message.id;
  const removal = isAlone ? cancelAllNotifications() : undefined;
  // A newer message can arrive, or the user can sign out, while this one's picture is loading.
  const before = removals;
  const isOutdated = () => removals !== before;
  await removal;
  if (isOutdated()) return;
  try {
    // Several messages can arrive at once: those that replace each other share an identifier.
    await showNotification(message, isAlone ? 'latest' : `shown ${message.id}`, isOutdated);
  } catch (error) {
    log('displayNotification', error);
  }
}
