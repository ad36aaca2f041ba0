import { observer } from 'mobx-react-lite';
import {
  getHomeModulesProductsRelatedToRecentViewedProducts,
  getHomeModulesRecentViewedProducts,
} from '@/api/home';
import { ProductGrid } from '@/components/product/ProductGrid';
import { SCREEN_PRODUCT_RECENT_VIEWED } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { ScrolledPage } from '@/ui/page/ScrolledPage';

/** The screen shows recently viewed products, or products similar to them. */
const kinds = {
  viewed: {
    section: 'recent_viewed_products',
    read: getHomeModulesRecentViewedProducts,
    empty: 'recent_viewed_product_list_empty',
  },
  similar: {
    section: 'products_related_to_recent_viewed_products',
    read: getHomeModulesProductsRelatedToRecentViewedProducts,
    empty: 'recent_viewed_product_similar_list_empty',
  },
} as const;

export const ProductRecentViewedScreen = observer(function ProductRecentViewedScreen() {
  const { HomeStore } = useStore();
  const [{ type = 'viewed' }] = useScreenParams(SCREEN_PRODUCT_RECENT_VIEWED);
  const { section, read, empty } = kinds[type];
  const products = usePagedList({ name: 'getStoresRecentViewedProducts', read, holds: 'product' });
  const title = HomeStore.homeModuleList.find((module) => module.type === section)?.title;
  return (
    <ScrolledPage title={title}>
      <ProductGrid
        id="recent"
        list={products}
        emptyText={strings[empty]}
        padding={{ paddingTop: 20 }}
      />
    </ScrolledPage>
  );
});
