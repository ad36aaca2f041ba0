import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorStatus } from '@/api/errors';
import { postPaymentstempOrders } from '@/api/payments';
import { BottomSheetSafePaymentGuide } from '@/components/trade/BottomSheetSafePaymentGuide';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { colors } from '@/foundation/colors';
import { won } from '@/foundation/format/number';
import {
  SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE,
  SCREEN_PRODUCT_PAYMENT_SELECT_OPTION,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { isVendor as isBusiness } from '@/foundation/trade/vendor';
import { useUnsavedInput } from '@/navigation/interruptions';
import { push } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useRequest } from '@/stores/useRequest';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { hasChanges } from '@/ui/form/hasChanges';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { GivingWay } from '@/ui/window/GivingWay';
import { useResetPickedAddress } from '../checkout/useDeliveryAddress';
import { useOrderPlaced } from '../openOrders';
import { Row } from '../order/parts';
import { OptionChoice } from './OptionChoice';
import { type Choice, modeOf, purchaseLine, purchaseSums } from './purchaseChoice';
import { QuantityField } from './QuantityField';
import { TradeMethods } from './TradeMethods';
import { useChosenProduct } from './useChosenProduct';

const unchosen: Choice = { tradeMethod: 'parcel', quantity: '1', options: [] };

/** The first step of a purchase: options, quantity and delivery method. */
export const ProductPaymentSelectOptionScreen = observer(
  function ProductPaymentSelectOptionScreen() {
    const [params] = useScreenParams(SCREEN_PRODUCT_PAYMENT_SELECT_OPTION);
    const [given] = useState(params);
    const navigation = useNavigation();
    const toast = useToast();
    const drafts = useRequest('postPaymentstempOrders');
    const [product, loadProduct] = useChosenProduct(given.productData);
    // A chat may not know the seller's business level.
    const isVendor = given.isVendor || isBusiness(product?.user);
    const [choice, setChoice] = useState(unchosen);
    const [wasAtCheckout, setWasAtCheckout] = useState(false);
    useUnsavedInput(wasAtCheckout || hasChanges(choice, unchosen));
    useOrderPlaced(({ goods }) => {
      if (goods.id !== product?.id) return;
      setWasAtCheckout(false);
      setChoice(unchosen);
    });

    const [isGuideOpen, setIsGuideOpen] = useState(false);
    useResetPickedAddress();

    const mode = modeOf(product, isVendor);
    const { amount, fee, total, available, isOverStock } = purchaseSums(product, mode, choice);
    const change = (changed: (last: Choice) => Partial<Choice>) => {
      // A running request still has the old choice.
      drafts.cancel();
      setChoice((last) => ({ ...last, ...changed(last) }));
    };

    const continueToCheckout = async () => {
      toast.hideAll();
      if (isOverStock) return toast.show('outOfStock');
      if (amount <= 0) return toast.show('productOptionSelect');
      const { tradeMethod } = choice;
      trackEvent('payment_option', {
        type: tradeMethod === 'parcel' ? 'parcel' : 'inperson',
        product_id: product?.id ?? -1,
        seller_id: product?.user?.id ?? -1,
      });
      let isSoldMeanwhile = false;
      let productData = product;
      try {
        const response = await drafts.run(
          async (config) => {
            const products = [purchaseLine(product, mode, choice)];
            const answer = await postPaymentstempOrders({ products }, config);
            // The price may have changed while the screen was open.
            if (answer.data.total_price !== amount) productData = (await loadProduct()) ?? product;
            return answer;
          },
          {
            ignoresBlock: true,
            onError: async (error) => {
              // After a refusal the product has probably changed, so it is reloaded.
              if ((errorStatus(error) ?? 500) >= 500) return;
              const now = await loadProduct();
              isSoldMeanwhile =
                now !== undefined && purchaseSums(now, modeOf(now, isVendor), choice).isOverStock;
            },
          },
        );
        if (response?.status !== 200 || !navigation.isFocused()) return;
        setWasAtCheckout(true);
        push(SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE, {
          isVendor,
          orderData: response.data,
          productData,
          tradeMethod,
        });
      } catch (error) {
        if (isSoldMeanwhile) toast.show('outOfStock');
        else failureToast(toast, error, { refused: 'errorAccessFail', gone: 'errorNotfoundPost' });
      }
    };

    return (
      <ScrolledPage
        right={
          <Pressable accessibilityRole="button" hitSlop={14} onPress={() => setIsGuideOpen(true)}>
            <CustomText style={styles.guide}>{strings.safe_payment_guide_topic_1}</CustomText>
          </Pressable>
        }
        isFootLined
        foot={
          <View style={styles.foot}>
            <GivingWay style={styles.foot}>
              <Row label={strings.product_price} value={won(amount)} />
              <Row
                label={strings.delivery_fee}
                value={product?.delivery_fee ? won(fee) : strings.free}
              />
              <Row label={strings.expected_price}>
                <CustomText fontWeight="bold" style={typeScale.section}>
                  {won(total)}
                </CustomText>
              </Row>
            </GivingWay>
            <ActionButton
              text={strings.next}
              isReady={total > 0}
              isDisabled={false}
              isBusy={drafts.isLoading}
              style={total > 0 && { backgroundColor: colors.$sunrise_orange_60 }}
              onPress={continueToCheckout}
            />
          </View>
        }
      >
        <ScrolledContent>
          <Heading style={styles.title}>
            {isVendor ? strings.select_purchase_quantity : strings.select_trade_method}
          </Heading>
          {product && <ProductBanner type="paymentOption" productData={product} />}
          <View style={styles.choice}>
            {mode === 'method' && (
              <TradeMethods
                chosen={choice.tradeMethod}
                fee={fee}
                onChoose={(tradeMethod) => change(() => ({ tradeMethod }))}
              />
            )}
            {mode === 'quantity' && (
              <>
                <QuantityField
                  quantity={choice.quantity}
                  available={available}
                  isOverStock={isOverStock}
                  onChange={(quantity) => change(() => ({ quantity }))}
                />
                <Row label={strings.product_price} value={won(amount)} />
                <Row label={strings.delivery_fee} value={won(fee)} />
              </>
            )}
            {mode === 'options' && (
              <OptionChoice
                product={product}
                chosen={choice.options}
                onChange={(changed) => change(({ options }) => ({ options: changed(options) }))}
                onOutOfStock={() => toast.show('outOfStock')}
              />
            )}
          </View>
        </ScrolledContent>
        {isGuideOpen && <BottomSheetSafePaymentGuide onDismiss={() => setIsGuideOpen(false)} />}
      </ScrolledPage>
    );
  },
);

const styles = StyleSheet.create({
  guide: { ...typeScale.detail, marginRight: 6, textDecorationLine: 'underline' },
  title: { ...typeScale.question, paddingTop: 8, paddingBottom: 16, paddingHorizontal: 20 },
  choice: { gap: 12, padding: 20 },
  foot: { gap: 8 },
});
