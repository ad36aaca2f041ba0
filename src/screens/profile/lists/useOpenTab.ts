import { useEffect, useState } from 'react';
import { useEvent } from '@/foundation/useEvent';
import type { PagedList } from '@/stores/usePagedList';

/** The open tab. Whoever comes back to the screen may ask for another one. */
export function useOpenTab(asked = 0) {
  const [tab, setTab] = useState(asked);
  const [last, setLast] = useState(asked);
  if (asked !== last) {
    setLast(asked);
    setTab(asked);
  }
  return [tab, setTab] as const;
}

/** A list that was empty or had failed is asked for again when its tab is opened. */
export function useSecondLook(
  list: Pick<PagedList<unknown>, 'isLoading' | 'items' | 'retry'> | undefined,
  tab: number,
) {
  const look = useEvent(() => {
    if (list && !list.isLoading && list.items.length === 0) list.retry();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: for each tab that is opened
  useEffect(() => look(), [tab]);
}
