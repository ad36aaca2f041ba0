import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE } from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { keepSpareFrame } from '@/platform/window/spareFrame';
import { BusyOverlay } from '@/ui/basic/BusyOverlay';
import { useHeaderHeight } from '@/ui/page/HeaderBand';
import { Checkout } from './Checkout';
import { loadPaymentWindow, PaymentWindows } from './PaymentWindows';
import { usePayment } from './usePayment';

/** Milliseconds after which the checkout has finished rendering. */
const QUIET_TIME = 1_000;

/**
 * Preloads the payment window's code and, in browsers, an iframe, so that the gateway's page opens
 * at once.
 */
function prepare() {
  loadPaymentWindow();
  keepSpareFrame(true);
}

/**
 * The second step of a purchase: checkout and payment. The payment's progress doesn't re-render the
 * checkout.
 */
export const ProductPaymentSafePurchaseScreen = observer(
  function ProductPaymentSafePurchaseScreen() {
    const [params] = useScreenParams(SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE);
    // Keeps the initial parameters, because the address management returns its result as
    // parameters.
    const [given] = useState(params);
    const payment = usePayment(given.productData, given.orderData);
    const pay = useEvent(payment.pay);
    const header = useHeaderHeight();
    const { is } = payment.step;
    const isIdle = is === 'idle';
    const isOver = is === 'paid' || is === 'deposit';
    useEffect(() => {
      if (!isIdle) return;
      const timer = setTimeout(prepare, QUIET_TIME);
      return () => clearTimeout(timer);
    }, [isIdle]);
    useEffect(() => () => keepSpareFrame(false), []);
    return (
      <View style={styles.screen}>
        {/* Visible for a moment after the last window has closed, but no longer usable. */}
        <View pointerEvents={isOver ? 'none' : 'auto'} style={styles.screen}>
          <Checkout given={given} isOver={isOver} onPay={pay} />
        </View>
        {is === 'busy' && <BusyOverlay top={header} />}
        <PaymentWindows payment={payment} product={given.productData} />
      </View>
    );
  },
);

const styles = StyleSheet.create({ screen: { flex: 1 } });
