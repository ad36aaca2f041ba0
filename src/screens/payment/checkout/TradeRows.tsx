import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { orderedOptions } from '@/foundation/trade/purchasedOptions';
import type { TempOrder } from '@/records';
import type { TradeMethod } from '../option/purchaseChoice';
import { countText, GreyBox, OptionRows, Row } from '../order/parts';

type TradeRowsProps = { tradeMethod: TradeMethod; order?: TempOrder; hasQuantity: boolean };

/** The choices of the previous step. */
export const TradeRows = ({ tradeMethod, order, hasQuantity }: TradeRowsProps) => (
  <View style={styles.rows}>
    <Row
      label={strings.trade_method}
      value={tradeMethod === 'direct' ? strings.trade_direct : strings.trade_parcel}
    />
    {hasQuantity && (
      <Row label={strings.purchase_quantity} value={countText(order?.total_quantity)} />
    )}
    {order && orderedOptions(order.products[0]?.options).length > 0 && (
      <GreyBox>
        <OptionRows order={order} />
      </GreyBox>
    )}
  </View>
);

const styles = StyleSheet.create({
  rows: {
    gap: 12,
    padding: 20,
    borderBottomWidth: 8,
    borderBottomColor: colors.$gray10,
  },
});
