import { createContext, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { won } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { OrderRole } from '@/foundation/trade/orderStates';
import type { Order } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { IconButton } from '@/ui/basic/IconButton';
import { typeScale } from '@/ui/basic/typeScale';
import { Row } from './parts';

export const FeeHint = createContext({ isShown: false, show: () => {} });

const hints = {
  buyer: strings.payment_charge_description_buyer,
  seller: strings.payment_charge_description_seller,
};

type FeeRowProps = { order: Pick<Order, 'service_charge'>; role?: OrderRole };

export function FeeRow({ order, role = 'buyer' }: FeeRowProps) {
  const { isShown, show } = useContext(FeeHint);
  const { amount, rate = 0 } = order.service_charge?.secure_payment ?? {};
  return (
    <View style={isShown && styles.above}>
      <Row
        label={strings.safe_payment_fee}
        value={won(amount)}
        beside={
          <IconButton
            name="info"
            size={16}
            color={colors.$gray60}
            label={`${strings.safe_payment_fee} ${strings.notification}`}
            style={styles.info}
            onPress={show}
          />
        }
      />
      {isShown && (
        <View style={styles.hint} pointerEvents="none">
          <View style={styles.arrow} />
          <CustomText style={styles.text}>{fillText(hints[role], rate)}</CustomText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  above: { zIndex: 1 },
  info: { marginTop: 2 },
  hint: {
    position: 'absolute',
    top: 28,
    left: 0,
    padding: 12,
    backgroundColor: colors.$sunrise_orange_50,
  },
  arrow: {
    position: 'absolute',
    top: -5,
    left: 104,
    width: 10,
    height: 10,
    transform: [{ rotate: '45deg' }],
    backgroundColor: colors.$sunrise_orange_50,
  },
  text: { ...typeScale.detail, color: colors.$white },
});
