import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import type { ProductData } from '@/records';

export function trackPaymentStart({ id = -1, price = 0, title = '', user }: Partial<ProductData>) {
  trackEvent('click_payment', { price, seller_id: user?.id ?? -1, product_id: id });
  oneSignalSendTag('click_payment', title);
}
