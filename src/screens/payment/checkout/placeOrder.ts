import { errorStatus, isCanceled, isForbiddenOrMissing, isOutcomeUnknown } from '@/api/errors';
import { getPaymentsOrdersOrdernumber, postPaymentsOrders } from '@/api/payments';
import type { PaymentResult } from '@/platform/payment/paymentGateway.types';
import type { Order, OrderRequest, OrderStatus, PlacedOrder, PurchaseLine } from '@/records';
import { isSameLine, openOrderOf, rememberOpenOrder } from '../openOrders';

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

async function place(request: OrderRequest): Promise<Placed> {
  try {
    const { status, data } = await postPaymentsOrders(request);
    if (status !== 200) throw new Error(`postPaymentsOrders answered ${status}`);
    return { next: request.payment_method_code === 'vbank' ? 'deposit' : 'pay', order: data };
  } catch (error) {
    const order = isCanceled(error)
      ? undefined
      : await findOrder(request.order_number).catch(() => undefined);
    const placed = withoutNewPayment(order);
    if (placed) return { ...placed, isEarlier: !isOutcomeUnknown(error) };
    throw error;
  }
}

/**
 * Places an order. If an earlier attempt to buy the product has left an order, that one is returned
 * or placed again instead.
 */
export async function placeOrder(request: OrderRequest, goods: PurchaseLine): Promise<Placed> {
  const open = await openOrderOf(goods.id);
  const earlier = open && (await findOrder(open.order_number));
  const known = withoutNewPayment(earlier);
  if (known) return { ...known, isEarlier: true };
  if (isSameLine(goods, open?.goods) && earlier?.order_status === 'pending') {
    const { order_number } = earlier;
    try {
      // Reuses the number, because the order may still be paid in another app: the gateway accepts
      // one payment for each number.
      return await place({ ...request, order_number });
    } catch (error) {
      const isRefused = errorStatus(error) !== undefined;
      if (!isRefused || order_number === request.order_number) throw error;
    }
  }
  await rememberOpenOrder(request.order_number, goods);
  return place(request);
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
