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
import { HeaderBand } from '@/ui/page/HeaderBand';

/** The gateway's pages over the whole screen. */
export function ModalPayment({
  props: { productData, paymentParams },
  onCallback,
  onRequestClose,
}: ModalContentProps<'payment'>) {
  const { AuthStore } = useStore();
  const { bottom } = useSafeAreaInsets();
  // Whatever changes later, the page of a payment that was begun must not load anew.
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
          onPress={() => onRequestClose()}
        />
      </HeaderBand>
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
  bar: { justifyContent: 'flex-end' },
  page: { flex: 1 },
});
