import type { LegendListRef } from '@legendapp/list/react-native';
import { type ComponentProps, useEffect, useRef } from 'react';
import type { Query } from '@/stores/paged';
import type { PagedList } from '@/stores/usePagedList';
import type { PagedListView } from '@/ui/list/PagedListView';
import type { useListTop } from '@/ui/list/useListTop';

export type SceneProps = Pick<
  ComponentProps<typeof PagedListView>,
  'topInset' | 'onScroll' | 'onTouchStart'
> & {
  /** The tab's rows are in a store, those of a pushed screen are its own. */
  type: 'tab' | 'detail';
  query: Query;
  /** The list was dragged up over the map. */
  isRaised: boolean;
  listTop: ReturnType<typeof useListTop<LegendListRef>>;
};

/** Reloads a list when it is dragged up over the map. */
export function useReloadWhenRaised(list: PagedList<unknown>, isRaised: boolean): void {
  const wasRaised = useRef(isRaised);
  useEffect(() => {
    if (isRaised && !wasRaised.current) list.retry();
    wasRaised.current = isRaised;
  }, [list, isRaised]);
}
