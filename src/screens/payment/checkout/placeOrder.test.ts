import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { setAccessToken } from '@/api/client';
import { postPaymentsTempPurchaseAmount, postPaymentstempOrders } from '@/api/payments';
import { forget } from '@/foundation/saved';
import { STORAGE_KEY_OPEN_ORDERS } from '@/foundation/storageKeys';
import type { OrderRequest, PurchaseLine } from '@/records';
import { type Service, startService } from '../../../../service/testing';
import { createRandom } from '../../../../service/world/random';
import type { Product } from '../../../../service/world/types';
import { forgetOpenOrder } from '../openOrders';
import { placeOrder, wasPaid } from './placeOrder';

let service: Service;
/** Has enough stock, so that only the app prevents a double payment. */
let product: Product;
let goods: PurchaseLine;
beforeAll(async () => {
  service = await startService();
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
async function placeParcel(method?: string) {
  const quote = await postPaymentsTempPurchaseAmount({ products: [goods], delivery_method: 1 });
  const { purchase_amount } = quote.data;
  const delivery_address_id = service.world.member(1).addresses.at(-1)?.id;
  const delivery = { delivery_method: 1, delivery_address_id, purchase_amount } as const;
  return placeOrder({ ...(await readyToPay(method)), ...delivery }, goods);
}
const payAtGateway = (number: string) =>
  fetch(`${service.origin}/gateway/orders/${number}/paid`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({
      amount: service.world.drafts.find((order) => order.order_number === number)?.purchase_amount,
    }),
  });

it('places the same order again until it is paid', async () => {
  const request = await readyToPay();
  service.next('POST /v3/payments/orders', { drop: true });
  await expect(placeOrder(request, goods)).rejects.toThrow();
  const { next, order } = await placeOrder(request, goods);
  expect(next).toBe('pay');
  expect(await placeOrder(request, goods)).toMatchObject({ next: 'pay', order });
  await payAtGateway(order.order_number);
  expect(await placeOrder(request, goods)).toMatchObject({ next: 'done' });
});

it('can buy again after a refusal, whatever the service says about an order that was never placed', async () => {
  service.next('GET /v3/payments/orders/*', { status: 400, times: 9 });
  service.next('POST /v3/payments/orders', { status: 400, body: { code: 25117 } });
  await expect(placeNew()).rejects.toThrow();
  expect(await placeNew()).toMatchObject({ next: 'pay' });
});

it('can buy again if the service refuses an order without a reason that nobody could pay yet', async () => {
  service.next('POST /v3/payments/orders', { status: 500 });
  await expect(placeNew()).rejects.toThrow();
  service.next('POST /v3/payments/orders', { status: 400 });
  expect(await placeNew()).toMatchObject({ next: 'pay' });
});

it('places no order if the build lacks the page to pay it on', async () => {
  vi.stubGlobal('__QUAREL_ENV__', { ...globalThis.__QUAREL_ENV__, PG_PAGE_URL: '' });
  const failure = await placeNew().catch((error) => error);
  vi.unstubAllGlobals();
  expect(String(failure)).toContain('PG_PAGE_URL');
  expect(service.requests('POST /v3/payments/orders')).toEqual([]);
});

it('reuses the open order of a repeated purchase until the buyer has seen the outcome', async () => {
  const { order_number: first } = await placeNew();
  // The app was closed during a payment that is still open elsewhere.
  expect(await placeNew()).toMatchObject({ next: 'pay', order_number: first });
  await payAtGateway(first);
  service.next('GET /v3/payments/orders/*', { status: 500 });
  await expect(placeNew()).rejects.toThrow();
  expect(await placeNew()).toMatchObject({ next: 'done', isEarlier: true, order_number: first });
  await forgetOpenOrder(first);
  const another = await placeNew();
  expect(another.next).toBe('pay');
  expect(another.order_number).not.toBe(first);
});

it.each(['cancel_requested', 'refund_pending'] as const)(
  'returns an order that was paid unseen and is now %s',
  async (status) => {
    const { order_number } = await placeNew();
    await payAtGateway(order_number);
    service.moveOrder(order_number, status);
    expect(await wasPaid(order_number)).toBe('changed');
    expect(await placeNew()).toMatchObject({ next: 'done', isEarlier: true, order_number });
  },
);

it.each([400, 409, 504])(
  'places no other order after a %i without a reason, because the first may still be paid',
  async (status) => {
    const { order_number } = await placeNew();
    service.next('POST /v3/payments/orders', { status });
    expect(await placeNew()).toMatchObject({ next: 'pay', order_number });
  },
);

it('opens no payment for a member who was blocked since the first attempt', async () => {
  await placeNew();
  service.next('POST /v3/payments/orders', { status: 403, body: { code: 55502 } });
  await expect(placeNew()).rejects.toThrow();
});

it('sends the unpaid order to another address, and opens no payment until that is done', async () => {
  const { order_number } = await placeNew();
  service.next('POST /v3/payments/orders', { status: 500 });
  await expect(placeParcel()).rejects.toThrow();
  expect(await placeParcel()).toMatchObject({ next: 'pay', order: { order_number } });
  const placed = service.world.drafts.find((draft) => draft.order_number === order_number);
  expect(placed?.delivery_address?.id).toBe(service.world.member(1).addresses.at(-1)?.id);
});

it('places no other order for a new price while the answer about the first is missing', async () => {
  const { order } = await placeParcel();
  product.delivery_fee = (product.delivery_fee ?? 0) + 1000;
  service.next('POST /v3/payments/orders', { status: 504, isDone: true });
  service.next('GET /v3/payments/orders/*', {});
  service.next('GET /v3/payments/orders/*', { status: 500 });
  await expect(placeParcel('vbank')).rejects.toThrow();
  const { order_number } = order;
  expect(await placeParcel('vbank')).toMatchObject({ next: 'deposit', order: { order_number } });
});

it('reuses the open order even if another product was bought since', async () => {
  const { order_number: first } = await placeNew();
  const tent = goods;
  const isOther = ({ id, sellerId, status }: Product) =>
    id !== tent.id && sellerId !== 1 && status === 0;
  goods = { id: service.world.products.find(isOther)?.id ?? -1, quantity: 1 };
  const { order_number: second } = await placeNew();
  expect(second).not.toBe(first);
  goods = tent;
  expect(await placeNew()).toMatchObject({ next: 'pay', order_number: first });
});

it('finds an order that was paid after the buyer had tried another quantity', async () => {
  const { order_number: first } = await placeNew();
  const one = goods;
  goods = { id: product.id, quantity: 2 };
  expect((await placeNew()).order_number).not.toBe(first);
  await payAtGateway(first);
  goods = one;
  expect(await placeNew()).toMatchObject({ next: 'done', order_number: first });
});

it('places a new order if the earlier one can no longer be placed', async () => {
  const { order_number: first } = await placeNew();
  product.price += 1000;
  const placed = await placeNew();
  expect(placed.next).toBe('pay');
  expect(placed.order_number).not.toBe(first);
  expect((await payAtGateway(first)).status).toBe(400);
});

it('places no new order for a buyer who has left the checkout meanwhile', async () => {
  await placeNew();
  product.price += 1000;
  const hasLeft = () => false;
  await expect(placeOrder(await readyToPay('vbank'), goods, hasLeft)).rejects.toThrow();
  expect(service.world.orders.filter(({ productId }) => productId === product.id)).toEqual([]);
});

it.each([{}, { status: 409 }])(
  'returns the virtual account of an order whose response was lost, after another method was tried: %o',
  async (answer) => {
    service.next('POST /v3/payments/orders', answer);
    await placeNew().catch(() => undefined);
    const request = await readyToPay('vbank');
    service.next('POST /v3/payments/orders', { drop: true });
    const { next, order, isEarlier = false } = await placeOrder(request, goods);
    expect([next, isEarlier]).toEqual(['deposit', false]);
    expect(order.purchase?.vbank_account_number).toBeTruthy();
  },
);

it('reports the refusal of a second transfer, although the first one still reserves the product', async () => {
  await forgetOpenOrder((await placeNew('vbank')).order_number);
  const request = await readyToPay('vbank');
  service.next('POST /v3/payments/orders', { status: 400, body: { code: 25115 } });
  await expect(placeOrder(request, goods)).rejects.toThrow();
});

it('marks an order that an earlier attempt has placed, since the buyer may have changed the address', async () => {
  const request = await readyToPay('vbank');
  service.next('POST /v3/payments/orders', { drop: true });
  service.next('GET /v3/payments/orders/*', { status: 500 });
  await expect(placeOrder(request, goods)).rejects.toThrow();
  expect(await placeOrder(request, goods)).toMatchObject({ next: 'deposit', isEarlier: true });
});

it('shows no older transfer order as the new one if the service has not placed that', async () => {
  const { order_number: first } = await placeNew('vbank');
  await forgetOpenOrder(first);
  const request = await readyToPay('vbank');
  product.stock = 0;
  service.next('POST /v3/payments/orders', { status: 504 });
  expect(await placeOrder(request, goods)).toMatchObject({ isEarlier: true });
  await forgetOpenOrder(first);
  product.stock = 5;
  service.next('POST /v3/payments/orders', { status: 500, times: 2 });
  await expect(placeNew('vbank')).rejects.toThrow();
  const second = await placeNew('vbank');
  expect(second.next).toBe('deposit');
  expect(second.order_number).not.toBe(first);
});

it.each(['kakaopay', 'vbank'])(
  'buys another piece for a new price after a lost attempt, and shows no order placed by %s before',
  async (method) => {
    const { next, order_number: first } = await placeNew(method);
    if (next === 'pay') await payAtGateway(first);
    await forgetOpenOrder(first);
    service.next('POST /v3/payments/orders', { status: 500 });
    await expect(placeNew()).rejects.toThrow();
    product.price += 1000;
    expect(await placeNew()).toMatchObject({ next: 'pay' });
  },
);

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
      await forgetOpenOrder(order_number);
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
  expect(await wasPaid(number, { merchant_uid: number })).toBe(true);
  const says = [
    undefined,
    { merchant_uid: 'other', imp_success: true },
    { merchant_uid: number, imp_success: 'false' },
    { merchant_uid: number, error_code: 'PAY_CANCEL' },
  ];
  for (const result of says) expect(await wasPaid(number, result)).toBe(false);
  await payAtGateway(number);
  for (const result of says) expect(await wasPaid(number, result)).toBe(true);
});

it('leaves the outcome open when the service does not respond', async () => {
  const { order_number: number } = await placeNew();
  service.next('GET /v3/payments/orders/*', { status: 500, times: 2 });
  const failed = { merchant_uid: number, error_code: 'closed' };
  expect(await wasPaid(number, failed, [0, 0])).toBeUndefined();
  expect(await wasPaid(number, failed, [0, 0])).toBe(false);
});
