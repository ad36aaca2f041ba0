import type {
  BankAccountBody,
  BankAccountRecord,
  DeliveryAddressBody,
  OrderRequest,
  PurchaseLine,
  ReviewBody,
} from '../../src/records';
import { created, noContent, refuse } from '../core/answers';
import type { Call, Route, Routes } from '../core/call';
import { koreanTime } from '../core/clock';
import { appConfig } from '../world/configuration';
import { mediasOf } from '../world/media';
import { amountsOf, argsOf, buyerFee } from '../world/orders';
import { byId, remove } from '../world/records';
import { addMessage, roomAbout } from '../world/rooms';
import { simulateCancellation, simulateDelivery, simulateDeposit } from '../world/simulatedPartner';
import {
  acceptCancellation,
  checkGoods,
  draftOrder,
  hasAccount,
  moveOrder,
  productOf,
} from '../world/trade';
import type { Member, Product, StoredOrder, StoredReview } from '../world/types';
import { isBlockedBetween } from '../world/visibility';
import type { World } from '../world/world';

const MAX_ADDRESSES = 10;
const MAX_ACCOUNTS = 2;
const DAY = 24 * 3_600_000;

const lists = appConfig('').payment_group ?? {};
const bankNamed = (code?: string) => lists.banks?.find((bank) => bank.code === code)?.name ?? '';

export const orderNumbered = (world: World, number?: string): StoredOrder =>
  [...world.orders, ...world.drafts].find(({ order_number }) => order_number === number) ??
  refuse(404, 25103);

/** The number of an order until it is placed, which then gets one of its own. */
const draftNumber = ({ id }: StoredOrder) => `T${id}`;

/** An order in which the requesting member is buyer or seller. */
function orderOf({ world, params, me }: Call): StoredOrder {
  const order = orderNumbered(world, params.orderNumber);
  return [order.buyerId, order.sellerId].includes(me.id) ? order : refuse(403, 25101);
}

/** The same for requests that move money, which also name the payment. */
function paymentOf(call: Call): StoredOrder {
  const order = orderOf(call);
  const { payment_id } = call.readBody<{ payment_id: string }>('payment_id');
  return payment_id === order.payment_id ? order : refuse(404, 25104);
}

const parcelFee = ({ delivery_fee = 0, delivery_fee_type }: Product, quantity: number) =>
  delivery_fee_type === 'individual' ? delivery_fee * quantity : delivery_fee;

/** The amount of a purchase: the chosen options, or a quantity of the product. */
function bill({ world, readBody }: Call) {
  const { products, delivery_method } = readBody<{
    products: PurchaseLine[];
    delivery_method?: number;
  }>('products');
  const line = products[0] ?? refuse(400);
  const product = byId(world.products, line.id);
  const chosen = 'options' in line ? line.options : [];
  const options = chosen.map(({ product_option_id, quantity }) => {
    const option = byId(withId(product), product_option_id);
    const { title = '', options: values = [] } = option.unit ?? {};
    return { id: option.id, quantity, unit_data: { title, options: values }, price: option.price };
  });
  const quantity =
    'options' in line ? options.reduce((sum, each) => sum + each.quantity, 0) : line.quantity;
  const price =
    options.length > 0
      ? options.reduce((sum, each) => sum + each.quantity * (each.price ?? 0), 0)
      : product.price * quantity;
  const total_delivery_fee = delivery_method === 0 ? 0 : parcelFee(product, quantity);
  return { product, quantity, options, total_price: price, total_delivery_fee };
}
const withId = ({ options = [] }: Product) =>
  options.flatMap((option) => (option.id === undefined ? [] : [{ ...option, id: option.id }]));

/** A transition of an order that one of its parties may make from certain states. */
const transition =
  (party: 'buyerId' | 'sellerId', from: string, to: 'approved' | 'confirmed'): Route =>
  (call) => {
    const order = paymentOf(call);
    if (order[party] !== call.me.id) refuse(403, 25105);
    if (order.order_status !== from) refuse(403, 25110);
    if (party === 'sellerId' && !hasAccount(call.me)) refuse(404, 25304);
    moveOrder(call.world, order, to, { by: call.me.id });
    return {};
  };

/** Only the other party can answer a request for cancellation. */
function cancellation(call: Call): StoredOrder {
  const order = paymentOf(call);
  const isAnswerable =
    order.order_status === 'cancel_requested' && order.cancel?.cancel_user_id !== call.me.id;
  return isAnswerable ? order : refuse(403, 25503);
}

/** Copies the address into the order, so that later changes to the address don't affect it. */
function addressFor({ me }: Call, id: number | undefined) {
  const chosen = byId(me.addresses, id);
  for (const address of me.addresses) address.is_used = address === chosen;
  return { ...chosen };
}

/** Keeps exactly one default account: the chosen one, else the last default, else the first. */
function keepDefault(
  accounts: BankAccountRecord[],
  chosen = accounts.find(({ is_default }) => is_default) ?? accounts[0],
) {
  for (const account of accounts) account.is_default = account === chosen;
  return { results: accounts };
}
const accountOf = ({ me, params }: Call) =>
  me.accounts.find(({ id }) => id === Number(params.bankAccountId)) ?? refuse(404, 25304);

const reviewOf = ({ world, params }: Call) => byId(world.reviews, params.reviewId);

export const payments: Routes = {
  'GET /v3/payments/payment-methods': () => ({ results: lists.methods?.aos }),
  'GET /v3/payments/cards': () => ({ results: lists.cards }),
  'GET /v3/payments/card-quotas': () => ({ results: { quotas: lists.card_quotas } }),
  'GET /v3/payments/banks': () => ({ results: lists.banks }),

  'GET /v3/payments/bank-accounts': ({ me }) => ({ results: me.accounts }),
  'POST /v3/payments/bank-accounts': ({ world, me, readBody }) => {
    const body = readBody<BankAccountBody>(
      'bank_account_number',
      'bank_account_holder',
      'bank_code',
    );
    const isSame = (account: BankAccountBody) =>
      account.bank_account_number === body.bank_account_number;
    if (me.accounts.some(isSame)) refuse(403, 25301);
    if (me.accounts.length >= MAX_ACCOUNTS) refuse(403, 25303);
    const isTaken = ({ accounts, withdrawnAt }: Member) => !withdrawnAt && accounts.some(isSame);
    if (world.members.some(isTaken)) refuse(403, 25308);
    const bank_name = bankNamed(body.bank_code);
    const account = { ...body, id: world.newId(), bank_name, bank_account_status: 1 };
    me.accounts.push(account);
    return keepDefault(me.accounts, body.is_default ? account : undefined);
  },
  'PUT /v3/payments/bank-accounts/:bankAccountId': (call) => {
    const account = accountOf(call);
    const body = call.readBody<BankAccountBody>('bank_account_number', 'bank_code');
    if (account.is_default && !body.is_default) refuse(403, 25305);
    Object.assign(account, body, { bank_name: bankNamed(body.bank_code) });
    return keepDefault(call.me.accounts, body.is_default ? account : undefined);
  },
  'DELETE /v3/payments/bank-accounts/:bankAccountId': (call) => {
    const { accounts } = call.me;
    remove(accounts, accountOf(call));
    return keepDefault(accounts);
  },
  'POST /v3/payments/bank-accounts/:bankAccountId/default': (call) =>
    keepDefault(call.me.accounts, accountOf(call)),

  'GET /v3/accounts/users/:userId/delivery-address': ({ me, page }) => page(me.addresses),
  'POST /v3/accounts/users/:userId/delivery-address': ({ world, me, readBody }) => {
    if (me.addresses.length >= MAX_ADDRESSES) refuse(403, 12101);
    const body = readBody<DeliveryAddressBody>('name', 'phone_number', 'zonecode');
    const address = { ...body, id: world.newId(), is_used: false };
    me.addresses.unshift(address);
    return created(address);
  },
  'PUT /v3/accounts/users/:userId/delivery-address/:addressId': ({ me, params, readBody }) =>
    Object.assign(byId(me.addresses, params.addressId), readBody<DeliveryAddressBody>('name')),
  'DELETE /v3/accounts/users/:userId/delivery-address/:addressId': ({ me, params }) => {
    remove(me.addresses, byId(me.addresses, params.addressId));
    return noContent();
  },

  'POST /v3/payments/temp-orders': (call) => {
    const { product, ...line } = bill(call);
    const order = draftOrder(call.world, product, call.me.id, line);
    checkGoods(call.world, order);
    call.world.drafts.push(order);
    const { total_price, total_quantity, products } = order;
    const [{ options } = {}] = products;
    const order_number = draftNumber(order);
    return { order_number, total_price, total_quantity, products: [{ options }] };
  },
  'POST /v3/payments/temp-purchase-amount': (call) => {
    const sums = bill(call);
    return {
      total_delivery_fee: sums.total_delivery_fee,
      purchase_amount: amountsOf(sums).purchase_amount,
      service_charge: { secure_payment: buyerFee(sums) },
    };
  },
  /** Places an order, to be paid through the gateway or by a transfer within a day. */
  'POST /v3/payments/orders': (call) => {
    const { world, me, readBody } = call;
    const body = readBody<OrderRequest>('order_number', 'payment_method_code', 'purchase_amount');
    const { payment_method_code, delivery_method, delivery_address_id } = body;
    const order =
      world.drafts.find((draft) => draftNumber(draft) === body.order_number) ?? refuse(404, 25103);
    if (order.buyerId !== me.id) refuse(403, 25101);
    if (order.order_status !== 'pending') refuse(403, 25113);
    checkGoods(world, order);
    // The seller may have changed the product meanwhile.
    const product = byId(world.products, order.productId);
    const total_delivery_fee = delivery_method === 0 ? 0 : parcelFee(product, order.total_quantity);
    const amounts = amountsOf({ ...order, total_delivery_fee });
    if (body.purchase_amount !== amounts.purchase_amount) refuse(400, 25115);
    const changed = { payment_method_code, delivery_method, total_delivery_fee, ...amounts };
    Object.assign(order, changed);
    // The delivery method may differ from that of an earlier, unfinished attempt.
    order.delivery_address =
      delivery_method === 0 ? undefined : addressFor(call, delivery_address_id);
    if (payment_method_code === 'vbank') {
      order.purchase = {
        vbank_name: bankNamed(body.bank_code),
        vbank_account_number: `000${order.id}12345`,
        vbank_account_expired_at: koreanTime(world.clock.now() + DAY),
      };
      moveOrder(world, order, 'ready');
      if (world.hasPartners) simulateDeposit(world, order);
    }
    const { order_number, purchase_amount, purchase } = order;
    const gateway = `${world.origin}/gateway/orders/${order_number}/paid`;
    const addresses = { confirm_process_url: gateway, notice_url: gateway };
    return { order_number, purchase_amount, purchase, ...addresses };
  },
  /** Called by the gateway, not by the app. */
  'GET /gateway/orders/:orderNumber': ({ world, params }) => {
    const { paidAt } = orderNumbered(world, params.orderNumber);
    return { isPaid: paidAt !== undefined };
  },
  'POST /gateway/orders/:orderNumber/paid': ({ world, params, readBody }) => {
    const order = orderNumbered(world, params.orderNumber);
    const { amount } = readBody<{ amount: string }>('amount');
    if (Number(amount) !== order.purchase_amount) refuse(400, 25115);
    // The gateway repeats its notification until it gets a response, so the order may have moved
    // on.
    if (order.paidAt !== undefined) return {};
    if (order.order_status === 'pending') checkGoods(world, order);
    else if (order.order_status !== 'ready') refuse(403, 25110);
    moveOrder(world, order, 'paid');
    if (world.hasPartners) simulateDelivery(world, order);
    return {};
  },
  'GET /v3/payments/orders/:orderNumber': (call) => call.views.order(orderOf(call)),
  'PUT /v3/payments/orders/:orderNumber/delivery-address': (call) => {
    const { delivery_address_id } = call.readBody<{ delivery_address_id: number }>(
      'delivery_address_id',
    );
    const order = orderOf(call);
    if (order.buyerId !== call.me.id) refuse(403, 25702);
    if (!['pending', 'ready', 'paid'].includes(order.order_status)) refuse(403, 25701);
    order.delivery_address = addressFor(call, delivery_address_id);
    return {};
  },
  'POST /v3/payments/orders/:orderNumber/approve': transition('sellerId', 'paid', 'approved'),
  'POST /v3/payments/orders/:orderNumber/confirm': transition('buyerId', 'approved', 'confirmed'),
  'POST /v3/payments/orders/:orderNumber/cancel/request': (call) => {
    const { cancel_reason_id, cancel_reason_text } = call.readBody<{
      cancel_reason_id: number;
      cancel_reason_text: string;
    }>('cancel_reason_id');
    const order = paymentOf(call);
    if (!['ready', 'paid', 'approved'].includes(order.order_status)) refuse(403, 25502);
    order.cancel = { cancel_user_id: call.me.id, cancel_reason_id, cancel_reason_text };
    moveOrder(call.world, order, 'cancel_requested', { by: call.me.id });
    if (call.world.hasPartners) simulateCancellation(call.world, order);
    return {};
  },
  'POST /v3/payments/orders/:orderNumber/cancel/accept': (call) => {
    acceptCancellation(call.world, cancellation(call), call.me.id);
    return {};
  },
  'POST /v3/payments/orders/:orderNumber/cancel/reject': (call) => {
    const order = cancellation(call);
    const message = 'chat_system_message_order_cancel_rejected';
    moveOrder(call.world, order, order.before ?? 'paid', { by: call.me.id, message });
    return {};
  },

  'GET /v3/payments/orders/:orderNumber/review-as-reviewer': ({ world, me, views, params }) => {
    const { orderNumber } = params;
    const written = world.reviews.find(
      (review) => review.orderNumber === orderNumber && review.reviewerId === me.id,
    );
    if (written) return views.review(written);
    // A trade that was taken back can't be reviewed.
    const isKnown = world.orders.some(({ order_number }) => order_number === orderNumber);
    return isKnown ? refuse(404) : refuse(403, 15101);
  },
  'GET /reviews/:reviewId': (call) => call.views.review(reviewOf(call)),
  'POST /reviews': (call) => {
    const { world, me, readBody, views } = call;
    const body = readBody<ReviewBody>('rating', 'product_id');
    const order = world.orders.findLast(
      ({ order_number, productId, buyerId, sellerId }) =>
        (body.order_number ? order_number === body.order_number : productId === body.product_id) &&
        [buyerId, sellerId].includes(me.id),
    );
    if (!order) return refuse(403, 15101);
    const product = productOf(world, order) ?? refuse(404);
    if (views.order(order).review) refuse(403, 15103);
    const partner = world.member(order.buyerId === me.id ? order.sellerId : order.buyerId);
    if (isBlockedBetween(me, partner)) refuse(403, 15104);
    const review: StoredReview = {
      id: world.newId(),
      rating: body.rating,
      content: body.content,
      medias: mediasOf(world, body.medias),
      created_at: world.now(),
      reviewerId: me.id,
      revieweeId: partner.id,
      productId: product.id,
      orderNumber: order.order_number,
    };
    world.reviews.push(review);
    addMessage(world, roomAbout(world, product, order.buyerId), {
      type: 'chat_system_message_review_product_created',
      writerId: me.id,
      review: views.review(review),
      args: argsOf(world.members, order),
    });
    return created(views.review(review));
  },
  'PUT /reviews/:reviewId': (call) => {
    const review = reviewOf(call);
    if (review.reviewerId !== call.me.id) refuse(403, 15105);
    const { rating, content, medias } = call.readBody<ReviewBody>('rating');
    const changed = { rating, content, medias: mediasOf(call.world, medias, review.medias) };
    return created(call.views.review(Object.assign(review, changed)));
  },
};
