import { expect, it } from 'vitest';
import type { Order } from '@/records';
import { orderNews } from './orderNews';

const [ME, OTHER] = [1, 2];
const seller = { id: OTHER, nickname: '산들' };

it.each<[Partial<Order>, string | undefined]>([
  [{ order_status: 'cancel_requested', cancel: { cancel_user_id: OTHER } }, 'orderCancelRequested'],
  [{ order_status: 'cancel_requested', cancel: { cancel_user_id: ME } }, undefined],
  [{ order_status: 'refund_pending', cancel: { cancel_user_id: ME } }, 'orderCancelled'],
  [{ order_status: 'cancel_timeout' }, 'orderCancelled'],
  [{ order_status: 'settled' }, 'tradeCompleteMessage'],
  [{ order_status: 'approved' }, undefined],
])('tells the buyer what has happened to the order: %j', (order, text) => {
  const [shown, options] = orderNews({ buyer: { id: ME }, seller, ...order } as Order, ME) ?? [];
  expect(shown).toBe(text);
  expect(options?.data?.nickname).toBe(text === 'orderCancelRequested' ? '산들' : undefined);
});

it('looks for news of an order whose buyer is gone', () => {
  const order = { order_status: 'cancel_requested', seller, cancel: { cancel_user_id: ME } };
  expect(orderNews(order as Order, OTHER)).toBeUndefined();
  expect(orderNews({ ...order, cancel: { cancel_user_id: OTHER } } as Order, ME)?.[0]).toBe(
    'orderCancelRequested',
  );
});
