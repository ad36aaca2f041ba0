import { expect, it } from 'vitest';
import type { ProductData } from '@/records';
import { daysToWait, pullUpRefusal } from './pullUpRules';

const now = Date.UTC(2026, 0, 20);
const listed = (days: number) => new Date(now - days * 86_400_000).toISOString();

it.each<[string, Partial<ProductData>, string | undefined]>([
  ['new, never pulled up', { registered_at: listed(0.1) }, undefined],
  [
    'pulled up recently',
    { total_pull_up_count: 1, registered_at: listed(1.5) },
    'availableAfterDays',
  ],
  ['pulled up long ago', { total_pull_up_count: 14, registered_at: listed(4) }, undefined],
  ['pulled up too often', { total_pull_up_count: 15, status: 0 }, 'pullUpGoodsLimitCount'],
  ['reserved, and too often', { total_pull_up_count: 15, status: 1 }, 'pullUpOnlySellingGoods'],
  [
    'pulled up too often today',
    { is_daily_pull_up_available: false },
    'pullUpGoodsDailyLimitCount',
  ],
])('the reason against another pull-up: %s', (_, product, refusal) => {
  expect(pullUpRefusal({ id: 1, ...product }, now)).toBe(refusal);
});

it.each([
  [1.5, 2],
  [-0.2, 4],
  [3.4, 1],
])('%s days after the last pull-up, the next one is possible in %i days', (days, wait) => {
  expect(daysToWait({ registered_at: listed(days) }, now)).toBe(wait);
});
