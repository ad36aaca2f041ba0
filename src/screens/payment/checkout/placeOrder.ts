import {
  errorCode,
  errorStatus,
  isAccountBlock,
  isForbiddenOrMissing,
  isOutcomeUnknown,
} from '@/api/errors';
import { getPaymentsOrdersOrdernumber, postPaymentsOrders } from '@/api/payments';
import { getStoresProductsProductid } from '@/api/products';
import { requiredValue } from '@/foundation/config';
import type { OpenOrder } from '@/foundation/storageKeys';
import { whenActive } from '@/platform/appState';
import type { PaymentResult } from '@/platform/payment/paymentGateway.types';
import type { Order, OrderRequest, OrderStatus, PlacedOrder, PurchaseLine } from '@/records';
import { forgetOpenOrder, isSameLine, openOrdersOf, rememberOpenOrder } from '../openOrders';

// Prevents double payments. A purchase has one temporary order (draft), which is stored before the
// service hears of it. Each attempt first looks for an order that is paid or waits for a transfer, and
// otherwise sends the same draft again. Only if the service refuses it for good, another one follows.

/** What follows after an order was placed. */
export type Placed = {
  next: 'pay' | 'deposit' | 'done';
  order: PlacedOrder;
  /**
   * The order was placed by an earlier attempt. The buyer has to see it, because the address or
   * anything else may have been changed since.
   */
  isEarlier?: boolean;
};

const unpaidStates: readonly OrderStatus[] = [
  'pending',
  'ready',
  'cancelled',
  'cancel_unpaid',
  'cancel_timeout',
];
/** Also if the order has moved on since, to a requested cancellation for example. */
const isPaid = ({ order_status }: Order) => !unpaidStates.includes(order_status);

/** Resolves with nothing if there is no such order. Rejects if the service doesn't respond. */
async function findOrder(orderNumber: string): Promise<Order | undefined> {
  try {
    return (await getPaymentsOrdersOrdernumber(orderNumber)).data;
  } catch (error) {
    if (isForbiddenOrMissing(error)) return undefined;
    throw error;
  }
}

/**
 * What follows if the order needs no new payment, because it is paid or waits for a transfer to its
 * virtual account. Otherwise undefined.
 */
function withoutNewPayment(order?: Order): Placed | undefined {
  if (order && isPaid(order)) return { next: 'done', order };
  return order?.order_status === 'ready' ? { next: 'deposit', order } : undefined;
}

/**
 * The buyer's order for a transfer that reserves the product, which names its number. It also names
 * orders that were paid long ago.
 */
async function findReservation({ id }: PurchaseLine): Promise<Order | undefined> {
  const { order } = (await getStoresProductsProductid(id)).data;
  const found = order?.order_number ? await findOrder(order.order_number) : undefined;
  return found?.payment_status === 'ready' ? found : undefined;
}

/** The price or the stock. */
const CHANGED = [25115, 25117];
/** Another member's, sold, or changed. With a 404, it is gone. */
const FINAL = [25101, 25102, 25113, ...CHANGED];
const isFinal = (error: unknown) =>
  errorStatus(error) === 404 || FINAL.includes(errorCode(error) ?? 0);

/** What has changed since an order was placed: the buyer's choice of the delivery, or the price. */
function changeOf(order: Order, request: OrderRequest): 'delivery' | 'price' | 'nothing' {
  // Neither has an address in a direct trade.
  if (order.delivery_address?.id !== request.delivery_address_id) return 'delivery';
  return order.purchase_amount === request.purchase_amount ? 'nothing' : 'price';
}

/** Sends a draft, which becomes one order however often it is sent. */
async function send(request: OrderRequest, open: OpenOrder): Promise<PlacedOrder> {
  // Stored first: if the answer gets lost, the next attempt has to send the same draft.
  await rememberOpenOrder(open);
  const { status, data } = await postPaymentsOrders({
    ...request,
    order_number: open.draft_number,
  });
  if (status !== 200) throw new Error(`postPaymentsOrders answered ${status}`);
  // Only what a payment needs: this outlives a sign-out, and the answer can contain personal data.
  const { order_number, confirm_process_url, notice_url } = data;
  await rememberOpenOrder({ ...open, order: { order_number, confirm_process_url, notice_url } });
  return data;
}

/**
 * `mayReplace` tells whether the request's own draft follows if this one is refused for good, and
 * `isRepeated` that the same request was just sent without an answer.
 */
async function place(
  request: OrderRequest,
  open: OpenOrder,
  mayReplace = () => false,
  isRepeated = false,
): Promise<Placed> {
  const isTransfer = request.payment_method_code === 'vbank';
  const sent = { ...open, mayWait: open.mayWait || isTransfer };
  // Notices a build without the gateway's page before there is an order that nobody can pay.
  if (!isTransfer) requiredValue('PG_PAGE_URL');
  try {
    return { next: isTransfer ? 'deposit' : 'pay', order: await send(request, sent) };
  } catch (error) {
    if (isAccountBlock(error)) throw error;
    const wasRefused = !isOutcomeUnknown(error);
    // The service refuses a transfer's second placing, which tells that the first was successful.
    if (isTransfer && !wasRefused && !open.mayWait && !open.order)
      return place(request, sent, mayReplace, true);
    // Without an answer here, the order may be paid: no other one may follow.
    let order: Order | undefined;
    if (open.order) order = await findOrder(open.order.order_number);
    else if (open.mayWait && wasRefused) order = await findReservation(open.goods);
    const found = withoutNewPayment(order);
    if (found) {
      await rememberOpenOrder({ ...open, order: { order_number: found.order.order_number } });
      // If the product has changed, it may be an older order for another piece.
      const isNew = isRepeated && !CHANGED.includes(errorCode(error) ?? 0);
      return { ...found, isEarlier: wasRefused && !isNew };
    }
    // Not every refusal gives a reason. Then the unpaid order tells what can be done.
    const change = open.order && order?.order_status === 'pending' && changeOf(order, request);
    // The payment page opens only after an answer, so nobody can have paid this order.
    const isUnpaid = wasRefused && !open.order && !open.mayWait;
    if (isFinal(error) || change === 'price' || isUnpaid) {
      if (!open.order) await forgetOpenOrder(open.draft_number);
      if (!mayReplace()) throw error;
      return place(request, { draft_number: request.order_number, goods: open.goods });
    }
    if (open.order && change === 'nothing' && !isTransfer)
      return { next: 'pay', order: open.order };
    throw error;
  }
}

/**
 * Places an order. If an earlier attempt to buy the product has left one, that is returned or placed
 * again instead. `isWanted` tells whether the buyer is still at this checkout.
 */
export async function placeOrder(
  request: OrderRequest,
  goods: PurchaseLine,
  isWanted = () => true,
): Promise<Placed> {
  const open = await openOrdersOf(goods.id);
  const orders = await Promise.all(
    open.map(({ order }) => (order ? findOrder(order.order_number) : undefined)),
  );
  const known = orders.map(withoutNewPayment).find(Boolean);
  if (known) return { ...known, isEarlier: true };
  // The latest attempt to buy the same goods, unless its order was cancelled.
  const same = open.findLast(
    (each, at) =>
      isSameLine(goods, each.goods) && (orders[at]?.order_status ?? 'pending') === 'pending',
  );
  const draft_number = request.order_number;
  if (!same) return place(request, { draft_number, goods });
  // Who has left may have bought the goods in another checkout meanwhile.
  return place(request, same, () => isWanted() && same.draft_number !== draft_number);
}

/** Whether the gateway reports this order as paid. Results for other orders don't count. */
function saysPaid(orderNumber: string, result: PaymentResult): boolean {
  const { error_code, imp_success, merchant_uid } = result;
  const isRefused = Boolean(error_code) || String(imp_success) === 'false';
  return !isRefused && (!merchant_uid || merchant_uid === orderNumber);
}

const PAUSES = [0, 1000, 3000];

/**
 * Whether an order was paid, even if the gateway's page was closed without a result. Undefined if
 * that can't be determined now, 'changed' if the order has moved on since it was paid.
 */
export async function wasPaid(
  orderNumber: string,
  result?: PaymentResult,
  pauses = PAUSES,
): Promise<boolean | 'changed' | undefined> {
  if (result && saysPaid(orderNumber, result)) return true;
  // The system may have ended the gateway's page while the buyer is still paying in another app.
  await whenActive();
  for (const pause of pauses) {
    await new Promise((go) => setTimeout(go, pause));
    try {
      const order = await findOrder(orderNumber);
      if (!order || !isPaid(order)) return false;
      return ['paid', 'approved'].includes(order.order_status) || 'changed';
    } catch {
      // Try again after the next pause.
    }
  }
  return undefined;
}
