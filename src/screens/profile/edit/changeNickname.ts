import { errorStatus, isOutcomeUnknown } from '@/api/errors';
import type { RootStore } from '@/stores/root';
import type { SendingSteps } from '@/ui/form/sending/sending';
import { type Verdict, verdictOf } from './nickname';

/** Resolves with why the service doesn't want it after all, or with nothing once it is the user's. */
export async function changeNickname(
  { sendByStore }: Pick<SendingSteps, 'sendByStore'>,
  AuthStore: RootStore['AuthStore'],
  nickname: string,
): Promise<Verdict | undefined> {
  try {
    await sendByStore(() => AuthStore.postUsersSetNicknameAsync({ nickname }), { until: 1 });
    return undefined;
  } catch (error) {
    const status = errorStatus(error);
    if (status === 400 || status === 401) return verdictOf(status);
    // A second attempt would meet the lock, if only the answer was lost.
    if (isOutcomeUnknown(error)) await AuthStore.renewUserInfo().catch(() => undefined);
    if (AuthStore.userInfo?.nickname === nickname) return undefined;
    throw error;
  }
}
