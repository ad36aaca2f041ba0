import type { LegendListRef } from '@legendapp/list/react-native';
import { useEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useEvent } from '@/foundation/useEvent';
import type { Query } from '@/stores/paged';
import { type StoredSource, usePagedList } from '@/stores/usePagedList';
import { useListTop } from '@/ui/list/useListTop';
import { useQueryInSight } from '@/ui/list/useQueryInSight';

/** The last rows can be scrolled clear of the button that floats over them. */
const BELOW_ROWS = 120;

/**
 * What one of the tabs has found, for the list that shows it. A tab asks when it is first seen, and
 * again whenever somebody comes back to it and finds nothing there.
 */
export function useFound<Item>(source: StoredSource<Item>, query: Query, isCurrent: boolean) {
  const { bottom } = useSafeAreaInsets();
  const list = usePagedList(source, useQueryInSight(query, isCurrent));
  const listTop = useListTop<LegendListRef>();
  const comeBack = useEvent(() => {
    if (list.items.length === 0 && !list.isLoading) list.retry();
    // It was left while it was pulled down.
    if (listTop.offset.current < 0) listTop.scrollToTop(false);
  });
  useEffect(() => {
    if (isCurrent) comeBack();
  }, [isCurrent]);
  return { list, listTop, padding: { paddingBottom: bottom + BELOW_ROWS } };
}
