import { errorStatus } from '@/api/errors';
import type { Query } from '@/stores/paged';
import { type ListSource, usePagedList } from '@/stores/usePagedList';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** One of a member's lists. Without a connection it says so in place of its rows, and no toast does. */
export function useMemberList<Item>(source: ListSource<Item>, query?: Query | null) {
  const toast = useToast();
  return usePagedList<Item>(
    { ...source, onFailure: (error) => errorStatus(error) && failureToast(toast, error) },
    query,
  );
}
