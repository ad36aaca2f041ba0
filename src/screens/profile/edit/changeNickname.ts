import { errorStatus } from '@/api/errors';
import type { RootStore } from '@/stores/root';
import type { Creation } from '@/ui/form/sending/createOnce';
import type { SendingSteps } from '@/ui/form/sending/sending';
import { type Verdict, verdictOf } from './nickname';

/**
 * Changes the nickname. Resolves with the reason if the service refuses it, or with nothing on
 * success.
 */
export async function changeNickname(
  { sendByStore }: Pick<SendingSteps, 'sendByStore'>,
  AuthStore: RootStore['AuthStore'],
  nickname: string,
  createOnce: (nickname: string, creation: Creation<string, boolean>) => Promise<unknown>,
): Promise<Verdict | undefined> {
  const isOwn = async (wanted: string) => {
    await AuthStore.renewUserInfo();
    return AuthStore.userInfo?.nickname === wanted;
  };
  try {
    await createOnce(nickname, {
      create: async () => {
        await sendByStore(() => AuthStore.postUsersSetNicknameAsync({ nickname }), { until: 1 });
        return true;
      },
      find: isOwn,
    });
    return undefined;
  } catch (error) {
    const status = errorStatus(error);
    if (status === 400 || status === 401) return verdictOf(status);
    // A change locks the nickname (403). It may be this very change, with its response lost or sent
    // from another phone.
    if (status === 403 && (await isOwn(nickname).catch(() => false))) return undefined;
    throw error;
  }
}
