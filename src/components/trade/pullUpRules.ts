import { MAX_PULL_UP_DAY_LIMIT, MAX_TOTAL_PULL_UP_COUNT } from '@/foundation/config';
import type { ProductData } from '@/records';
import type { ToastKey } from '@/ui/toast/toasts';

const DAY = 86_400_000;

const daysSince = (time: string | undefined, now: number) => (now - Date.parse(time ?? '')) / DAY;

/**
 * Days until the product can be pulled up again. The phone's clock may differ from the service's.
 */
export const daysToWait = ({ registered_at }: Partial<ProductData>, now = Date.now()) =>
  Math.max(1, Math.ceil(MAX_PULL_UP_DAY_LIMIT - daysSince(registered_at, now)) || 1);

/** The toast that says why a product can't be pulled up now; undefined if it can. */
export function pullUpRefusal(product: ProductData, now = Date.now()): ToastKey | undefined {
  const { status = 0, total_pull_up_count: count = 0, is_daily_pull_up_available } = product;
  if (status > 0) return 'pullUpOnlySellingGoods';
  if (count >= MAX_TOTAL_PULL_UP_COUNT) return 'pullUpGoodsLimitCount';
  if (is_daily_pull_up_available === false) return 'pullUpGoodsDailyLimitCount';
  const isTooEarly = daysSince(product.registered_at, now) <= MAX_PULL_UP_DAY_LIMIT;
  return count > 0 && isTooEarly ? 'availableAfterDays' : undefined;
}
