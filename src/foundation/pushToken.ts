import { logError } from '@/platform/log';
import { deletePushRegistration, pushToken } from '@/platform/messages/push';

/** Pending while the push registration is being deleted. */
let deletion: Promise<void> | undefined;

export async function getPushToken(): Promise<string> {
  // Until then the push service would return the token that is about to be deleted.
  await deletion;
  try {
    return await pushToken();
  } catch {
    return '';
  }
}

/** Starts deleting the push registration and returns at once. */
export async function deletePushToken(): Promise<void> {
  deletion = deletePushRegistration().catch((error) => {
    logError('deletePushToken Error', error);
  });
}
