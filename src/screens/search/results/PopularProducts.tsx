import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ProfileProductStoreListItem } from '@/components/product/ProfileProductStoreListItem';
import { strings } from '@/foundation/strings';
import type { ProductData } from '@/records';
import { useStore } from '@/stores/root';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { useIsNarrow } from '@/ui/window/useIsNarrow';

/** Popular new products, shown when nothing was found. */
export const PopularProducts = observer(function PopularProducts({
  onPress,
}: {
  onPress?: (product: ProductData) => void;
}) {
  const products = useStore().SearchStore.searchRecommendProductList;
  const isNarrow = useIsNarrow();
  if (products.length === 0) return null;
  return (
    <View style={styles.section}>
      <Heading style={styles.title}>{strings.product_popular_new}</Heading>
      <View style={styles.grid}>
        {products.map((product) => (
          <View key={product.id} style={[styles.cell, isNarrow && styles.half]}>
            <ProfileProductStoreListItem data={product} onPress={onPress} />
          </View>
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  section: { alignSelf: 'stretch', marginTop: 60, paddingHorizontal: 20 },
  title: { ...typeScale.section, marginBottom: 12 },
  // The gaps are half margins on both sides of each cell, so that three cells fit exactly.
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12, marginHorizontal: -1.5 },
  cell: { width: '33.333%', paddingHorizontal: 1.5 },
  half: { width: '50%' },
});
