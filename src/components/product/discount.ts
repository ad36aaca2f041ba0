import type { ProductData } from '@/records';

/**
 * The discount on the original price in percent, rounded up. 100 only for free products; 0 if there
 * is no discount.
 */
export function discountRate({ price, buy_price }: Pick<ProductData, 'price' | 'buy_price'>) {
  const paid = buy_price ?? 0;
  const saved = (paid - (price ?? 0)) * 100;
  if (paid <= 0 || saved <= 0) return 0;
  // Integer arithmetic: a quotient such as 30 could otherwise become slightly more and round up.
  const whole = Math.floor(saved / paid);
  return whole >= 99 || saved % paid === 0 ? whole : whole + 1;
}

export const hasPriceFallen = ({ price, previous_price }: ProductData) =>
  (price ?? 0) < (previous_price ?? 0);

const NEW_FROM_BRAND = 3;

/** Products of businesses, and those whose grade is "new from a brand". */
export const hasBrandBadge = ({ is_vendor, grade }: ProductData) =>
  Boolean(is_vendor) || grade?.id === NEW_FROM_BRAND;
