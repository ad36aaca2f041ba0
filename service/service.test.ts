/*
 * Tests the service from outside, over HTTP and sockets, while looking into its world of records
 * directly. One service runs for all tests and is reset before each, so a test may change records
 * without preparing them for the next. Typically a test picks fitting records, sends requests
 * through as, and compares answers, records or the frames collected by listen. Where the way to a
 * state doesn't matter, orders are moved with draftOrder and moveOrder instead of requests, and
 * the service's clock is moved to let days pass.
 */
import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { encryptedLocation } from '@/foundation/location';
import { messageTypes } from '@/stores/message/messageTypes';
import type {
  ChatMessage,
  ChatMessageType,
  ChatRoom,
  Comment,
  CrewChatRoom,
  CrewMember,
  CursorPage,
  FeedData,
  Notification,
  Order,
  OrderSummary,
  ProductData,
  PurchaseQuote,
  ServerFrame,
  Tokens,
  UserInfo,
} from '../src/records';
import { type Service, startService } from './testing';
import { quickMessages } from './world/configuration';
import { addMessage, roomAbout } from './world/rooms';
import { draftOrder, moveOrder } from './world/trade';
import type { Product, StoredOrder } from './world/types';

/**
 * Assigned in beforeAll, after the tests are declared. Tables for it.each therefore can't read it
 * directly and hold functions that do so later.
 */
let service: Service;
beforeAll(async () => {
  service = await startService();
});
beforeEach(() => service.reset());
afterAll(() => service.close());

/** Sends requests as a member. Also accepts absolute addresses, such as those of next pages. */
function as(userId: number, token = service.signIn(userId).access) {
  // The type parameter only describes the parsed answer for the compiler; nothing compares it with
  // the real body.
  return async <Body = Record<string, unknown>>(request: string, body?: unknown) => {
    // The request is split at its space, so an address must not contain one itself.
    const [method, path = ''] = request.split(' ');
    // new URL ignores the service's origin if the path is a full address. A text body is sent
    // unchanged, which is how a test can send broken JSON; other values are converted.
    const answer = await fetch(new URL(path, service.origin), {
      method,
      headers: { authorization: `Bearer ${token}`, 'content-type': 'application/json' },
      body: typeof body === 'string' ? body : JSON.stringify(body),
    });
    // Read as text first, because parsing an empty answer as JSON would throw.
    const text = await answer.text();
    return { status: answer.status, body: (text ? JSON.parse(text) : undefined) as Body };
  };
}

/** A product with a stock of one, whose seller isn't one of the members that the tests use. */
const onSale = () =>
  service.world.products.find(
    ({ sellerId, status, stock }) => sellerId > 3 && status === 0 && stock === 1,
  ) as Product;

/** The frames that a member's socket receives. */
async function listen(userId: number): Promise<ServerFrame[]> {
  // The array is returned while the socket is still open and goes on filling, so tests wait for
  // frames with vi.waitFor.
  const frames: ServerFrame[] = [];
  const { access } = service.signIn(userId);
  // The listener is attached while the socket is being set up, so the first frames can't slip past
  // it.
  await service.app.injectWS(`/ws/users/${userId}?token=${access}`, undefined, {
    onInit: (socket) =>
      socket.on('message', (data: Buffer) => frames.push(JSON.parse(String(data)))),
  });
  // Waits for the confirmed subscription. Otherwise a test could cause a message before the
  // service knows this socket.
  await vi.waitFor(() => expect(frames).toContainEqual({ type: 'subscription', status: 200 }));
  return frames;
}

it('shows members what others do: likes, follows and messages', async () => {
  // Anna is member 2 and Ben is member 3; the ids in the addresses below refer to them.
  const [anna, ben] = [as(2), as(3)];
  const { body: page } = await anna<CursorPage<FeedData>>('GET /v3/boards?page_size=50');
  // The post needs a crew, whose id is part of the address, and no like by Anna, so that her like
  // raises the count by exactly one.
  const post = page.results.find(({ type, is_like }) => type === 2 && !is_like) as FeedData;
  const inCrew = `/v3/crews/${post.crew?.id}/boards/${post.crew_board_id}`;

  expect(await anna(`POST ${inCrew}/like`)).toMatchObject({ status: 200 });
  const liked = { is_like: false, like_count: (post.like_count ?? 0) + 1 };
  // Anna liked the post by its number within the crew, and Ben reads it by its general id. Both
  // have to lead to the same record.
  const before = await ben<FeedData>(`GET /v3/boards/${post.id}`);
  expect(before.body.like_count).toBe(liked.like_count);
  const { body: lovers } = await ben<CursorPage<{ id: number }>>(`GET ${inCrew}/liked-users`);
  // The newest like comes first, so Anna heads the list.
  expect(lovers.results[0]?.id).toBe(2);

  // Clears both directions, since the prepared members may follow each other already.
  service.world.member(2).follows.delete(3);
  service.world.member(3).follows.delete(2);
  await anna('POST /accounts/users/3/follow');
  // The same follow seen from both ends: 1 for Anna, who follows, and 2 for Ben, who is followed.
  expect((await anna('GET /accounts/users/3')).body).toMatchObject({ data: { follow_status: 1 } });
  expect((await ben('GET /accounts/users/2')).body).toMatchObject({ data: { follow_status: 2 } });

  const product = service.world.products.find((each) => each.sellerId > 3 && each.status === 0);
  // The seller's socket must be open before the question is sent, or there would be nobody to
  // receive the frame.
  const frames = await listen(product?.sellerId ?? 0);
  const { body: asked } = await anna(`POST /v3/stores/products/${product?.id}/quick-message/1`);
  await vi.waitFor(() =>
    expect(frames).toContainEqual(
      expect.objectContaining({ type: 'chat_message', room_id: asked.room_id, unread_count: 1 }),
    ),
  );
});

it.each([
  ["a product's seller is named on its page, not in lists", 'user', 'stores/products'],
  ['posts of lists have a writer, but no mark for own ones', 'is_writer', 'boards'],
])('sends only what is promised there: %s', async (_, field, path) => {
  const { body } = await as(1)<CursorPage<{ id: number }>>(`GET /v3/${path}`);
  expect(body.results[0]).not.toHaveProperty(field);
});

it.each([
  ['boards', 'POST /v3/boards/:id/block'],
  ['recent-viewed-products', 'POST /accounts/users/add-block-goods'],
])('also leaves hidden records out of the home: %s', async (section, hide) => {
  const call = as(1);
  // Returns the ids in the order shown, since the comparison below is about positions as well.
  const read = async () => {
    const { body } = await call<CursorPage<{ id: number }>>(`GET /v3/home-modules/${section}`);
    return body.results.map(({ id }) => id);
  };
  const [first = -1, ...others] = await read();
  // One call serves both rows: posts carry the id in the address, products in the body.
  await call(hide.replace(':id', String(first)), { block_goods_id: first });
  // Another record may move up into the free place, so only the old length minus one is compared:
  // after hiding 7 in [7, 5, 3], both [5, 3] and [5, 3, 9] are right.
  expect((await read()).slice(0, others.length)).toEqual(others);
});

it.each([
  ['liked-products', 'like_products_count', 'POST /accounts/users/add-block-goods'],
  ['interested-boards', 'interested_board_count', 'POST /v3/boards/:id/block'],
] as const)(
  'neither lists nor counts records hidden after they were marked: %s',
  async (list, count, hide) => {
    const call = as(1);
    const read = async () =>
      (await call<CursorPage<{ id: number }>>(`GET /v3/accounts/users/1/${list}`)).body;
    // The total is read before hiding, as the prepared number of marks isn't fixed here.
    const { results, total_count = 0 } = await read();
    const [first, second] = results;
    await call(hide.replace(':id', String(first?.id)), { block_goods_id: first?.id });
    const left = await read();
    // With the first record hidden, the second heads the list and the total drops by one.
    // Comparing both at once shows which of the two went wrong.
    expect([left.results[0]?.id, left.total_count]).toEqual([second?.id, total_count - 1]);
    // The same number is also part of the member's data at sign-in and has to agree with the list.
    expect(service.signIn(1).user[count]).toBe(total_count - 1);
  },
);

it('pages neither repeat nor skip rows when some are added or removed in between', async () => {
  const { products } = service.world;
  const read = as(2);
  // The list shows the newest first, while new products are added at the end of the array, hence
  // the reversal. It is copied before the array changes.
  const expected = products.map(({ id }) => id).reverse();
  const first = await read<CursorPage<ProductData>>('GET /v3/stores/products?page_size=4');
  // The last row of the page is deleted, and a new one appears at the top.
  products.splice(
    products.findIndex(({ id }) => id === first.body.results[3]?.id),
    1,
  );
  // The copy has the newest product's date, so it sorts to the start, ahead of the place where the
  // second page goes on.
  const top = products.at(-1) as (typeof products)[number];
  products.push({ ...top, id: 99_999 });
  // The second page has to continue after a row that no longer exists.
  const second = await read<CursorPage<ProductData>>(`GET ${first.body.next}`);
  const shown = [...first.body.results, ...second.body.results].map(({ id }) => id);
  // Two pages of four must equal the first eight of the original order: the deleted row was
  // already shown, and the new one belongs to a part already passed.
  expect(shown).toEqual(expected.slice(0, 8));
});

it('refuses, delays, drops and reorders responses on request, and records requests', async () => {
  const call = as(2);
  // Opening a product adds one view, so this number tells whether a request reached its handler,
  // even if the answer was replaced or lost.
  const viewsOf = () => service.world.products[0]?.view_count ?? 0;
  const before = viewsOf();
  const detail = 'GET /v3/stores/products/1';

  // A prepared refusal answers in place of the handler, so the views stay the same.
  service.next('GET /v3/stores/products/:id', { status: 403, body: { code: 55502 } });
  expect(await call(detail)).toEqual({ status: 403, body: { code: 55502 } });
  expect(viewsOf()).toBe(before);

  // The handler runs and its answer is lost, as when a connection breaks too late: the caller sees
  // a failure although the view was counted.
  service.next(detail, { drop: true });
  await expect(call(detail)).rejects.toThrow();
  expect(viewsOf()).toBe(before + 1);

  // With isDone the handler does its work before the error is sent. Without it, as in the first
  // case, nothing would be counted.
  service.next(detail, { status: 504, isDone: true });
  expect(await call(detail)).toEqual({ status: 504, body: {} });
  expect(viewsOf()).toBe(before + 2);

  // Both of the next two product requests are held back, so the test can choose which answer goes
  // first.
  service.next('GET /v3/stores/products/*', { hold: true, times: 2 });
  const order: number[] = [];
  // Each answer notes its id when it arrives; the array then shows the order of arrival, not of
  // sending.
  const answers = [1, 2].map((id) =>
    call(`GET /v3/stores/products/${id}`).then(() => order.push(id)),
  );
  // Three requests were made above, and these two make five.
  await vi.waitFor(() => expect(service.requests('GET *')).toHaveLength(5));
  // Leaves time for an answer that wasn't held to arrive, which would then spoil the order below.
  await new Promise((resolve) => setTimeout(resolve, 50));
  // Letting the last request go first turns the order 1, 2 into 2, 1.
  await service.release('last');
  await Promise.all(answers);
  expect(order).toEqual([2, 1]);

  // Tests in another process use the same controls over HTTP.
  await call('POST /__control/next', ['*', { status: 500 }]);
  expect((await call(detail)).status).toBe(500);
  // Prepared answers are recorded with the status that the caller saw.
  expect(service.requests(detail).map(({ status }) => status)).toContain(500);
});

it.each([
  ['its own page', () => ({ origin: service.origin }), 200],
  ['another site', () => ({ origin: 'https://shop.example' }), 403],
  ['a page without a site', () => ({ origin: 'null' }), 403],
  ['this computer', () => ({ host: 'localhost:4100' }), 200],
  ['a phone in the same network', () => ({ host: '192.168.0.10:4100' }), 200],
  ['a site whose name leads to this computer', () => ({ host: 'shop.example:4100' }), 403],
])('answers %s with its data or a refusal', async (_, headers, status) => {
  // inject lets the test set the origin and host headers itself, so no other site or phone is
  // needed.
  const answer = await service.app.inject({
    method: 'POST',
    url: '/__control/reset',
    headers: headers(),
  });
  expect(answer.statusCode).toBe(status);
});

it.each([
  ['a page of the service', () => `${service.origin}/web/goods/5`, 302],
  ['another site', () => 'https://shop.example/web/goods/5', 404],
  ['a site whose address begins like that of the service', () => `${service.origin}@ab.pw`, 404],
])('a short link leads to no other site: %s', async (_, target, status) => {
  // The target is encoded so that its own special characters stay within the one parameter.
  const url = `/s?link=${encodeURIComponent(target())}`;
  const { statusCode, headers } = await service.app.inject({ url });
  expect(statusCode).toBe(status);
  // The redirect must name the target unchanged, and a refusal must name no address at all. In the
  // third row, everything before the @ is user information by the rules of URLs, so the host is a
  // different one although the text begins like the service's own address. Comparing beginnings
  // wouldn't tell them apart.
  expect(headers.location).toBe(status === 302 ? target() : undefined);
});

it("access tokens expire by the service's clock and can be renewed", async () => {
  const { access, refresh } = service.signIn(2);
  // The token is passed on purpose. Without it, as would sign in by itself, and the test couldn't
  // use the same token for the renewal.
  const call = as(2, access);
  expect((await call('GET /accounts/users/2')).status).toBe(200);
  // 25 hours are longer than an access token lasts; moving the clock spares the wait.
  service.clock.move(25 * 3_600_000);
  expect((await call('GET /accounts/users/2')).status).toBe(401);
  // This request still carries the expired token in its header, so the renewal must depend on the
  // refresh token in the body.
  const { body } = await call('POST /v3/authentications/tokens/refresh', { refresh });
  expect((await as(2, String(body.access))('GET /accounts/users/2')).status).toBe(200);
});

it('decrypts positions', async () => {
  // Encrypts with the app's own function, so both sides have to agree on the format.
  const position = encryptedLocation({ la: 37.551, lo: 127.041 });
  // The encrypted parts become query parameters beside the plain distance.
  const query = new URLSearchParams({ ...position, distance: '3' });
  const { body } = await as(2)<{ data: CursorPage<{ dong: string }> }>(
    `GET /accounts/area?${query}`,
  );
  expect(body.data.results[0]?.dong).toBe('성수동1가');
});

/**
 * Latitudes end at 90, so 91 is well formed but impossible.
 */
const beyondPole = { category_id: 1, content: '', location: { latitude: 91, longitude: 127 } };

it.each([
  ['an unencrypted position', 'GET /accounts/area?la=37.5&lo=127', undefined, 400],
  ["a body that isn't JSON", 'POST /v3/boards', '{"content":', 400],
  ['a body with another format', 'POST /v3/boards', [null], 400],
  ['a position outside the Earth', 'POST /v3/boards', beyondPole, 400],
  ["Apple's own push token", 'POST /v1/devices/fcm', { registration_id: '0a1bc8' }, 400],
  ['a missing field', 'POST /accounts/users/sms-login', { mobile: 1 }, 400],
  ['an empty field', 'POST /accounts/users/set-nickname', { nickname: null }, 400],
  ['a field of another type', 'POST /v3/boards', { category_id: 1, content: '', medias: 5 }, 400],
  ['an invalid address', 'GET /v3/boards/%E0%A4%A', undefined, 404],
  ['an unknown record', 'GET /v3/stores/products/-1', undefined, 404],
  ['an unknown address', 'GET /v3/nothing', undefined, 404],
])(
  'responds to %s with a status and a code, and keeps running',
  async (_, request, body, status) => {
    // A row with undefined sends no body, and a row with text sends it as it stands, which gives
    // the unfinished JSON.
    const call = as(2);
    // The exact code doesn't matter here; a number has to be there, since the app reads it from
    // any refusal.
    expect(await call(request, body)).toEqual({ status, body: { code: expect.any(Number) } });
    // A second, ordinary request shows that the failure didn't take the service down.
    expect((await call('GET /accounts/users/2')).status).toBe(200);
  },
);

/**
 * Registered by the seller in the middle of the purchase test, after an approval without an
 * account was refused.
 */
const account = {
  bank_code: '004',
  bank_account_number: '12345678901',
  bank_account_holder: '파는이',
  is_default: true,
};

it('runs a purchase from the payment to the reviews', async () => {
  // The product has no options, so the order needs no choice, and no rooms, so the chat compared
  // at the end holds nothing but this trade.
  const product = service.world.products.find(
    ({ id, sellerId, status, stock, options }) =>
      sellerId > 3 &&
      status === 0 &&
      stock === 1 &&
      options?.length === 0 &&
      !service.world.rooms.some(({ productId }) => productId === id),
  );
  const [buyer, seller] = [as(1), as(product?.sellerId ?? 0)];
  const products = [{ id: product?.id, quantity: 1 }];
  // The draft comes first, then the amount, then the order, which refers to the draft and repeats
  // the amount.
  const { body: draft } = await buyer<Order>('POST /v3/payments/temp-orders', { products });
  const quote = { products, delivery_method: 1 };
  // The amount is asked for instead of calculated here, since the order must name exactly what the
  // service would charge.
  const { body: sums } = await buyer<PurchaseQuote>(
    'POST /v3/payments/temp-purchase-amount',
    quote,
  );
  const { body: placed } = await buyer<Order>('POST /v3/payments/orders', {
    order_number: draft.order_number,
    payment_method_code: 'card',
    purchase_amount: sums.purchase_amount,
    delivery_method: 1,
    delivery_address_id: 1,
  });
  // Placing gives the order a number of its own; the draft's number isn't used after this.
  const { order_number } = placed;
  expect(order_number).not.toBe(draft.order_number);
  const path = `/v3/payments/orders/${order_number}`;
  // Until it is paid for, the order doesn't block the product for other buyers or the seller.
  const { body: unsold } = await seller<ProductData>(`GET /v3/stores/products/${product?.id}`);
  expect(unsold.order?.order_number).not.toBe(order_number);

  // Stands in for the payment gateway, which reports the paid amount as text.
  const pay = (amount: number) =>
    buyer(`POST /gateway/orders/${order_number}/paid`, { amount: String(amount) });
  const wrongAmount = { status: 400, body: { code: 25115 } };
  // One less than the price is refused, and the order stays payable: the right amount is accepted
  // on the next line.
  expect(await pay(sums.purchase_amount - 1)).toEqual(wrongAmount);
  expect((await pay(sums.purchase_amount)).status).toBe(200);
  const { body: paid } = await buyer<Order>(`GET ${path}`);
  const payment = { payment_id: paid.payment_id };
  // Approving is up to the seller, so the buyer is refused even with the right payment id.
  expect((await buyer(`POST ${path}/approve`, payment)).status).toBe(403);
  const withoutAccount = { status: 404, body: { code: 25304 } };
  // The seller has no account yet to which the money could go. The refusal changes nothing, so the
  // same request succeeds once an account exists.
  expect(await seller(`POST ${path}/approve`, payment)).toEqual(withoutAccount);
  await seller('POST /v3/payments/bank-accounts', account);
  expect((await seller(`POST ${path}/approve`, { payment_id: '' })).status).toBe(404);
  expect((await seller(`POST ${path}/approve`, payment)).status).toBe(200);
  // The order has left the paid state, so a second approval has nothing to approve.
  expect((await seller(`POST ${path}/approve`, payment)).status).toBe(403);
  // The gateway repeats its notification.
  expect((await pay(sums.purchase_amount)).status).toBe(200);
  expect((await buyer(`POST ${path}/confirm`, payment)).status).toBe(200);
  // The record picked at the start is the one the service changes, so it can be compared without
  // another request.
  expect(product).toMatchObject({ status: 2, stock: 0 });
  const review = { rating: 5, product_id: product?.id, order_number };
  // While the seller blocks the buyer, no review is accepted; after the block ends, the same
  // review is.
  await seller('POST /accounts/users/1/block');
  const toBlocking = { status: 403, body: { code: 15104 } };
  expect(await buyer('POST /reviews', review)).toEqual(toBlocking);
  await seller('DELETE /accounts/users/1/block');
  expect((await buyer('POST /reviews', review)).status).toBe(201);
  // One purchase gives the buyer one review, and the second attempt has a code of its own.
  expect(await buyer('POST /reviews', review)).toMatchObject({
    status: 403,
    body: { code: 15103 },
  });
  const { body: order } = await seller<Order>(`GET ${path}`);
  expect(order).toMatchObject({ order_status: 'confirmed', review: null, review_status: 1 });

  const room = service.world.rooms.find(({ productId }) => productId === product?.id);
  // The common beginning of the types is cut off to keep the list below readable.
  const told = room?.messages.map(({ type }) => type.replace('chat_system_message_', ''));
  // The comparison is exact: neither the refused attempts nor the repeated notification of the
  // gateway may have left a message.
  expect(told).toEqual([
    'order_paid',
    'order_approved',
    'order_delivery_address',
    'order_confirmed',
    'review_product_created',
  ]);
});

it('sells a product once and at its current price, and offers it again after a cancellation', async () => {
  const product = onSale();
  const products = [{ id: product.id, quantity: 1 }];
  // Returns the body alone, as one test step expects a refusal's code where the others expect a
  // draft.
  const draft = async (buyer: number) => {
    const { body } = await as(buyer)<Order>('POST /v3/payments/temp-orders', { products });
    return body;
  };
  // Pays by transfer to a virtual account and uses delivery method 0, which needs no address.
  const place = (buyer: number, { order_number }: Order, purchase_amount: number) =>
    as(buyer)<Order>('POST /v3/payments/orders', {
      order_number,
      purchase_amount,
      payment_method_code: 'vbank',
      bank_code: '004',
      delivery_method: 0,
    });
  // A blocked member can't order.
  await as(product.sellerId)('POST /accounts/users/1/block');
  // The seller blocks the member before the draft, so the refusal comes at the very first step.
  expect(await draft(1)).toEqual({ code: 25113 });
  await as(product.sellerId)('DELETE /accounts/users/1/block');
  // Both drafts exist before either is placed: a draft takes nothing from the stock, so two
  // members can hold one for the same single piece.
  const [mine, other] = [await draft(1), await draft(2)];
  const quote = { products, delivery_method: 0 };
  const { body: sums } = await as(1)<Order>('POST /v3/payments/temp-purchase-amount', quote);
  const amount = sums.purchase_amount;
  // Changes the record behind the buyer's back. The amount from before no longer fits and is
  // refused, and after the price is restored the same draft works.
  product.price += 1000;
  expect(await place(1, mine, amount)).toEqual({ status: 400, body: { code: 25115 } });
  product.price -= 1000;
  const { status, body: placed } = await place(1, mine, amount);
  expect(status).toBe(200);
  // With this method the piece is taken when the order is placed, before any money has arrived.
  expect(product.stock).toBe(0);
  // The first refusal is for a draft that was used already, the second for a product without
  // stock.
  expect((await place(1, mine, amount)).status).toBe(403);
  expect((await place(2, other, amount)).status).toBe(403);

  const path = `/v3/payments/orders/${placed.order_number}`;
  const { body: order } = await as(1)<Order>(`GET ${path}`);
  const payment = { payment_id: order.payment_id };
  const reason = { ...payment, cancel_reason_id: 1, cancel_reason_text: '' };
  // Another member can't ask for the cancellation, and the buyer can't accept their own request;
  // that is the seller's part.
  expect((await as(2)(`POST ${path}/cancel/request`, reason)).status).toBe(403);
  expect((await as(1)(`POST ${path}/cancel/request`, reason)).status).toBe(200);
  expect((await as(1)(`POST ${path}/cancel/accept`, payment)).status).toBe(403);
  expect((await as(product.sellerId)(`POST ${path}/cancel/accept`, payment)).status).toBe(200);
  // A cancelled order can't be paid any more.
  const paid = `POST /gateway/orders/${placed.order_number}/paid`;
  expect((await as(1)(paid, { amount: String(amount) })).status).toBe(403);
  // The cancellation gives the piece back and puts the product on sale again.
  expect(product).toMatchObject({ status: 0, stock: 1 });
  // With two pieces, the second purchase leaves one on sale at status 0, and the third takes the
  // last and turns the status to 1. Member 2's draft, refused earlier for lack of stock, still
  // serves here.
  product.stock = 2;
  const { body: second } = await place(2, other, amount);
  expect(product).toMatchObject({ status: 0, stock: 1 });
  const { body: third } = await place(3, await draft(3), amount);
  expect(product).toMatchObject({ status: 1, stock: 0 });

  // Each buyer's chat shows their own order, also while it is being refunded.
  for (const status of ['paid', 'refund_pending'] as const) {
    service.moveOrder(second.order_number, status);
    // The seller opens both chats. Two orders of one product exist, so the order shown has to
    // follow the buyer of the room and not simply be the latest.
    const ordersInChats = [2, 3].map(async (buyer) => {
      const { id } = roomAbout(service.world, product, buyer);
      const path = `GET /v3/chats/chatrooms/${id}`;
      const { body } = await as(product.sellerId)<{ data: ChatRoom }>(path);
      return body.data.product?.order?.order_number;
    });
    expect(await Promise.all(ordersInChats)).toEqual([second.order_number, third.order_number]);
  }
});

it("an edit during a payment doesn't restore the stock, and the seller can offer a sold product again", async () => {
  const { world } = service;
  // An option is needed, because the test also follows its id through an edit.
  const product = world.products.find(
    ({ sellerId, status, stock, options }) =>
      sellerId > 3 && !status && stock === 1 && options?.[0],
  ) as Product;
  const seller = as(product.sellerId);
  const [chosen] = product.options ?? [];
  const order = draftOrder(world, product, 1);
  // This opens the seller's form: the service remembers a stock of 1, from which the edit is
  // measured.
  const { body: shown } = await seller<ProductData>(`GET /v3/stores/products/${product.id}`);
  expect(shown.stock).toBe(1);
  // The piece is sold while the form is still open.
  moveOrder(world, order, 'paid');
  const form = {
    title: '고침',
    price: product.price,
    activity_id: 1,
    category_ids: [],
    image_ids: [],
  };
  // The form still claims one piece, and its option names the unit without an id.
  await seller(`PUT /v3/stores/products/${product.id}`, {
    ...form,
    stock: 1,
    options: [{ unit: chosen?.unit }],
  });
  // One sent, minus one shown, plus none left gives 0. The option got its earlier id back because
  // its unit is the same, so the buyer's order still finds it.
  expect(product).toMatchObject({ title: '고침', stock: 0, options: [{ id: chosen?.id }] });

  for (const status of ['approved', 'confirmed'] as const) moveOrder(world, order, status);
  // The purchase is complete, so offering the product again ends its hold on the product and
  // brings one piece back.
  await seller(`POST /v3/stores/products/${product.id}/reservation`, { status: 0 });
  // The old order goes on to its payout. That must not reappear on the product, which now stands
  // for another piece.
  moveOrder(world, order, 'settle_pending');
  const { body } = await seller<ProductData>(`GET /v3/stores/products/${product.id}`);
  expect(body).toMatchObject({ status: 0, stock: 1, order: null });

  // Raising the stock of a sold product has the same effect.
  await seller(`POST /v3/stores/products/${product.id}/reservation`, { status: 2, user_id: 1 });
  expect(product).toMatchObject({ status: 2, stock: 0 });
  // Needed before the edit: the service has to remember a stock of 0, so that the form's 1 counts
  // as one added piece. Measured against the earlier 1, the result would be 0.
  await seller(`GET /v3/stores/products/${product.id}`);
  // The product had no stock, so the edit also puts it back on sale.
  const { body: edited } = await seller<ProductData>(`PUT /v3/stores/products/${product.id}`, {
    ...form,
    stock: 1,
  });
  expect(edited).toMatchObject({ status: 0, stock: 1, order: null });
});

it('an edit changes stock and price by what the seller changed, whatever was sold meanwhile', async () => {
  const { world } = service;
  // A fixed product; its price, stock and options are replaced below, so its prepared values don't
  // matter.
  const product = world.products.find(({ id }) => id === 12) as Product;
  // Both units have the same id and differ in the option inside, 0 for M and 1 for L. A comparison
  // by the unit's id alone would mix them up.
  const units = ['M', 'L'].map((title, index) => ({
    id: 1,
    title: '',
    options: [{ id: index, title }],
  }));
  const option = (index: number, stock: number) => ({
    id: index + 1,
    unit: units[index],
    stock,
    is_stock_managed: true,
  });
  // One M and two L make a total of three.
  Object.assign(product, { price: 40_000, stock: 3, options: [option(0, 1), option(1, 2)] });
  const seller = as(product.sellerId);
  // Sends a full form with the total as the sum of the options, as the seller's app would.
  const edit = (price: number, stocks: number[]) =>
    seller<ProductData>(`PUT /v3/stores/products/${product.id}`, {
      ...{ title: '고침', price, activity_id: 1, category_ids: [], image_ids: [] },
      stock: stocks.reduce((sum, stock) => sum + stock, 0),
      options: stocks.map((stock, index) => option(index, stock)),
    });
  // Opens the form at a total of 3, with 1 and 2.
  await seller(`GET /v3/stores/products/${product.id}`);
  const options = [{ id: 1, title: 'M', quantity: 1 }];
  // The buyer chooses one M, so the sale has to lower that option as well as the total.
  const line = { quantity: 1, total_price: 40_000, total_delivery_fee: 0, options };
  moveOrder(world, draftOrder(world, product, 1, line), 'paid');
  // Puts the total in front of the options, so that one comparison covers both.
  const stocks = ({ stock, options: all = [] }: ProductData) => [
    stock,
    ...all.map((each) => each.stock),
  ];
  // The form was opened before the M was sold.
  expect(stocks((await edit(39_000, [1, 2])).body)).toEqual([2, 0, 2]);
  // The seller adds one M.
  expect(stocks((await edit(39_000, [1, 2])).body)).toEqual([3, 1, 2]);
  // The M is no longer offered when its order is refunded.
  product.options = product.options?.slice(1);
  // The purchase made above is the newest order.
  const [order] = world.orders.slice(-1);
  if (order) moveOrder(world, order, 'refund_pending');
  // The refunded M has no option to return to, so the total is 2, the stock of the L alone.
  expect(stocks(product)).toEqual([2, 2]);
  // The first edit lowered the price to 39,000 and the second repeated it, so the price before the
  // drop is still the one remembered.
  expect(product.previous_price).toBe(40_000);
});

it('charges the current delivery fee, also after another delivery method was tried', async () => {
  // Changes the product's own record, so the service charges this fee from here on.
  const product = Object.assign(onSale(), { delivery_fee: 3000 });
  const buyer = as(1);
  const products = [{ id: product.id, quantity: 1 }];
  const { body: order } = await buyer<Order>('POST /v3/payments/temp-orders', { products });
  // Asks what an order would cost with a delivery method, without placing it.
  const sumFor = async (delivery_method: number) => {
    const path = 'POST /v3/payments/temp-purchase-amount';
    return (await buyer<Order>(path, { products, delivery_method })).body.purchase_amount;
  };
  const place = async (delivery_method: number, purchase_amount: number) => {
    const { order_number } = order;
    // The address is sent with both methods, so that the method alone makes the difference.
    const [address] = service.world.member(1).addresses;
    const { status } = await buyer('POST /v3/payments/orders', {
      order_number,
      purchase_amount,
      payment_method_code: 'card',
      delivery_method,
      delivery_address_id: address?.id,
    });
    return status;
  };
  const before = await sumFor(1);
  product.delivery_fee = 5000;
  // The buyer saw a sum with a fee of 3,000, and the seller now asks for 5,000, so the old sum is
  // refused.
  expect(await place(1, before)).toBe(400);
  // The same draft is placed with method 0 and then with method 1. A fee kept from the first
  // attempt would make the second amount wrong.
  expect(await place(0, await sumFor(0))).toBe(200);
  expect(await place(1, await sumFor(1))).toBe(200);
});

it("a refund doesn't affect the next buyer of the product, and a refused cancellation changes nothing", async () => {
  const { world, clock } = service;
  const product = onSale();
  // Goes straight from the draft to paid, since the steps of the payment don't matter here.
  const buy = (buyerId: number) => moveOrder(world, draftOrder(world, product, buyerId), 'paid');
  const first = buy(1);
  // The pending refund has put the product back on sale, which is why member 3 can open a room on
  // the next line.
  moveOrder(world, first, 'refund_pending');
  await as(3)(`POST /v1/goods/${product.id}/join-room`);
  const { body } = await as(product.sellerId)<CursorPage<ChatRoom>>('GET /v3/chats/chatrooms');
  // A row is found by product and by member, as the seller has a room with each of them for the
  // same product.
  const shownTo = (userId: number) =>
    body.results.find(
      ({ product: about, users }) =>
        about?.id === product.id && users?.some(({ id }) => id === userId),
    )?.product?.order?.order_status;
  // The first buyer still sees their refund, while member 3, who has only asked, sees no order.
  expect([shownTo(1), shownTo(3)]).toEqual(['refund_pending', undefined]);
  const second = buy(2);
  // The first refund ends after the second purchase began. It must not free the product, which
  // belongs to member 2 by now.
  moveOrder(world, first, 'refunded');
  expect(product).toMatchObject({ status: 1, under_reservations: [{ id: 2 }] });

  // Kept before the request, to compare it after a day has passed.
  const { paidAt } = second;
  moveOrder(world, second, 'cancel_requested');
  clock.move(86_400_000);
  // Going back to paid is how the seller refuses. The payment's original time has to stay,
  // although the state is entered a second time.
  moveOrder(world, second, 'paid');
  expect(second.paidAt).toBe(paidAt);
});

it('confirms a purchase seven days after its approval, and cancels it three days after an unanswered request', async () => {
  const { world, clock } = service;
  const DAY = 24 * 3_600_000;
  // Each call finds another product, because the sold one is no longer on sale.
  const sell = () => {
    const product = onSale();
    const order = moveOrder(world, draftOrder(world, product, 1), 'paid');
    return { product, order: moveOrder(world, order, 'approved') };
  };
  // The first order runs undisturbed, the second has its cancellation refused, and the third gets
  // no answer.
  const [{ product, order }, refused, unanswered] = [sell(), sell(), sell()];
  for (const doubted of [refused, unanswered]) moveOrder(world, doubted.order, 'cancel_requested');
  const approved = Date.parse(order.approvedAt ?? '');
  // Two days are less than the three after which an unanswered request is granted.
  clock.move(2 * DAY);
  expect(unanswered.order.order_status).toBe('cancel_requested');
  // The refusal approves the order anew on day 2, and its seven days start again from there.
  moveOrder(world, refused.order, 'approved');
  // The clock now stands at 8.5 days after the first approval.
  clock.move(6.5 * DAY);

  const told = roomAbout(world, product, 1).messages.slice(-2);
  // The messages carry the times at which they were due, days 6 and 7, although the clock jumped
  // over both in one step.
  expect(told.map(({ type, created_at }) => [type, Date.parse(created_at) - approved])).toEqual([
    ['chat_system_message_order_to_be_confirmed', 6 * DAY],
    ['chat_system_message_order_confirmed', 7 * DAY],
  ]);
  expect(product.status).toBe(2);
  const { body } = await as(1)<CursorPage<OrderSummary>>(
    'GET /v3/accounts/users/1/order-products/as-buyer',
  );
  const shown = body.results.find(({ order_number }) => order_number === order.order_number);
  // The settlement counts from the confirmation, so its time equals that of the last message.
  expect(shown).toMatchObject({
    order_status: 'confirmed',
    settlement_requested_at: told[1]?.created_at,
  });

  // The request was made on day 0 and expired on day 3: the money goes back and the product is on
  // sale again.
  expect(unanswered.order.order_status).toBe('refund_pending');
  expect(unanswered.product.status).toBe(0);
  // Approved anew on day 2, this order is due on day 9, so it is still open at 8.5 and confirmed
  // at 9.5.
  expect(refused.order.order_status).toBe('approved');
  clock.move(DAY);
  expect(refused.order.order_status).toBe('confirmed');
});

it.each([
  ['ready', 'cancel_timeout'],
  ['cancel_requested', 'cancel_unpaid'],
] as const)('ends an unpaid order after a day if it is "%s"', async (status, end) => {
  const { world, clock } = service;
  const product = onSale();
  const order = draftOrder(world, product, 1);
  // The virtual account expires exactly one day after the order.
  const expiry = new Date(clock.now() + 86_400_000).toISOString();
  // The draft skipped the payment routes, so the expiry is written into the order by hand, before
  // the move to ready.
  Object.assign(order, { purchase: { vbank_account_expired_at: expiry } });
  moveOrder(world, order, 'ready');
  if (status !== 'ready') moveOrder(world, order, status);
  // 86,000 seconds stay 400 short of the day, and the next 800 pass it by 400, so the change has
  // to happen in between.
  clock.move(86_000_000);
  expect(order.order_status).toBe(status);
  clock.move(800_000);
  // The end depends on the state: an order that merely waited times out, while one with a
  // cancellation request counts as cancelled unpaid.
  expect(order.order_status).toBe(end);
  expect(order.cancelledAt).toBeDefined();
  const buy = { products: [{ id: product.id, quantity: 1 }] };
  // Another member can order afterwards, so the ended order no longer holds the piece.
  expect(await as(2)('POST /v3/payments/temp-orders', buy)).toMatchObject({ status: 200 });
});

it('a completed sale by hand stays when the seller reserves newly added stock for another buyer', async () => {
  const product = onSale();
  const { id, sellerId, title, price } = product;
  const reserve = (status: number, user_id: number) =>
    as(sellerId)(`POST /v3/stores/products/${id}/reservation`, { status, user_id });
  // Status 2 sells by hand and takes the only piece.
  await reserve(2, 1);
  const form = { title, price, activity_id: 1, category_ids: [], image_ids: [], stock: 1 };
  // The seller hasn't opened the product before, so the form's stock counts as it is: 1 - 0 + 0 =
  // 1.
  await as(sellerId)(`PUT /v3/stores/products/${id}`, form);
  await reserve(1, 2);
  const placed = service.world.orders.filter(({ productId }) => productId === id);
  // The second deal must not revoke the first, which was complete before the stock was raised.
  expect(placed.slice(-2)).toMatchObject([
    { buyerId: 1, order_status: 'completed' },
    { buyerId: 2, order_status: 'reserved' },
  ]);
  // A reservation by hand leaves the stock alone; the piece is taken when the sale is completed.
  expect(product.stock).toBe(1);
});

it('the second of two pieces can be traded by hand while the first is being paid for', async () => {
  const { world } = service;
  const product = onSale();
  product.stock = 2;
  // An order that waits for its payment already takes one of the two pieces.
  const paid = moveOrder(world, draftOrder(world, product, 1), 'ready');
  const change = async (status: number, user_id?: number) => {
    const path = `POST /v3/stores/products/${product.id}/reservation`;
    return (await as(product.sellerId)(path, { status, user_id })).status;
  };
  // The states of one buyer's orders for this product, so a revoked deal would show up as a
  // missing entry.
  const tradesOf = (buyer: number) =>
    world.orders
      .filter(({ productId, buyerId }) => productId === product.id && buyerId === buyer)
      .map(({ order_status }) => order_status);
  // The buyer's own order is running, and the other piece is on sale already.
  expect([await change(2, 1), await change(0)]).toEqual([403, 403]);

  // One piece is left, so the running payment of member 1 doesn't stand in the way of member 2.
  expect(await change(1, 2)).toBe(200);
  for (const status of ['paid', 'approved', 'confirmed'] as const) moveOrder(world, paid, status);
  // The first purchase runs to its end without touching the reservation of the other piece.
  expect(product).toMatchObject({ status: 1, stock: 1, under_reservations: [{ id: 2 }] });
  expect(await change(0)).toBe(200);

  const last = moveOrder(world, draftOrder(world, product, 3), 'paid');
  // Member 3 has paid for the last piece. A payment is running, the stock is 0 and no deal by hand
  // is open, so there is nothing to reserve.
  expect(await change(1, 2)).toBe(403);
  moveOrder(world, last, 'refund_pending');
  // The refund has freed the piece, and the seller can sell it by hand.
  expect(await change(2, 2)).toBe(200);
  expect([tradesOf(1), tradesOf(2), product.stock]).toEqual([['confirmed'], ['completed'], 0]);
});

it('a sale by hand stays when another purchase is cancelled or another sale is taken back', async () => {
  const { world } = service;
  const product = onSale();
  product.stock = 2;
  const paid = moveOrder(world, draftOrder(world, product, 1), 'paid');
  const change = (status: number, user_id: number) =>
    as(product.sellerId)(`POST /v3/stores/products/${product.id}/reservation`, { status, user_id });
  // Lists the buyers of completed sales by hand, in the order of the sales.
  const buyers = () =>
    world.orders
      .filter((order) => order.productId === product.id && order.order_status === 'completed')
      .map(({ buyerId }) => buyerId);
  // One piece is being paid for, and this sells the other, so the stock is 0.
  await change(2, 2);
  moveOrder(world, paid, 'refund_pending');
  // The refund returns its own piece only. The sale to member 2 stays.
  expect(product).toMatchObject({ status: 0, stock: 1 });
  await change(2, 3);
  expect(buyers()).toEqual([2, 3]);
  // Names the buyer whose sale is taken back. Without that, the latest sale, to member 3, would be
  // chosen.
  await change(0, 2);
  expect(buyers()).toEqual([3]);
  expect(product).toMatchObject({ status: 0, stock: 1 });
});

it('shows each of two buyers their own reservation', async () => {
  const { world } = service;
  const product = onSale();
  product.stock = 2;
  // Two purchases use up both pieces, so the product counts as reserved for two members at once.
  for (const buyerId of [1, 2]) moveOrder(world, draftOrder(world, product, buyerId), 'paid');
  const { body: asked } = await as(product.sellerId)<CursorPage<{ id: number }>>(
    `GET /v3/stores/products/${product.id}/reservation-users`,
  );
  for (const id of [1, 2]) {
    // The seller's list marks both as buyers, while each buyer's own chat below names only
    // themselves.
    expect(asked.results).toContainEqual(expect.objectContaining({ id, reservation_status: 1 }));
    const { body: room } = await as(id)<{ data: ChatRoom }>(
      `POST /v1/goods/${product.id}/join-room`,
    );
    const { body } = await as(id)(`GET /v3/chats/chatrooms/${room.data.id}`);
    expect(body).toMatchObject({ data: { product: { under_reservations: [{ id }] } } });
  }
  // A third member has no reservation, and a reserved product can't be asked about by others.
  expect(await as(3)(`POST /v1/goods/${product.id}/join-room`)).toMatchObject({ status: 403 });
});

it("shows messages about the payout to the seller only, and system messages don't mark others as read", async () => {
  const { world } = service;
  const product = onSale();
  const { id, sellerId } = product;
  const room = roomAbout(world, product, 1);
  // Returns the unread count together with the type of the last message, since both depend on who
  // is looking.
  const unread = async (member: number) => {
    const { body } = await as(member)<{ data: ChatRoom }>(`GET /v3/chats/chatrooms/${room.id}`);
    return [body.data.unread_message_count, body.data.last_chat?.type];
  };
  addMessage(world, room, { type: 'chat_message', message: '깎아 주실 수 있나요?', writerId: 1 });
  const reserve = (status: number) =>
    as(sellerId)(`POST /v3/stores/products/${id}/reservation`, { status, user_id: 1 });
  await reserve(1);
  // The question of the buyer is still the one unread message: the seller's reservation was added
  // after it but didn't count as reading it.
  expect(await unread(sellerId)).toEqual([1, 'chat_system_message_selling_status_reserved']);
  const form = { title: '텐트', price: 5_000, activity_id: 1, category_ids: [], stock: 1 };
  await as(sellerId)(`PUT /v3/stores/products/${id}`, { ...form, image_ids: [] });
  const reserved = world.orders.at(-1);
  // The price changed while the product was reserved, and the open order has to follow it.
  expect(reserved).toMatchObject({ buyerId: 1, total_price: 5_000 });
  await reserve(2);
  // toBe compares identity: completing the reservation goes on with the same order and doesn't add
  // another.
  expect(world.orders.at(-1)).toBe(reserved);
  await reserve(0);

  const order = draftOrder(world, product, 1);
  for (const status of ['paid', 'approved', 'confirmed'] as const) moveOrder(world, order, status);
  // Possible because the purchase is confirmed; a payment still running would prevent it.
  await as(sellerId)(`DELETE /v3/stores/products/${id}`);
  moveOrder(world, order, 'settle_error');
  const request = 'chat_system_message_settlement_bank_account_change_request';
  // The seller is asked for another bank account, while the buyer's last message is still the
  // confirmation, although both look at the same room.
  expect((await unread(sellerId))[1]).toBe(request);
  expect((await unread(1))[1]).toBe('chat_system_message_order_confirmed');
  // The trade can be reviewed although the product was deleted.
  const review = { rating: 4, content: '좋아요', product_id: id, order_number: order.order_number };
  expect((await as(1)('POST /reviews', review)).status).toBe(201);
});

it('a settled order keeps the bank account that was paid, whatever the default becomes', async () => {
  const { world } = service;
  // The order needs a seller with a bank account, as the payout goes to one.
  const order = world.orders.find(
    (each) => each.order_status === 'confirmed' && world.member(each.sellerId).accounts.length > 0,
  ) as (typeof world.orders)[number];
  const { accounts } = world.member(order.sellerId);
  const [account] = accounts;
  // Makes the first account the one default, so it is clear which one gets the money.
  for (const each of accounts) each.is_default = each === account;
  moveOrder(world, order, 'settled');
  // The new account stands first and is a default too, being a copy. Looking the account up again
  // when the order is shown would find this one.
  accounts.unshift({
    ...(account as NonNullable<typeof account>),
    id: 9_999,
    bank_name: '새 은행',
  });
  const { body } = await as(order.sellerId)<{ settlement: { settlement_bank_name: string } }>(
    `GET /v3/payments/orders/${order.order_number}`,
  );
  expect(body.settlement.settlement_bank_name).toBe(account?.bank_name);
});

it('deletes the reservation with its product', async () => {
  const { world } = service;
  const { id, sellerId } = onSale();
  // Makes an open order, which has to be gone once its product is.
  await as(sellerId)(`POST /v3/stores/products/${id}/reservation`, { status: 1, user_id: 1 });
  await as(sellerId)(`DELETE /v3/stores/products/${id}`);
  expect(world.orders.filter(({ productId }) => productId === id)).toEqual([]);
});

it('deletes a sale by hand that the seller takes back', async () => {
  const { world } = service;
  const product = onSale();
  const buyers = () =>
    world.orders.filter(({ productId }) => productId === product.id).map(({ buyerId }) => buyerId);
  const seller = as(product.sellerId);
  // Each step lists the seller's choice, the buyers whose orders remain and the stock after it.
  // The sale to 1 takes the piece, reserving for 2 revokes that sale, selling to 2 takes the piece
  // again, and going back to status 0 returns it.
  const steps: [choice: { status: number; user_id?: number }, buyers: number[], stock: number][] = [
    [{ status: 2, user_id: 1 }, [1], 0],
    [{ status: 1, user_id: 2 }, [2], 1],
    [{ status: 2, user_id: 2 }, [2], 0],
    [{ status: 0 }, [], 1],
  ];
  // The steps must run in this order, because each begins where the last one ended.
  for (const [choice, expected, stock] of steps) {
    await seller(`POST /v3/stores/products/${product.id}/reservation`, choice);
    expect([buyers(), product.stock]).toEqual([expected, stock]);
  }
});

it('keeps a sale by hand when the seller offers the remaining stock', async () => {
  const { world } = service;
  const product = Object.assign(onSale(), { stock: 3 });
  const change = (status: number, user_id?: number) =>
    as(product.sellerId)(`POST /v3/stores/products/${product.id}/reservation`, { status, user_id });
  // Each round sells one piece and offers the rest: 3 becomes 2, then 1. Since some stock remains,
  // going back to status 0 doesn't mean that the sale is taken back.
  for (const buyer of [1, 2]) {
    await change(2, buyer);
    await change(0);
  }
  const sold = world.orders.filter(({ productId }) => productId === product.id);
  expect(sold.map(({ buyerId }) => buyerId)).toEqual([1, 2]);
  expect(product).toMatchObject({ status: 0, stock: 1 });
});

it('a review can still be read after its sale was taken back, but no new one can be written', async () => {
  const { id, sellerId } = onSale();
  const change = (status: number) =>
    as(sellerId)(`POST /v3/stores/products/${id}/reservation`, { status, user_id: 1 });
  // The new order is the last in the list; its number is needed later, when the order itself is
  // gone.
  const sell = async () => {
    await change(2);
    const { order_number = '' } = service.world.orders.at(-1) ?? {};
    return { order_number, path: `GET /v3/payments/orders/${order_number}/review-as-reviewer` };
  };
  const { order_number, path } = await sell();
  await as(1)('POST /reviews', { rating: 4, content: '좋아요', product_id: id, order_number });
  await change(0);
  // The sale was taken back, yet the buyer can still open what they wrote.
  expect(await as(1)(path)).toMatchObject({ status: 200, body: { content: '좋아요' } });

  const unwritten = await sell();
  await change(0);
  // The same buyer and product, but without a review this time, so nothing is left to read after
  // the sale is taken back.
  expect((await as(1)(unwritten.path)).status).toBe(403);
});

it('a reservation and its end are unread messages for the buyer, not for the seller', async () => {
  const { world } = service;
  const product = onSale();
  const unread = async (userId: number) => {
    const { id } = roomAbout(world, product, 1);
    const { body } = await as(userId)<{ data: ChatRoom }>(`GET /v3/chats/chatrooms/${id}`);
    return body.data.unread_message_count;
  };
  // Pairs a status with the buyer's expected count: the reservation is the first unread message
  // and its end the second. The seller stays at 0, having caused both.
  for (const [status, told] of [
    [1, 1],
    [0, 2],
  ]) {
    const choice = { status, user_id: 1 };
    // The buyer is named in both requests, also in the one that ends the reservation.
    await as(product.sellerId)(`POST /v3/stores/products/${product.id}/reservation`, choice);
    expect([await unread(1), await unread(product.sellerId)]).toEqual([told, 0]);
  }
});

it('one chat contains every type of trade message, and a block updates the room of the other member', async () => {
  // Room 5000 is prepared with the trade messages, and a page of 100 is meant to hold them
  // together.
  const { body } = await as(1)<CursorPage<ChatMessage>>(
    'GET /chats/chatrooms/5000/messages?page_size=100',
  );
  const told = new Set(body.results.map(({ type }) => type));
  // The app's own table of types is the measure, so a type added there has to appear in this room
  // too.
  const missing = Object.keys(messageTypes).filter((type) => !told.has(type as ChatMessageType));
  // Types that belong to crew chats, pins or welcomes are no trade messages and may be missing.
  expect(missing.every((type) => /crewchat|pin_message|welcome/.test(type))).toBe(true);

  const room = service.world.rooms.find(({ id }) => id === 5000);
  const partner = [...(room?.members ?? [])].find((id) => id !== 1) ?? -1;
  // The partner listens, not the member who blocks, since it is the partner's open room that has
  // to change.
  const frames = await listen(partner);
  await as(1)(`POST /accounts/users/${partner}/block`);
  const update = { type: 'room_update', rooms: [expect.objectContaining({ block_status: 1 })] };
  // Waits up to ten seconds, longer than the default.
  await vi.waitFor(() => expect(frames).toContainEqual(update), 10_000);
});

it("shows private posts to the crew's members only, and nothing of blocked members", async () => {
  const { world } = service;
  const post = world.posts.find(({ is_private }) => is_private) as (typeof world.posts)[number];
  const [crew] = world.crews.filter(({ id }) => id === post.crewId);
  // The reader is outside the crew, so the first look has to come from a stranger.
  const reader = world.members.find(({ id }) => id > 3 && !crew?.members.has(id))?.id ?? 0;
  // Looks for the post by its content in a long page, as the same check serves two different
  // lists.
  const shows = async (path: string) => {
    const { body } = await as(reader)<CursorPage<FeedData>>(`GET ${path}?page_size=100`);
    return body.results.some(({ content }) => content === post.content);
  };
  const theirs = `/v3/accounts/users/${post.writerId}/boards`;
  expect(await shows(theirs)).toBe(false);
  // Joins the crew directly in the record; afterwards both lists show the post.
  crew?.members.add(reader);
  const inCrew = `/v3/crews/${post.crewId}/boards`;
  expect([await shows(theirs), await shows(inCrew)]).toEqual([true, true]);

  await as(reader)(`POST /accounts/users/${post.writerId}/block`);
  // Membership doesn't outweigh a block: the writer's post disappears from the crew's list as
  // well.
  expect(await shows(inCrew)).toBe(false);
  const { notifications } = world.member(reader);
  const before = notifications.length;
  // The blocked writer follows the reader, who must not hear of it.
  await as(post.writerId)(`POST /accounts/users/${reader}/follow`);
  expect(notifications).toHaveLength(before);
});

it('sums up only the metrics that a sport has: running has no elevation', async () => {
  const total = async () => {
    const path = 'GET /v3/accounts/users/1/activity-stats/total';
    return (await as(1)<{ count: number; elevation: number }>(path)).body;
  };
  // The prepared activities count too, so the totals are compared by their growth.
  const before = await total();
  // Both posts send an elevation of 500, but one of the two sports has none: the count grows by 2
  // and the elevation by 500, not 1,000.
  for (const sport_type_id of [1, 2]) {
    const activity_stats = { sport_type_id, distance: 5, elevation: 500 };
    const post = { category_id: 1, content: '', medias: [], activity_stats };
    expect((await as(1)('POST /v3/boards', post)).status).toBe(201);
  }
  expect(await total()).toMatchObject({
    count: before.count + 2,
    elevation: before.elevation + 500,
  });
});

it('notifies writers, mentioned members and crews of comments and likes', async () => {
  const { world } = service;
  const [reader, friend] = [3, 4];
  // The newest notification comes first, so index 0 is the effect of the last action.
  const of = (id: number) =>
    world.member(id).notifications.map(({ notification }) => notification?.type);
  // The writer is neither of the two members used, so that three different people take part.
  const post = world.posts.find(({ type, writerId }) => type === 1 && writerId > friend);
  const writer = post?.writerId ?? 0;
  const path = `/v3/boards/${post?.id}`;
  const { body: comment } = await as(reader)(`POST ${path}/comments`, { content: '어디인가요?' });
  expect(of(writer)[0]).toBe('notification_board_comment_created');

  // One reply causes two notifications: the commenter hears of the reply and the friend of the
  // mention.
  const reply = { content: '북한산이에요', parent_id: comment.id, mention_user_ids: [friend] };
  await as(writer)(`POST ${path}/comments`, reply);
  await as(friend)(`POST ${path}/comments/${comment.id}/like`);
  // Compares the whole list, so the reader must have started without notifications and gets
  // nothing twice.
  expect(of(reader)).toEqual([
    'notification_board_comment_liked',
    'notification_board_comment_created',
  ]);
  expect(of(friend)[0]).toBe('notification_board_comment_mentioned');

  const inCrew = world.posts.find(({ crewId }) => crewId === 1);
  // Posts in crews are addressed by their number within the crew, not by their general id.
  const crewPath = `/v3/crews/1/boards/${inCrew?.crew_board_id}`;
  const outsider = world.members.at(-1)?.id ?? 0;
  await as(outsider)(`POST ${crewPath}/comments`, { content: '멋져요' });
  // The notice about a crew's post has its own type and carries the ids of crew, post and comment,
  // which the app needs to open the right place.
  expect(world.member(inCrew?.writerId ?? 0).notifications[0]?.notification).toMatchObject({
    type: 'notification_crew_board_comment_created',
    crew: { id: 1 },
    crew_board: { id: inCrew?.crew_board_id },
    crew_board_comment: { id: expect.any(Number) },
  });
});

it.each([
  ['taken', '준호아빠', 0, 400],
  ['official', '쿠아렐운영자', 0, 401],
  ['changed again within two weeks', '새이름', 13, 403],
  ['changed again after two weeks', '새이름', 15, 200],
])('a nickname that is %s', async (_, nickname, daysLater, status) => {
  const rename = (name: string) => as(2)('POST /accounts/users/set-nickname', { nickname: name });
  // The first change starts the waiting time. The rows with 0 days skip it, so their refusal comes
  // from the name itself.
  if (daysLater > 0) await rename('첫이름');
  // 13 days fall short of the two weeks and 15 pass them.
  service.clock.move(daysLater * 24 * 3_600_000);
  expect((await rename(nickname)).status).toBe(status);
});

it("a crew's chat can be read and entered by the same members", async () => {
  const { crewChats, crews } = service.world;
  // Chats of crews to which member 1 doesn't belong, because there the right to enter isn't given
  // by membership.
  const inForeign = crewChats.filter(
    ({ crewId }) => !crews.find(({ id }) => id === crewId)?.members.has(1),
  );
  // Reads and enters the same chat, so a difference between the two rules would show as an unequal
  // pair.
  const answers = inForeign.map(async ({ id, crewId, roomId }) => {
    const { status } = await as(1)(`GET /chats/chatrooms/${roomId}/messages`);
    const entered = await as(1)(`POST /crews/${crewId}/crewchats/${id}/enter`, {});
    return [status, entered.status];
  });
  // Open to the member if the chat isn't private or an invitation exists.
  const isOpen = inForeign.map((chat) => !chat.is_private || chat.invited.has(1));
  // Guards the test itself: both kinds have to occur in the prepared data, or one half of the rule
  // would go untested.
  expect(new Set(isOpen)).toEqual(new Set([true, false]));
  expect(await Promise.all(answers)).toEqual(isOpen.map((may) => (may ? [200, 200] : [403, 403])));
});

it('a member removed from a private chat can return only with a new invitation', async () => {
  const chat = service.world.crewChats.find((each) => each.is_private);
  if (!chat) throw new Error('There is no private chat');
  const path = `POST /crews/${chat.crewId}/crewchats/${chat.id}`;
  // Anybody but the owner, who does the removing below.
  const sent = service.world.members.find(({ id }) => id !== chat.ownerId)?.id ?? 0;
  const enter = async () => (await as(sent)(`${path}/enter`, {})).status;
  // The invitation is written into the record directly, since sending it isn't the subject here.
  chat.invited.set(sent, service.world.now());
  expect(await enter()).toBe(200);
  await as(chat.ownerId)(`${path}/members/ban`, { user_ids: [sent] });
  // The removal has to use up the old invitation as well, or the member could walk straight back
  // in.
  expect(await enter()).toBe(403);
  chat.invited.set(sent, service.world.now());
  expect(await enter()).toBe(200);
});

it("the welcome message doesn't mark the owner's messages as read", async () => {
  const { world } = service;
  // The chat must be open, so that the new member can enter without an invitation.
  const chat = world.crewChats.find((each) => each.welcome_message && !each.is_private);
  const room = world.rooms.find(({ id }) => id === chat?.roomId);
  const joining = world.members.find(({ id }) => id > 4 && !room?.members.has(id))?.id ?? 0;
  if (!chat || !room) throw new Error('There is no such chat');
  // Sets the owner's reading position just below the last message, so that one is unread.
  room.read.set(chat.ownerId, (room.messages.at(-1)?.id ?? 0) - 1);
  const waiting = async () => {
    const { body } = await as(chat.ownerId)<{ data: ChatRoom }>(
      `GET /v3/chats/chatrooms/${room.id}`,
    );
    return body.data.unread_message_count;
  };
  // Confirms the starting point, without which the 2 below would prove little.
  expect(await waiting()).toBe(1);
  await as(joining)(`POST /crews/${chat.crewId}/crewchats/${chat.id}/enter`, {});
  // The notice about the new member is unread too, but not the owner's own welcome message.
  expect(await waiting()).toBe(2);
});

it("messages about a member's own actions in a crew are not unread for that member", async () => {
  const { world } = service;
  // A crew without chats, so the one created here is its first.
  const crew = world.crews.find(
    ({ id }) => world.crewChats.filter(({ crewId }) => crewId === id).length === 0,
  );
  const path = `POST /crews/${crew?.id}/crewchats`;
  const form = { title: '번개', welcome_message: '반가워요', is_private: false };
  const { body: chat } = await as(crew?.ownerId ?? 0)<CrewChatRoom>(path, form);
  const joining = world.members.find(({ id }) => !crew?.members.has(id))?.id ?? 0;
  // Reads the count from the list of chats; the room's id is converted to a number there, as the
  // list holds numbers.
  const waiting = async (member: number) => {
    const { body } = await as(member)<CursorPage<ChatRoom>>('GET /v3/chats/chatrooms');
    return body.results.find(({ id }) => id === Number(chat.room_id))?.unread_message_count;
  };
  // The owner has just created the chat with a welcome message and has nothing to catch up on.
  expect(await waiting(crew?.ownerId ?? 0)).toBe(0);
  await as(joining)(`${path}/${chat.id}/enter`, {});
  // Entering adds a notice about the new member, which isn't news to that member.
  expect(await waiting(joining)).toBe(0);
});

it('invites each member at most once a day, also when inviting everybody', async () => {
  const { world, clock } = service;
  const crew = world.crews.find(({ ownerId }) => ownerId === 1);
  const path = `/crews/${crew?.id}`;
  const { body } = await as(1)<CursorPage<CrewMember>>(`GET ${path}/invitable-users`);
  // Status 0 marks somebody without an invitation so far, so the first round below can reach them.
  const invited = body.results.find(({ invite_status }) => invite_status === 0)?.id ?? 0;
  // Invites everybody, looks whether the newest notification is unread, then marks all as read. In
  // the next round, an unread one can therefore only be new.
  const news = async () => {
    const everybody = { user_ids: [], exclude_user_ids: [] };
    await as(1)(`POST ${path}/members/invite?is_all=true`, everybody);
    const [latest] = world.member(invited).notifications;
    const isNew = latest?.is_unread;
    await as(invited)(`POST /accounts/users/${invited}/notifications/read-all`);
    return isNew;
  };
  // The second round on the same day sends this member nothing.
  expect([await news(), await news()]).toEqual([true, false]);
  // More than a day later the member can be invited again.
  clock.move(25 * 3_600_000);
  expect(await news()).toBe(true);
});

it("marks messages as read while any of a member's phones shows the chat", async () => {
  const { access } = service.signIn(1);
  // Two sockets of the same member stand for two phones.
  const phones = await Promise.all(
    [1, 2].map(() => service.app.injectWS(`/ws/users/1?token=${access}`)),
  );
  const room = service.world.rooms.find(({ id }) => id === 1);
  const partner = [...(room?.members ?? [])].find((id) => id !== 1);
  if (!room || !partner) throw new Error('There is no such chat');
  const frames = await listen(partner);
  // Empties the partner's frames, sends the message and waits until the partner hears something,
  // which shows that the service has handled it. Without the wait, the next step could overtake
  // it.
  const tell = async (phone: number, type: 'room_join' | 'room_leave') => {
    frames.length = 0;
    phones[phone]?.send(JSON.stringify({ type, user_id: '1', room_id: room.id }));
    await vi.waitFor(() => expect(frames).not.toEqual([]));
  };
  // The partner writes a new message each time, and the count tells whether a phone has read it.
  const waiting = async () => {
    addMessage(service.world, room, { type: 'chat_message', message: '네!', writerId: partner });
    const { body } = await as(1)<{ data: ChatRoom }>(`GET /v3/chats/chatrooms/${room.id}`);
    return body.data.unread_message_count;
  };
  // Both phones show the chat and one leaves. The other still shows it, so the message counts as
  // read.
  for (const phone of [0, 1]) await tell(phone, 'room_join');
  await tell(1, 'room_leave');
  expect(await waiting()).toBe(0);

  await tell(1, 'room_join');
  await tell(0, 'room_leave');
  // The last phone disappears without saying that it left the room.
  phones[1]?.terminate();
  // The service notices the lost connection a little later. Each attempt adds a message, so the
  // count may have grown past one by the time it succeeds.
  await vi.waitFor(async () => expect(await waiting()).toBeGreaterThan(0));
});

it.each([
  ['an unknown crew', '/v3/crews/-1/boards/1/report', { report_template_id: 31 }, 404],
  ['a post without a reason', '/v3/boards/1/report', {}, 400],
  ['a post', '/v3/boards/1/report', { report_template_id: 31 }, 201],
  ['a member', '/accounts/users/report-users', { target_user_id: 2, template_id: 21 }, 201],
  [
    'an unknown member',
    '/accounts/users/report-users',
    { target_user_id: -1, template_id: 21 },
    404,
  ],
])('responds to a report about %s', async (_, path, body, status) => {
  // The rows differ in what is missing: an unknown record gives 404, a missing reason 400, and a
  // complete report 201.
  expect((await as(1)(`POST ${path}`, body)).status).toBe(status);
});

it('the second member has several pages of every list', async () => {
  // Lists of several screens of the app, read here by another member, so they contain what
  // visitors may see.
  const lists = [
    '/v3/accounts/users/2/all-products',
    '/v3/accounts/users/2/order-products/as-seller',
    '/v3/accounts/users/2/boards?is_activity_stats=true',
    '/v3/accounts/users/2/boards',
    '/v3/accounts/users/2/interacted-boards',
    '/v3/accounts/users/2/interested-boards',
    '/v3/accounts/users/2/crews/as-member',
    '/accounts/users/2/received-reviews?status=1',
    '/accounts/users/2/received-reviews?status=2',
    '/accounts/users/2/followers',
    '/accounts/users/2/followings',
  ];
  for (const path of lists) {
    const { body } = await as(1)<CursorPage<unknown>>(`GET ${path}`);
    // The path stands on both sides only to name the failing list. A next address means that the
    // first page didn't hold everything.
    expect([path, body.next]).toEqual([path, expect.any(String)]);
  }
});

it('everybody sees the order number of a sold product, and the home shows products on sale only', async () => {
  // The latest order whose buyer isn't among the first three members, so member 3 can be the
  // uninvolved reader.
  const order = service.world.orders.findLast(({ buyerId }) => buyerId > 3);
  const { productId, order_number, sellerId = 0, buyerId = 0 } = order ?? {};
  // Seller, buyer and a stranger ask for the same product and have to get the same number.
  const seen = [sellerId, buyerId, 3].map(async (id) => {
    const { body } = await as(id)<ProductData>(`GET /v3/stores/products/${productId}`);
    return body.order?.order_number;
  });
  expect(await Promise.all(seen)).toEqual([order_number, order_number, order_number]);

  const { body } = await as(1)<CursorPage<ProductData>>(
    'GET /v3/home-modules/products?sort=popular&page_size=100',
  );
  // Comparing sets also fails on an empty list, which a check of each row would let pass.
  expect(new Set(body.results.map(({ status }) => status))).toEqual(new Set([0]));
});

it('a new product can be pulled up at once, then again only after some days', async () => {
  const [product] = service.world.products.filter(({ status }) => status === 0).slice(-1);
  // Makes the product look newly created, whatever its prepared date and count are.
  Object.assign(product ?? {}, { registered_at: service.world.now(), total_pull_up_count: 0 });
  const seller = as(product?.sellerId ?? 0);
  const pullUp = () => seller(`POST /stores/products/${product?.id}/pull-up`, { price: 9000 });
  // With a count of 0 the waiting time doesn't apply, although the product was registered just
  // now.
  expect(await pullUp()).toMatchObject({ status: 200 });
  // Both the waiting time and the daily limit would refuse this; the waiting time is looked at
  // first and gives its code.
  expect(await pullUp()).toMatchObject({ status: 403, body: { code: 20102 } });
});

it("a member who has left a trade's chat stays visible there and returns with the next message", async () => {
  const [seller, buyer] = [as(2), as(3)];
  // The seller has to be member 2, whose chats are read below.
  const product = service.world.products.find(
    ({ sellerId, status }) => sellerId === 2 && status === 0,
  );
  const { body } = await buyer<{ data: ChatRoom }>(`POST /v1/goods/${product?.id}/join-room`);
  const room = `/v3/chats/chatrooms/${body.data.id}`;
  const say = `POST /api/v1/chatrooms/${body.data.id}/messages`;
  await buyer(say, { message_type: 'chat_message', message: '아직 있나요?' });
  await buyer(`POST ${room}/leave`);
  // After leaving, the buyer can't open the room any more, while the seller still sees both names
  // in it.
  expect(await buyer(`GET ${room}`)).toMatchObject({ status: 403 });
  const { body: left } = await seller<{ data: ChatRoom }>(`GET ${room}`);
  expect(left.data.users?.map(({ id }) => id)).toEqual([3, 2]);

  // Listens before the seller writes, since the update tells the buyer's app that the room is
  // back.
  const heard = await listen(3);
  await seller(say, { message_type: 'chat_message', message: '네, 있어요' });
  await vi.waitFor(() => expect(heard.map(({ type }) => type)).toContain('room_update'));
  // The message has brought the buyer back without a request of their own.
  expect(await buyer(`GET ${room}`)).toMatchObject({ status: 200 });
});

it('members who have asked about a product get its status when it is on sale again', async () => {
  const { world } = service;
  // A paid order from the prepared data, whose refund puts its product on sale again.
  const order = world.orders.find(({ order_status }) => order_status === 'paid');
  const product = world.products.find(({ id }) => id === order?.productId);
  const asking = world.members.at(-1)?.id ?? 0;
  if (!order || !product) throw new Error('Nothing is paid for');
  // Gives an uninvolved member a room about the product, which is what makes them one of those to
  // be told.
  roomAbout(world, product, asking);
  const heard = await listen(asking);
  service.moveOrder(order.order_number, 'refund_pending');
  const again = { id: product.id, status: 0 };
  // Looks at the latest frame, as the state after the refund is the one that has to remain.
  await vi.waitFor(() =>
    expect(heard.at(-1)).toMatchObject({ type: 'room_update', rooms: [{ product: again }] }),
  );
  // Others don't see the order that is refunded.
  const { body: seen } = await as(asking)<ProductData>(`GET /v3/stores/products/${product.id}`);
  expect(seen.order).toBeFalsy();
});

it('counters match their lists, without blocked, hidden and withdrawn members', async () => {
  const { world } = service;
  const post = world.posts.find(({ type, likes }) => type === 1 && likes.size > 5);
  // Two members who like the post; ids up to 4 are left out because 2 and 3 have roles in this
  // test.
  const [leaving = 0, blocked = 0] = [...(post?.likes.keys() ?? [])].filter((id) => id > 4);
  // Makes both follow member 2 and be followed back, so that each of them would count in the
  // post's likes and in both lists of follows.
  for (const id of [leaving, blocked]) {
    world.member(id).follows.set(2, world.now());
    world.member(2).follows.set(id, world.now());
  }
  // One of the two withdraws and the other is blocked by member 3, the reader below.
  await as(leaving)('POST /v3/accounts/users/withdrawal', { template_id: 1 });
  await as(3)(`POST /accounts/users/${blocked}/block`);
  const product = world.products.find(({ sellerId }) => sellerId === 2);
  // Hides one product of member 2 for the same reader, so the product counter is put to the test
  // as well.
  await as(3)('POST /accounts/users/add-block-goods', { block_goods_id: product?.id });

  const { body: page } = await as(3)<{ data: UserInfo }>('GET /accounts/users/2');
  const { body: shown } = await as(3)<FeedData>(`GET /v3/boards/${post?.id}`);
  const { followers_count, followings_count, seller_counts } = page.data;
  // Pairs each counter with the list that a tap on it opens.
  const lists: [number | undefined, string][] = [
    [followers_count, '/accounts/users/2/followers'],
    [followings_count, '/accounts/users/2/followings'],
    [seller_counts?.all_product_count, '/v3/accounts/users/2/all-products'],
    [shown.like_count, `/v3/boards/${post?.id}/liked-users`],
  ];
  for (const [count, path] of lists) {
    const ids: number[] = [];
    // Follows the next addresses until there is none. The types are written out because next and
    // page are derived from each other.
    for (let next: string | undefined = path; next; ) {
      const page: CursorPage<{ id: number }> = (
        await as(3)<CursorPage<{ id: number }>>(`GET ${next}`)
      ).body;
      ids.push(...page.results.map(({ id }) => id));
      next = page.next;
    }
    expect([path, ids.length]).toEqual([path, count]);
    // The withdrawn member must be gone from the rows too, since equal numbers alone could hide a
    // wrong name.
    expect(ids).not.toContain(leaving);
  }
});

it('a withdrawn member disappears from followers, interested buyers and crews', async () => {
  const { world } = service;
  const [joined, led, alone] = world.crews;
  if (!joined || !led || !alone) throw new Error('There are no crews');
  const leaving = 9;
  // Three situations for the leaving member: a plain member, an owner with others behind, and an
  // owner who is alone.
  Object.assign(joined, { ownerId: 3, members: new Set([3, leaving]) });
  Object.assign(led, { ownerId: leaving, members: new Set([leaving, 4, 5]) });
  Object.assign(alone, { ownerId: leaving, members: new Set([leaving]) });
  world.member(3).follows.set(leaving, world.now());
  const { id, sellerId } = onSale();
  // Member 4 asks as well, so the list is expected to lose one of two and not to be empty.
  for (const asking of [4, leaving]) await as(asking)(`POST /v1/goods/${id}/join-room`);
  await as(leaving)('POST /v3/accounts/users/withdrawal', { template_id: 1 });
  expect(world.member(3).follows.has(leaving)).toBe(false);
  const { body } = await as(sellerId)<CursorPage<{ id: number }>>(
    `GET /v3/stores/products/${id}/reservation-users`,
  );
  const askers = body.results.map((asker) => asker.id);
  expect([askers.includes(4), askers.includes(leaving)]).toEqual([true, false]);
  expect([...joined.members]).toEqual([3]);
  // The crew passes to the next of its members, 4, while the crew with nobody left is removed.
  expect(led).toMatchObject({ ownerId: 4, members: new Set([4, 5]) });
  expect(world.crews).not.toContain(alone);
});

it("a withdrawal cancels the member's reservations, as buyer and as seller", async () => {
  const { world } = service;
  // Each call reserves a different product, because a reserved one no longer counts as on sale.
  const reserve = async (user_id: number) => {
    const product = onSale();
    const path = `POST /v3/stores/products/${product.id}/reservation`;
    await as(product.sellerId)(path, { status: 1, user_id });
    expect(product.status).toBe(1);
    return product;
  };
  // One reservation is made for member 1 and one by the seller of the second product; those two
  // then withdraw.
  const [forThem, byThem] = [await reserve(1), await reserve(2)];
  for (const id of [1, byThem.sellerId]) {
    await as(id)('POST /v3/accounts/users/withdrawal', { template_id: 1 });
  }
  // Both products are on sale again, no matter which side left.
  expect([forThem, byThem]).toMatchObject([{ status: 0 }, { status: 0 }]);
  // The orders have to be gone too, not just the status of the products.
  const isKept = ({ productId, order_status }: StoredOrder) =>
    order_status === 'reserved' && [forThem.id, byThem.id].includes(productId);
  expect(world.orders.filter(isKept)).toEqual([]);
});

it('a phone number, its nickname and its bank account can be used again a week after the withdrawal', async () => {
  // Read before the withdrawal, because the member's data may no longer hold them afterwards.
  const { nickname, mobile } = service.world.member(9).info;
  const account = { bank_account_number: '5550100', bank_account_holder: '김', bank_code: '004' };
  // Starts without accounts, so the one registered here is the only one in question.
  service.world.member(9).accounts = [];
  const register = (userId: number) => as(userId)('POST /v3/payments/bank-accounts', account);
  await register(9);
  await as(9)('POST /v3/accounts/users/withdrawal', { template_id: 1 });
  // Member 2 merely sends the request; what counts is the phone number in it.
  const ask = async () => (await as(2)('POST /accounts/users/send-verify-sms', { mobile })).status;
  // Right after the withdrawal the number is still held back, and eight days later, past the week,
  // it is accepted.
  expect(await ask()).toBe(403);
  service.clock.move(8 * 24 * 3_600_000);
  expect(await ask()).toBe(200);
  const form = { username: mobile, area_id: 1 };
  const { body } = await as(2)<{ data: Tokens }>('POST /accounts/users/sign-up', form);
  // The sign-up makes a new member, who then takes over the old account number and nickname.
  const again = body.data.user_id;
  expect(await register(again)).toMatchObject({ status: 200 });
  expect(await as(again)('POST /accounts/users/set-nickname', { nickname })).toMatchObject({
    status: 200,
  });
});

it('notifications show the current pictures of members and posts', async () => {
  const { world } = service;
  const post = world.posts.find(
    ({ type, writerId, medias }) => type === 1 && writerId > 2 && medias.length > 1,
  ) as (typeof world.posts)[number];
  // Two different pictures are needed: one to take away and one to remain.
  const [first, second] = post.medias;
  // The like creates the notification while the post still shows its first picture.
  await as(2)(`POST /v3/boards/${post.id}/like`, {});
  // Both pictures change after the notification was made: the post loses its first, and member 2
  // gets that one as a portrait.
  post.medias = [second as NonNullable<typeof second>];
  world.member(2).info.image = first?.image;
  const path = `GET /accounts/users/${post.writerId}/notifications`;
  const { body } = await as(post.writerId)<{ data: CursorPage<Notification> }>(path);
  // The older notification has to show the new state, so its pictures can't be copies from the
  // time of the like.
  expect(body.data.results[0]?.notification).toMatchObject({
    user: { id: 2, image: { url: first?.image.url } },
    board: { image: { url: second?.image.url } },
  });
});

it("a blocked member can't send questions to the seller", async () => {
  const { id, sellerId } = onSale();
  await as(sellerId)('POST /accounts/users/1/block');
  const ask = `POST /v3/stores/products/${id}/quick-message/${quickMessages[0]?.id}`;
  expect(await as(1)(ask)).toMatchObject({ status: 403 });
  // The same question by a member who isn't blocked shows that the refusal was due to the block.
  expect(await as(2)(ask)).toMatchObject({ status: 200 });
});

it("a withdrawal deletes the member's posts and comments, with the replies", async () => {
  const { world } = service;
  // The first post belongs to the leaving member; the second is where they comment.
  const [post, other] = world.posts.filter(({ type, writerId }) => type === 1 && writerId > 4);
  const leaving = post?.writerId ?? 0;
  const path = `/v3/boards/${other?.id}/comments`;
  // Gives the second post another writer and no comments. It would otherwise vanish if the same
  // member had written both.
  if (other) Object.assign(other, { writerId: 3, comments: [] });
  const { body: comment } = await as(leaving)(`POST ${path}`, { content: '잘 있어요' });
  // A reply to the leaving member's comment, written by somebody who stays, followed by a comment
  // that stands alone.
  await as(4)(`POST ${path}`, { content: '안녕히 가세요', parent_id: comment.id });
  await as(4)(`POST ${path}`, { content: '저는 남아요' });
  await as(leaving)('POST /v3/accounts/users/withdrawal', { template_id: 1 });
  expect((await as(4)(`GET /v3/boards/${post?.id}`)).status).toBe(404);
  const { body: left } = await as(4)<CursorPage<Comment>>(`GET ${path}`);
  // The reply goes with the comment it answers, and only the independent one is left.
  expect(left.results.map(({ content }) => content)).toEqual(['저는 남아요']);
});

it.each([
  ['침낭 박스 포함', '침낭/매트'],
  ['러닝 쇼츠 거의 새것', '러닝웨어'],
  ['민물대 2칸 낚싯대 두 대 받침대 포함', '낚싯대'],
])('suggests for "%s" the category %s first', async (title, expected) => {
  // In the last title, "두" and "대" are single characters and are ignored, so they can't pull the
  // result towards other titles that contain them.
  const { body } = await as(1)<{ results: { name: string }[] }>(
    'POST /v3/recommendations/categories',
    { title },
  );
  // Only the first suggestion is fixed, since the others depend on which prepared titles happen to
  // share a word.
  expect(body.results[0]?.name).toBe(expected);
});
