import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { errorCode, errorStatus } from '@/api/errors';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { daysToWait } from '@/components/trade/pullUpRules';
import { colors } from '@/foundation/colors';
import { MAX_PRODUCT_SALE_PRICE, MIN_SAFE_PAYMENT_PRICE } from '@/foundation/config';
import { SCREEN_PRODUCT_PULL_UP } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useStore } from '@/stores/root';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { EmphasisText } from '@/ui/basic/EmphasisText';
import { typeScale } from '@/ui/basic/typeScale';
import { NumberInput } from '@/ui/form/NumberInput';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { failureToast } from '@/ui/toast/failureToast';
import { type ToastKey, useToast } from '@/ui/toast/ToastMessage';

const refusals: Record<number, ToastKey> = {
  20101: 'pullUpOnlySellingGoods',
  20102: 'availableAfterDays',
  20103: 'pullUpGoodsLimitCount',
  20104: 'pullUpGoodsDailyLimitCount',
};

/** Pulls a product up to the top of the lists, optionally with a lower price. */
export const ProductPullUpScreen = observer(function ProductPullUpScreen() {
  const [{ productData, entryPoint }] = useScreenParams(SCREEN_PRODUCT_PULL_UP);
  const { AuthStore, ProductStore } = useStore();
  const leaveThis = useLeaveThis();
  const toast = useToast();
  const [digits, setDigits] = useState(String(productData.price || ''));
  const [isEditing, setIsEditing] = useState(false);

  const showRefusal = (error: unknown) => {
    const refusal = errorStatus(error) === 403 && refusals[errorCode(error) ?? 0];
    if (refusal) return toast.show(refusal, { data: { days: daysToWait(productData) } });
    failureToast(toast, error, { gone: 'errorNotfoundPost' });
    if (errorStatus(error) !== 404) return;
    leaveThis();
    ProductStore.onOwnProductDeleted(productData.id ?? -1);
  };

  const pullUp = async () => {
    const price = Number(digits);
    if (productData.is_secure_payment && price < MIN_SAFE_PAYMENT_PRICE) {
      toast.show('lowPriceCannotUseSafePayment');
      return;
    }
    const { id = -1, title = '', price: lastPrice = 0, total_pull_up_count } = productData;
    try {
      const answer = await ProductStore.postStoresProductsProductidPullUpAsync(
        id,
        { price },
        total_pull_up_count,
      );
      if (answer?.status !== 200) return;
      toast.show('pullUpGoodsSuccess', { data: { icon: 'check' } });
      trackEvent('reupload_second', { product_id: id, title, price: lastPrice, place: entryPoint });
      leaveThis();
    } catch (error) {
      showRefusal(error);
    }
  };

  return (
    <ScrolledPage
      title={strings.pulling_up}
      foot={
        <ActionButton
          text={strings.apply_long}
          isReady={digits !== ''}
          isBusy={ProductStore.isLoadingProductPullUp}
          onPress={pullUp}
        />
      }
    >
      <ScrolledContent>
        <ProductBanner type="trade" productData={productData} />
        <CustomText fontWeight="bold" style={styles.advice}>
          <CustomText fontWeight="bold" style={styles.nickname}>
            {AuthStore.userInfo?.nickname}
          </CustomText>
          {fillText(strings.goods_price_down_recommend)}
        </CustomText>
        <View style={[styles.field, isEditing && styles.editing]}>
          {digits !== '' && (
            <CustomText fontWeight="bold" style={styles.price}>
              ₩
            </CustomText>
          )}
          <NumberInput
            canClear
            fontWeight="bold"
            style={[styles.price, styles.input]}
            value={digits}
            max={MAX_PRODUCT_SALE_PRICE}
            onChange={setDigits}
            onFocus={() => setIsEditing(true)}
            onBlur={() => setIsEditing(false)}
            props={{
              accessibilityLabel: strings.input_price_placeholder,
              placeholder: strings.input_price_placeholder,
            }}
          />
        </View>
        <EmphasisText text={strings.pull_up_date_limit} style={styles.hint} emphasisWeight="bold" />
      </ScrolledContent>
    </ScrolledPage>
  );
});

const styles = StyleSheet.create({
  advice: {
    ...typeScale.section,
    lineHeight: 30,
    marginTop: 40,
    marginHorizontal: 20,
    textAlign: 'center',
  },
  nickname: { color: colors.$sunrise_orange_60 },
  field: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 32,
    marginHorizontal: 20,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray30,
  },
  editing: { borderBottomColor: colors.$black },
  price: typeScale.section,
  input: { flex: 1, height: 44 },
  hint: {
    ...typeScale.detail,
    marginTop: 12,
    marginHorizontal: 20,
    color: colors.$txt_secondary,
  },
});
