import type { ProductData } from '@/records';

/**
 * Percent off what the seller once paid, rounded up in the buyer's favour; 100 is for gifts alone.
 * 0 when there is nothing to boast of.
 */
export function discountRate({ price, buy_price }: Pick<ProductData, 'price' | 'buy_price'>) {
  const paid = buy_price ?? 0;
  const saved = (paid - (price ?? 0)) * 100;
  if (paid <= 0 || saved <= 0) return 0;
  // By whole numbers: a quotient such as 30 would else come out as a little more.
  const whole = Math.floor(saved / paid);
  return whole >= 99 || saved % paid === 0 ? whole : whole + 1;
}

export const hasPriceFallen = ({ price, previous_price }: ProductData) =>
  (price ?? 0) < (previous_price ?? 0);

const NEW_FROM_BRAND = 3;

/** Sold by a business, or new from one. */
export const hasBrandBadge = ({ is_vendor, grade }: ProductData) =>
  Boolean(is_vendor) || grade?.id === NEW_FROM_BRAND;
