import { expect, it } from 'vitest';
import { showsRows } from './filterRows';

it.each([
  ['at the top', 80, 500, true],
  ['further down', 511, 500, false],
  ['back up', 489, 500, true],
  ['by a tremble', 505, 500, undefined],
  // The list bounces back from its end.
  ['at the end', 1_995, 2_010, false],
])('decides on the rows of filters %s', (_, y, decidedAt, shows) => {
  expect(showsRows({ y, end: 2_000, decidedAt, blockHeight: 120 })).toBe(shows);
});
