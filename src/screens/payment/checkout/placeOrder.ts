import { errorStatus, isCanceled, isForbiddenOrMissing, isOutcomeUnknown } from '@/api/errors';
import { getPaymentsOrdersOrdernumber, postPaymentsOrders } from '@/api/payments';
import { getStoresProductsProductid } from '@/api/products';
import { requiredValue } from '@/foundation/config';
import type { PaymentResult } from '@/platform/payment/paymentGateway.types';
import type { Order, OrderRequest, OrderStatus, PlacedOrder, PurchaseLine } from '@/records';
import { isSameLine, openOrdersOf, rememberOpenOrder } from '../openOrders';

// Prevents double payments: an order keeps its number however often it is placed, and if the
// outcome of a step is unknown, the order's own state decides.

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

const paidStates: readonly OrderStatus[] = ['paid', 'approved'];
const isPaid = (order?: Order) => order !== undefined && paidStates.includes(order.order_status);

/** Resolves with nothing if there is no such order. Rejects if the service doesn't respond. */
async function findOrder(orderNumber: string): Promise<Order | undefined> {
  try {
    return (await getPaymentsOrdersOrdernumber(orderNumber)).data;
  } catch (error) {
    // Older versions of the app also stored the numbers of drafts, which the service may call invalid.
    if (isForbiddenOrMissing(error) || errorStatus(error) === 400) return undefined;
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

/** Drafts that may have become an order for a transfer, although the app got no response. */
const unanswered = new Set<string>();

/** The buyer's order for a transfer that reserves the product, which names its number. */
async function findReservation({ id }: PurchaseLine): Promise<Order | undefined> {
  const { order } = (await getStoresProductsProductid(id)).data;
  const found = order?.order_number ? await findOrder(order.order_number) : undefined;
  return found?.order_status === 'ready' ? found : undefined;
}

/** `earlier` is the number that the order already has, if it is placed again. */
async function place(
  request: OrderRequest,
  goods: PurchaseLine,
  earlier?: string,
): Promise<Placed> {
  const isTransfer = request.payment_method_code === 'vbank';
  // Notices a build without the gateway's page before there is an order that nobody can pay.
  if (!isTransfer) requiredValue('PG_PAGE_URL');
  const draft_number = request.order_number;
  try {
    const { status, data } = await postPaymentsOrders(request);
    if (status !== 200) throw new Error(`postPaymentsOrders answered ${status}`);
    // Not earlier: nobody can pay before the response, and a refused order would never be found.
    await rememberOpenOrder({ order_number: data.order_number, draft_number, goods });
    return { next: isTransfer ? 'deposit' : 'pay', order: data };
  } catch (error) {
    if (isCanceled(error)) throw error;
    const wasRefused = !isOutcomeUnknown(error);
    if (isTransfer && !wasRefused) unanswered.add(draft_number);
    const find = async () => {
      if (earlier) return findOrder(earlier);
      return unanswered.has(draft_number) ? findReservation(goods) : undefined;
    };
    const placed = withoutNewPayment(await find().catch(() => undefined));
    if (placed) return { ...placed, isEarlier: wasRefused };
    throw error;
  }
}

/**
 * Places an order. If an earlier attempt to buy the product has left an order, that one is returned
 * or placed again instead.
 */
export async function placeOrder(request: OrderRequest, goods: PurchaseLine): Promise<Placed> {
  const open = await openOrdersOf(goods.id);
  const earlier = await Promise.all(open.map(({ order_number }) => findOrder(order_number)));
  const known = earlier.map(withoutNewPayment).find(Boolean);
  if (known) return { ...known, isEarlier: true };
  const same = open.findLast(
    (order, at) => isSameLine(goods, order.goods) && earlier[at]?.order_status === 'pending',
  );
  if (same) {
    const { order_number, draft_number = order_number } = same;
    try {
      // Places the same order again, because it may still be paid in another app: the gateway
      // accepts one payment for each.
      return await place({ ...request, order_number: draft_number }, goods, order_number);
    } catch (error) {
      const isRefused = errorStatus(error) !== undefined;
      if (!isRefused || draft_number === request.order_number) throw error;
    }
  }
  return place(request, goods);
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
 * that can't be determined now.
 */
export async function wasPaid(
  orderNumber: string,
  result?: PaymentResult,
  pauses = PAUSES,
): Promise<boolean | undefined> {
  if (result && saysPaid(orderNumber, result)) return true;
  for (const pause of pauses) {
    await new Promise((go) => setTimeout(go, pause));
    try {
      return isPaid(await findOrder(orderNumber));
    } catch {
      // Try again after the next pause.
    }
  }
  return undefined;
}
