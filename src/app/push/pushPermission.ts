import { requestAttPermission, requestPushPermission } from '@/foundation/permissions';
import * as marketingPush from '@/platform/services/marketingPush';
import { registerDevice } from '@/stores/pushRegistration';
import type { RootStore } from '@/stores/root';

type Auth = RootStore['AuthStore'];

/**
 * Asks for the push permission and registers the device accordingly. Calls meanwhile share the
 * result, since iOS reports a return to the foreground after each permission dialog.
 */
export function createPushPermissionRequest(auth: Auth): () => Promise<void> {
  let open: Promise<void> | undefined;
  return () => {
    open ??= ask(auth).finally(() => {
      open = undefined;
    });
    return open;
  };
}

async function ask(auth: Auth): Promise<void> {
  const isAllowed = await requestPushPermission();
  if (isAllowed) await registerDevice(auth);
  else if (auth.pushToken) await auth.postDevicesFcmRevokeAllAsync().catch(() => undefined);
  if (!auth.isSignIn) return;
  if (isAllowed && auth.userInfo?.allow_marketing_push) marketingPush.optIn();
  else marketingPush.optOut();
  await requestAttPermission();
}
