import { afterAll, afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { setAccessToken } from '@/api/client';
import {
  getPaymentsOrdersOrdernumber,
  postPaymentsOrders,
  postPaymentsTempPurchaseAmount,
  postPaymentstempOrders,
} from '@/api/payments';
import { forget, readSaved, save } from '@/foundation/saved';
import { STORAGE_KEY_MESSAGE_ROOM_LIST, STORAGE_KEY_OPEN_ORDERS } from '@/foundation/storageKeys';
import { storage } from '@/platform/storage/storage';
import type { DeliveryAddressRecord, OrderRequest, PurchaseLine } from '@/records';
import { type Service, startService } from '../../../../service/testing';
import { createRandom } from '../../../../service/world/random';
import { draftOrder, moveOrder } from '../../../../service/world/trade';
import type { Member, Product } from '../../../../service/world/types';
import { forgetOpenOrder, rememberOpenOrder } from '../openOrders';
import { placeOrder, wasPaid } from './placeOrder';

let service: Service;
/** Has enough stock, so that only the app prevents a double payment. */
let product: Product;
let goods: PurchaseLine;
/** A temporary order that the service doesn't accept. */
let refused = '';
beforeAll(async () => {
  service = await startService(undefined, {
    prepare: ({ app }) => {
      app.addHook('preHandler', async ({ url, body }, reply) => {
        if (url !== '/v3/payments/orders') return;
        const { order_number } = body as OrderRequest;
        if (order_number === refused) return reply.status(403).send({ code: 25113 });
      });
    },
  });
});
afterAll(() => service.close());
beforeEach(async () => {
  service.reset();
  setAccessToken(service.signIn(1).access);
  await forget(STORAGE_KEY_OPEN_ORDERS);
  product = service.world.products.find(
    ({ sellerId, status, stock }) => sellerId !== 1 && status === 0 && stock > 5,
  ) as Product;
  goods = { id: product.id, quantity: 1 };
});

/** A complete purchase that only has to be placed. */
async function readyToPay(payment_method_code = 'kakaopay'): Promise<OrderRequest> {
  const products = [goods];
  const order = await postPaymentstempOrders({ products });
  const quote = await postPaymentsTempPurchaseAmount({ products, delivery_method: 0 });
  return {
    is_secure_payment: true,
    order_number: order.data.order_number,
    pg: 'a.b',
    payment_method_code,
    purchase_amount: quote.data.purchase_amount,
    delivery_method: 0,
    ...(payment_method_code === 'vbank' && { bank_code: '004' }),
  };
}
async function placeNew(method?: string) {
  const { order, ...placed } = await placeOrder(await readyToPay(method), goods);
  return { ...placed, order_number: order.order_number };
}
async function toParcel(request: OrderRequest): Promise<OrderRequest> {
  const quote = await postPaymentsTempPurchaseAmount({ products: [goods], delivery_method: 1 });
  const { purchase_amount } = quote.data;
  const delivery_address_id = service.world.member(1).addresses.at(-1)?.id;
  return { ...request, delivery_method: 1, delivery_address_id, purchase_amount };
}
/** One piece of another product. */
const another = (): PurchaseLine => {
  const isOther = ({ id, sellerId, status }: Product) =>
    id !== product.id && sellerId !== 1 && status === 0;
  return { id: service.world.products.find(isOther)?.id ?? -1, quantity: 1 };
};
/** The buyer has seen what became of an order. */
const see = (orderNumber: string) => forgetOpenOrder(orderNumber);
/** On this phone's clock, and the service's. */
function wait(hours: number) {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + hours * 3_600_000 });
  service.clock.move(hours * 3_600_000);
  setAccessToken(service.signIn(1).access);
}
afterEach(() => {
  vi.useRealTimers();
});
const payAtGateway = (number: string) =>
  fetch(`${service.origin}/gateway/orders/${number}/paid`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({
      amount: service.world.drafts.find((order) => order.order_number === number)?.purchase_amount,
    }),
  });

const ORDER = 'POST /v3/payments/orders';
const ANY_ORDER = 'GET /v3/payments/orders/*';
const PRODUCT = 'GET /v3/stores/products/*';
const reservations = () =>
  service.world.orders.filter(
    ({ productId, order_status }) => productId === product.id && order_status === 'ready',
  );

describe('a checkout', () => {
  it('places one order, whose address and method may change, until it is paid', async () => {
    const request = await readyToPay();
    service.next(ORDER, { drop: true });
    await expect(placeOrder(request, goods)).rejects.toThrow();
    const { next, order } = await placeOrder(request, goods);
    expect(next).toBe('pay');
    const { order_number } = order;
    const parcel = await toParcel(request);
    expect(await placeOrder(parcel, goods)).toMatchObject({ next: 'pay', order: { order_number } });
    const placed = service.world.drafts.find((draft) => draft.order_number === order_number);
    expect(placed?.delivery_address?.id).toBe(parcel.delivery_address_id);
    await payAtGateway(order_number);
    const paid = { next: 'done', isEarlier: true, order: { order_number } };
    expect(await placeOrder(request, goods)).toMatchObject(paid);
  });

  it.each([400, 409, 504])(
    'still pays its order as it was if the service answers %i when it is placed again',
    async (status) => {
      const request = await readyToPay();
      const { order_number } = (await placeOrder(request, goods)).order;
      service.next(ORDER, { status, body: { code: status }, times: 2 });
      const payable = { next: 'pay', order: { order_number } };
      expect(await placeOrder(request, goods)).toMatchObject(payable);
      await expect(placeOrder(await toParcel(request), goods)).rejects.toThrow();
    },
  );

  it('opens no payment page for an order that is gone, even if the 404 has no code', async () => {
    const request = await readyToPay();
    await placeOrder(request, goods);
    service.next(ORDER, { status: 404 });
    await expect(placeOrder(request, goods)).rejects.toMatchObject({ response: { status: 404 } });
  });

  it('stores nothing personal of the answer, since it stays on the phone after a sign-out', async () => {
    const delivery_address = { name: '김하늘' };
    service.next(ORDER, { status: 200, body: { order_number: 'Q0', delivery_address } });
    await placeNew();
    const stored = JSON.stringify(await readSaved(STORAGE_KEY_OPEN_ORDERS));
    expect(stored).toContain('Q0');
    expect(stored).not.toContain('김하늘');
  });

  it('places no order if the build lacks the page to pay it on', async () => {
    vi.stubGlobal('__QUAREL_ENV__', { ...globalThis.__QUAREL_ENV__, PG_PAGE_URL: '' });
    const failure = await placeNew().catch((error) => error);
    vi.unstubAllGlobals();
    expect(String(failure)).toContain('PG_PAGE_URL');
    expect(service.requests(ORDER)).toEqual([]);
  });

  it('leaves nothing behind that could keep the next one from buying, if no payment page has opened', async () => {
    service.next(ORDER, { status: 500 });
    await expect(placeNew()).rejects.toThrow();
    service.next(ORDER, { status: 400, body: { code: 25117 } });
    await expect(placeNew()).rejects.toThrow();
    service.next(ORDER, { status: 202 });
    await expect(placeNew()).rejects.toThrow();
    service.next(ORDER, { status: 409 });
    await expect(placeNew('vbank')).rejects.toThrow();
    service.next('GET /v3/stores/products/*', { status: 500 });
    service.next(ANY_ORDER, { status: 500 });
    expect(await placeNew()).toMatchObject({ next: 'pay' });
  });
});

describe('after a payment page was opened, another checkout', () => {
  it('opens it again for the same goods, since the bank may report the payment late', async () => {
    const { order_number } = await placeNew();
    expect(await placeNew()).toMatchObject({ next: 'pay', order_number });
    // Also if another quantity or product was tried in between.
    const one = goods;
    goods = { id: product.id, quantity: 2 };
    expect((await placeNew()).order_number).not.toBe(order_number);
    goods = another();
    expect((await placeNew()).order_number).not.toBe(order_number);
    goods = one;
    expect(await placeNew('card')).toMatchObject({ next: 'pay', order_number });
  });

  it.each([400, 409, 504])(
    'opens it as it was if the service answers %i, unless the address or the price has changed',
    async (status) => {
      const { order_number } = await placeNew();
      service.next(ORDER, { status });
      expect(await placeNew('card')).toMatchObject({ next: 'pay', order_number });
      const pay = async () => (await placeOrder(await toParcel(await readyToPay()), goods)).order;
      const first = await pay();
      expect(first.order_number).toBe(order_number);
      const { addresses } = service.world.member(1);
      addresses.push({ ...(addresses[0] as DeliveryAddressRecord), id: service.world.newId() });
      service.next(ORDER, { status });
      const second = await pay();
      expect(second.order_number).not.toBe(order_number);
      product.price += 1000;
      service.next(ORDER, { status });
      expect((await pay()).order_number).not.toBe(second.order_number);
    },
  );

  it.each([
    ['the goods are sold out', 400, 25117],
    ['the member is blocked', 403, 55502],
  ])('opens no payment page if %s', async (_, status, code) => {
    await placeNew();
    service.next(ORDER, { status, body: { code }, times: 2 });
    await expect(placeNew()).rejects.toMatchObject({ response: { data: { code } } });
  });

  it('shows the order if it is paid at this moment, as the first one does', async () => {
    const first = await readyToPay();
    const { order_number } = (await placeOrder(first, goods)).order;
    const second = await readyToPay();
    service.next(ANY_ORDER, { hold: true, times: 2 });
    const placed = Promise.all([first, second].map((request) => placeOrder(request, goods)));
    await expect.poll(() => service.requests(ANY_ORDER).length).toBe(2);
    await payAtGateway(order_number);
    await service.release();
    const paid = { next: 'done', isEarlier: true, order: { order_number } };
    expect(await placed).toMatchObject([paid, paid]);
  });

  it('can change to a transfer if the service accepts no second order while one is unpaid', async () => {
    const { order_number } = await placeNew();
    const transfer = await readyToPay('vbank');
    refused = transfer.order_number;
    const placed = { next: 'deposit', order: { order_number } };
    expect(await placeOrder(transfer, goods)).toMatchObject(placed);
  });

  it('hears of no refusal if the answer about the transfer got lost', async () => {
    await placeNew();
    service.next(ORDER, { status: 400, body: { code: 25117 } });
    service.next(ORDER, { status: 504, isDone: true });
    service.next(ANY_ORDER, { status: 200, body: { order_status: 'pending' } });
    service.next(ANY_ORDER, { status: 500 });
    await expect(placeNew('vbank')).rejects.not.toMatchObject({ response: { status: 400 } });
    expect(await placeNew('vbank')).toMatchObject({ next: 'deposit', isEarlier: true });
  });

  it('hears why its transfer was refused, and not that the first order has an old price', async () => {
    await placeNew();
    product.price += 1000;
    const transfer = await readyToPay('vbank');
    product.stock = 0;
    const soldOut = { response: { data: { code: 25117 } } };
    await expect(placeOrder(transfer, goods)).rejects.toMatchObject(soldOut);
  });

  it.each(['cancelled', 'cancel_unpaid', 'cancel_timeout'])(
    'places another if the first is now %s',
    async (order_status) => {
      const { order_number } = await placeNew();
      const { data } = await getPaymentsOrdersOrdernumber(order_number);
      service.next(ANY_ORDER, { status: 200, body: { ...data, order_status } });
      const { next, ...another } = await placeNew();
      expect(next).toBe('pay');
      expect(another.order_number).not.toBe(order_number);
    },
  );

  it('places another for a new price, or an hour later', async () => {
    const { order_number: first } = await placeNew();
    product.price += 1000;
    const { order_number: second } = await placeNew();
    wait(1);
    const { order_number: third } = await placeNew();
    expect(new Set([first, second, third]).size).toBe(3);
    expect((await payAtGateway(first)).status).toBe(400);
  });

  it('shows the order that was paid meanwhile, whatever the buyer wants now, until it was seen', async () => {
    const { order_number } = await placeNew();
    await payAtGateway(order_number);
    goods = { id: product.id, quantity: 2 };
    service.next(ANY_ORDER, { status: 500 });
    await expect(placeNew('vbank')).rejects.toThrow();
    const paid = { next: 'done', isEarlier: true, order_number };
    expect(await placeNew('vbank')).toMatchObject(paid);
    wait(20);
    expect(await placeNew('vbank')).toMatchObject(paid);
    const wanted = goods;
    goods = another();
    expect(await placeNew()).toMatchObject({ next: 'pay' });
    goods = wanted;
    await see(order_number);
    expect(await placeNew()).toMatchObject({ next: 'pay' });
  });

  it.each([
    ['cancel_requested', 'changed'],
    ['refund_pending', 'changed'],
    ['refunded', 'changed'],
    ['confirmed', 'changed'],
    ['new', false],
  ])('shows the order that was paid and is now %s', async (order_status, isPaid) => {
    const { order_number } = await placeNew();
    const { data } = await getPaymentsOrdersOrdernumber(order_number);
    service.next(ANY_ORDER, { status: 200, body: { ...data, order_status }, times: 2 });
    // The payment page has closed without a result.
    expect(await wasPaid(order_number, undefined)).toBe(isPaid);
    expect(await placeNew()).toMatchObject({ next: 'done', isEarlier: true, order_number });
  });

  it('can buy after a day, even if the service always fails to tell about the first order', async () => {
    await placeNew();
    service.next(ANY_ORDER, { status: 500, times: 99 });
    await expect(placeNew()).rejects.toThrow();
    wait(24);
    expect(await placeNew()).toMatchObject({ next: 'pay' });
  });

  it('belongs to its own buyer, if two members use the phone', async () => {
    const { order_number: mine } = await placeNew();
    const isBuyer = ({ id, withdrawnAt }: Member) =>
      ![1, product.sellerId].includes(id) && !withdrawnAt;
    setAccessToken(service.signIn(service.world.members.find(isBuyer)?.id ?? -1).access);
    const theirs = await placeNew();
    expect(theirs.next).toBe('pay');
    expect(theirs.order_number).not.toBe(mine);
    service.next(ANY_ORDER, { status: 403, body: { code: 25102 }, times: 2 });
    expect((await placeNew()).next).toBe('pay');
    setAccessToken(service.signIn(1).access);
    expect(await placeNew()).toMatchObject({ next: 'pay', order_number: mine });
  });

  it('knows each order, if the service makes another one of the same temporary order', async () => {
    const request = await readyToPay();
    const { order_number } = (await placeOrder(request, goods)).order;
    service.next(ORDER, { status: 200, body: { order_number: 'Q0' } });
    expect(await placeOrder(request, goods)).toMatchObject({ order: { order_number: 'Q0' } });
    await payAtGateway(order_number);
    expect(await placeNew()).toMatchObject({ next: 'done', order_number });
  });

  it('prefers it to an order that was sent before, but answered later', async () => {
    service.next(ORDER, { hold: true });
    const slow = placeNew();
    await expect.poll(() => service.requests(ORDER).length).toBe(1);
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 1000 });
    const { order_number } = await placeNew();
    await service.release();
    await slow;
    expect(await placeNew()).toMatchObject({ next: 'pay', order_number });
  });
});

describe('a transfer whose answer is lost', () => {
  it('shows the order that the product named before, when it was unpaid', async () => {
    const request = await readyToPay();
    service.next(ORDER, { drop: true });
    await expect(placeOrder(request, goods)).rejects.toThrow();
    const order_number = service.world.drafts.at(-1)?.order_number;
    const order = { order_number, order_status: 'pending' };
    service.next('GET /v3/stores/products/*', { status: 200, body: { order } });
    service.next(ORDER, { drop: true });
    const transfer = { ...request, payment_method_code: 'vbank', bank_code: '004' };
    const found = { next: 'deposit', order: { order_number } };
    expect(await placeOrder(transfer, goods)).toMatchObject(found);
  });

  it('shows the order that reserves the product', async () => {
    service.next(ORDER, { status: 504, isDone: true });
    const { order, ...placed } = await placeOrder(await readyToPay('vbank'), goods);
    expect(placed).toEqual({ next: 'deposit', isEarlier: true });
    expect(order.purchase?.vbank_account_number).toBeTruthy();
  });

  it.each(['kakaopay', 'vbank'])(
    'shows it at the next attempt if there is no answer about that either: %s',
    async (method) => {
      service.next(ORDER, { status: 504, isDone: true });
      service.next(ANY_ORDER, { status: 500 });
      await expect(placeNew('vbank')).rejects.toThrow();
      const lost = goods;
      goods = another();
      await see((await placeNew('vbank')).order_number);
      goods = lost;
      const { next, order_number } = await placeNew(method);
      expect(next).toBe('deposit');
      expect(reservations()).toMatchObject([{ order_number }]);
      await see(order_number);
      expect((await placeNew(method)).order_number).not.toBe(order_number);
    },
  );

  it('is placed once, whatever the service answers about it', async () => {
    await placeNew();
    service.next(ORDER, { status: 504, isDone: true });
    service.next(ANY_ORDER, { status: 200, body: { order_status: 'pending' } });
    service.next(ANY_ORDER, { status: 429 });
    await expect(placeNew('vbank')).rejects.toThrow();
    expect(reservations()).toHaveLength(1);
    expect(await placeNew('vbank')).toMatchObject({ next: 'deposit', isEarlier: true });
  });

  it('is placed once, also if the buyer has seen it in the chat and tries again', async () => {
    await placeNew();
    const transfer = await readyToPay('vbank');
    service.next(ORDER, { status: 504, isDone: true });
    service.next(ANY_ORDER, { status: 200, body: { order_status: 'pending' } });
    service.next(ANY_ORDER, { status: 500 });
    await expect(placeOrder(transfer, goods)).rejects.toThrow();
    await see(reservations()[0]?.order_number ?? '');
    await expect(placeOrder(transfer, goods)).rejects.toThrow();
    expect(reservations()).toHaveLength(1);
  });

  it('is placed once, also if the slow service refuses a second attempt', async () => {
    await placeNew();
    const transfer = await readyToPay('vbank');
    service.next(ORDER, { status: 504 });
    await expect(placeOrder(transfer, goods)).rejects.toThrow();
    service.next(ORDER, { status: 409 });
    await expect(placeOrder(transfer, goods)).rejects.toThrow();
    await postPaymentsOrders(transfer);
    expect(await placeNew('vbank')).toMatchObject({ next: 'deposit', isEarlier: true });
    expect(reservations()).toHaveLength(1);
  });

  it('is shown later, also if the slow service refuses that of another checkout first', async () => {
    const transfer = await readyToPay('vbank');
    service.next(ORDER, { status: 504 });
    await expect(placeOrder(transfer, goods)).rejects.toThrow();
    service.next(ORDER, { status: 409 });
    await expect(placeNew('vbank')).rejects.toThrow();
    await postPaymentsOrders(transfer);
    expect(await placeNew()).toMatchObject({ next: 'deposit', isEarlier: true });
  });

  it.each([
    ['before it is sent', []],
    ['after a refusal', [{ status: 200, body: {} }]],
  ])('can still become the unpaid order if the product fails to load %s', async (_, loaded) => {
    const { order_number } = await placeNew();
    const transfer = await readyToPay('vbank');
    refused = transfer.order_number;
    for (const answer of [...loaded, { status: 500 }]) service.next(PRODUCT, answer);
    await expect(placeOrder(transfer, goods)).rejects.toThrow();
    const placed = { next: 'deposit', order: { order_number } };
    expect(await placeOrder(transfer, goods)).toMatchObject(placed);
  });

  it('shows it even if the buyer has looked at an earlier order since', async () => {
    const { order_number: earlier } = await placeNew('vbank');
    await see(earlier);
    service.next(ORDER, { status: 504, isDone: true });
    service.next(ANY_ORDER, { status: 500 });
    await expect(placeNew('vbank')).rejects.toThrow();
    await see(earlier);
    const found = await placeNew('vbank');
    expect(found).toMatchObject({ next: 'deposit', isEarlier: true });
    expect(found.order_number).not.toBe(earlier);
  });

  it('is not sent again by itself, since the buyer may have left and paid by card', async () => {
    const { order_number } = await placeNew();
    await payAtGateway(order_number);
    await see(order_number);
    // The product names that order from now on, as if it had been paid on another phone.
    service.next('GET /v3/stores/products/:id', { status: 200, body: {} });
    const request = await readyToPay('vbank');
    service.next(ORDER, { status: 504 });
    await expect(placeOrder(request, goods)).rejects.toThrow();
    expect(reservations()).toEqual([]);
    // The service has only been slow.
    await postPaymentsOrders(request);
    expect(await placeNew()).toMatchObject({ next: 'deposit', isEarlier: true });
  });
});

it.each([400, 500])(
  'shows no earlier transfer order as the second one, which the service answers with %i',
  async (status) => {
    await see((await placeNew('vbank')).order_number);
    service.next(ORDER, { status });
    await expect(placeNew('vbank')).rejects.toThrow();
    expect(await placeNew()).toMatchObject({ next: 'pay' });
  },
);

it('ignores a transfer order from another phone once the one from this phone was seen', async () => {
  await see((await placeNew('vbank')).order_number);
  moveOrder(service.world, draftOrder(service.world, product, 1), 'ready');
  expect(await placeNew()).toMatchObject({ next: 'pay' });
});

it('buys another piece although a transfer was answered only after the buyer had seen its order', async () => {
  service.next(ORDER, { hold: true });
  const first = placeOrder(await readyToPay('vbank'), goods);
  await vi.waitFor(() => expect(reservations()).toHaveLength(1));
  await see((await placeNew('vbank')).order_number);
  await service.release();
  await first;
  expect(await placeNew()).toMatchObject({ next: 'pay' });
});

it('still finds a transfer that was sent while an earlier one was being placed', async () => {
  const [one, two] = [await readyToPay('vbank'), await readyToPay('vbank')];
  service.next(ORDER, { hold: true });
  const first = placeOrder(one, goods);
  await vi.waitFor(() => expect(service.requests(ORDER)).toHaveLength(1));
  // The second attempt doesn't find the first one yet, and gets no answer.
  service.next(PRODUCT, { status: 200, body: {}, times: 2 });
  service.next(ORDER, { status: 504, isDone: true });
  service.next(ANY_ORDER, { status: 500 });
  await expect(placeOrder(two, goods)).rejects.toThrow();
  await service.release();
  await see((await first).order.order_number);
  expect(await placeNew()).toMatchObject({ next: 'deposit', isEarlier: true });
});

it('opens no payment page for a transfer that the service still calls unpaid', async () => {
  const { order_number } = await placeNew('vbank');
  service.next(ANY_ORDER, { status: 200, body: { order_number, order_status: 'pending' } });
  service.next(ORDER, { status: 500 });
  expect(await placeNew()).toMatchObject({ next: 'deposit', order_number });
});

it('keeps the stored chats if somebody looks at an order while the storage is full', async () => {
  await save(STORAGE_KEY_MESSAGE_ROOM_LIST, []);
  vi.spyOn(storage, 'set').mockRejectedValue(new Error('database or disk is full'));
  await see('Q1');
  expect(await readSaved(STORAGE_KEY_MESSAGE_ROOM_LIST)).toEqual([]);
});

it('remembers both of two purchases that are answered at once', async () => {
  const opened = [goods, another()].map((bought) => ({
    goods: bought,
    order: { order_number: `Q${bought.id}` },
    since: Date.now(),
  }));
  await Promise.all(opened.map(rememberOpenOrder));
  expect(await readSaved(STORAGE_KEY_OPEN_ORDERS)).toEqual(opened);
});

it('never leaves two orders that the buyer has not seen, whatever happens', async () => {
  const random = createRandom(1);
  const faults = [{ status: 409 }, { status: 500 }, { status: 504, isDone: true }, { drop: true }];
  for (let evening = 0; evening < 25; evening += 1) {
    product = { ...product, id: service.world.newId() };
    service.world.products.push(product);
    goods = { id: product.id, quantity: 1 };
    const placed = () => service.world.orders.filter(({ productId }) => productId === product.id);
    const seen = new Set<string>();
    let atGateway: string | undefined;
    let reportedLate: string[] = [];
    const tryToBuy = async () => {
      const { next, order_number } = await placeNew(random.one(['kakaopay', 'vbank']));
      atGateway = next === 'pay' ? order_number : undefined;
      if (next === 'pay') return;
      seen.add(order_number);
      await see(order_number);
    };
    const events = {
      'tries to buy': () => tryToBuy().catch(() => undefined),
      'tries to buy, with a fault': () => {
        const address = random.one(['POST /v3/payments/orders', 'GET /v3/payments/orders/*']);
        service.next(address, { ...random.one(faults) });
        return tryToBuy().catch(() => undefined);
      },
      'pays unseen': () => atGateway && payAtGateway(atGateway),
      'pays, which the bank reports late': () => atGateway && reportedLate.push(atGateway),
      'the bank reports': async () => {
        for (const number of reportedLate) await payAtGateway(number);
        reportedLate = [];
      },
      'the seller wants to cancel': () => {
        const paid = placed().find(({ order_status }) => order_status === 'paid');
        if (paid) service.moveOrder(paid.order_number, 'cancel_requested');
      },
    };
    const story: string[] = [];
    while (story.length < 12) {
      const event = random.one(Object.keys(events) as (keyof typeof events)[]);
      story.push(event);
      await events[event]();
      const unseen = placed().filter(({ order_number }) => !seen.has(order_number));
      expect(unseen.length, story.join(', ')).toBeLessThan(2);
    }
  }
});

it('trusts the gateway when it reports this order as paid, and asks the service otherwise', async () => {
  const { order_number: number } = await placeNew();
  for (const result of [{ merchant_uid: number }, {}])
    expect(await wasPaid(number, result)).toBe(true);
  const says = [
    undefined,
    { merchant_uid: 'other', imp_success: true },
    { merchant_uid: number, imp_success: 'false' },
    { merchant_uid: number, error_code: 'PAY_CANCEL' },
  ];
  for (const result of says) expect(await wasPaid(number, result)).toBe(false);
  await payAtGateway(number);
  for (const result of says) expect(await wasPaid(number, result)).toBe(true);
  service.moveOrder(number, 'approved');
  expect(await wasPaid(number)).toBe(true);
  // The seller wants to cancel it before the buyer is back.
  service.moveOrder(number, 'cancel_requested');
  for (const result of says) expect(await wasPaid(number, result)).toBe('changed');
});

it('leaves the outcome open when the service does not respond', async () => {
  const { order_number: number } = await placeNew();
  service.next('GET /v3/payments/orders/*', { status: 500, times: 2 });
  const failed = { merchant_uid: number, error_code: 'closed' };
  expect(await wasPaid(number, failed, [0, 0])).toBeUndefined();
  expect(await wasPaid(number, failed, [0, 0])).toBe(false);
  service.next('GET /v3/payments/orders/*', { status: 404 });
  expect(await wasPaid(number, failed, [0])).toBe(false);
});

it('takes no order for paid whose card was refused, even if its state is new to this app', async () => {
  const { order_number } = await placeNew();
  const { data } = await getPaymentsOrdersOrdernumber(order_number);
  const isNew = { status: 200, body: { ...data, order_status: 'failed' } };
  const refusal = { merchant_uid: order_number, error_code: 'limit' };
  expect(await wasPaid(order_number, refusal)).toBe(false);
  // While it is pending, the bank may still report a payment.
  expect(await placeNew()).toMatchObject({ next: 'pay', order_number });
  service.next(ANY_ORDER, isNew);
  expect(await wasPaid(order_number, refusal)).toBe(false);
  service.next(ANY_ORDER, isNew);
  expect(await placeNew()).toMatchObject({ next: 'pay' });
});
