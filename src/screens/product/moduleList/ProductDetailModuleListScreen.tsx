import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getStoresProductsProductidRelatedProducts } from '@/api/products';
import { ScrolledHeader } from '@/components/basic/ScrolledHeader';
import { ProductGrid } from '@/components/product/ProductGrid';
import { colors } from '@/foundation/colors';
import { SCREEN_PRODUCT_DETAIL_MODULE_LIST } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { usePagedList } from '@/stores/usePagedList';

/** All products that are like another one, or only the new ones of businesses. */
export const ProductDetailModuleListScreen = observer(function ProductDetailModuleListScreen() {
  const [{ listType, productId = -1 }] = useScreenParams(SCREEN_PRODUCT_DETAIL_MODULE_LIST);
  const isNew = listType === 'related_vendor_products';
  const [isScrolled, setIsScrolled] = useState(false);
  const products = usePagedList(
    {
      name: 'getStoresProductsProductidRelatedProducts',
      read: (config) => getStoresProductsProductidRelatedProducts(productId, config),
      holds: 'product',
    },
    isNew ? { vendor_only: true } : {},
  );
  return (
    <View style={styles.screen}>
      <ScrolledHeader
        title={isNew ? strings.product_new : strings.similar_goods}
        isScrolled={isScrolled}
      />
      <ProductGrid
        id="related"
        list={products}
        emptyText={strings.product_list_area_empty}
        padding={{ paddingTop: 20 }}
        onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
});
