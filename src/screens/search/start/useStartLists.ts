import { useEffect, useState } from 'react';
import { isCanceled } from '@/api/errors';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';

/**
 * What the search begins with is read once, each list by itself; their last state shows at once. A
 * new search ends what is under way: that is asked for again. Names the lists that were answered, or
 * won't be.
 */
export function useStartLists(searched: string) {
  const { AuthStore, DataStore, SearchStore } = useStore();
  // What was searched before stands on the phone.
  const [settled, setSettled] = useState<readonly string[]>(['searchHistoryList']);
  const ask = useEvent(() => {
    const page_size = 10;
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
      if (settled.includes(list)) continue;
      const settle = () => setSettled((others) => [...others, list]);
      load().then(settle, (error) => isCanceled(error) || settle());
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each search and its end
  useEffect(() => ask(), [searched]);
  return settled;
}
