import { type OrderRole, orderState } from '@/foundation/trade/orderStates';
import type { Order, OrderStatus } from '@/records';

/**
 * How an order shows its delivery address. The seller sees it only while the trade is in progress.
 */
export type AddressView = 'whole' | 'notYet' | 'noLonger' | 'none';

/** States after the buyer has confirmed the purchase, when the seller gets the money. */
export const completedStates: readonly OrderStatus[] = [
  'confirmed',
  'settle_pending',
  'settle_error',
  'settled',
];
const sold: readonly OrderStatus[] = ['paid', 'approved', ...completedStates];
const refunding: readonly OrderStatus[] = [
  'cancel_requested',
  'cancelled',
  'refund_pending',
  'refunded',
];
/** From the request for a cancellation on. */
export const cancelledStates: readonly OrderStatus[] = [...refunding, 'cancel_unpaid'];
const hidden: readonly OrderStatus[] = [
  'pending',
  'ready',
  'paid',
  'cancel_requested',
  'cancel_unpaid',
  'cancel_timeout',
  'cancelled',
];
const beforeApproval: readonly OrderStatus[] = ['pending', 'ready', 'paid'];

/** The app doesn't know the delivery method of trades without safe payment. */
const hasMethod = (order: Order) =>
  order.delivery_method !== undefined || !orderState(order).isByHand;

function addressView(order: Order, role: OrderRole): AddressView | undefined {
  if (order.delivery_method === 0 || !hasMethod(order)) return undefined;
  if (role === 'buyer') return order.delivery_address ? 'whole' : 'none';
  if (order.payment_status === 'cancelled') return undefined;
  if (hidden.includes(order.order_status)) return 'notYet';
  return order.delivery_address ? 'whole' : 'noLonger';
}

/** The sections and actions of an order's page, for buyer or seller. */
export function orderSections(order: Order, role: OrderRole) {
  const { order_status: status, payment_status } = order;
  const isBuyer = role === 'buyer';
  return {
    hasDeposit: isBuyer && status === 'ready',
    hasRefund: payment_status !== 'ready' && refunding.includes(status),
    hasSettlement: !isBuyer && sold.includes(status),
    address: addressView(order, role),
    hasMethod: hasMethod(order),
    canChangeAddress: isBuyer && beforeApproval.includes(status),
    canCancel: Boolean(orderState(order).isInPayment),
    hasDate: status !== 'ready',
    hasCancelReason: cancelledStates.includes(status),
    hasPrice: isBuyer && status !== 'ready',
    /** Whether the seller has been paid. */
    transfer: sold.includes(status) ? (status === 'settled' ? 'complete' : 'scheduled') : undefined,
  } as const;
}
