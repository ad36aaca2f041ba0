/*
 * Checks what each order status shows: its name per banner, the product's trade status, the button
 * and the message. The expected names and labels are the Korean texts, so the tables cover both
 * the choice of a string key and its wording. Buyer and seller are told apart by comparing the
 * user's id with the seller's.
 */
import { describe, expect, it } from 'vitest';
import type { Order, OrderStatus } from '@/records';
import { strings } from '../strings';
import { orderAction, orderActions, orderLabel, orderMessage, orderState } from './orderStates';

const BUYER = 1;
const SELLER = 2;

/**
 * Takes any string as status, so that unknown ones can be tested too. The order has a number by
 * default; `fields` overrides the defaults.
 */
const order = (order_status: string, fields?: Partial<Order>): Order => ({
  order_number: 'Q1',
  order_status: order_status as OrderStatus,
  buyer: { id: BUYER, nickname: '사는이' },
  seller: { id: SELLER, nickname: '파는이' },
  products: [],
  total_price: 0,
  total_quantity: 1,
  total_delivery_fee: 0,
  purchase_amount: 0,
  ...fields,
});

describe('the name of a state', () => {
  // The last row is a name that every object inherits: only the table's own keys may count as
  // states, so it falls back to "on sale". The third name differs from "on sale" only for the
  // states set by hand, `reserved` and `completed`.
  it.each([
    // state, name in a chat, above an order, where payments are hidden
    ['pending', '판매중', '판매중', '판매중'],
    ['ready', '입금대기', '입금대기', '판매중'],
    ['approved', '결제완료', '결제완료', '판매중'],
    ['cancel_requested', '예약중', '취소요청', '판매중'],
    ['cancel_unpaid', '판매중', '거래취소', '판매중'],
    ['cancel_timeout', '판매중', '미입금취소', '판매중'],
    ['refund_pending', '환불예정', '환불예정', '판매중'],
    ['settle_error', '거래 완료', '거래 완료', '판매중'],
    ['reserved', '예약중', '예약중', '예약중'],
    ['completed', '거래 완료', '거래 완료', '거래 완료'],
    ['toString', '판매중', '판매중', '판매중'],
  ])('%s', (status, ...names) => {
    // In the order of the columns above.
    const banners = ['chat', 'order', 'trade'] as const;
    expect(banners.map((banner) => strings[orderLabel(order(status), banner)])).toEqual(names);
  });

  it('is "sold" above a review', () => {
    expect(orderLabel(undefined, 'review')).toBe('trade_complete');
  });

  it('hides the payment of other members in a chat', () => {
    const others = (order_status: string) => orderLabel({ order_number: '', order_status }, 'chat');
    // Without an order number only the product's trade status shows: `paid` has 1 and reads as
    // reserved, `settled` has 2 and reads as complete, `refunded` has 0 and reads as on sale.
    expect(['paid', 'settled', 'refunded'].map(others)).toEqual([
      'reserved',
      'trade_complete',
      'on_sale',
    ]);
  });

  it('counts as on sale without an order number', () => {
    // A reservation made by hand would show its name here, but only together with an order number.
    expect(orderLabel({ order_number: '', order_status: 'reserved' }, 'trade')).toBe('on_sale');
    expect(orderLabel(undefined, 'chat')).toBe('on_sale');
  });
});

it.each([
  [2, ['confirmed', 'settle_pending', 'settle_error', 'settled', 'completed']],
  [1, ['pending', 'ready', 'paid', 'approved', 'cancel_requested', 'refund_pending', 'reserved']],
  [0, ['', 'cancelled', 'cancel_unpaid', 'cancel_timeout', 'refunded', 'unknown']],
])('the product has the trade status %i in chats', (mark, states) => {
  // The state is compared along with its mark, so that a failure names the state.
  for (const state of states)
    expect([state, orderState(order(state)).product]).toEqual([state, mark]);
});

describe('the action of an order', () => {
  // The buyer asked for the cancellation, so only the seller can accept it. An empty `refund`
  // record is enough to remove the button for registering an account. A `review_status` of 2
  // switches from writing the review to viewing it.
  it.each<[string, Partial<Order>, string | undefined, string | undefined]>([
    // state, record, buyer, seller
    ['ready', {}, '계좌 복사하기', undefined],
    ['paid', {}, undefined, '판매 승인하기'],
    ['approved', {}, '구매 확정하기', undefined],
    ['cancel_requested', { cancel: { cancel_user_id: BUYER } }, undefined, '거래 취소 수락'],
    ['refund_pending', {}, '환불 계좌 등록하기', undefined],
    ['refund_pending', { refund: {} }, undefined, undefined],
    ['settled', { review_status: 1 }, '후기 작성하기', '후기 작성하기'],
    ['settled', { review_status: 2 }, '보낸 후기 보기', '보낸 후기 보기'],
    ['completed', {}, undefined, undefined],
  ])('%s %j', (status, fields, ...names) => {
    const actions = [BUYER, SELLER].map((user) => orderAction(order(status, fields), user));
    expect(actions.map((action) => action && strings[orderActions[action]])).toEqual(names);
  });
});

describe('the message of an order', () => {
  const purchase = { vbank_name: '', vbank_account_number: '', vbank_account_expired_at: '' };

  it('highlights the payment deadline', () => {
    // Built from local time, month 0 being January, so the expected 1:05 in the afternoon holds in
    // any time zone.
    const expiry = new Date(2026, 0, 9, 13, 5).toISOString();
    const ready = order('ready', { purchase: { ...purchase, vbank_account_expired_at: expiry } });
    expect(orderMessage(ready, BUYER)).toEqual([
      { text: "'2026/01/09 오후 1:05'", color: '$nature_blue50' },
      { text: ' 까지 아래 계좌로 입금해주세요' },
    ]);
  });

  // One colour per part of the message. `paid` has a tint but no emphasised part, so it stays
  // uncoloured; `cancel_timeout` colours its whole message. `reserved` has no message and gives an
  // empty list.
  it.each([
    ['paid', BUYER, [undefined]],
    ['approved', SELLER, [undefined, '$nature_blue50', undefined]],
    ['refund_pending', BUYER, [undefined, '$sunrise_orange_50', undefined]],
    ['refund_pending', SELLER, [undefined]],
    ['cancelled', SELLER, [undefined]],
    ['cancel_timeout', SELLER, ['$sunrise_orange_40']],
    ['reserved', BUYER, []],
  ])('%s to user %i', (status, user, colors) => {
    expect(orderMessage(order(status), user).map(({ color }) => color)).toEqual(colors);
  });

  it('asks for a review until it is written', () => {
    // With status 2 the action becomes `viewReview`, which empties the message.
    const messages = [1, 2].map((review_status) =>
      orderMessage(order('settled', { review_status }), BUYER),
    );
    expect(messages).toEqual([[{ text: expect.stringContaining('후기를 남겨주세요') }], []]);
  });
});
