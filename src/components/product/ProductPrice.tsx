import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { getProductPrice } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { typeScale } from '@/ui/basic/typeScale';
import { discountRate, hasPriceFallen } from './discount';

/** A product's price with its discount, and a mark if it was lowered recently. */
export function ProductPrice({
  product,
  isSmall = false,
  style,
  children,
}: {
  product: ProductData;
  isSmall?: boolean;
  /** Text after the price. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}) {
  const rate = discountRate(product);
  const hasFallen = hasPriceFallen(product);
  const price = (
    <CustomText
      fontWeight="bold"
      style={[isSmall ? styles.smallPrice : styles.price, !rate && !hasFallen && style]}
    >
      {getProductPrice(product.price)}
      {children}
    </CustomText>
  );
  const marked = hasFallen ? (
    <View style={[styles.parts, !rate && style]}>
      {price}
      <View style={styles.mark}>
        <Icon name="priceDown" size={16} color={colors.$sunrise_orange_50} style={styles.icon} />
      </View>
    </View>
  ) : (
    price
  );
  if (!rate) return marked;
  return (
    <View style={[styles.parts, style]}>
      <CustomText fontWeight="medium" style={isSmall ? styles.smallRate : styles.rate}>
        {/* An ordinary space at the end of a text may take no room. */}
        {`${fillText(strings.percent, rate)}\u00a0`}
      </CustomText>
      {marked}
    </View>
  );
}

const styles = StyleSheet.create({
  parts: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'baseline',
    maxWidth: '100%',
    overflow: 'hidden',
  },
  // Zero height, so that without room beside the price the mark wraps into an invisible line.
  mark: { alignSelf: 'flex-start', width: 16, height: 0, marginRight: -3 },
  // Otherwise phones would still make that line as high as the icon.
  icon: { position: 'absolute', top: 0, left: 0 },
  price: { ...typeScale.title },
  // Close letters leave room for a discount beside it in the home's tiles on narrow phones.
  smallPrice: { ...typeScale.card, letterSpacing: -0.3 },
  rate: { ...typeScale.title, color: colors.$sunrise_orange_50 },
  smallRate: { ...typeScale.detail, color: colors.$sunrise_orange_50 },
});
