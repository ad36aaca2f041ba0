/*
 * Binds three fields of the product form to number rows. Each edit leaves as a partial change that
 * the form's reducer merges, so the rows hold no amounts themselves. Focusing a required row calls
 * `unmark` with its field's name, and leaving a price row reports the amount. The rows are
 * memoized, so they skip renders only as long as the parent passes the same callbacks.
 */
import { memo } from 'react';
import {
  MAX_LENGTH_INPUT_PRODUCT_PRICE,
  MAX_PRODUCT_SALE_PRICE,
  MAX_PRODUCT_SALE_STOCK,
} from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { Unmark } from '../formRules';
import type { ChangeForm } from '../productForm';
import type { ReportInfo } from '../useInfoReports';
import { AmountRow } from './AmountRow';

type PriceProps = { value: string; change: ChangeForm; report: ReportInfo };

/**
 * Both price rows spread this first, so they share one limit, and a prop written after it would
 * win.
 */
const won = {
  sign: '₩',
  max: MAX_PRODUCT_SALE_PRICE,
  maxDigits: MAX_LENGTH_INPUT_PRODUCT_PRICE,
};

export const PriceSection = memo(function PriceSection({
  value,
  isMissing,
  unmark,
  change,
  report,
}: PriceProps & { isMissing: boolean; unmark: Unmark }) {
  return (
    <AmountRow
      {...won}
      label={strings.input_price_placeholder}
      isRequired
      isError={isMissing}
      value={value}
      onChange={(price) => change({ price })}
      onFocus={() => unmark('price')}
      onBlur={(digits) => report('price', Number(digits))}
    />
  );
});

/** The original price. */
export const BuyPriceSection = memo(function BuyPriceSection({
  value,
  change,
  report,
}: PriceProps) {
  // This row has no required or error state: an empty price may stay, and `toServer` sends it as
  // 0.
  return (
    <AmountRow
      {...won}
      label={strings.buy_price_long}
      value={value}
      onChange={(buyPrice) => change({ buyPrice })}
      onBlur={(digits) => report('buyPrice', Number(digits))}
    />
  );
});

type StockSectionProps = {
  stock: string;
  isVendor: boolean;
  /** Whether the stock is the sum of the options' stocks. */
  isSum: boolean;
  isMissing: boolean;
  unmark: Unmark;
  change: ChangeForm;
};

export const StockSection = memo(function StockSection({
  stock,
  isVendor,
  isSum,
  isMissing,
  unmark,
  change,
}: StockSectionProps) {
  // An empty stock is shown as 0 while the form keeps the empty string. With `isSum` the input is
  // locked, since `totalStock` ignores the typed stock once a unit's options carry their own.
  return (
    <AmountRow
      label={isVendor ? strings.total_sales_quantity : strings.sales_quantity}
      isRequired
      isError={isMissing}
      value={stock || '0'}
      unit={fillText(strings.count)}
      max={MAX_PRODUCT_SALE_STOCK}
      isDisabled={isSum}
      onChange={(digits) => change({ stock: digits })}
      onFocus={() => unmark('stock')}
    />
  );
});
