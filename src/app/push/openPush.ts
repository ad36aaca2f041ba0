import { trackEvent } from '@/foundation/tracking/tracking';
import { followLink } from '@/navigation/deepLinkRoute';
import { type NavigationHandle, navigationRef } from '@/navigation/handle';
import { afterPayment } from '@/navigation/interruptions';
import { type PushData, pushTarget } from '@/navigation/pushMessageTable';
import type { RootStore } from '@/stores/root';

type Auth = Pick<RootStore['AuthStore'], 'isSignIn' | 'freshenToken'>;

let last: Promise<void> = Promise.resolve();
/** The latest tapped message for each page. */
const latest = new Map<string, PushData>();

/**
 * Opens the screen of a tapped push message, and reports the message's kind to the statistics. If
 * several are tapped quickly, the last one ends up on top.
 */
export async function openPush(
  data: PushData,
  auth: Auth,
  handle = navigationRef as NavigationHandle,
): Promise<void> {
  const page = JSON.stringify(pushTarget(data)?.route);
  latest.set(page, data);
  // Outside the queue, so that a message that waits for a payment doesn't block later ones.
  await afterPayment();
  // A later message has opened the page already.
  if (latest.get(page) !== data) return;
  last = last.then(() => open(data, auth, handle)).catch(() => undefined);
  await last;
}

async function open(data: PushData, auth: Auth, handle: NavigationHandle): Promise<void> {
  const target = pushTarget(data);
  if (!target) return;
  await auth.freshenToken();
  if (!auth.isSignIn || followLink(target.route, handle) === 'stay') return;
  trackEvent('app_launch', { system: target.system });
}
