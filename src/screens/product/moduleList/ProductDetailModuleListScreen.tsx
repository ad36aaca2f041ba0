import { observer } from 'mobx-react-lite';
import { getStoresProductsProductidRelatedProducts } from '@/api/products';
import { ProductGrid } from '@/components/product/ProductGrid';
import { SCREEN_PRODUCT_DETAIL_MODULE_LIST } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { usePagedList } from '@/stores/usePagedList';
import { ScrolledPage } from '@/ui/page/ScrolledPage';

/** All products similar to another one, or only the new ones of businesses. */
export const ProductDetailModuleListScreen = observer(function ProductDetailModuleListScreen() {
  const [{ listType, productId = -1 }] = useScreenParams(SCREEN_PRODUCT_DETAIL_MODULE_LIST);
  const isNew = listType === 'related_vendor_products';
  const products = usePagedList(
    {
      name: 'getStoresProductsProductidRelatedProducts',
      read: (config) => getStoresProductsProductidRelatedProducts(productId, config),
      holds: 'product',
    },
    isNew ? { vendor_only: true } : {},
  );
  return (
    <ScrolledPage title={isNew ? strings.product_new : strings.similar_goods}>
      <ProductGrid
        id="related"
        list={products}
        emptyText={strings.product_list_area_empty}
        padding={{ paddingTop: 20 }}
      />
    </ScrolledPage>
  );
});
