import type { Query } from '@/stores/paged';
import { type ListSource, usePagedList } from '@/stores/usePagedList';
import { useListFailure } from '@/ui/list/useListFailure';

/** One of a member's lists. Without a connection the list itself says so, without a toast. */
export function useMemberList<Item>(source: ListSource<Item>, query?: Query | null) {
  return usePagedList<Item>({ ...source, onFailure: useListFailure() }, query);
}
