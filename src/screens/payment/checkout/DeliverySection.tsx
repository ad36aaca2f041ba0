import { StyleSheet } from 'react-native';
import { DeliveryAddressListItem } from '@/components/trade/DeliveryAddressListItem';
import { colors } from '@/foundation/colors';
import {
  SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE,
  SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import type { DeliveryAddressRecord, ProductData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Loader } from '@/ui/basic/Loader';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Drawing } from '@/ui/drawing/Drawing';
import { Section } from '../order/parts';

type DeliverySectionProps = {
  address?: DeliveryAddressRecord;
  isLoading: boolean;
  product?: Partial<ProductData>;
};

/** The delivery address, with a button that changes it. */
export function DeliverySection({ address, isLoading, product }: DeliverySectionProps) {
  const openAddresses = () =>
    push(SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT, {
      isSelectDefaultDeliveryAddress: true,
      productData: product,
      tradeMethod: 'parcel',
      deliveryAddress: address,
      returnScreen: SCREEN_PRODUCT_PAYMENT_SAFE_PURCHASE,
    });
  return (
    <Section isBare title={strings.delivery_address}>
      {address ? (
        <DeliveryAddressListItem
          type="purchase"
          data={address}
          handlePressBtnEdit={openAddresses}
        />
      ) : (
        <Pressable accessibilityRole="button" style={styles.none} onPress={openAddresses}>
          {isLoading ? (
            <Loader />
          ) : (
            <>
              <Drawing name="map" size={64} />
              <CustomText style={styles.text}>{strings.delivery_address_list_empty}</CustomText>
            </>
          )}
        </Pressable>
      )}
    </Section>
  );
}

const styles = StyleSheet.create({
  none: {
    minHeight: 132,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 20,
    borderWidth: 1.4,
    borderRadius: 16,
    borderColor: colors.$border_2,
  },
  text: { ...typeScale.body, color: colors.$txt_secondary },
});
