import type { CrewMember } from '@/api/types';
import { removeById } from '@/stores/merge';
import type { Send } from '@/stores/requests';
import type { PagedList } from '@/stores/usePagedList';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';
import type { ToastKey } from '../toast/toasts';

type Removal = { send: Send<unknown>; expects?: 200 | 204; says: ToastKey };

/** Takes somebody out of a list once the service has done what was asked about them. */
export function useRemoval(name: string, list: PagedList<CrewMember>) {
  const requests = useRequest(name, 'write');
  const toast = useToast();
  return async (id: number, { send, expects = 200, says }: Removal) => {
    const nickname = list.items.find((person) => person.id === id)?.nickname ?? '';
    try {
      const response = await requests.run(send, { expects });
      if (response?.status !== expects) return;
      list.change((items) => removeById(items, id));
      toast.hideAll();
      toast.show(says, { data: { nickname } });
    } catch (error) {
      failureToast(toast, error);
    }
  };
}
