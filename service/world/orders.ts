import type {
  OrderStatus,
  SecurePaymentFee,
  SystemMessageType,
  TradeMessageArgs,
  TradeStatus,
  Won,
} from '../../src/records';
import { byId } from './records';
import type { Member, StoredOrder } from './types';

type Step = {
  /** The product's trade status in this state, unless the seller has more in stock. */
  product?: TradeStatus;
  /** The message that both parties get in their chat. */
  message?: SystemMessageType;
  /** The message's text; the app words all others itself. */
  text?: string;
  /** Visible to the seller only, since it is about their money. */
  isForSeller?: boolean;
};

/** What follows from each state of an order. */
export const steps: Record<OrderStatus, Step> = {
  pending: {},
  ready: { product: 1, message: 'chat_system_message_order_ready' },
  paid: { product: 1, message: 'chat_system_message_order_paid' },
  approved: { product: 1, message: 'chat_system_message_order_approved' },
  confirmed: { product: 2, message: 'chat_system_message_order_confirmed' },
  settle_pending: { product: 2 },
  settle_error: {
    product: 2,
    message: 'chat_system_message_settlement_bank_account_change_request',
    isForSeller: true,
  },
  settled: { product: 2, message: 'chat_system_message_order_settled', isForSeller: true },
  cancel_requested: { product: 1, message: 'chat_system_message_order_cancel_requested' },
  cancelled: {
    product: 0,
    message: 'chat_system_message_order_cancelled',
    text: '거래가 취소되었어요',
  },
  cancel_unpaid: { product: 0, message: 'chat_system_message_order_cancel_unpaid' },
  cancel_timeout: { product: 0, message: 'chat_system_message_order_cancel_timeout' },
  refund_pending: { product: 0, message: 'chat_system_message_order_refund' },
  refunded: { product: 0 },
  reserved: {
    product: 1,
    message: 'chat_system_message_selling_status_reserved',
    text: '판매자가 이 상품을 예약중으로 바꿨어요',
  },
  completed: {
    product: 2,
    message: 'chat_system_message_selling_status_sold',
    text: '거래가 완료되었어요',
  },
};

/** The allowed transitions. */
const transitions: Record<OrderStatus, readonly OrderStatus[]> = {
  pending: ['ready', 'paid', 'reserved', 'completed'],
  ready: ['paid', 'cancel_requested', 'cancel_unpaid', 'cancel_timeout'],
  paid: ['approved', 'cancel_requested', 'refund_pending'],
  approved: ['confirmed', 'cancel_requested'],
  confirmed: ['settle_pending', 'settle_error', 'settled'],
  settle_pending: ['settle_error', 'settled'],
  settle_error: ['settle_pending', 'settled'],
  settled: [],
  cancel_requested: ['ready', 'paid', 'approved', 'cancelled', 'cancel_unpaid', 'refund_pending'],
  cancelled: [],
  cancel_unpaid: [],
  cancel_timeout: [],
  refund_pending: ['refunded'],
  refunded: [],
  reserved: ['reserved', 'completed'],
  completed: ['reserved', 'completed'],
};
export const mayFollow = (status: OrderStatus, next: OrderStatus) =>
  transitions[status].includes(next);

/** The bank account to which a member's money is paid. */
export const accountOf = ({ accounts }: Member) => accounts.find(({ is_default }) => is_default);

/**
 * Paid by bank transfer: the refund needs an account. Other payments are refunded automatically.
 */
export const isByTransfer = ({ payment_method_code }: Pick<StoredOrder, 'payment_method_code'>) =>
  payment_method_code === 'vbank';

/** Marked by the seller, without a payment. */
export const isByHand = ({ order_status }: Ordered) =>
  ['reserved', 'completed'].includes(order_status);

/** Agreed on and not cancelled. */
export const isStanding = ({ order_status }: Ordered) => Boolean(steps[order_status].product);

/** The refund is pending. */
export const isRefunding = ({ order_status }: Ordered) => order_status === 'refund_pending';

/** Whether the order takes goods out of the stock. A reservation by hand doesn't. */
export const reducesStock = (order: Ordered) =>
  isStanding(order) && order.order_status !== 'reserved';

type Ordered = { order_status: OrderStatus };

/** Whether both parties can write a review. */
export const isComplete = ({ order_status }: Ordered) => steps[order_status].product === 2;

/** Whether the order keeps the product from being sold to others. */
export const isRunning = ({ order_status }: Ordered) =>
  ['ready', 'paid', 'approved', 'cancel_requested'].includes(order_status);

type Sums = { total_price: Won; total_delivery_fee: Won };

/** A fee in percent of the price. */
const fee =
  (rate: number) =>
  ({ total_price }: Pick<Sums, 'total_price'>): SecurePaymentFee => ({
    rate,
    amount: Math.floor((total_price * rate) / 100),
  });
export const buyerFee = fee(1.5);
export const sellerFee = fee(2);

/** What the buyer pays and the seller receives. */
export const amountsOf = (sums: Sums) => ({
  purchase_amount: sums.total_price + sums.total_delivery_fee + buyerFee(sums).amount,
  settlement_amount: sums.total_price + sums.total_delivery_fee - sellerFee(sums).amount,
});

/** The trade's current state, which the message keeps. */
export function argsOf(members: Member[], order: StoredOrder): TradeMessageArgs {
  const party = (id: number) => ({ id, nickname: byId(members, id).info.nickname });
  const { order_number, total_price, total_quantity, total_delivery_fee } = order;
  const { purchase_amount, settlement_amount } = order;
  const asker = order.cancel?.cancel_user_id;
  const [product] = order.products;
  return {
    order: {
      order_number,
      total_price,
      total_quantity,
      total_delivery_fee,
      purchase_amount,
      settlement_amount,
    },
    product: { title: product?.title, image_url: product?.image_url, options: product?.options },
    seller: party(order.sellerId),
    buyer: party(order.buyerId),
    ...(asker !== undefined && {
      request_user: party(asker),
      reject_user: party(asker === order.buyerId ? order.sellerId : order.buyerId),
    }),
  };
}
