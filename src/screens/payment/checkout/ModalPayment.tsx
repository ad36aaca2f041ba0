import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { PG_PORTONE_STORE_ID } from '@/foundation/config';
import { buildPaymentRequest, type PaymentParams } from '@/foundation/trade/paymentRequest';
import { PaymentGateway } from '@/platform/payment/paymentGateway';
import type { PaymentResult } from '@/platform/payment/paymentGateway.types';
import type { ProductData } from '@/records';
import { useStore } from '@/stores/root';
import { BusyOverlay } from '@/ui/basic/BusyOverlay';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { HeaderBand } from '@/ui/page/HeaderBand';

type ModalPaymentProps = {
  productData: Partial<ProductData>;
  paymentParams: PaymentParams;
  onResult: (result?: PaymentResult) => void;
  onRequestClose: () => void;
};

/** The payment gateway's pages in a full-screen window. */
export function ModalPayment({
  productData,
  paymentParams,
  onResult,
  onRequestClose,
}: ModalPaymentProps) {
  const { AuthStore } = useStore();
  const { bottom } = useSafeAreaInsets();
  // Fixed when the payment starts: a changed request would reload the page.
  const [request] = useState(() =>
    buildPaymentRequest(paymentParams, productData, AuthStore.userInfo),
  );
  return (
    <View style={[styles.window, { paddingBottom: bottom }]}>
      <HeaderBand style={styles.bar}>
        <IconButton
          name="close"
          size={32}
          label={labels.close}
          isInstant
          onPress={onRequestClose}
        />
      </HeaderBand>
      <View style={styles.page}>
        <PaymentGateway
          storeId={PG_PORTONE_STORE_ID}
          request={request}
          loading={<BusyOverlay />}
          onResult={onResult}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.$white },
  bar: { justifyContent: 'flex-end' },
  page: { flex: 1 },
});
