import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { won } from '@/foundation/format/number';
import { SCREEN_PRODUCT_FILTERING } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { LocationMap } from '@/ui/map/LocationMap';
import { displayedOptions } from './displayedOptions';
import type { ProductPage } from './useProductPage';

/** The product's properties as a table, and the place of the trade. */
export const OptionTable = observer(function OptionTable({ page }: { page: ProductPage }) {
  const { product, isFromVendor } = page;
  const { productUnitList } = useStore().DataStore;
  if (!product) return null;
  const { activity, categories, brand, delivery_fee = 0, grade, location } = product;
  const category = categories?.[0];
  const hasPlace = location?.address || location?.road_address || location?.jibun_address;
  return (
    <View style={styles.table}>
      <Row
        title={strings.category}
        value={[activity?.name, category?.name].filter(Boolean).join(' > ')}
        onPress={() =>
          push(SCREEN_PRODUCT_FILTERING, {
            activityId: activity?.id ?? -1,
            categoryIdList: [category?.id ?? -1],
          })
        }
      />
      {category?.is_brand_used && brand && (
        <Row
          title={strings.brand}
          value={brand.name}
          onPress={() => push(SCREEN_PRODUCT_FILTERING, { brandIdList: [brand.id] })}
        />
      )}
      {displayedOptions(product, productUnitList, isFromVendor).map(({ unitId, title, value }) => (
        <Row key={unitId} title={title} value={value} />
      ))}
      {!isFromVendor && <Row title={strings.product_status} value={grade?.name} />}
      <Row
        title={strings.delivery_fee}
        value={delivery_fee > 0 ? won(delivery_fee) : strings.delivery_fee_free}
      />
      {hasPlace && <LocationMap location={location} isVisibleMapview isVisibleAddress />}
    </View>
  );
});

function Row({ title, value, onPress }: { title: string; value?: string; onPress?: () => void }) {
  return (
    <View style={styles.row}>
      <CustomText style={styles.title}>{title}</CustomText>
      {onPress ? (
        <Pressable accessibilityRole="link" hitSlop={12} style={styles.value} onPress={onPress}>
          <CustomText style={[typeScale.body, styles.link]}>{value}</CustomText>
        </Pressable>
      ) : (
        <CustomText style={[typeScale.body, styles.value]}>{value}</CustomText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  table: {
    gap: 10,
    marginHorizontal: 20,
    paddingVertical: 20,
    borderTopWidth: 1,
    borderTopColor: colors.$gray20,
  },
  row: { flexDirection: 'row' },
  title: { ...typeScale.body, width: 91, color: colors.$txt_secondary },
  value: { flex: 1 },
  link: { textDecorationLine: 'underline' },
});
