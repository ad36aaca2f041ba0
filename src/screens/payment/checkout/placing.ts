import { errorStatus, isCanceled, isForbiddenOrMissing } from '@/api/errors';
import { getPaymentsOrdersOrdernumber, postPaymentsOrders } from '@/api/payments';
import type { PaymentResult } from '@/platform/payment/paymentGateway.types';
import type { Order, OrderRequest, OrderStatus, PlacedOrder, PurchaseLine } from '@/records';
import { openOrderOf, rememberOpen } from '../openOrders';

// Money moves once: an order keeps its number however often it is placed, and when it isn't known
// how something has ended, the order itself is asked.

/** What follows an order that was placed. */
export type Placed = {
  next: 'pay' | 'deposit' | 'done';
  order: PlacedOrder;
  /** It stood before this purchase was begun. */
  isEarlier?: boolean;
};

const paidStates: readonly OrderStatus[] = ['paid', 'approved'];
const isPaid = (order?: Order) => order !== undefined && paidStates.includes(order.order_status);

/** Nothing when there is no such order. Without an answer it fails. */
async function findOrder(orderNumber: string): Promise<Order | undefined> {
  try {
    return (await getPaymentsOrdersOrdernumber(orderNumber)).data;
  } catch (error) {
    if (isForbiddenOrMissing(error)) return undefined;
    throw error;
  }
}

/** What an order is already: paid, or given an account that waits for the money. */
function standing(order?: Order): Placed | undefined {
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
    const placed = standing(order);
    if (placed) return placed;
    throw error;
  }
}

/** Places an order, unless one of an earlier try stands already: that one is the answer then. */
export async function placeOrder(request: OrderRequest, goods: PurchaseLine): Promise<Placed> {
  const open = await openOrderOf(goods.id);
  const earlier = open && (await findOrder(open.order_number));
  const known = standing(earlier);
  if (known) return { ...known, isEarlier: open?.order_number !== request.order_number };
  const isSame = JSON.stringify(open?.goods) === JSON.stringify(goods);
  if (isSame && earlier?.order_status === 'pending') {
    const { order_number } = earlier;
    try {
      // It may still be paid in another app: whoever pays twice for one number pays once.
      return await place({ ...request, order_number });
    } catch (error) {
      const isRefused = errorStatus(error) !== undefined;
      if (!isRefused || order_number === request.order_number) throw error;
    }
  }
  await rememberOpen(request.order_number, goods);
  return place(request);
}

/** A page that speaks of another order has said nothing about this one. */
function saysPaid(orderNumber: string, result: PaymentResult): boolean {
  const { error_code, imp_success, merchant_uid } = result;
  const isRefused = Boolean(error_code) || String(imp_success) === 'false';
  return !isRefused && (!merchant_uid || merchant_uid === orderNumber);
}

const PAUSES = [0, 1000, 3000];

/**
 * Whether an order was paid in the gateway's pages, also when they were closed without a word.
 * Nothing when nobody can tell now.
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
      // Asked again.
    }
  }
  return undefined;
}
