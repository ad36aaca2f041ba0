import { useEffect, useRef, useState } from 'react';
import { isCanceled } from '@/api/errors';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';

const page_size = 10;

/**
 * Sections appear from top to bottom. This many milliseconds after the first one has loaded, they no
 * longer wait for a slow one above them.
 */
const ORDER_TIMEOUT = 1_500;

/** For each list: true if it has loaded, false if it has failed, undefined while it is loading. */
type EndedLists = Readonly<Record<string, boolean | undefined>>;
export type StartLists = { ended: EndedLists; keepsOrder: boolean; loadMissing: () => void };

/**
 * Loads the lists of the search's start page, each with its own request. Until then, the store's
 * last content is shown. Starting or clearing a search cancels the requests; unfinished ones are
 * sent again.
 */
export function useStartLists(searched: string): StartLists {
  const { AuthStore, DataStore, SearchStore } = useStore();
  // The history is stored on the phone and needs no request.
  const [ended, setEnded] = useState<EndedLists>({ searchHistoryList: true });
  const [keepsOrder, setKeepsOrder] = useState(true);
  const orderTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(orderTimer.current), []);
  const loadMissing = useEvent(() => {
    setKeepsOrder(true);
    clearTimeout(orderTimer.current);
    orderTimer.current = undefined;
    const limitWaiting = () => {
      orderTimer.current ??= setTimeout(() => setKeepsOrder(false), ORDER_TIMEOUT);
    };
    const area_id = AuthStore.userInfo?.area?.id;
    const distance = DataStore.crewLocationDistance;
    const loads = {
      searchPopularKeywordList: () => SearchStore.getSearchesTopKeywordsAsync({ page_size }),
      searchRecentViewedProductList: () =>
        SearchStore.getStoresRecentViewedProductsAsync({ page_size }),
      searchFeedPopularList: () =>
        SearchStore.getSearchFeedPopularAsync({ page_size: 6, sort: 'popular' }),
      searchPopularCrewList: () =>
        SearchStore.getSearchesTopCrewsAsync({ page_size, area_id, distance }),
      searchRecommendKeywordList: () =>
        SearchStore.getSearchesQuarelRecommendedKeywordsAsync({ page_size }),
      searchRecommendProductList: () =>
        SearchStore.getSearchesPopularUnusedProductsAsync({ page_size: 9 }),
    };
    for (const [list, load] of Object.entries(loads)) {
      if (ended[list]) {
        limitWaiting();
        continue;
      }
      const end = (isAnswered?: boolean) => setEnded((all) => ({ ...all, [list]: isAnswered }));
      end();
      load().then(
        // The response is undefined if the same request is already in flight, which then reports
        // its own end.
        (answer) => {
          if (!answer) return;
          end(true);
          limitWaiting();
        },
        (error) => isCanceled(error) || end(false),
      );
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: when a search starts or ends
  useEffect(() => loadMissing(), [searched]);
  useRecordEventsWhenFocused(
    (notify) => ({ viewed: notify }),
    () => {
      SearchStore.getStoresRecentViewedProductsAsync({ page_size }).catch(() => undefined);
    },
  );
  return { ended, keepsOrder, loadMissing };
}
