import { StyleSheet, View } from 'react-native';
import type { PurchaseQuote, Won } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { FeeRow } from '../order/FeeRow';
import { Row, Section, won } from '../order/parts';

/** What the purchase comes to. */
export const Bill = ({ price, quote }: { price?: Won; quote?: PurchaseQuote }) => (
  <Section title={strings.payment_price}>
    <Row label={strings.product_price_none_space} value={won(price)} />
    {Boolean(quote?.total_delivery_fee) && (
      <Row label={strings.delivery_fee} value={won(quote?.total_delivery_fee)} />
    )}
    <FeeRow order={quote ?? {}} />
    <View style={styles.total}>
      <CustomText fontWeight="bold" style={typeScale.row}>
        {strings.total_payment_price}
      </CustomText>
      <CustomText fontWeight="bold" style={styles.amount}>
        {won(quote?.purchase_amount)}
      </CustomText>
    </View>
  </Section>
);

const styles = StyleSheet.create({
  total: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: colors.$border_2,
  },
  amount: { ...typeScale.section, color: colors.$sunrise_orange_60 },
});
