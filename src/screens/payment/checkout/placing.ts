import { isCanceled } from '@/api/errors';
import { getPaymentsOrdersOrdernumber, postPaymentsOrders } from '@/api/payments';
import type { Order, OrderRequest, OrderStatus, PlacedOrder } from '@/api/types';
import type { PaymentResult } from '@/platform/paymentGateway.types';

// Money moves once: an order keeps its number however often it is placed, and when it isn't known
// how something has ended, the order itself is asked.

/** What follows an order that was placed. */
export type Placed = { next: 'pay' | 'deposit' | 'done'; order: PlacedOrder };

const paidStates: readonly OrderStatus[] = ['paid', 'approved', 'confirmed'];
const isPaid = (order?: Partial<Order>) =>
  order?.order_status !== undefined && paidStates.includes(order.order_status);

const findOrder = async (orderNumber: string) =>
  (await getPaymentsOrdersOrdernumber(orderNumber).catch(() => undefined))?.data;

/** What an order of an earlier try is already: paid, or given an account that waits for the money. */
async function standing(orderNumber: string): Promise<Placed | undefined> {
  const order = await findOrder(orderNumber);
  if (order && isPaid(order)) return { next: 'done', order };
  return order?.order_status === 'ready' ? { next: 'deposit', order } : undefined;
}

export async function placeOrder(request: OrderRequest, isRepeated = false): Promise<Placed> {
  const known = isRepeated && (await standing(request.order_number));
  if (known) return known;
  try {
    const { status, data } = await postPaymentsOrders(request);
    if (status !== 200) throw new Error(`postPaymentsOrders answered ${status}`);
    return { next: request.payment_method_code === 'vbank' ? 'deposit' : 'pay', order: data };
  } catch (error) {
    const placed = isCanceled(error) ? undefined : await standing(request.order_number);
    if (placed) return placed;
    throw error;
  }
}

/** A page that speaks of another order has said nothing about this one. */
function saysPaid(orderNumber: string, result: PaymentResult): boolean {
  const { error_code, imp_success, merchant_uid } = result;
  const isRefused = Boolean(error_code) || String(imp_success) === 'false';
  return !isRefused && (!merchant_uid || merchant_uid === orderNumber);
}

/** Whether an order was paid in the gateway's pages, also when they were closed without a word. */
export const wasPaid = async (orderNumber: string, result?: PaymentResult): Promise<boolean> =>
  (result !== undefined && saysPaid(orderNumber, result)) || isPaid(await findOrder(orderNumber));
