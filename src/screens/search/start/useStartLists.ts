import { useEffect } from 'react';
import { useStore } from '@/stores/root';

/** What the search begins with is read once, each list by itself. Their last state shows at once. */
export function useStartLists(): void {
  const { AuthStore, DataStore, SearchStore } = useStore();
  useEffect(() => {
    const page_size = 10;
    const area_id = AuthStore.userInfo?.area?.id;
    const distance = DataStore.crewLocationDistance;
    for (const load of [
      SearchStore.getSearchesTopKeywordsAsync({ page_size }),
      SearchStore.getStoresRecentViewedProductsAsync({ page_size }),
      SearchStore.getSearchFeedPopularAsync({ page_size: 6, sort: 'popular' }),
      SearchStore.getSearchesTopCrewsAsync({ page_size, area_id, distance }),
      SearchStore.getSearchesQuarelRecommendedKeywordsAsync({ page_size }),
      SearchStore.getSearchesPopularUnusedProductsAsync({ page_size: 9 }),
    ]) {
      load.catch(() => undefined);
    }
  }, [AuthStore, DataStore, SearchStore]);
}
