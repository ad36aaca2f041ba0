/*
 * Checks which merchant a payment method leads to and how an order's parameters become a payment
 * request.
 */
import { expect, it } from 'vitest';
import { buildPaymentRequest, chooseGateway } from './paymentRequest';

// The last row shows that a test payment uses the test merchant even for an easy payment method.
it.each([
  ['card', true, 'tosspayments.local-card'],
  ['samsungpay', true, 'tosspayments.local-card'],
  ['kakaopay', true, 'tosspayments.local-easy'],
  ['tosspay', true, 'tosspayments.local-easy'],
  ['kakaopay', false, 'tosspayments.local-test'],
])('%s, real payment %s, uses the gateway %s', (code, isReal, pg) => {
  expect(chooseGateway(code, isReal)).toBe(pg);
});

it('contains product, buyer and method, and leaves out empty optional fields', () => {
  const card = { direct: { code: '366', quota: 0 } };
  const params = {
    pg: 'a.b',
    pay_method: 'card',
    merchant_uid: 'Q1',
    purchase_amount: 15_000,
    card,
  };
  const buyer = { nickname: '고라니', mobile: '01012345678' };
  // `escrow` is not passed and defaults to true, the amount turns into text, the missing email
  // becomes an empty string, and the empty `confirm_url` disappears.
  const request = buildPaymentRequest({ ...params, confirm_url: '' }, { title: '텐트' }, buyer);
  expect(request).toEqual({
    pg: 'a.b',
    pay_method: 'card',
    escrow: true,
    merchant_uid: 'Q1',
    name: '텐트',
    amount: '15000',
    buyer_name: '고라니',
    buyer_tel: '01012345678',
    buyer_email: '',
    app_scheme: 'duzuvarirared://',
    card,
  });
});
