import type { OrderSummary, ProductData } from '@/records';

/** A unique key: the order's number, or the id of trades without one. */
export function keyOfTrade(trade: ProductData | OrderSummary): string {
  if (!('product' in trade)) return String(trade.id);
  const { order_number, product, buyer_id, order_created_at } = trade;
  return [order_number, product?.id, buyer_id, order_created_at].join(' ');
}
