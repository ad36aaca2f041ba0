import { StyleSheet, View } from 'react-native';
import type { ProductData } from '@/api/types';
import { colors } from '@/foundation/colors';
import { getProductPrice } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { discountRate, hasPriceFallen } from './discount';

/** What a product costs, how much less than once, and whether that is news. */
export function ProductPrice({
  product,
  fontSize = 16,
  rateSize = fontSize,
}: {
  product: ProductData;
  fontSize?: number;
  rateSize?: number;
}) {
  const rate = discountRate(product);
  return (
    <View style={styles.row}>
      {rate > 0 && (
        <CustomText fontWeight="medium" style={[sized(rateSize), styles.rate]}>
          {fillText(strings.percent, rate)}
        </CustomText>
      )}
      <View style={styles.price}>
        <CustomText fontWeight="bold" style={sized(fontSize)} props={{ numberOfLines: 1 }}>
          {getProductPrice(product.price)}
        </CustomText>
        {hasPriceFallen(product) && (
          <Icon
            name="priceDown"
            size={16}
            color={colors.$sunrise_orange_50}
            style={styles.fallen}
          />
        )}
      </View>
    </View>
  );
}

const sized = (fontSize: number) => ({ fontSize, lineHeight: fontSize + 4 });

const styles = StyleSheet.create({
  // In a narrow tile the price goes below the rate.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 4 },
  rate: { flexShrink: 0, color: colors.$sunrise_orange_50 },
  price: { flexDirection: 'row', alignItems: 'center', gap: 2, maxWidth: '100%' },
  // Its picture is empty at the edge, which takes no place from the price.
  fallen: { marginRight: -3 },
});
