import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { SCREEN_PRODUCT_DETAIL } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { reviewedOptions } from '@/foundation/trade/purchasedOptions';
import { push } from '@/navigation/moves';
import type { ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

/** A link from a review to its product. */
export function ReviewedProduct({ product }: { product: ProductData }) {
  return (
    <Pressable
      accessibilityRole="link"
      style={styles.row}
      onPress={() => push(SCREEN_PRODUCT_DETAIL, { productId: product.id, productData: product })}
    >
      <CustomText fontWeight="bold" style={[typeScale.detail, styles.heading]}>
        {strings.trading_goods}
      </CustomText>
      <CustomText style={[typeScale.detail, styles.title]} props={{ numberOfLines: 1 }}>
        {`${product.title ?? ''}${reviewedOptions(product.options)}`}
      </CustomText>
      <Icon name="chevronRight" size={16} color={colors.$gray60} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: colors.$gray10,
  },
  heading: { flexShrink: 0 },
  title: { flex: 1 },
});
