import { getAccountsUsersUseridProfile } from '@/api/accounts';
import { sameId } from '@/foundation/sameId';
import { useScreenBlur } from '@/navigation/handle';
import type { UserProfile } from '@/records';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Reads how a member stands to the user and the crew, and then shows it: the one pressed last. */
export function useMemberProfile(
  crewId: number | undefined,
  show: (profile: UserProfile) => void,
): (member: UserProfile) => Promise<void> {
  const { AuthStore } = useStore();
  const requests = useRequest('getAccountsUsersUseridProfile');
  const toast = useToast();
  // A late answer would open its sheet over the next screen.
  useScreenBlur(() => requests.cancel());
  return async (member) => {
    const { userInfo } = AuthStore;
    if (userInfo && sameId(member.id, userInfo.id)) return show(userInfo);
    try {
      const answer = await requests.run(
        (config) =>
          getAccountsUsersUseridProfile(member.id, { ...config, params: { crew_id: crewId } }),
        { isForced: true },
      );
      if (answer?.status === 200) show(answer.data?.data ?? member);
    } catch (error) {
      failureToast(toast, error, { refused: 'errorAccessFail', gone: 'errorNotfoundAccount' });
    }
  };
}
