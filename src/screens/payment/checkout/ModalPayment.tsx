import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { PG_PORTONE_STORE_ID } from '@/foundation/config';
import { buildPaymentRequest } from '@/foundation/trade/paymentRequest';
import { PaymentGateway } from '@/platform/payment/paymentGateway';
import { useStore } from '@/stores/root';
import { BusyCover } from '@/ui/basic/BusyCover';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import type { ModalContentProps } from '@/ui/modal/modalContents';

/** The gateway's pages over the whole screen. */
export function ModalPayment({
  props: { productData, paymentParams },
  onCallback,
  onRequestClose,
}: ModalContentProps<'payment'>) {
  const { AuthStore } = useStore();
  const insets = useSafeAreaInsets();
  // Whatever changes later, the page of a payment that was begun must not load anew.
  const [request] = useState(() =>
    buildPaymentRequest(paymentParams, productData, AuthStore.userInfo),
  );
  return (
    <View style={[styles.window, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      <View style={styles.bar}>
        <IconButton
          name="close"
          size={32}
          label={labels.close}
          isInstant
          onPress={() => onRequestClose()}
        />
      </View>
      <View style={styles.page}>
        <PaymentGateway
          storeId={PG_PORTONE_STORE_ID}
          request={request}
          loading={<BusyCover />}
          onResult={onCallback}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: colors.$white },
  bar: { height: 48, alignItems: 'flex-end', justifyContent: 'center', paddingHorizontal: 12 },
  page: { flex: 1 },
});
