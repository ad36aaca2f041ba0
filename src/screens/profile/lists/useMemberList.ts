import { errorStatus } from '@/api/errors';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import type { Query } from '@/stores/paged';
import { type ListSource, usePagedList } from '@/stores/usePagedList';

/** One of a member's lists. Without a connection it says so in place of its rows, and no toast does. */
export function useMemberList<Item>(source: ListSource<Item>, query?: Query | null) {
  const toast = useToast();
  return usePagedList<Item>(
    { ...source, onFailure: (error) => errorStatus(error) && failureToast(toast, error) },
    query,
  );
}
