import { expect, it } from 'vitest';
import { foldedHeights, isFoldable } from './contentFold';

it.each([
  [[800, 500, 900], true, ['whole', 'whole', 700]],
  [[1000, 1000, 500], true, ['whole', 'whole', 0]],
  [[2500], true, [2000]],
  [[2500, 300], true, [2000, 0]],
  [[1500, 0, 900], true, ['whole', 'whole', 0]],
  [[1200, 800], false, ['whole', 'whole']],
])('of pictures %j high', (heights, canFold, shown) => {
  expect([isFoldable(heights), foldedHeights(heights)]).toEqual([canFold, shown]);
});
