import { observer } from 'mobx-react-lite';
import { SearchCrewListItem } from '@/components/crew/SearchCrewListItem';
import { FeedListItem } from '@/components/post/FeedListItem';
import { strings } from '@/foundation/strings';
import { keyOfRow } from '@/stores/merge';
import { useStore } from '@/stores/root';
import { SearchProductRecentViewedListItem } from './SearchProductRecentViewedListItem';
import { StartSection, Strip } from './StartSection';

const POSTS = 6;
const CREWS = 10;

export const ViewedProducts = observer(function ViewedProducts() {
  const products = useStore().SearchStore.searchRecentViewedProductList;
  if (products.length === 0) return null;
  return (
    <StartSection title={strings.recent_viewed_product}>
      <Strip gap={10}>
        {products.map((product) => (
          <SearchProductRecentViewedListItem key={product.id} data={product} />
        ))}
      </Strip>
    </StartSection>
  );
});

export const PopularPosts = observer(function PopularPosts() {
  const posts = useStore().SearchStore.searchFeedPopularList.slice(0, POSTS);
  if (posts.length === 0) return null;
  return (
    <StartSection title={strings.feed_popular}>
      {posts.map((post) => (
        <FeedListItem key={keyOfRow(post)} data={post} entryPoint="popular_feed" />
      ))}
    </StartSection>
  );
});

export const PopularCrews = observer(function PopularCrews() {
  const crews = useStore().SearchStore.searchPopularCrewList.slice(0, CREWS);
  if (crews.length === 0) return null;
  return (
    <StartSection title={strings.popular_crew}>
      {crews.map((crew) => (
        <SearchCrewListItem key={crew.id} data={crew} screen="initSearch" />
      ))}
    </StartSection>
  );
});
