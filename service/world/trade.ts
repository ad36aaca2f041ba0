import type { OrderStatus, SystemMessageType, Won } from '../../src/records';
import { refuse } from '../core/answers';
import {
  accountOf,
  amountsOf,
  argsOf,
  isByHand,
  isByTransfer,
  isComplete,
  isRunning,
  mayFollow,
  reducesStock,
  steps,
} from './orders';
import { byId } from './records';
import { addMessage, roomAbout, showRoomsAbout } from './rooms';
import type { Member, Product, StoredOrder } from './types';
import { isBlockedBetween } from './visibility';
import type { World } from './world';

type Line = {
  quantity: number;
  total_price: Won;
  total_delivery_fee: Won;
  options: NonNullable<StoredOrder['products'][number]['options']>;
};

const onePiece = ({ price }: Product): Line => ({
  quantity: 1,
  total_price: price,
  total_delivery_fee: 0,
  options: [],
});

export function draftOrder(
  world: World,
  product: Product,
  buyerId: number,
  line = onePiece(product),
  is_secure_payment = true,
): StoredOrder {
  const { quantity, total_price, total_delivery_fee, options } = line;
  const id = world.newId();
  return {
    id,
    order_number: `Q${id}`,
    order_status: 'pending',
    payment_id: `pay-${id}`,
    created_at: world.now(),
    productId: product.id,
    sellerId: product.sellerId,
    buyerId,
    products: [
      {
        id: product.id,
        title: product.title,
        price: product.price,
        status: product.status,
        is_secure_payment,
        image_url: product.images[0]?.url,
        options,
      },
    ],
    total_price,
    total_quantity: quantity,
    total_delivery_fee,
    ...amountsOf({ total_price, total_delivery_fee }),
  };
}

/** An order for one piece, agreed on without a payment. */
export const draftByHand = (world: World, product: Product, buyerId: number): StoredOrder =>
  draftOrder(world, product, buyerId, onePiece(product), false);

/** A buyer with a reservation pays the current price too. */
export function updateReservedPrices(world: World, product: Product): void {
  for (const order of world.orders) {
    if (order.productId !== product.id || order.order_status !== 'reserved') continue;
    const draft = draftByHand(world, product, order.buyerId);
    const { products, total_price, purchase_amount, settlement_amount } = draft;
    Object.assign(order, { products, total_price, purchase_amount, settlement_amount });
  }
}

/** Puts a sold-out product back on sale after its seller has raised the stock. */
export function putBackOnSale({ orders }: World, product: Product): void {
  const placed = orders.filter(({ productId }) => productId === product.id);
  const isKept = product.status === 1 && placed.some(isByHand);
  if (product.status === 0 || product.stock === 0 || isKept) return;
  const last = placed.at(-1);
  if (last && isComplete(last)) last.isOver = true;
  Object.assign(product, { status: 0, under_reservations: [] });
}

/** Payouts and refunds need a bank account. */
export const hasAccount = ({ accounts }: Member) => accounts.length > 0;

/** A reserved product can still be bought by the member it is reserved for. */
function isForSaleTo(world: World, product: Product, buyerId: number): boolean {
  const { status, sellerId, under_reservations = [] } = product;
  const [seller, buyer] = [world.member(sellerId), world.member(buyerId)];
  const isKept = under_reservations.some(
    ({ id, reservation_status }) => id === buyerId && reservation_status === 1,
  );
  return !seller.withdrawnAt && !isBlockedBetween(seller, buyer) && (status === 0 || isKept);
}

/** Refuses an order whose goods were sold or changed their price meanwhile. */
export function checkGoods(world: World, order: StoredOrder): void {
  const product = byId(world.products, order.productId);
  const [ordered] = order.products;
  if (!isForSaleTo(world, product, order.buyerId)) refuse(403, 25113);
  if (ordered?.price !== product.price) refuse(400, 25115);
  for (const { id, quantity, price } of ordered.options ?? []) {
    // An option that is no longer offered counts as sold out.
    const option = product.options?.find((each) => each.id === id) ?? refuse(400, 25117);
    if (price !== option.price) refuse(400, 25115);
    if (option.is_stock_managed && quantity > (option.stock ?? 0)) refuse(400, 25117);
  }
  if (order.total_quantity > product.stock) refuse(400, 25117);
}

/** The order's product, also after its seller has deleted it, since the chat still shows it. */
export const productOf = ({ products, rooms }: World, { productId, buyerId }: StoredOrder) =>
  products.find(({ id }) => id === productId) ??
  rooms.find(({ deleted, members }) => deleted?.id === productId && members.has(buyerId))?.deleted;

/** Takes goods out of the stock, or puts them back. */
function changeStock(world: World, order: StoredOrder, count: number): void {
  const product = world.products.find(({ id }) => id === order.productId);
  if (!product || count === 0) return;
  product.stock = Math.max(0, product.stock - count);
  for (const { id, quantity } of order.products[0]?.options ?? []) {
    const option = product.options?.find((each) => each.id === id);
    if (option?.is_stock_managed) option.stock = (option.stock ?? 0) - Math.sign(count) * quantity;
  }
  // Options that are no longer offered aren't put back.
  const sizes = product.options?.filter(({ is_stock_managed }) => is_stock_managed) ?? [];
  if (sizes.length > 0) product.stock = sizes.reduce((sum, { stock = 0 }) => sum + stock, 0);
}

/** The quantity that the order takes out of the stock. */
const keptBy = (order: StoredOrder) => (reducesStock(order) ? order.total_quantity : 0);

/** Removes an agreement by hand that the seller takes back; neither party sees it any more. */
export function revokeAgreement(world: World, order: StoredOrder): void {
  changeStock(world, order, -keptBy(order));
  world.orders = world.orders.filter((other) => other !== order);
}

/** Ends reservations by hand after a payment, or when the product is no longer offered. */
export function endReservations(world: World, productId: number): void {
  world.orders = world.orders.filter(
    (order) => order.productId !== productId || order.order_status !== 'reserved',
  );
}

/** Message that asks the buyer for a refund account. */
const ACCOUNT_WANTED = 'chat_system_message_order_refund_bank_account_register_request';

/** Cancels the order, with a refund if it was paid. */
export function acceptCancellation(world: World, order: StoredOrder, by?: number): void {
  if (order.before === 'ready') {
    moveOrder(world, order, 'cancel_unpaid', { by });
    return;
  }
  const isPayable = !isByTransfer(order) || hasAccount(world.member(order.buyerId));
  const message = isPayable ? undefined : ACCOUNT_WANTED;
  moveOrder(world, order, 'refund_pending', { by, message });
}

/**
 * Moves an order to another state, with everything that follows from it. `by` made the change and
 * needs no notification.
 */
export function moveOrder(
  world: World,
  order: StoredOrder,
  status: OrderStatus,
  { by, message = steps[status].message }: { by?: number; message?: SystemMessageType } = {},
): StoredOrder {
  const tradeStatus = steps[status].product;
  const before = order.order_status;
  if (!mayFollow(before, status)) refuse(403, 25110);
  const isPayout = status === 'settled' || (status === 'refunded' && isByTransfer(order));
  const payee = world.member(status === 'settled' ? order.sellerId : order.buyerId);
  if (isPayout && !hasAccount(payee)) refuse(404, 25304);
  const kept = keptBy(order);
  // Until now it was a draft, so that an unfinished payment doesn't block the product.
  if (!world.orders.includes(order)) world.orders.push(order);
  const isBought = before === 'pending' && isRunning({ order_status: status });
  if (isBought) endReservations(world, order.productId);
  order.before = before;
  order.order_status = status;
  // The cancellation was refused: the order returns to its earlier state.
  const isCancelRefused = before === 'cancel_requested';
  changeStock(world, order, keptBy(order) - kept);
  if (isPayout) order.paidTo = accountOf(payee);
  if (status === 'ready' || status === 'paid') order.payment_status = status;
  if (tradeStatus === 0) order.payment_status = 'cancelled';
  if ((status === 'paid' && !isCancelRefused) || status === 'completed') order.paidAt = world.now();
  // After a refused cancellation, the time to confirm the purchase starts again.
  if (status === 'approved') order.approvedAt = world.now();
  // An accepted cancellation is dated at its request.
  const isGivenUp = tradeStatus === 0 && steps[before].product !== 0 && !isCancelRefused;
  if (status === 'cancel_requested' || isGivenUp) order.cancelledAt = world.now();
  if (status === 'confirmed') order.confirmedAt = world.now();
  if (status === 'settled') order.settledAt = world.now();

  const product = productOf(world, order);
  if (!product) return order;
  const isOneOfMany = world.member(order.sellerId).info.vendor;
  // If only money moves, the product may belong to another order by now.
  const hasMoved = isByHand(order) || steps[before].product !== tradeStatus;
  // The remaining one may be reserved for another buyer.
  const isReserved = world.orders.some(
    (other) =>
      other !== order && other.productId === product.id && other.order_status === 'reserved',
  );
  const isItsOwn = !isOneOfMany && !order.isOver && !isReserved;
  if (tradeStatus !== undefined && hasMoved && isItsOwn) {
    // Remaining stock stays on sale, unless the seller says otherwise.
    const reservation_status = product.stock > 0 && !isByHand(order) ? 0 : tradeStatus;
    const { id, nickname, image } = world.member(order.buyerId).info;
    product.status = reservation_status;
    product.under_reservations = reservation_status
      ? [{ id, nickname, image, reservation_status }]
      : [];
  }
  const { isForSeller } = steps[status];
  const send = (type: SystemMessageType, onlyFor = isForSeller ? order.sellerId : undefined) =>
    addMessage(world, roomAbout(world, product, order.buyerId), {
      type,
      message: steps[status].text ?? '',
      product: { status: product.status },
      args: argsOf(world.members, order),
      by,
      onlyFor,
    });
  if (message === ACCOUNT_WANTED) {
    send('chat_system_message_order_refund', order.sellerId);
    send(message, order.buyerId);
  } else if (message) send(message);
  if (status === 'approved' && order.delivery_address && !isCancelRefused) {
    send('chat_system_message_order_delivery_address');
  }
  // Updates the product's status for others who have asked about it.
  showRoomsAbout(world, product);
  return order;
}
