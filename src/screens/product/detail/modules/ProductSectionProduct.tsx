import { observer } from 'mobx-react-lite';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { ProductListItem } from '@/components/product/ProductListItem';
import { colors } from '@/foundation/colors';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { ProductDetailModule } from '@/records';
import { usePagedList } from '@/stores/usePagedList';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { useColumns } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { type ModuleContext, moduleKinds } from './moduleKinds';

type ProductSectionProductProps = {
  data: ProductDetailModule & { type: keyof typeof moduleKinds };
  context: ModuleContext;
};

/** A few related products, with a button that opens the complete list. */
export const ProductSectionProduct = observer(function ProductSectionProduct({
  data,
  context,
}: ProductSectionProductProps) {
  const { per_slide: count = 6, type } = data;
  const { place, query, read, titleOf, viewAll, openAll } = moduleKinds[type];
  const products = usePagedList(
    { name: type, read: read(context), holds: 'product', onFailure: noToast },
    // One more, because the response may contain the page's own product.
    { page_size: count + 1, ...query },
  );
  const shown = products.items.filter(({ id }) => id !== context.productId).slice(0, count);
  const columns = useColumns(Math.ceil(count / 2));
  const width = Math.floor((Math.ceil(useWindowDimensions().width) - 30) / columns);
  if (shown.length === 0) return null;
  return (
    <View>
      <Heading style={styles.title}>{titleOf(data, context)}</Heading>
      <View style={styles.grid}>
        {shown.map((product) => (
          <View key={product.id} style={{ width }}>
            <ProductListItem
              isSuggest
              data={product}
              entryPoint="second_detail"
              onPress={({ id, title = '' }) =>
                trackEvent('view_second_module', { place, product_id: id, title })
              }
            />
          </View>
        ))}
      </View>
      <Pressable accessibilityRole="button" style={styles.all} onPress={() => openAll(context)}>
        <CustomText fontWeight="medium" style={typeScale.card}>
          {viewAll}
        </CustomText>
      </Pressable>
    </View>
  );
});

const noToast = () => undefined;

const styles = StyleSheet.create({
  title: { ...typeScale.section, marginBottom: 12, paddingHorizontal: 20 },
  // 20 points from the edge, together with the cards' own padding of 5.
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16, paddingHorizontal: 15 },
  all: {
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: 16,
    marginHorizontal: 20,
    borderRadius: 4,
    backgroundColor: colors.$gray10,
  },
});
