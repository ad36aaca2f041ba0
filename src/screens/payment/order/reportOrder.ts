import { oneSignalAddTrigger, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import type { Order, ProductData, UserInfo } from '@/records';

/** Reports the revenue once the buyer has confirmed the purchase. */
export function reportRevenue(
  { total_price, seller }: Order,
  product: Partial<ProductData> | undefined,
  buyer: UserInfo | undefined,
): void {
  const count = (buyer?.buyer_counts?.purchased_order_count ?? 0) + 1;
  trackEvent('revenue_front', {
    price: total_price,
    seller_id: seller?.id ?? -1,
    product_id: product?.id ?? -1,
  });
  oneSignalAddTrigger('revenue_front', count);
  oneSignalAddTrigger('revenue_front_2', total_price);
  oneSignalSendTag('revenue_front', count);
}

export function reportCancellation(
  event: 'request_cancel' | 'approve_cancel',
  { buyer, seller, products = [], payment_method_code = '' }: Partial<Order>,
  reason = '',
): void {
  trackEvent(event, {
    buyer_id: buyer?.id ?? -1,
    seller_id: seller?.id ?? -1,
    reason,
    product_id: products[0]?.id ?? -1,
    price: products[0]?.price ?? 0,
    revenue_type: payment_method_code,
  });
}
