import type { CrewMember } from '@/records';
import { removeById } from '@/stores/merge';
import type { Send } from '@/stores/requests';
import type { PagedList } from '@/stores/usePagedList';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

type Release = {
  /** Name of the request in the log. */
  name: string;
  send: (userId: number) => Send<unknown>;
  expects?: 200 | 204;
  onDone?: () => void;
};

/** Unblocks somebody and removes them from the list of blocked members. */
export function useUnblock(
  list: PagedList<CrewMember>,
  { name, send, expects = 200, onDone }: Release,
): (userId: number) => Promise<void> {
  const requests = useRequest(name, 'write');
  const toast = useToast();
  return async (userId) => {
    try {
      const response = await requests.run(send(userId), { key: userId, expects });
      if (response?.status !== expects) return;
      const nickname = list.items.find(({ id }) => id === userId)?.nickname ?? '';
      list.change((items) => removeById(items, userId));
      onDone?.();
      toast.show('unblockedUser', { data: { icon: 'check', nickname } });
    } catch (error) {
      failureToast(toast, error);
    }
  };
}
