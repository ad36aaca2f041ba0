import { expect, it } from 'vitest';
import {
  countOf,
  fromParams,
  invitationOf,
  isChosen,
  isEverybody,
  nobody,
  normalised,
  type Selection,
  toggled,
  toggledAll,
  toParams,
  withSelected,
} from './selection';

const people = (...ids: number[]) => ids.map((id) => ({ id }));
const only = (...ids: number[]): Selection => ({ isAll: false, ids });
const allBut = (...ids: number[]): Selection => ({ isAll: true, ids });

/** Taps rows, or the "all" checkbox above them. */
const press = (presses: readonly (number | 'all')[], shown = people(1, 2, 3)) =>
  presses.reduce<Selection>(
    (last, each) =>
      normalised(each === 'all' ? toggledAll(last) : toggled(last, each), shown, shown.length),
    nobody,
  );

it.each([
  [[1], only(1), 1],
  [[1, 1], nobody, 0],
  [[1, 2, 3], allBut(), 3],
  [['all', 2], allBut(2), 2],
  [['all', 1, 2, 3], nobody, 0],
  [['all', 'all'], nobody, 0],
  [[2, 'all'], allBut(), 3],
  [['all', 2, 'all'], allBut(), 3],
] as const)('with three people, taps on %j select %j', (presses, chosen, count) => {
  const selection = press(presses);
  expect(selection).toEqual(chosen);
  expect(countOf(selection, 3)).toBe(count);
  expect(isEverybody(selection, 3)).toBe(count === 3);
  expect(fromParams(toParams(selection, 3))).toEqual(selection);
});

it.each([
  ['the total is still unknown', only(1), people(1), 0],
  [
    'a search shows one person, and the total equals the number of selected ids',
    only(1, 2),
    people(1),
    2,
  ],
  ['a selected person has left the list, and another one was added', only(1, 2), people(2, 3), 2],
  ['the next page has not loaded yet', only(1, 2), people(1, 2), 3],
  ['a row is duplicated', only(1, 2), people(1, 2, 2), 3],
  ['an excluded person has left the list', allBut(1, 2), people(2, 3), 2],
])('keeps the selection unchanged when %s', (_, selection, shown, total) => {
  expect(normalised(selection, shown, total)).toBe(selection);
});

it.each([
  ['some of them', only(1, 4), only(1, 4, 2), only(1)],
  ['nobody else', nobody, only(2, 4), nobody],
  ['everybody but one of them', allBut(2, 3), allBut(3), allBut(2, 3, 4)],
  ['everybody', allBut(), allBut(), allBut(2, 4)],
])(
  'toggling all search results changes only those, with %s selected before',
  (_, before, on, off) => {
    expect(withSelected(before, [2, 4], true)).toEqual(on);
    expect(withSelected(before, [2, 4], false)).toEqual(off);
  },
);

it('invites exactly the selected people', () => {
  const shown = people(1, 2, 3, 4);
  const allButTwo = press(['all', 2], shown);
  expect(shown.filter(({ id }) => isChosen(allButTwo, id))).toEqual(people(1, 3, 4));
  expect(invitationOf(allButTwo)).toEqual({
    suffix: '?is_all=true',
    body: { user_ids: [], exclude_user_ids: [2] },
  });
  expect(invitationOf(press([2, 3], shown))).toEqual({
    suffix: '?is_all=false',
    body: { user_ids: [2, 3], exclude_user_ids: [] },
  });
});
