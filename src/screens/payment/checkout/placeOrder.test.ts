import { afterAll, beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { setAccessToken } from '@/api/client';
import { postPaymentsTempPurchaseAmount, postPaymentstempOrders } from '@/api/payments';
import { forget, save } from '@/foundation/saved';
import { STORAGE_KEY_OPEN_ORDERS } from '@/foundation/storageKeys';
import type { OrderRequest, PurchaseLine } from '@/records';
import { type Service, startService } from '../../../../service/testing';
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

it('understands open orders that an older version of the app has stored with one number', async () => {
  const { order_number } = await placeNew();
  await save(STORAGE_KEY_OPEN_ORDERS, [{ order_number, goods }]);
  const request = await readyToPay();
  await placeOrder(request, goods);
  const sent = service.requests('POST /v3/payments/orders').slice(1);
  expect(sent.map(({ body }) => (body as OrderRequest).order_number)).toEqual([
    order_number,
    request.order_number,
  ]);
});

it('can buy again although an older version has stored a number that the service calls invalid', async () => {
  await save(STORAGE_KEY_OPEN_ORDERS, [{ order_number: 'T1', goods }]);
  service.next('GET /v3/payments/orders/*', { status: 400 });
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

it('returns the virtual account of an order whose response was lost', async () => {
  // An earlier attempt with another payment method must not block the buyer.
  await placeNew();
  const request = await readyToPay('vbank');
  service.next('POST /v3/payments/orders', { drop: true });
  const { next, order, isEarlier = false } = await placeOrder(request, goods);
  expect([next, isEarlier]).toEqual(['deposit', false]);
  expect(order.purchase?.vbank_account_number).toBeTruthy();
});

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
