import { expect, it } from 'vitest';
import {
  countOf,
  fromParams,
  invitationOf,
  isChosen,
  isEverybody,
  nobody,
  settled,
  toggled,
  toggledAll,
  toParams,
} from './selection';

/** Presses on rows, and "all" on the box above them. */
const press = (total: number, ...presses: (number | 'all')[]) =>
  presses.reduce(
    (last, each) => (each === 'all' ? toggledAll(last) : toggled(last, each, total)),
    nobody,
  );

it.each([
  [3, [1], { isAll: false, ids: [1] }, 1],
  [3, [1, 1], nobody, 0],
  [3, [1, 2, 3], { isAll: true, ids: [] }, 3],
  [3, ['all', 2], { isAll: true, ids: [2] }, 2],
  [3, ['all', 1, 2, 3], nobody, 0],
  [3, ['all', 2, 'all'], { isAll: true, ids: [] }, 3],
  [3, ['all', 'all'], nobody, 0],
  // Before the number of people is known, one who was found by a search isn't everybody.
  [0, [7], { isAll: false, ids: [7] }, 1],
] as const)('of %i people, presses on %j choose %j', (total, presses, chosen, count) => {
  const selection = press(total, ...presses);
  expect(selection).toEqual(chosen);
  expect(countOf(selection, total)).toBe(count);
  expect(isEverybody(selection, total)).toBe(count === total && total > 0);
  expect(fromParams(toParams(selection, total))).toEqual(selection);
});

it('invites exactly those who are ticked', () => {
  const people = [1, 2, 3, 4];
  const allButTwo = press(4, 'all', 2);
  expect(people.filter((id) => isChosen(allButTwo, id))).toEqual([1, 3, 4]);
  expect(invitationOf(allButTwo)).toEqual({
    suffix: '?is_all=true',
    body: { user_ids: [], exclude_user_ids: [2] },
  });
  expect(invitationOf(press(4, 2, 3))).toEqual({
    suffix: '?is_all=false',
    body: { user_ids: [2, 3], exclude_user_ids: [] },
  });
  expect(settled({ isAll: false, ids: [1, 2] }, 2)).toEqual({ isAll: true, ids: [] });
});
