/*
 * Tests how made-up sellers react to a buyer, through the real routes of a service with partners
 * switched on. Each test gets a fresh service, acts as member 1, then moves the clock forward by a
 * minute and looks at the order or the last message of the room. Requests have to be finished
 * before the clock moves, since they set off the reactions.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createService, type Service } from '../createService';

let service: Service;
beforeEach(async () => {
  // Only `setTimeout` is faked, so promises and the handling of requests go on as usual. It is
  // done before the service is created, so that its timers are under control from the start.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  service = await createService({ origin: 'http://service', hasPartners: true });
});
afterEach(async () => {
  // The real timers return first, so that closing can't hang on a clock nobody moves.
  vi.useRealTimers();
  await service.close();
});

const asBuyer = (url: string, payload: object = {}) =>
  service.app.inject({
    method: 'POST',
    url,
    headers: { authorization: `Bearer ${service.signIn(1).access}` },
    payload,
  });

/**
 * Goes through the same three requests as a purchase in the app: a draft for the order number, a
 * quote for the amount, then the order itself. It returns the stored order, not a copy from the
 * response, so a test sees later changes of its status.
 */
async function buy() {
  const { world } = service;
  // Leaves out sellers 1 and 2, and takes a product with one piece left.
  const product = world.products.find(
    ({ sellerId, status, stock }) => sellerId > 2 && status === 0 && stock === 1,
  );
  const products = [{ id: product?.id, quantity: 1 }];
  const draft = (await asBuyer('/v3/payments/temp-orders', { products })).json();
  const quote = { products, delivery_method: 1 };
  const sums = (await asBuyer('/v3/payments/temp-purchase-amount', quote)).json();
  const placing = await asBuyer('/v3/payments/orders', {
    order_number: draft.order_number,
    payment_method_code: 'vbank',
    bank_code: '004',
    purchase_amount: sums.purchase_amount,
    delivery_method: 1,
    delivery_address_id: 1,
  });
  const { order_number } = placing.json();
  const order = world.orders.find((each) => each.order_number === order_number);
  expect(order?.order_status).toBe('ready');
  return { order, product };
}

it('a made-up seller approves the order, and accepts its cancellation', async () => {
  const { world } = service;
  const { order, product } = await buy();
  // One minute is enough for both the payment and the seller's approval, as the order was only
  // `ready` before.
  vi.advanceTimersByTime(60_000);
  expect(order?.order_status).toBe('approved');
  const room = world.rooms.find(({ productId }) => productId === product?.id);
  expect(room?.messages.at(-1)).toMatchObject({
    type: 'chat_message',
    writerId: product?.sellerId,
  });

  // The refund of a bank transfer needs an account.
  world.member(1).accounts = [];
  const { payment_id, order_number } = order ?? {};
  await asBuyer(`/v3/payments/orders/${order_number}/cancel/request`, {
    payment_id,
    cancel_reason_id: 1,
    cancel_reason_text: '',
  });
  // The seller accepts, but the refund waits for an account. The request for one is shown to the
  // buyer alone.
  vi.advanceTimersByTime(60_000);
  expect(order?.order_status).toBe('refund_pending');
  const type = expect.stringMatching(/refund_bank_account_register_request$/);
  expect(room?.messages.at(-1)).toMatchObject({ type, onlyFor: 1 });
});

it('a seller who is signed in on another phone approves orders themselves', async () => {
  const { order } = await buy();
  // Set after the purchase, when the seller is known, and before the clock moves. The payment
  // still arrives, but the order stops at `paid`.
  service.world.hasPhone = (id) => id === order?.sellerId;
  vi.advanceTimersByTime(60_000);
  expect(order?.order_status).toBe('paid');
});

it('a made-up seller answers a quick message', async () => {
  const { products, rooms } = service.world;
  const product = products.find(({ sellerId, status }) => sellerId > 2 && status === 0);
  await asBuyer(`/v3/stores/products/${product?.id}/quick-message/1`);
  vi.advanceTimersByTime(60_000);
  // Looked up after the answer, by product and buyer, since other members may have a room about
  // the same product.
  const room = rooms.find(({ productId, members }) => productId === product?.id && members.has(1));
  expect(room?.messages.at(-1)?.writerId).toBe(product?.sellerId);
});

it('a made-up seller answers a message, also after a fraud warning', async () => {
  const room = service.world.rooms.find(({ id }) => id === 1);
  const message = '010-1234-0000';
  await asBuyer('/api/v1/chatrooms/1/messages', { message_type: 'chat_message', message });
  // The search has the same digits as the message, without hyphens, and puts a warning at the end
  // of the room.
  await asBuyer('/v3/fraud/search', { keyword: '01012340000', room_id: 1 });
  expect(room?.messages.at(-1)?.type).toContain('fraud');
  vi.advanceTimersByTime(60_000);
  // The answer still comes although the last message was the warning and not the buyer's.
  expect(room?.messages.at(-1)).toMatchObject({ type: 'chat_message', message: '네, 좋아요!' });
});
