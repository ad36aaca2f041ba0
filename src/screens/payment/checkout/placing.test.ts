import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest';
import { setAccessToken } from '@/api/client';
import { postPaymentsTempPurchaseAmount, postPaymentstempOrders } from '@/api/payments';
import type { OrderRequest } from '@/api/types';
import { type Service, startService } from '../../../../service/testing';
import { placeOrder, wasPaid } from './placing';

let service: Service;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  setAccessToken(service.signIn(1).access);
});

/** A purchase that only has to be placed. */
async function readyToPay(payment_method_code = 'kakaopay'): Promise<OrderRequest> {
  const product = service.world.products.find(
    ({ sellerId, status, stock }) => sellerId !== 1 && status === 0 && stock === 1,
  );
  const products = [{ id: product?.id ?? -1, quantity: 1 }];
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
const payAtGateway = (number: string) =>
  fetch(`${service.origin}/gateway/orders/${number}/paid`, { method: 'POST' });

it('places an order again under its number, until it is paid', async () => {
  const request = await readyToPay();
  service.next('POST /v3/payments/orders', { drop: true });
  await expect(placeOrder(request)).rejects.toThrow();
  const placed = await placeOrder(request);
  expect(placed).toMatchObject({ next: 'pay', order: { order_number: request.order_number } });
  await payAtGateway(request.order_number);
  expect(await placeOrder(request, true)).toMatchObject({ next: 'done' });
});

it('finds the account of an order whose answer was lost', async () => {
  const request = await readyToPay('vbank');
  service.next('POST /v3/payments/orders', { drop: true });
  const { next, order } = await placeOrder(request);
  expect(next).toBe('deposit');
  expect(order.purchase?.vbank_account_number).toBeTruthy();
});

it('believes the gateway about this order, and the order itself otherwise', async () => {
  const request = await readyToPay();
  const number = request.order_number;
  await placeOrder(request);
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
