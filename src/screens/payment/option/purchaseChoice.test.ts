import { expect, it } from 'vitest';
import type { ProductData, ProductOption } from '@/records';
import { type Choice, modeOf, purchaseLine, purchaseSums } from './purchaseChoice';

const option = (id: number, price: number, stock = 5): ProductOption => ({
  id,
  price,
  stock,
  unit: { id: 1, title: '사이즈', options: [{ id, title: `${id}호` }] },
});
const none: Choice = { tradeMethod: 'parcel', quantity: '1', options: [] };
const chosen = (id: number, price: number, quantity: string) => ({
  option: option(id, price),
  quantity,
  isError: false,
});
const each = { price: 600, delivery_fee: 300, delivery_fee_type: 'individual' } as const;

it.each<[string, Partial<ProductData>, boolean, Partial<Choice>, object]>([
  ['a parcel', each, false, {}, { amount: 600, fee: 300, total: 900 }],
  [
    'a trade in person',
    each,
    false,
    { tradeMethod: 'direct' },
    { amount: 600, fee: 300, total: 600 },
  ],
  [
    'more pieces than in stock',
    { ...each, stock: 3 },
    true,
    { quantity: '4' },
    { fee: 1200, isOverStock: true },
  ],
  ['an empty quantity', each, true, { quantity: '' }, { amount: 0, total: 0 }],
  ['a product that is sold out', { ...each, stock: 0 }, false, {}, { isOverStock: true }],
  [
    'options, ignoring a quantity that was typed before',
    { ...each, stock: 9, options: [option(1, 100), option(2, 1000)] },
    true,
    { quantity: '3', options: [chosen(2, 1000, '2'), chosen(1, 100, '')] },
    { amount: 2000, fee: 600, total: 2600, isOverStock: false },
  ],
  [
    'an option that was removed meanwhile',
    { ...each, stock: 9, options: [option(1, 100)] },
    true,
    { options: [chosen(2, 1000, '1')] },
    { amount: 1000, isOverStock: true },
  ],
  [
    'an option that sells out meanwhile',
    { ...each, stock: 0, options: [{ ...option(1, 100, 0), is_stock_managed: true }] },
    true,
    { quantity: '3', options: [chosen(1, 100, '1')] },
    { amount: 100, isOverStock: true },
  ],
])('the sums for %s', (_, product, isVendor, choice, sums) => {
  const mode = modeOf(product, isVendor);
  expect(purchaseSums(product, mode, { ...none, ...choice })).toMatchObject(sums);
});

it('sorts options by id and leaves out those without a quantity', () => {
  const product = { id: 7, options: [option(1, 100), option(2, 100), option(3, 100)] };
  const options = [chosen(3, 100, '2'), chosen(2, 100, ''), chosen(1, 100, '1')];
  expect(purchaseLine(product, 'options', { ...none, options })).toEqual({
    id: 7,
    options: [
      { product_option_id: 1, quantity: 1 },
      { product_option_id: 3, quantity: 2 },
    ],
  });
});
