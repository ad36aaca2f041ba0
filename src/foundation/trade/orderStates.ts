import type { Order, OrderStatus, OrderSummary, TradeStatus } from '@/records';
import type { ColorToken } from '../colors';
import { getAmPmTime, getFullDate } from '../format/date';
import { texts } from '../format/texts';
import { sameId } from '../sameId';
import type { StringKey } from '../strings';
import { emphasisParts } from '../text';

type ByRole<Value> = { buyer?: Value; seller?: Value };
const both = <Value>(value: Value): ByRole<Value> => ({ buyer: value, seller: value });

/** The actions of the button below an order, with their labels. */
export const orderActions = {
  copyAccount: 'bank_account_copy_long',
  approve: 'sell_approve',
  confirm: 'confirm_purchase',
  acceptCancel: 'trade_cancel_request_accept',
  registerRefundAccount: 'register_refund_bank_account',
  writeReview: 'write_review',
  viewReview: 'view_review',
} as const satisfies Record<string, StringKey>;

export type OrderAction = keyof typeof orderActions;

type DateField = Extract<keyof OrderSummary, `${string}_at`>;

type OrderState = {
  /** The product's badge in a chat. */
  product: TradeStatus;
  /** The state's name in a chat, and on the pages about a payment. */
  inChat: StringKey;
  inOrder: StringKey;
  /** The banner above an order, and the colour of its emphasised part. */
  message?: ByRole<StringKey>;
  tint?: ColorToken;
  /** The whole message is coloured, not just its emphasised part. */
  isTinted?: boolean;
  action?: ByRole<OrderAction>;
  /** The date that a list of orders shows. */
  date: readonly [StringKey, DateField];
  /**
   * The order is open: the product can't be paid for again, nor its trade status changed in the
   * chat.
   */
  isOpen?: boolean;
  /**
   * Money has been paid: either side may request a cancellation, and the product can't be deleted.
   */
  isInPayment?: boolean;
  /** Set by the seller without a payment: its name also shows where payments are hidden. */
  isByHand?: boolean;
};

const started = ['order_start_date', 'order_created_at'] as const;
const paid = ['order_paid_date', 'order_paid_at'] as const;
const cancelled = ['order_cancel_date', 'cancel_requested_at'] as const;
const refunded = ['refund_request_date', 'refund_requested_at'] as const;
const settling = ['settlement_request_date', 'settlement_requested_at'] as const;

const none: OrderState = { product: 0, inChat: 'on_sale', inOrder: 'on_sale', date: started };

const complete: OrderState = {
  product: 2,
  inChat: 'trade_complete',
  inOrder: 'trade_complete',
  message: both('write_review_suggestion'),
  action: both('writeReview'),
  date: settling,
};

const paying = {
  product: 1,
  tint: '$nature_blue50',
  isOpen: true,
  isInPayment: true,
} as const;

const dropped: OrderState = {
  ...none,
  inOrder: 'transaction_cancel',
  message: both('transaction_canceled'),
  date: cancelled,
};

const states: Record<OrderStatus, OrderState> = {
  pending: { ...none, product: 1, isOpen: true },
  ready: {
    ...paying,
    inChat: 'deposit_waiting',
    inOrder: 'deposit_waiting',
    message: {
      buyer: 'order_detail_payment_ready_buyer',
      seller: 'order_detail_payment_ready_seller',
    },
    action: { buyer: 'copyAccount' },
    date: started,
  },
  paid: {
    ...paying,
    inChat: 'payment_complete',
    inOrder: 'payment_complete',
    message: {
      buyer: 'order_detail_payment_complete_buyer',
      seller: 'order_detail_payment_complete_seller',
    },
    action: { seller: 'approve' },
    date: paid,
  },
  approved: {
    ...paying,
    inChat: 'payment_complete',
    inOrder: 'payment_complete',
    message: {
      buyer: 'order_detail_sell_approve_complete_buyer',
      seller: 'order_detail_sell_approve_complete_seller',
    },
    action: { buyer: 'confirm' },
    date: paid,
  },
  confirmed: complete,
  settle_pending: complete,
  settle_error: complete,
  settled: { ...complete, date: ['settlement_complete_date', 'settlement_settled_at'] },
  cancel_requested: {
    product: 1,
    inChat: 'reserved',
    inOrder: 'cancel_request',
    message: both('transaction_cancel_request_description'),
    action: both('acceptCancel'),
    date: cancelled,
    isOpen: true,
  },
  cancelled: dropped,
  cancel_unpaid: { ...dropped, tint: '$sunrise_orange_40', isTinted: true },
  cancel_timeout: {
    ...dropped,
    inOrder: 'undeposit_cancel',
    message: both('deposit_timeout_canceled'),
    tint: '$sunrise_orange_40',
    isTinted: true,
  },
  refund_pending: {
    product: 1,
    inChat: 'refund_scheduled',
    inOrder: 'refund_scheduled',
    message: {
      buyer: 'refund_scheduled_refund_bank_account_guide',
      seller: 'order_detail_trade_cancele_complete',
    },
    tint: '$sunrise_orange_50',
    action: { buyer: 'registerRefundAccount' },
    date: refunded,
  },
  refunded: {
    product: 0,
    inChat: 'refund_complete',
    inOrder: 'refund_complete',
    message: both('order_detail_trade_cancele_complete'),
    date: refunded,
  },
  reserved: {
    product: 1,
    inChat: 'reserved',
    inOrder: 'reserved',
    date: started,
    isByHand: true,
  },
  completed: {
    product: 2,
    inChat: 'trade_complete',
    inOrder: 'trade_complete',
    date: ['trade_complet_date', 'order_paid_at'],
    isByHand: true,
  },
};

type Ordered = { order_number?: string; order_status?: string } | undefined;

/** Without an order, or with an unknown state, the product counts as on sale. */
export function orderState(order: Ordered): OrderState {
  return (
    (Object.hasOwn(states, order?.order_status ?? '') &&
      states[order?.order_status as OrderStatus]) ||
    none
  );
}

/** Where the product banner is shown, which decides how much of the order it reveals. */
export type BannerType =
  'chat' | 'message' | 'trade' | 'review' | 'paymentOption' | 'payment' | 'order';

/** Indexed by trade status. Members outside the order see only this. */
export const tradeStatusNames = ['on_sale', 'reserved', 'trade_complete'] as const;

/** `status` is the product's own trade status, if known. */
export function orderLabel(order: Ordered, banner: BannerType, status?: TradeStatus): StringKey {
  const state = orderState(order);
  // Reviews exist for sold products only, and some callers don't know the order.
  if (banner === 'review') return 'trade_complete';
  if (banner === 'chat')
    return order?.order_number ? state.inChat : tradeStatusNames[state.product];
  // A new buyer may see the cancelled order of an earlier one: the product itself is on sale.
  if (banner === 'payment' && status === 0) return 'on_sale';
  if (banner === 'payment' || banner === 'order') return state.inOrder;
  if (status !== undefined) return tradeStatusNames[status];
  return state.isByHand && order?.order_number ? state.inOrder : 'on_sale';
}

export type OrderRole = 'buyer' | 'seller';

export const orderRole = (order: Pick<Order, 'seller'>, userId?: number): OrderRole =>
  sameId(order.seller?.id, userId) ? 'seller' : 'buyer';

export function orderAction(order: Order, userId?: number): OrderAction | undefined {
  const action = orderState(order).action?.[orderRole(order, userId)];
  if (action === 'acceptCancel' && sameId(order.cancel?.cancel_user_id, userId)) return undefined;
  if (action === 'registerRefundAccount' && order.refund) return undefined;
  return action === 'writeReview' && order.review_status === 2 ? 'viewReview' : action;
}

/** The message at the top of an order's page, as parts with or without emphasis. */
export function orderMessage(
  order: Order,
  userId?: number,
): { text: string; color?: ColorToken }[] {
  const { message, tint, isTinted } = orderState(order);
  const key = message?.[orderRole(order, userId)];
  // Don't ask for a review that the user has already written.
  if (!key || orderAction(order, userId) === 'viewReview') return [];
  const expiry = order.purchase?.vbank_account_expired_at;
  const deadline = `${getFullDate(expiry, 'date', true)} ${getAmPmTime(expiry)}`;
  return emphasisParts(texts()[key].replace('\n', ' '), deadline)
    .filter(({ text }) => text)
    .map(({ text, isEmphasised }) => ({
      text,
      color: isEmphasised || isTinted ? tint : undefined,
    }));
}
