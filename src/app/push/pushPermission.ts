import {
  allowsPush,
  hasPushPermission,
  requestAttPermission,
  requestPushPermission,
} from '@/foundation/permissions';
import * as marketingPush from '@/platform/services/marketingPush';
import { registerDevice } from '@/stores/pushRegistration';
import type { RootStore } from '@/stores/root';

type Auth = RootStore['AuthStore'];

/**
 * Asks for the push permission and registers the device accordingly. Calls meanwhile share the
 * result, since iOS reports a return to the foreground after each permission dialog.
 */
export function createPushPermissionRequest(auth: Auth) {
  let open: Promise<void> | undefined;
  const askForMessages = (): Promise<void> => {
    open ??= ask(auth).finally(() => {
      open = undefined;
    });
    return open;
  };
  /** Notifications may have been allowed in the system's settings while the app wasn't in front. */
  const askOnReturn = async (): Promise<void> => {
    // Its answer may be from before.
    await open;
    // Without permission, Android would show its dialog on each return.
    if (!auth.pushToken && allowsPush(await hasPushPermission())) await askForMessages();
  };
  return { askForMessages, askOnReturn };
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
