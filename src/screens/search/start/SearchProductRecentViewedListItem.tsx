import { StyleSheet, View } from 'react-native';
import { ProductSimpleListItem } from '@/components/product/ProductSimpleListItem';
import { colors } from '@/foundation/colors';
import { SCREEN_PRODUCT_DETAIL } from '@/foundation/routes';
import { trackEvent } from '@/foundation/tracking/tracking';
import { push } from '@/navigation/moves';
import type { ProductData } from '@/records';

const open = (product: ProductData) => {
  trackEvent('search', { type: 'recent_view', query: product.title ?? '' });
  push(SCREEN_PRODUCT_DETAIL, { productId: product.id ?? -1, productData: product });
};

/** A recently viewed product. */
export const SearchProductRecentViewedListItem = ({ data }: { data: ProductData }) => (
  <View style={styles.product}>
    <ProductSimpleListItem data={data} onPress={open} frameColor={colors.$gray90_dark} />
  </View>
);

const styles = StyleSheet.create({ product: { width: 80 } });
