import { logError } from '@/platform/log';
import { deletePushRegistration, pushToken } from '@/platform/messages/push';

/** The push service is forgetting this phone. */
let forgetting: Promise<void> | undefined;

export async function getPushToken(): Promise<string> {
  // Until then it would hand out the token that it is about to forget.
  await forgetting;
  try {
    return await pushToken();
  } catch {
    return '';
  }
}

/** Returns at once: nobody waits for the push service to forget this phone. */
export async function deletePushToken(): Promise<void> {
  forgetting = deletePushRegistration().catch((error) => {
    logError('deletePushToken Error', error);
  });
}
