import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { getPaymentsOrdersOrdernumber } from '@/api/payments';
import { colors } from '@/foundation/colors';
import { SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { emphasisParts } from '@/foundation/text';
import { useReplaceThis } from '@/navigation/useLeaveThis';
import { useWhenSeen } from '@/navigation/useWhenSeen';
import type { OrderStatus, PlacedOrder, ProductData } from '@/records';
import { useRequest } from '@/stores/useRequest';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { Row, Section, TotalRow } from '../order/parts';
import { useCopyAccount } from '../useCopyAccount';
import { CompletionWindow, PURCHASE_SCREENS } from './CompletionWindow';

type ModalPaymentSendMoneyInfoProps = {
  productData: Partial<ProductData>;
  orderData: PlacedOrder;
};

/** The order was placed: shows the virtual account to which the money has to be transferred. */
export function ModalPaymentSendMoneyInfo({
  productData,
  orderData,
}: ModalPaymentSendMoneyInfoProps) {
  const { order_number: orderNumber, purchase, purchase_amount } = orderData;
  const replaceThis = useReplaceThis();
  return (
    <CompletionWindow
      body={() => (
        <>
          <CustomText fontWeight="bold" style={styles.title}>
            {strings.deposit_bank_account_created}
          </CustomText>
          <View style={styles.description}>
            {emphasisParts(strings.deposit_bank_account_description).map(
              ({ text, isEmphasised }) =>
                text.trim() !== '' && (
                  <CustomText
                    key={text}
                    fontWeight={isEmphasised ? 'bold' : 'regular'}
                    style={[typeScale.body, !isEmphasised && { color: colors.$txt_secondary }]}
                  >
                    {text.trim()}
                  </CustomText>
                ),
            )}
          </View>
          <Section title={strings.deposit_bank_account_info}>
            <Row label={strings.bank_name} value={purchase?.vbank_name} />
            <Row label={strings.bank_account_number} value={purchase?.vbank_account_number} />
            <Row
              label={strings.bank_account_holder}
              value={purchase?.vbank_account_holder ?? strings.company_bank_account_holder}
            />
            <TotalRow label={strings.deposit_amount} amount={purchase_amount} />
          </Section>
        </>
      )}
      foot={(closeAnd) => (
        <View style={styles.buttons}>
          <CopyButton account={purchase?.vbank_account_number} />
          <OrderButton
            orderNumber={orderNumber}
            onOpen={() =>
              closeAnd(() =>
                replaceThis(SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL, {
                  orderNumber,
                  productData,
                  popToStep: PURCHASE_SCREENS,
                }),
              )
            }
          />
        </View>
      )}
    />
  );
}

const unpaid: readonly OrderStatus[] = ['pending', 'ready'];

/** Opens the order, also by itself once that waits for no money any more. */
function OrderButton({ orderNumber, onOpen }: { orderNumber: string; onOpen: () => void }) {
  const navigation = useNavigation();
  const orders = useRequest('getPaymentsOrdersOrdernumber');
  // The buyer may have transferred the money in the bank's app, or the seller cancelled the sale.
  useWhenSeen(() => {
    orders
      .run((config) => getPaymentsOrdersOrdernumber(orderNumber, config), {
        isForced: true,
        apply: ({ order_status }) =>
          !unpaid.includes(order_status) && navigation.isFocused() && onOpen(),
      })
      .catch(() => undefined);
  });
  return <ActionButton text={strings.check_order_detail} style={styles.button} onPress={onOpen} />;
}

function CopyButton({ account }: { account?: string }) {
  const copy = useCopyAccount();
  return (
    <ActionButton
      text={strings.bank_account_copy_long}
      style={[styles.button, { backgroundColor: colors.$gray60 }]}
      onPress={() => copy(account)}
    />
  );
}

const styles = StyleSheet.create({
  title: typeScale.question,
  description: {
    gap: 12,
    marginTop: 20,
    marginBottom: 32,
    paddingTop: 20,
    borderTopWidth: 1,
    borderTopColor: colors.$border_2,
  },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1 },
});
