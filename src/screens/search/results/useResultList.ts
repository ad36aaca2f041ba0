import type { LegendListRef } from '@legendapp/list/react-native';
import { useEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useEvent } from '@/foundation/useEvent';
import type { Query } from '@/stores/paged';
import { type StoredSource, usePagedList } from '@/stores/usePagedList';
import { useListTop } from '@/ui/list/useListTop';
import { useQueryWhenFocused } from '@/ui/list/useQueryWhenFocused';

/** Bottom padding, so that the floating button doesn't cover the last rows. */
const BELOW_ROWS = 120;

/**
 * The results of one tab. They load when the tab is first opened, and again when the user returns
 * to it while it is empty.
 */
export function useResultList<Item>(source: StoredSource<Item>, query: Query, isCurrent: boolean) {
  const { bottom } = useSafeAreaInsets();
  const list = usePagedList(source, useQueryWhenFocused(query, isCurrent));
  const listTop = useListTop<LegendListRef>();
  const comeBack = useEvent(() => {
    if (list.items.length === 0 && !list.isLoading) list.retry();
    // The tab was left during a pull to refresh.
    if (listTop.offset.current < 0) listTop.scrollToTop(false);
  });
  useEffect(() => {
    if (isCurrent) comeBack();
  }, [isCurrent]);
  return { list, listTop, padding: { paddingBottom: bottom + BELOW_ROWS } };
}
