/*
 * Checks the hidden height and the visible heights together, from the same list of picture
 * heights.
 */
import { expect, it } from 'vitest';
import { foldableHeight, foldedHeights } from './contentFold';

// These rows rely on a limit of 2000. In the first, the third picture starts at 1300, so 700 of
// its 900 stay visible and 200 fold.
it.each([
  [[800, 500, 900], 200, ['whole', 'whole', 700]],
  [[1000, 1000, 500], 500, ['whole', 'whole', 0]],
  [[2500], 500, [2000]],
  [[2500, 300], 800, [2000, 0]],
  [[1500, 0, 900], 400, ['whole', 'whole', 0]],
  [[1200, 800], 0, ['whole', 'whole']],
])('folds pictures with the heights %j', (heights, foldable, shown) => {
  expect([foldableHeight(heights), foldedHeights(heights)]).toEqual([foldable, shown]);
});
