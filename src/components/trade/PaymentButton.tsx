import { StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { MIN_SAFE_PAYMENT_PRICE } from '@/foundation/config';
import {
  SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL,
  SCREEN_PRODUCT_PAYMENT_SELECT_OPTION,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { isVendor } from '@/foundation/trade/vendor';
import { openOrReturn, push } from '@/navigation/moves';
import type { ProductData, SellerData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { useToast } from '@/ui/toast/ToastMessage';
import type { BannerRules } from './bannerRules';
import { trackPaymentStart } from './trackPaymentStart';

/** Places toasts above the chat's input field. */
const TOAST = { data: { bottomOffset: 78 } };

type PaymentButtonProps = {
  kind: NonNullable<BannerRules['button']>;
  product: Partial<ProductData>;
  seller?: Pick<SellerData, 'vendor'>;
  orderNumber: string;
};

export function PaymentButton({ kind, product, seller, orderNumber }: PaymentButtonProps) {
  const toast = useToast();
  const press = {
    order: () =>
      openOrReturn(SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL, { orderNumber, productData: product }),
    pay: () => {
      trackPaymentStart(product);
      push(SCREEN_PRODUCT_PAYMENT_SELECT_OPTION, {
        isVendor: isVendor(seller),
        productData: product,
      });
    },
    cannotPay: () => {
      toast.hideAll();
      const isCheap = (product.price ?? 0) < MIN_SAFE_PAYMENT_PRICE;
      toast.show(isCheap ? 'lowPriceCannotUseSafePayment' : 'productSafePaymentDisabled', TOAST);
    },
  }[kind];
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={8}
      style={[styles.button, { backgroundColor: grounds[kind] }]}
      onPress={press}
    >
      <CustomText
        fontWeight="bold"
        style={[
          typeScale.detail,
          { color: kind === 'order' ? colors.$nature_blue90 : colors.$white },
        ]}
      >
        {kind === 'order' ? strings.view_order_history : strings.pay}
      </CustomText>
    </Pressable>
  );
}

const grounds = {
  order: colors.$nature_blue10,
  pay: colors.$sunrise_orange_60,
  cannotPay: colors.$gray40,
};

const styles = StyleSheet.create({
  button: { flexShrink: 0, paddingHorizontal: 12, paddingVertical: 6, borderRadius: 4 },
});
