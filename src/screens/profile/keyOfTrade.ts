import type { OrderSummary, ProductData } from '@/records';

/** An order is known by its number, but one that was settled by hand has none. */
export function keyOfTrade(trade: ProductData | OrderSummary): string {
  if (!('product' in trade)) return String(trade.id);
  const { order_number, product, buyer_id, order_created_at } = trade;
  return [order_number, product?.id, buyer_id, order_created_at].join(' ');
}
