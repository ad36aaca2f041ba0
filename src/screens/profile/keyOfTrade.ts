import type { OrderSummary, ProductData } from '@/records';

/** A unique key for list rows. Not every order has a number, so other fields are included. */
export function keyOfTrade(trade: ProductData | OrderSummary): string {
  if (!('product' in trade)) return String(trade.id);
  const { order_number, product, buyer_id, order_created_at } = trade;
  return [order_number, product?.id, buyer_id, order_created_at].join(' ');
}
