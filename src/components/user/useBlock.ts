import { deletetAccountsUsersUseridBlock, postAccountsUsersUseridBlock } from '@/api/accounts';
import type { UserInfo } from '@/records';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Blocks or unblocks somebody and shows the toast. Resolves with whether it succeeded. */
export function useBlock(name: string) {
  const requests = useRequest(name, 'write');
  const { UserStore } = useStore();
  const toast = useToast();

  return async ({ id, nickname }: Partial<UserInfo>, isBlocked = false): Promise<boolean> => {
    if (id === undefined) return false;
    const request = isBlocked ? deletetAccountsUsersUseridBlock : postAccountsUsersUseridBlock;
    try {
      const answer = await requests.run((config) => request(id, config));
      if (answer?.status !== 201 && answer?.status !== 204) return false;
      if (isBlocked) UserStore.onUserUnblocked();
      else UserStore.onUserBlocked(id);
      toast.show(isBlocked ? 'unblockedUser' : 'blockedUser', { data: { nickname } });
      return true;
    } catch (error) {
      failureToast(toast, error);
      return false;
    }
  };
}
