import { type OrderRole, orderState } from '@/foundation/trade/orderStates';
import type { Order, OrderStatus } from '@/records';

/** How a parcel's address shows to its seller: only while the trade goes on. */
export type AddressView = 'whole' | 'notYet' | 'noLonger' | 'none';

/** The buyer has confirmed, and the money goes to the seller. */
export const complete: readonly OrderStatus[] = [
  'confirmed',
  'settle_pending',
  'settle_error',
  'settled',
];
const sold: readonly OrderStatus[] = ['paid', 'approved', ...complete];
const refunding: readonly OrderStatus[] = [
  'cancel_requested',
  'cancelled',
  'refund_pending',
  'refunded',
];
const cancelled: readonly OrderStatus[] = [...refunding, 'cancel_unpaid'];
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

/** What isn't paid for here may change hands in any way. */
const hasMethod = (order: Order) =>
  order.delivery_method !== undefined || !orderState(order).isByHand;

function addressView(order: Order, role: OrderRole): AddressView | undefined {
  if (order.delivery_method === 0 || !hasMethod(order)) return undefined;
  if (role === 'buyer') return order.delivery_address ? 'whole' : 'none';
  if (order.payment_status === 'cancelled') return undefined;
  if (hidden.includes(order.order_status)) return 'notYet';
  return order.delivery_address ? 'whole' : 'noLonger';
}

/** What an order's page shows to one side, and what can be done there. */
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
    hasCancelReason: cancelled.includes(status),
    hasPrice: isBuyer && status !== 'ready',
    /** Whether the buyer's money has gone on to the seller. */
    transfer: sold.includes(status) ? (status === 'settled' ? 'complete' : 'scheduled') : undefined,
  } as const;
}
