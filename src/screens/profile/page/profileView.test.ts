/*
 * Checks the pure functions behind a profile's tabs and filters, without rendering anything. Dates
 * are passed in as plain values, so the results don't depend on the day of the run.
 */
import { expect, test } from 'vitest';
import { rangesOf } from '../activity/calendar';
import { ALL_SPORTS, applyRouteParams, initialView, recordQuery, withUnit } from './profileView';

test('links and other screens select a tab by name or index', () => {
  // Each case lists the parameters, then the expected tab on the user's own and on another's
  // profile. Index 2 differs because others lack `my`: their tabs are store, community, activity.
  // A positive index wins over a link.
  const cases = [
    [{}, 'my', 'store'],
    [{ tabIndex: 2 }, 'community', 'activity'],
    [{ tabIndex: 9 }, 'my', 'store'],
    [{ deepLinkType: 'activity' }, 'activity', 'activity'],
    [{ deepLinkType: 'my' }, 'my', 'store'],
    [{ deepLinkType: 'nonsense' }, 'my', 'store'],
    [{ deepLinkType: 'store', tabIndex: 2 }, 'community', 'activity'],
  ] as const;
  for (const [to, own, other] of cases) {
    expect([initialView(to, true).tab, initialView(to, false).tab]).toEqual([own, other]);
  }
});

test('parameters that are left out keep the current view', () => {
  // An activity of 0 resets the filter to all sports, while a missing one keeps 5.
  const view = { ...initialView({ tabIndex: 3, feedActivityId: 5 }, true), unit: 'month' } as const;
  expect(applyRouteParams(view, {}, true)).toEqual(view);
  expect(applyRouteParams(view, { feedActivityId: 0, tabIndex: 0 }, true)).toEqual({
    ...view,
    tab: 'my',
    sport: ALL_SPORTS,
  });
});

test('records are requested by sport and period; a chosen month only holds until the end of its year', () => {
  const view = initialView({ feedActivityId: 5 }, false);
  const december = { year: 2026, month: 12, date: 31 };
  const newYear = { year: 2027, month: 1, date: 1 };
  const days = (...args: Parameters<typeof recordQuery>) => {
    const { start_date, end_date } = recordQuery(...args);
    return `${start_date} ${end_date}`;
  };
  // The categories are sorted as numbers; sorted as text, 12 would come before 3.
  expect(recordQuery(view, december, [12, 3])).toEqual({
    sport_type_id: 5,
    category_ids: '3,12',
    start_date: '2026-1-1',
    end_date: '2026-12-31',
  });
  // Index 1 is February. It holds in December 2026, but in 2027 the latest month, January,
  // replaces it.
  const months = { ...withUnit(view, 'month'), range: rangesOf('month', december)[1] };
  expect(days(months, december, [])).toBe('2026-2-1 2026-2-28');
  expect(days(months, newYear, [])).toBe('2027-1-1 2027-1-31');
  expect(withUnit(months, 'month')).toBe(months);
  expect(days(withUnit(months, 'day'), newYear, [])).toBe('2027-1-1 2027-1-1');
});
