import { getAccountsUsersUseridProfile } from '@/api/accounts';
import { sameId } from '@/foundation/sameId';
import { useScreenBlur } from '@/navigation/handle';
import type { UserProfile } from '@/records';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/**
 * Loads a member's profile, with their relation to the user and the crew, and passes it to `show`.
 * A tap on another member cancels the request.
 */
export function useMemberProfile(
  crewId: number | undefined,
  show: (profile: UserProfile) => void,
): (member: UserProfile) => Promise<void> {
  const { AuthStore } = useStore();
  const requests = useRequest('getAccountsUsersUseridProfile');
  const toast = useToast();
  // A late response would open the sheet above the next screen.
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
