/*
 * Checks both summaries of purchased options, which differ in separators and spacing.
 */
import { expect, it } from 'vitest';
import { purchasedOptions, reviewedOptions } from './purchasedOptions';

const unit = { id: 1, title: '사이즈' };
const size = (title: string) => ({ unit, unit_data: { title: '사이즈', options: [{ title }] } });

// The second row has no `unit_data`: it is merely offered, so both texts stay empty.
it.each([
  ['two sizes', [size('L'), size('M')], '사이즈 L/M 구매', '/사이즈L, M 구매'],
  ['what the product can be had in', [{ unit }], '', ''],
  ['nothing', [], '', ''],
])('lists the purchased options: %s', (_, options, inBanner, behindTitle) => {
  expect(purchasedOptions(options)).toBe(inBanner);
  expect(reviewedOptions(options)).toBe(behindTitle);
});
