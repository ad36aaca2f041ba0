import { getProductPrice } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import type { ProductData } from '@/records';

const states: Record<number, string> = { 1: strings.reserved, 2: strings.trade_complete };

/** The accessibility label of a product's card. */
export function productLabel({ title, status, price, area }: ProductData): string {
  return [title, states[status ?? 0], getProductPrice(price), area?.dong]
    .filter(Boolean)
    .join(', ');
}
