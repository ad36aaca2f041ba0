import { won } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import type { PurchaseQuote, Won } from '@/records';
import { FeeRow } from '../order/FeeRow';
import { Row, Section, TotalRow } from '../order/parts';

/** The amounts of the purchase. */
export const Bill = ({ price, quote }: { price?: Won; quote?: PurchaseQuote }) => (
  <Section title={strings.payment_price}>
    <Row label={strings.product_price_none_space} value={won(price)} />
    {Boolean(quote?.total_delivery_fee) && (
      <Row label={strings.delivery_fee} value={won(quote?.total_delivery_fee)} />
    )}
    <FeeRow order={quote ?? {}} />
    <TotalRow label={strings.total_payment_price} amount={quote?.purchase_amount} />
  </Section>
);
