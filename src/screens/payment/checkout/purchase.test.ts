import { expect, it } from 'vitest';
import type { DeliveryAddressRecord, PurchaseQuote, TempOrder } from '@/records';
import { testEachField } from '../../../../test/testEachField';
import {
  obstaclesOf,
  orderRequest,
  type PaymentSelection,
  type Purchase,
  paymentParams,
} from './purchase';

const priced = (total_price: number) => ({ order_number: 'Q1', total_price }) as TempOrder;
const quoted = (purchase_amount: number) => ({ purchase_amount }) as PurchaseQuote;
const whole: Purchase = {
  order: priced(500),
  quote: quoted(5_000_000),
  tradeMethod: 'parcel',
  address: { id: 3 } as DeliveryAddressRecord,
  method: { code: 'card', name: '카드' },
  card: { code: '366', name: '신한카드' },
  months: 1,
  hasAgreed: true,
};
const vbank = { code: 'vbank', name: '가상계좌' };

const request = (selection: PaymentSelection) => orderRequest({ ...whole, ...selection }, 'a.b');
testEachField<PaymentSelection, 'bank'>({
  opened: whole,
  others: { method: vbank, card: { code: '365', name: '가나카드' }, months: 3 },
  request,
});
testEachField<PaymentSelection, 'method' | 'card' | 'months'>({
  opened: { method: vbank, months: 1 },
  others: { bank: { code: '004', name: '국민은행' } },
  request,
});

it.each<[Partial<Purchase>, string[]]>([
  [{}, []],
  [{ order: priced(499) }, ['tooCheap']],
  [{ order: priced(0) }, []],
  [{ quote: undefined }, ['noQuote']],
  [{ quote: quoted(5_000_001) }, ['tooDear']],
  [{ address: undefined, hasAgreed: false }, ['noAddress', 'noConsent']],
  [{ address: undefined, tradeMethod: 'direct' }, []],
  [{ method: undefined }, ['noMethod']],
  [{ months: -1 }, ['noMethod']],
  [{ method: vbank }, ['noMethod']],
  [{ method: vbank, bank: { code: '004', name: '국민은행' } }, []],
])('a purchase with %j has the obstacles %j', (changed, names) => {
  expect(obstaclesOf({ ...whole, ...changed })).toEqual(names);
});

it('sends only the fields of the chosen payment method, also to the gateway', () => {
  const byCard = orderRequest({ ...whole, months: 3 }, 'a.b');
  expect(byCard).toMatchObject({ delivery_address_id: 3, card_code: '366', card_quota: 3 });
  expect(paymentParams({ order_number: 'Q1' }, byCard).card).toEqual({
    direct: { code: '366', quota: 3 },
  });
  expect(orderRequest(whole, 'a.b').card_quota).toBe(0);

  const kakao = { code: 'kakaopay', name: '카카오페이' };
  const met = orderRequest({ ...whole, tradeMethod: 'direct', method: kakao }, 'a.b');
  expect(met).toEqual({
    is_secure_payment: true,
    order_number: 'Q1',
    pg: 'a.b',
    payment_method_code: 'kakaopay',
    purchase_amount: 5_000_000,
    delivery_method: 0,
  });
  expect(paymentParams({ order_number: 'Q1' }, met)).not.toHaveProperty('card');
});
