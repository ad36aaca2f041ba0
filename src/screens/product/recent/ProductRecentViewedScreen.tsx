import type { LegendListRef } from '@legendapp/list/react-native';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScrolledHeader } from '@/components/basic/ScrolledHeader';
import { ListLayer } from '@/components/list/ListLayer';
import { useListTop } from '@/components/list/useListTop';
import { ProductGrid } from '@/components/product/ProductGrid';
import { colors } from '@/foundation/colors';
import { SCREEN_PRODUCT_RECENT_VIEWED } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { useRecentProducts } from './useRecentProducts';

/** What differs between the products that were viewed and those that are like them. */
const kinds = {
  viewed: { section: 'recent_viewed_products', empty: 'recent_viewed_product_list_empty' },
  similar: {
    section: 'products_related_to_recent_viewed_products',
    empty: 'recent_viewed_product_similar_list_empty',
  },
} as const;

export const ProductRecentViewedScreen = observer(function ProductRecentViewedScreen() {
  const { HomeStore, ProductStore } = useStore();
  const [{ type = 'viewed' }] = useScreenParams(SCREEN_PRODUCT_RECENT_VIEWED);
  const { bottom } = useSafeAreaInsets();
  const listTop = useListTop<LegendListRef>();
  const { isLoaded, isRefreshing, refresh, loadMore } = useRecentProducts(type);
  const [isScrolled, setIsScrolled] = useState(false);
  const products = ProductStore.recentViewedProductList;
  const { section, empty } = kinds[type];
  const title = HomeStore.homeModuleList.find((module) => module.type === section)?.title;
  return (
    <View style={styles.screen}>
      <ScrolledHeader title={title} isScrolled={isScrolled} />
      <ProductGrid
        id="recent"
        products={products}
        listTop={listTop}
        isRefreshing={isRefreshing}
        onRefresh={refresh}
        onEndReached={loadMore}
        padding={{ paddingTop: 20, paddingBottom: bottom }}
        onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
      />
      <ListLayer emptyText={products.length === 0 && isLoaded ? strings[empty] : undefined} />
    </View>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
});
