import { errorCode, errorStatus, isAccountBlock, isOutcomeUnknown } from '@/api/errors';
import { getPaymentsOrdersOrdernumber, postPaymentsOrders } from '@/api/payments';
import { getStoresProductsProductid } from '@/api/products';
import { requiredValue } from '@/foundation/config';
import { whenActive } from '@/platform/appState';
import type { PaymentResult } from '@/platform/payment/paymentGateway.types';
import type { Order, OrderRequest, OrderStatus, PlacedOrder, PurchaseLine } from '@/records';
import {
  forgetOpenOrder,
  forgetTransfer,
  isSameLine,
  openOrdersOf,
  rememberOpenOrder,
} from '../openOrders';
import { completedStates } from '../order/orderSections';
import { orderFailure } from './orderFailure';

// Prevents double payments. Two things can cost the buyer money without the phone knowing of it: an
// order whose payment page was opened, since the bank may report the payment late, and a transfer whose
// answer got lost, since it may have reserved the goods. These, and any other transfer, are stored until
// the buyer has seen the order, and looked up before another one is placed. An order that nobody was asked
// to pay needs no care.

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

/** In any other state, also one that is new to this app, an order is paid or awaits a transfer. */
const unpaidStates: readonly OrderStatus[] = [
  'pending',
  'cancelled',
  'cancel_unpaid',
  'cancel_timeout',
];

/** The codes for an order of another member, who has used this phone too. */
const NOT_YOURS = [25101, 25102];

/** Resolves with nothing if the buyer has no such order. Rejects if the service doesn't tell. */
async function findOrder(orderNumber: string): Promise<Order | undefined> {
  try {
    return (await getPaymentsOrdersOrdernumber(orderNumber)).data;
  } catch (error) {
    if (errorStatus(error) === 404 || NOT_YOURS.includes(errorCode(error) ?? 0)) return undefined;
    throw error;
  }
}

/**
 * The number of a product's latest order, which may be anybody's. An unpaid one doesn't count: it keeps
 * its number when this checkout turns it into a transfer.
 */
async function latestNumber({ id }: PurchaseLine): Promise<string | undefined> {
  const { order } = (await getStoresProductsProductid(id)).data;
  return order?.order_status === 'pending' ? undefined : order?.order_number;
}

/** The buyer's order that awaits a transfer, if it isn't one of the `others`. */
async function findTransfer(
  goods: PurchaseLine,
  others: readonly string[] = [],
): Promise<Order | undefined> {
  const latest = await latestNumber(goods);
  const order = latest && !others.includes(latest) ? await findOrder(latest) : undefined;
  return order?.order_status === 'ready' ? order : undefined;
}

/** The open orders for a product, each with what has become of it. */
const lookUp = async (goods: PurchaseLine) =>
  Promise.all(
    (await openOrdersOf(goods.id)).map(async (open) => {
      const { order, others } = open;
      const now = await (order ? findOrder(order.order_number) : findTransfer(goods, others));
      return { ...open, now };
    }),
  );

/** Shows the buyer an order that is paid or awaits a transfer, if there is one. */
function showDone(open: { now?: Order }[]): Placed | undefined {
  const order = open.find(({ now }) => now && !unpaidStates.includes(now.order_status))?.now;
  const next = order?.order_status === 'ready' ? 'deposit' : 'done';
  return order && { next, order, isEarlier: true };
}

async function place(request: OrderRequest): Promise<PlacedOrder> {
  const { status, data } = await postPaymentsOrders(request);
  if (status !== 200) throw new Error(`postPaymentsOrders answered ${status}`);
  return data;
}

/** Temporary orders that may have become a transfer, although the answer was lost. */
const maybePlaced = new Set<string>();

async function placeTransfer(request: OrderRequest, goods: PurchaseLine): Promise<Placed> {
  const latest = await latestNumber(goods);
  // An earlier attempt's transfer can still turn up: then the entry without a number stays.
  const earlier = (await openOrdersOf(goods.id)).find(({ order }) => !order);
  const others = [...(earlier?.others ?? []), ...(latest ? [latest] : [])];
  const sent = { goods, others, since: Date.now() };
  await rememberOpenOrder(sent);
  const rememberNumber = async ({ order_number }: PlacedOrder) => {
    // The buyer may have tried again meanwhile, and seen the order.
    const open = await openOrdersOf(goods.id);
    const isSeen = open.some((each) => each.others?.includes(order_number));
    if (!isSeen) await rememberOpenOrder({ goods, order: { order_number }, since: sent.since });
    if (!earlier) await forgetTransfer(sent);
  };
  try {
    const order = await place(request);
    await rememberNumber(order);
    return { next: 'deposit', order };
  } catch (error) {
    if (isOutcomeUnknown(error)) maybePlaced.add(request.order_number);
    const order = await findTransfer(goods, others).catch((failure) => {
      // A refused look-up doesn't mean that the transfer was refused, too.
      throw isOutcomeUnknown(error) ? error : failure;
    });
    if (order) {
      await rememberNumber(order);
      return { next: 'deposit', order, isEarlier: true };
    }
    // Refused: only an earlier attempt's transfer can still turn up.
    if (!isOutcomeUnknown(error) && !earlier) await forgetTransfer(sent);
    throw error;
  }
}

/** By then, the bank has reported every payment. */
const HOUR = 3_600_000;

/** Places a checkout's order, unless the buyer has to see or pay an earlier one instead. */
export async function placeOrder(request: OrderRequest, goods: PurchaseLine): Promise<Placed> {
  const since = Date.now();
  const open = await lookUp(goods);
  const done = showDone(open);
  if (done) return done;
  const pay = async (sent: OrderRequest, placed?: PlacedOrder): Promise<Placed> => {
    const order = placed ?? (await place(sent));
    // Only what a payment needs: this outlives a sign-out, and the answer can contain personal data.
    const { order_number, confirm_process_url, notice_url } = order;
    const payable = { order_number, confirm_process_url, notice_url };
    await rememberOpenOrder({ goods, request: sent, order: payable, since });
    return { next: 'pay', order };
  };
  // If a payment page was opened for the same goods, the buyer may have paid there, and a second order
  // would be charged too. So the first one is placed again, which only changes it.
  const unpaid = open.findLast(
    (each) =>
      each.request &&
      each.now?.order_status === 'pending' &&
      since - each.since < HOUR &&
      isSameLine(each.goods, goods),
  );
  const first = unpaid?.request ?? request;
  const changed = { ...request, order_number: first.order_number };
  if (request.payment_method_code === 'vbank')
    return placeTransfer(request, goods).catch((error) => {
      if (first.order_number === request.order_number || isOutcomeUnknown(error)) throw error;
      // Perhaps refused because it was placed before: another one would be a second transfer.
      if (maybePlaced.has(request.order_number)) throw error;
      // The service may accept no second order while one is unpaid: that one becomes the transfer.
      // If that is refused, too, its price may have changed since, which is no reason for this one.
      return placeTransfer(changed, goods).catch((second) => {
        throw isOutcomeUnknown(second) ? second : error;
      });
    });

  // Notices a build without the gateway's page before there is an order that nobody can pay.
  requiredValue('PG_PAGE_URL');
  try {
    return await pay(changed);
  } catch (error) {
    const isSame =
      first.delivery_address_id === request.delivery_address_id &&
      first.purchase_amount === request.purchase_amount;
    // Refused without a reason that the app knows, it can still be paid as it was.
    const { text, isFinal } = orderFailure(error);
    const hasReason = text !== 'errorFailed' || isFinal || isAccountBlock(error);
    if (unpaid?.order && isSame && !hasReason) return pay(changed, unpaid.order);
    // The refusal may mean that the first one has been paid since.
    const paid = showDone(await lookUp(goods));
    if (!paid && first.order_number === request.order_number) throw error;
    return paid ?? pay(request);
  }
}

/** Whether the gateway reports this order as paid. Results for other orders don't count. */
function saysPaid(orderNumber: string, result: PaymentResult): boolean {
  const { error_code, imp_success, merchant_uid } = result;
  const isRefused = Boolean(error_code) || String(imp_success) === 'false';
  return !isRefused && (!merchant_uid || merchant_uid === orderNumber);
}

const PAUSES = [0, 1000, 3000];

/** The states of an order that was paid and has moved on since. */
const laterStates: readonly OrderStatus[] = [
  ...completedStates,
  'cancel_requested',
  'refund_pending',
  'refunded',
];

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
      const { order_status = 'pending' } = (await findOrder(orderNumber)) ?? {};
      if (['paid', 'approved'].includes(order_status)) return true;
      if (laterStates.includes(order_status)) return 'changed';
      // The buyer reads of the failure now, so that its state, which may be new, needs no care later.
      if (result && order_status !== 'pending') await forgetOpenOrder(orderNumber);
      return false;
    } catch {
      // Try again after the next pause.
    }
  }
  return undefined;
}
