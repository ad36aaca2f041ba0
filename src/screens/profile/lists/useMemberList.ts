import type { Query } from '@/stores/paged';
import { type ListSource, usePagedList } from '@/stores/usePagedList';
import { useListFailure } from '@/ui/list/useListFailure';

/** One of a member's lists. Without a connection it says so in place of its rows, and no toast does. */
export function useMemberList<Item>(source: ListSource<Item>, query?: Query | null) {
  return usePagedList<Item>({ ...source, onFailure: useListFailure() }, query);
}
