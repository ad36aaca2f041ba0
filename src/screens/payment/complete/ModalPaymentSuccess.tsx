import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getStoresProductsProductidRecommendedProducts } from '@/api/products';
import { ProductSimpleListItem } from '@/components/product/ProductSimpleListItem';
import { colors } from '@/foundation/colors';
import { SCREEN_PRODUCT_DETAIL, SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { useReplaceThis } from '@/navigation/useLeaveThis';
import type { ProductData } from '@/records';
import { useRequest } from '@/stores/useRequest';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { Drawing } from '@/ui/drawing/Drawing';
import { CompletionWindow, PURCHASE_SCREENS } from './CompletionWindow';

type ModalPaymentSuccessProps = {
  productData: Partial<ProductData>;
  orderNumber: string;
};

/** The order was paid: leads to it, or to other products. */
export function ModalPaymentSuccess({ productData, orderNumber }: ModalPaymentSuccessProps) {
  const products = useRecommended(productData.id);
  const popToStep = PURCHASE_SCREENS;
  const replaceThis = useReplaceThis();
  return (
    <CompletionWindow
      body={(closeAnd) => (
        <>
          <View style={styles.message}>
            <Drawing name="campfire" />
            <CustomText fontWeight="bold" style={styles.title}>
              {strings.payment_completed}
            </CustomText>
            <CustomText style={styles.description}>
              {strings.payment_complete_description}
            </CustomText>
          </View>
          {products.length > 0 && (
            <>
              <Heading style={styles.heading}>{strings.popular_product_now}</Heading>
              <View style={styles.grid}>
                {products.map((product) => (
                  <View key={product.id} style={styles.tile}>
                    <ProductSimpleListItem
                      data={product}
                      onPress={() =>
                        closeAnd(() =>
                          replaceThis(SCREEN_PRODUCT_DETAIL, {
                            productId: product.id,
                            productData: product,
                            popToStep,
                          }),
                        )
                      }
                    />
                  </View>
                ))}
              </View>
            </>
          )}
        </>
      )}
      foot={(closeAnd) => (
        <ActionButton
          text={strings.check_order_detail_long}
          onPress={() =>
            closeAnd(() =>
              replaceThis(SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL, {
                orderNumber,
                productData,
                popToStep,
              }),
            )
          }
        />
      )}
    />
  );
}

const SHOWN = 8;

/** Recommended products. If they fail to load, they are left out silently. */
function useRecommended(productId = -1): ProductData[] {
  const [products, setProducts] = useState<ProductData[]>([]);
  const requests = useRequest('getStoresProductsProductidRecommendedProducts');
  useEffect(() => {
    requests
      .run(
        (config) =>
          getStoresProductsProductidRecommendedProducts(productId, {
            ...config,
            params: { page_size: SHOWN + 1 },
          }),
        {
          ignoresBlock: true,
          apply: ({ results = [] }) =>
            setProducts(results.filter(({ id }) => !sameId(id, productId)).slice(0, SHOWN)),
        },
      )
      .catch(() => undefined);
  }, [requests, productId]);
  return products;
}

const styles = StyleSheet.create({
  message: { alignItems: 'center', paddingBottom: 32 },
  title: { ...typeScale.question, marginTop: 20 },
  description: {
    ...typeScale.body,
    marginTop: 12,
    textAlign: 'center',
    color: colors.$txt_secondary,
  },
  heading: {
    ...typeScale.title,
    paddingTop: 20,
    paddingBottom: 12,
    borderTopWidth: 1,
    borderTopColor: colors.$border_2,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -4, rowGap: 16 },
  tile: { width: '25%', paddingHorizontal: 4 },
});
