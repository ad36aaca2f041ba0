import { trackEvent } from '@/foundation/tracking/tracking';
import { goTo } from '@/navigation/deepLinkRoute';
import { type PushData, pushTarget } from '@/navigation/pushTable';
import { whenFree } from '@/navigation/staying';
import type { RootStore } from '@/stores/root';

/** Opens what a tapped message is about, and tells which kind brought the user here. */
export async function openPush(data: PushData, auth: RootStore['AuthStore']): Promise<void> {
  const target = pushTarget(data);
  if (!target) return;
  await whenFree();
  await auth.postAuthenticationsTokenRefreshAsync().catch(() => undefined);
  if (!auth.isSignIn || goTo(target.route) === 'stay') return;
  trackEvent('app_launch', { system: target.system });
}
