import { expect, it } from 'vitest';
import type { Order } from '@/records';
import { orderSections } from './orderSections';

const address = { name: '김산들' } as Order['delivery_address'];

const sectionsOf = (order: Partial<Order>, role: 'buyer' | 'seller') =>
  orderSections({ delivery_method: 1, delivery_address: address, ...order } as Order, role);

it.each<[Partial<Order>, ReturnType<typeof orderSections>['address']]>([
  [{ order_status: 'paid' }, 'notYet'],
  [{ order_status: 'approved' }, 'whole'],
  [{ order_status: 'confirmed', delivery_address: undefined }, 'noLonger'],
  [{ order_status: 'cancel_requested', payment_status: 'paid' }, 'notYet'],
  [{ order_status: 'refund_pending', payment_status: 'cancelled' }, undefined],
  [{ order_status: 'approved', delivery_method: 0 }, undefined],
])('shows the seller an address only while it is needed: %j', (order, view) => {
  expect(sectionsOf(order, 'seller').address).toBe(view);
});

it('shows no delivery method for trades without safe payment', () => {
  const byHand = { order_status: 'reserved', delivery_method: undefined } as const;
  expect(sectionsOf(byHand, 'seller')).toMatchObject({ hasMethod: false, address: undefined });
  expect(sectionsOf({ order_status: 'paid' }, 'seller').hasMethod).toBe(true);
});

it.each([
  ['ready', true],
  ['paid', true],
  ['approved', false],
  ['settled', false],
] as const)('lets the buyer change the address until the seller approves: %s', (status, can) => {
  expect(sectionsOf({ order_status: status }, 'buyer').canChangeAddress).toBe(can);
  expect(sectionsOf({ order_status: status }, 'seller').canChangeAddress).toBe(false);
});

it('shows a refund only for paid orders', () => {
  const requested = { order_status: 'cancel_requested' } as const;
  expect(sectionsOf({ ...requested, payment_status: 'paid' }, 'buyer').hasRefund).toBe(true);
  expect(sectionsOf({ ...requested, payment_status: 'ready' }, 'buyer').hasRefund).toBe(false);
});
