import { useEffect, useState } from 'react';
import { SCREEN_MY_PROFILE_FOLLOW, type SCREEN_MY_PROFILE_PRODUCT } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import type { PagedList } from '@/stores/usePagedList';

/** The open tab. Route parameters can select one, even while the screen is open. */
export function useOpenTab() {
  const [params] = useScreenParams<
    typeof SCREEN_MY_PROFILE_FOLLOW | typeof SCREEN_MY_PROFILE_PRODUCT
  >(SCREEN_MY_PROFILE_FOLLOW);
  const requestedTab = params.tabIndex ?? 0;
  const [tab, setTab] = useState(requestedTab);
  // Each navigation passes a new object.
  const [lastParams, setLastParams] = useState(params);
  if (lastParams !== params) {
    setLastParams(params);
    setTab(requestedTab);
  }
  return [tab, setTab] as const;
}

/** Reloads an empty or failed list when its tab is opened again. */
export function useRetryOnTabOpen(
  list: Pick<PagedList<unknown>, 'isLoading' | 'items' | 'retry'> | undefined,
  tab: number,
) {
  const retryIfEmpty = useEvent(() => {
    if (list && !list.isLoading && list.items.length === 0) list.retry();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each opened tab
  useEffect(() => retryIfEmpty(), [tab]);
}
