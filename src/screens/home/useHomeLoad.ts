import { useEffect, useState } from 'react';
import { isCanceled } from '@/api/errors';
import { afterPaint } from '@/foundation/schedule';
import { useEvent } from '@/foundation/useEvent';
import type { CreatedKind } from '@/stores/recordEvents';
import { type RootStore, useStore } from '@/stores/root';
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Loads all sections in parallel, including one for each configured activity. */
async function loadSections({ HomeStore }: RootStore): Promise<void> {
  const activityIds = HomeStore.homeModuleList
    .filter(({ type }) => type === 'products_by_activity')
    .map(({ activity }) => activity?.id ?? -1);
  await Promise.all([
    HomeStore.getHomeModulesBannersAsync(),
    HomeStore.getHomeModulesBoardsAsync(),
    HomeStore.getHomeModulesRecentViewedProductsAsync(),
    HomeStore.getHomeModulesProductsRelatedToRecentViewedProductsAsync(),
    HomeStore.getHomeModulesPopularProductsAsync(),
    HomeStore.getHomeModulesProductsAsync(),
    HomeStore.getHomeModulesPopularCrewsAsync(),
    ...activityIds.map((id) => HomeStore.getHomeModulesProductsByActivityAsync(id)),
  ]);
}

const shown: ReadonlySet<CreatedKind> = new Set(['product', 'post', 'crew']);

export function useHomeLoad() {
  const store = useStore();
  const toast = useToast();
  const [isLoaded, setIsLoaded] = useState(false);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);

  /** With `isAwaited` false, a failure shows no toast and keeps the current content. */
  const load = async (isAwaited = true) => {
    store.HomeStore.clearAllProductRequest();
    try {
      await loadSections(store);
      setHasFailed(false);
    } catch (error) {
      // A newer load has replaced this one and will end the loading state.
      if (isCanceled(error)) return;
      if (isAwaited) {
        failureToast(toast, error);
        setHasFailed(true);
      }
    }
    setIsLoaded(true);
    setIsRefreshing(false);
  };
  const refresh = () => {
    if (isRefreshing) return;
    setIsRefreshing(true);
    load();
  };

  // With a slow connection, the list of sections arrives late; their content is loaded after that.
  const hasSections = store.HomeStore.homeModuleList.length > 0;
  const loadFirst = useEvent(() => load());
  // biome-ignore lint/correctness/useExhaustiveDependencies: reloads when the sections have arrived
  useEffect(() => {
    loadFirst();
  }, [hasSections]);

  // Shows the user's new records here too.
  useRecordEventsWhenFocused(
    (notify) => ({ created: (kind) => shown.has(kind) && notify() }),
    () => load(!isLoaded || isRefreshing),
  );
  useRecordEventsWhenFocused(
    (notify) => ({ viewed: notify }),
    () => {
      afterPaint(() =>
        store.HomeStore.getHomeModulesRecentViewedProductsAsync().catch(() => undefined),
      );
    },
  );

  return { isLoaded, isRefreshing, hasFailed, refresh };
}
