import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { colors } from '@/foundation/colors';
import type { RouteParams, SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useUnsavedInput } from '@/navigation/interruptions';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { AlertType } from '@/ui/alert/Alert';
import { Notice } from '@/ui/alert/Question';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { useFields } from '@/ui/form/useFields';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { useBarBelowToasts } from '@/ui/toast/bars';
import { useToast } from '@/ui/toast/ToastMessage';
import { FeeHints } from '../order/FeeHints';
import { Bill } from './Bill';
import { Consents, noConsent } from './Consents';
import { DeliverySection } from './DeliverySection';
import { PaymentMethodSection } from './PaymentMethodSection';
import {
  type Obstacle,
  obstaclesOf,
  type PaymentSelection,
  type Purchase,
  purchaseLineOf,
} from './purchase';
import { TradeRows } from './TradeRows';
import { useDeliveryAddress } from './useDeliveryAddress';
import { useQuote } from './useQuote';

type CheckoutProps = {
  given: RouteParams[typeof SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE];
  /** The order has been placed: nothing here can be lost any more. */
  isOver: boolean;
  /** Called with a complete purchase when the user taps the pay button. */
  onPay: (purchase: Purchase) => void;
};

/** The checkout form: order, delivery address, payment method and consents. */
export const Checkout = observer(function Checkout({ given, isOver, onPay }: CheckoutProps) {
  const { isVendor = false, orderData, productData, tradeMethod = 'parcel' } = given;
  const isParcel = tradeMethod === 'parcel';
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const { quote, load, isQuoting } = useQuote(
    purchaseLineOf(orderData, productData),
    isParcel ? 1 : 0,
  );
  const { address, isLoading } = useDeliveryAddress(isParcel);
  const [selection, setSelection] = useState<PaymentSelection>({ months: 1 });
  const [consents, setConsents] = useState(noConsent);
  useUnsavedInput(!isOver && (selection.method !== undefined || consents.includes(true)));
  const [notice, setNotice] = useState<AlertType>();
  // Toasts must not cover the button that they are about.
  useBarBelowToasts(PAY_BUTTON);

  const purchase: Purchase = {
    ...selection,
    order: orderData,
    quote,
    tradeMethod,
    address,
    hasAgreed: consents.every(Boolean),
  };
  const obstacles = obstaclesOf(purchase);
  // Don't ask for what is still loading.
  const loading = { noAddress: isLoading, noQuote: isQuoting } as Partial<
    Record<Obstacle, boolean>
  >;
  const missing = obstacles.filter((each) => !loading[each]);
  const answers: Record<Obstacle, () => unknown> = {
    tooCheap: () => {
      toast.show('lowPriceCannotUseSafePayment');
      leaveThis();
    },
    noQuote: () => load(true),
    tooDear: () => toast.show('safePaymentMaxPriceGuide'),
    noAddress: () => toast.show('deliveryAddressListEmpty'),
    noMethod: () => setNotice('selectPaymentMethod'),
    noConsent: () => setNotice('agreePaymentPolicy'),
  };
  const { frame, refOf, show } = useFields(missing);
  const pay = () => {
    const [first] = missing;
    show(first);
    if (first) answers[first]();
    else if (obstacles.length === 0) onPay(purchase);
  };

  return (
    <FeeHints>
      <ScrolledPage
        heading={
          <>
            <Heading style={styles.title}>{strings.pay}</Heading>
            {productData && <ProductBanner type="payment" productData={productData} />}
            <TradeRows tradeMethod={tradeMethod} order={orderData} hasQuantity={isVendor} />
          </>
        }
      >
        <ScrolledContent ref={frame}>
          <View style={styles.sections}>
            {isParcel && (
              <View ref={refOf('noAddress')} style={styles.field}>
                <DeliverySection address={address} isLoading={isLoading} product={productData} />
              </View>
            )}
            <View ref={refOf('noMethod')} style={styles.field}>
              <PaymentMethodSection
                selection={selection}
                amount={quote?.purchase_amount}
                onChange={(changed) => setSelection((last) => ({ ...last, ...changed }))}
              />
            </View>
            <Bill price={orderData?.total_price} quote={quote} />
            <Consents given={consents} onChange={setConsents} />
            <CustomText style={styles.caution}>
              {strings.payment_policy_caution_description}
            </CustomText>
            <ActionButton
              text={strings.pay}
              // A price below the minimum is only reported by a tap.
              isReady={obstacles.every((each) => each === 'tooCheap')}
              isDisabled={false}
              isBusy={obstacles.length > 0 && missing.length === 0}
              onPress={pay}
            />
          </View>
        </ScrolledContent>
      </ScrolledPage>
      {notice && <Notice alertType={notice} onClose={() => setNotice(undefined)} />}
    </FeeHints>
  );
});

/** Height of the button with the space around it. */
const PAY_BUTTON = 52 + 32;

const styles = StyleSheet.create({
  title: { ...typeScale.question, paddingTop: 8, paddingBottom: 8, paddingHorizontal: 20 },
  sections: { gap: 32, paddingTop: 20, paddingHorizontal: 20 },
  // Shows some space above when scrolled to.
  field: { marginTop: -20, paddingTop: 20 },
  caution: { ...typeScale.detail, color: colors.$txt_secondary },
});
