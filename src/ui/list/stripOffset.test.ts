import { expect, it } from 'vitest';
import { offsetToReveal } from './stripOffset';

const tabs = [20, 120, 220, 320, 420].map((x) => ({ x, width: 80 }));

it.each([
  ['does not scroll to a fully visible tab', 2, 200, undefined],
  ['scrolls back until an earlier tab is first', 1, 200, 116],
  ['scrolls to the very start for the first tab', 0, 200, 0],
  ['shows the first tab with its margin', 0, 20, 0],
  ['shows the last tab with its margin', 4, 300, 320],
  ['scrolls on until a later tab is last', 4, 200, 320],
  ['scrolls on until a partly visible tab is last', 3, 180, 220],
])('%s', (_, index, x, offset) => {
  expect(offsetToReveal(tabs, index, { x, width: 200 })).toBe(offset);
});

it('does not scroll while the width is unknown', () => {
  expect(offsetToReveal(tabs, 2, { x: 0, width: 0 })).toBeUndefined();
});
