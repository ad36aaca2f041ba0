import { expect, test } from 'vitest';
import {
  alignedOffset,
  collapsedBy,
  offsetAfterResize,
  pageAt,
  pagesInSight,
} from './headerOffsets';
import { SharedScroll } from './SharedScroll';

const HEAD = 100;

test.each([
  // While the header is visible, the rows of every list start below it.
  { own: 0, shown: 40, expected: 40 },
  { own: 900, shown: 40, expected: 40 },
  // Pulling a list down doesn't move the header.
  { own: 900, shown: -60, expected: 0 },
  // Once the header has collapsed, a list keeps its position, or starts without a gap.
  { own: 0, shown: 100, expected: 100 },
  { own: 40, shown: 5000, expected: 100 },
  { own: 900, shown: 5000, expected: 900 },
])(
  'with the current list at $shown, a list at $own moves to $expected',
  ({ own, shown, expected }) => {
    expect(alignedOffset(own, shown, HEAD)).toBe(expected);
    expect(collapsedBy(expected, HEAD)).toBe(collapsedBy(shown, HEAD));
  },
);

test.each([
  { what: 'that is fully expanded', own: 0, before: 100, after: 160, expected: 0 },
  { what: 'that was not measured before', own: 0, before: 0, after: 160, expected: 0 },
  { what: 'that is partly visible', own: 40, before: 100, after: 160, expected: 40 },
  {
    what: 'that becomes lower than the collapsed part',
    own: 80,
    before: 100,
    after: 30,
    expected: 30,
  },
  { what: 'that has collapsed', own: 900, before: 100, after: 160, expected: 960 },
])('the height changes of a header $what', ({ own, before, after, expected }) => {
  expect(offsetAfterResize(own, before, after)).toBe(expected);
});

test('during a swipe two pages are visible, and the current one is the one that fills more of the window', () => {
  expect([0, 150, 210, 390, 1200].map((x) => pageAt(x, 390, 3))).toEqual([0, 0, 1, 1, 2]);
  expect([0, 0.5, 150, 389.5, 390, 1200].map((x) => pagesInSight(x, 390, 3))).toEqual([
    [0],
    [0],
    [0, 1],
    [1],
    [1],
    [2],
  ]);
});

/** Three tabs, of which the first two have been opened. */
function openTabs() {
  const places: Record<string, number> = { long: 0, short: 0 };
  const scroll = new SharedScroll('long');
  const open = (key: string) =>
    scroll.join(key, {
      scrollTo: (offset) => {
        places[key] = offset;
      },
    });
  scroll.resize(HEAD);
  open('long');
  open('short');
  return { places, scroll, open };
}

test('a list keeps its position while others scroll, until the header expands again', () => {
  const { places, scroll } = openTabs();
  scroll.follow('long', 900);
  scroll.show('short');
  expect(places).toEqual({ long: 0, short: HEAD });
  scroll.follow('short', 300);
  scroll.show('long');
  expect(scroll.offset).toBe(900);

  scroll.show('short');
  scroll.follow('short', 0);
  scroll.align();
  expect(places.long).toBe(0);
  // It is aligned again, although it was scrolled to the same position before.
  scroll.follow('short', 700);
  scroll.align();
  expect(places.long).toBe(HEAD);
});

test('a tab that is opened later starts below the partly collapsed header', () => {
  const { places, scroll, open } = openTabs();
  scroll.follow('long', 60);
  open('late');
  scroll.show('late');
  expect(places.late).toBe(60);
  expect(scroll.offset).toBe(60);
});

test('after its rows were replaced, a list starts at the first one and the header stays collapsed', () => {
  const { places, scroll } = openTabs();
  scroll.follow('long', 900);
  scroll.scrollToRows('long');
  expect(places.long).toBe(HEAD);
});
