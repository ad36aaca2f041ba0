import { useEffect, useRef, useState } from 'react';
import { isCanceled } from '@/api/errors';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';

const page_size = 10;

/** Lists are drawn in their order; one that isn't answered holds up those below it for this long. */
const PATIENCE = 1_500;

/** How the loads of lists have ended: with an answer, without one, or not yet. */
type EndedLists = Readonly<Record<string, boolean | undefined>>;
export type StartLists = { ended: EndedLists; isPatient: boolean; ask: () => void };

/**
 * What the search begins with is read once, each list by itself; their last state shows at once. A
 * new search ends what is under way: whatever wasn't answered is asked for again.
 */
export function useStartLists(searched: string): StartLists {
  const { AuthStore, DataStore, SearchStore } = useStore();
  // What was searched before stands on the phone.
  const [ended, setEnded] = useState<EndedLists>({ searchHistoryList: true });
  const [isPatient, setIsPatient] = useState(true);
  const patience = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(patience.current), []);
  const ask = useEvent(() => {
    setIsPatient(true);
    clearTimeout(patience.current);
    patience.current = setTimeout(() => setIsPatient(false), PATIENCE);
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
      if (ended[list]) continue;
      const end = (isAnswered?: boolean) => setEnded((all) => ({ ...all, [list]: isAnswered }));
      end();
      load().then(
        // Nothing when it is under way already, which ends by itself.
        (answer) => answer && end(true),
        (error) => isCanceled(error) || end(false),
      );
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each search and its end
  useEffect(() => ask(), [searched]);
  useRecordEventsWhenFocused(
    (note) => ({ viewed: note }),
    () => {
      SearchStore.getStoresRecentViewedProductsAsync({ page_size }).catch(() => undefined);
    },
  );
  return { ended, isPatient, ask };
}
