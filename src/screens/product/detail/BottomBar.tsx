import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { shownProduct, useProductLike } from '@/components/product/useProductLike';
import { trackPaymentStart } from '@/components/trade/trackPaymentStart';
import { colors } from '@/foundation/colors';
import { MIN_SAFE_PAYMENT_PRICE } from '@/foundation/config';
import { SCREEN_PRODUCT_PAYMENT_SELECT_OPTION } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import { ActionButton } from '@/ui/basic/ActionButton';
import { IconToggle } from '@/ui/basic/IconToggle';
import { PageFoot } from '@/ui/page/PageFoot';
import { useToast } from '@/ui/toast/ToastMessage';
import type { ProductPage } from './useProductPage';
import type { TradeChat } from './useTradeChat';

/** The bar at the bottom with like, chat and payment buttons. */
export const BottomBar = observer(function BottomBar({
  page,
  chat,
}: {
  page: ProductPage;
  chat: TradeChat;
}) {
  const { product, status, state, isOwner, isVisitor, isFromVendor } = page;
  const toggleLike = useProductLike(page.reloadAfterRefusal);
  const toast = useToast();
  const canPay = status === 0 && (product?.price ?? 0) >= MIN_SAFE_PAYMENT_PRICE;

  const pay = () => {
    if (state === 'failed') page.load();
    if (state !== 'loaded' || !product) return;
    trackPaymentStart(product);
    if (canPay) {
      push(SCREEN_PRODUCT_PAYMENT_SELECT_OPTION, {
        isVendor: isFromVendor,
        productData: product,
      });
      return;
    }
    toast.show(status > 0 ? 'productSafePaymentDisabled' : 'lowPriceCannotUseSafePayment');
  };

  return (
    <PageFoot isLined style={styles.bar}>
      <IconToggle
        icon="bookmark"
        isSet={Boolean(product && shownProduct(product).is_like)}
        label={strings.like_product}
        size={28}
        color={colors.$black}
        style={styles.like}
        onPress={() => product && toggleLike(product)}
      />
      <ActionButton
        text={isOwner ? strings.chat_list : isVisitor ? strings.chat_start : strings.chat}
        isReady={isOwner || chat.canChat}
        isDisabled={false}
        isBusy={chat.isOpening}
        style={styles.button}
        onPress={chat.openChat}
      />
      {!isOwner && !isVisitor && state === 'waiting' && (
        <View style={[styles.button, styles.awaited]} />
      )}
      {isVisitor && (
        <ActionButton
          text={strings.pay}
          isReady={canPay}
          isDisabled={false}
          isBusy={state === 'waiting'}
          style={[styles.button, canPay && styles.pay]}
          onPress={pay}
        />
      )}
    </PageFoot>
  );
});

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  like: { margin: -8, marginRight: 0, padding: 8 },
  // The basis is as wide as the padding of a button, which would otherwise make it wider than what
  // has none.
  button: { flex: 1, flexBasis: 32 },
  // As large as the button that most visitors get there, so that it moves nothing.
  awaited: { minHeight: 52, borderRadius: 4, backgroundColor: colors.$gray10 },
  pay: { backgroundColor: colors.$sunrise_orange_60 },
});
