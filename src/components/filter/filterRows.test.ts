/*
 * Checks that `showsRows` shows, hides or keeps the rows, for a list ending at 2000 and a block
 * height of 120.
 */
import { expect, it } from 'vitest';
import { showsRows } from './filterRows';

it.each([
  ['at the top', 80, 500, true],
  ['further down', 511, 500, false],
  ['back up', 489, 500, true],
  ['after a tiny movement', 505, 500, undefined],
  // The list bounces back from its end.
  ['at the end', 1_995, 2_010, false],
])('shows, hides or keeps the filter rows %s', (_, y, decidedAt, shows) => {
  expect(showsRows({ y, end: 2_000, decidedAt, blockHeight: 120 })).toBe(shows);
});
