import { describe, expect, it } from 'vitest';
import type { OrderStatus, ProductData } from '@/records';
import { type BannerInput, bannerRules } from './bannerRules';

const ME = 1;
const OTHER = 2;

const rulesOf = (sellerId: number, product: Partial<ProductData>, input?: Partial<BannerInput>) => {
  const user = { id: sellerId, nickname: '' };
  const productData = { id: 7, price: 500, stock: 1, user, ...product };
  return bannerRules({ type: 'chat', productData, ...input }, undefined, ME);
};

const order = (order_status: OrderStatus, order_number = 'Q1') => ({
  order: { order_number, order_status },
});

describe('the button in a chat', () => {
  it.each<[string, number, Partial<ProductData>, string | undefined]>([
    ['my product without an order', ME, {}, undefined],
    ['my product with an order', ME, order('settled'), 'order'],
    ['my product whose order has no number', ME, order('reserved', ''), undefined],
    ['a product on sale', OTHER, {}, 'pay'],
    ['a sold out one', OTHER, { stock: 0 }, 'cannotPay'],
    ['a sold out one that was ordered', OTHER, { stock: 0, ...order('settled') }, 'order'],
    ['one that is being paid', OTHER, order('paid'), 'order'],
    ['one of which there is more', OTHER, order('settled'), 'pay'],
    ['a cheap one', OTHER, { price: 499 }, 'cannotPay'],
    ['a deleted one', OTHER, { is_deleted: true }, undefined],
  ])('%s', (_, sellerId, product, button) => {
    expect(rulesOf(sellerId, product).button).toBe(button);
  });
});

it('treats a product as removed when its seller has left, but never my own', () => {
  const gone = { isDeactivateUser: true };
  expect(rulesOf(OTHER, {}, gone)).toMatchObject({
    label: 'deleted',
    isRemoved: true,
    canOpenProduct: false,
    button: undefined,
  });
  expect(rulesOf(OTHER, order('approved'), gone)).toMatchObject({
    label: 'payment_complete',
    button: 'order',
  });
  expect(rulesOf(OTHER, order('approved', ''), gone).label).toBe('deleted');
  expect(rulesOf(OTHER, { stock: 0, ...order('settled') }, gone)).toMatchObject({
    label: 'trade_complete',
    button: 'order',
  });
  expect(rulesOf(ME, {}, gone)).toMatchObject({
    label: 'on_sale',
    canOpenProduct: true,
    canChangeStatus: false,
  });
});

it('labels a product as on sale during its payment, even if an earlier order was cancelled', () => {
  const product = { status: 0, ...order('cancelled') } as const;
  expect(rulesOf(OTHER, product, { type: 'payment' }).label).toBe('on_sale');
  expect(rulesOf(OTHER, product, { type: 'order' }).label).toBe('transaction_cancel');
});

it.each(['message', 'trade'] as const)(
  'shows the seller the product status in a %s banner, not the state of the order',
  (type) => {
    const product = { status: 1, ...order('paid') } as const;
    expect(rulesOf(ME, product, { type }).label).toBe('reserved');
  },
);

it.each([
  [undefined, true],
  [-1, true],
  [0, true],
  [1, false],
])('a seller of level %s changes the trade status by hand: %s', (level, canChangeStatus) => {
  const user = { id: ME, nickname: '' };
  const vendor = level === undefined ? undefined : { level };
  const input = { type: 'chat', productData: { user } } as const;
  expect(bannerRules(input, { vendor }, ME)).toMatchObject({ canChangeStatus });
});
