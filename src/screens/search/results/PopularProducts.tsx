import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { ProfileProductStoreListItem } from '@/components/product/ProfileProductStoreListItem';
import { strings } from '@/foundation/strings';
import type { ProductData } from '@/records';
import { useStore } from '@/stores/root';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { GridCell } from '@/ui/list/GridCell';

/** Popular new products, shown when nothing was found. */
export const PopularProducts = observer(function PopularProducts({
  onPress,
}: {
  onPress?: (product: ProductData) => void;
}) {
  const products = useStore().SearchStore.searchRecommendProductList;
  if (products.length === 0) return null;
  return (
    <View style={styles.section}>
      <Heading style={styles.title}>{strings.product_popular_new}</Heading>
      <View style={styles.grid}>
        {products.map((product) => (
          <GridCell key={product.id}>
            <ProfileProductStoreListItem data={product} onPress={onPress} />
          </GridCell>
        ))}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  section: { alignSelf: 'stretch', marginTop: 60, paddingHorizontal: 20 },
  title: { ...typeScale.section, marginBottom: 12 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 12, marginHorizontal: -1.5 },
});
