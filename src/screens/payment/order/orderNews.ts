import { sameId } from '@/foundation/sameId';
import { orderRole } from '@/foundation/trade/orderStates';
import type { Order } from '@/records';
import type { ToastHandle } from '@/ui/toast/ToastMessage';
import { cancelledStates, completedStates } from './orderSections';

/**
 * The toast about a change that made a step impossible, because the other party was faster or a
 * deadline has passed. Undefined if the order hasn't changed in such a way.
 */
export function orderNews(
  order: Order,
  userId?: number,
): Parameters<ToastHandle['show']> | undefined {
  const { order_status: status, cancel, buyer, seller } = order;
  if (status === 'cancel_requested') {
    const other = orderRole(order, userId) === 'buyer' ? seller : buyer;
    return other && sameId(cancel?.cancel_user_id, other.id)
      ? ['orderCancelRequested', { data: { nickname: other.nickname } }]
      : undefined;
  }
  if (status === 'cancel_timeout' || cancelledStates.includes(status)) return ['orderCancelled'];
  return completedStates.includes(status) ? ['tradeCompleteMessage'] : undefined;
}
