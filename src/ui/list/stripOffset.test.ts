import { expect, it } from 'vitest';
import { revealedAt } from './stripOffset';

const tabs = [20, 120, 220, 320, 420].map((x) => ({ x, width: 80 }));

it.each([
  ['stays for a tab that shows whole', 2, 200, undefined],
  ['starts with an earlier one', 1, 200, 116],
  ['starts at its very beginning with the first', 0, 200, 0],
  ['leaves the first its space', 0, 20, 0],
  ['leaves the last its space', 4, 300, 320],
  ['ends with a later one, a little further', 4, 200, 320],
  ['ends with a later one that is cut off', 3, 180, 220],
])('the strip %s', (_, index, x, offset) => {
  expect(revealedAt(tabs, index, { x, width: 200 })).toBe(offset);
});

it('a row that tells no width stays where it is', () => {
  expect(revealedAt(tabs, 2, { x: 0, width: 0 })).toBeUndefined();
});
