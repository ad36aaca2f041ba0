import { expect, it } from 'vitest';
import { discountRate } from './discount';

it.each([
  [10_000, 30_000, 67],
  [70, 100, 30],
  [100, 10_000, 99],
  [50, 10_000, 99],
  [0, 10_000, 100],
  [9_999_999, 10_000_000, 1],
  [10_000, 10_000, 0],
  [10_000, 0, 0],
  [10_000, undefined, 0],
])('%s won, once bought for %s, is %i%% off', (price, buy_price, rate) => {
  expect(discountRate({ price, buy_price })).toBe(rate);
});
