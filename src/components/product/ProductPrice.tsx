import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { getProductPrice } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { typeScale } from '@/ui/basic/typeScale';
import { discountRate, hasPriceFallen } from './discount';
import { TextMark } from './TextMark';

/** What a product costs, how much less than once, and whether that is news. */
export function ProductPrice({
  product,
  isSmall = false,
  style,
  children,
}: {
  product: ProductData;
  isSmall?: boolean;
  /** Texts behind it. */
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
}) {
  const rate = discountRate(product);
  const price = getProductPrice(product.price);
  return (
    <CustomText fontWeight="bold" style={[isSmall ? styles.smallPrice : styles.price, style]}>
      {rate > 0 && (
        <CustomText fontWeight="medium" style={isSmall ? styles.smallRate : styles.rate}>
          {`${fillText(strings.percent, rate)} `}
        </CustomText>
      )}
      {price}
      {hasPriceFallen(product) && (
        <TextMark gap={2}>
          <Icon name="priceDown" size={16} color={colors.$sunrise_orange_50} />
        </TextMark>
      )}
      {children}
    </CustomText>
  );
}

const styles = StyleSheet.create({
  price: { ...typeScale.title },
  smallPrice: { ...typeScale.card },
  rate: { ...typeScale.title, color: colors.$sunrise_orange_50 },
  smallRate: { ...typeScale.detail, color: colors.$sunrise_orange_50 },
});
