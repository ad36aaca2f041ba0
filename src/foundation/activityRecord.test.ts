/*
 * Checks how activity records are derived from input and written out, including missing, zero and
 * unknown metrics.
 */
import { expect, test } from 'vitest';
import type { ActivityMetric, ActivityStats } from '@/records';
import { activityMetrics, derivedStats, shownMetrics } from './activityRecord';

/**
 * Key order of `activityMetrics`, which the expected lists below rely on.
 */
const every = Object.keys(activityMetrics) as ActivityMetric[];
const values = (stats: Partial<ActivityStats>) =>
  shownMetrics(every, stats).map(({ label, value }) => `${label} ${value}`);

test.each<[Partial<ActivityStats>, string[]]>([
  [{ hours: 2, minutes: 0, seconds: 10 }, ['시간 2h 10s']],
  [{ minutes: 45 }, ['시간 45m']],
  [{ distance: 1234.5, elevation: 1915 }, ['거리 1,234.5km', '고도 1,915m']],
  [
    { speed: 9.9, pace_per_1km: 364, pace_per_100m: 36 },
    ['속도 9.9km/h', '페이스 6:04/km', '페이스 0:36/100m'],
  ],
  [{ pace_per_1km: 3600 }, ['페이스 60:00/km']],
  [{ hours: 0, distance: 0, speed: 0 }, []],
])('the record %j is shown as %j', (stats, shown) => {
  expect(values(stats)).toEqual(shown);
});

test('shows the metrics of a sport in its order, without unknown ones', () => {
  // `toString` is inherited by every plain object, so a lookup with `in` would wrongly accept it.
  const keys = ['distance', 'heart_rate', 'toString', 'moving_time'] as ActivityMetric[];
  const shown = shownMetrics(keys, { minutes: 12, distance: 3 });
  expect(shown.map(({ key }) => key)).toEqual(['distance', 'moving_time']);
});

// The row with 1.3 km in 78 seconds guards the order of operations: (1 / 1.3) * 78 falls just
// below 60 and is floored to 59, while 78 / 1.3 would give 60.
test.each([
  [
    [1, 0, 0, 10],
    [3600, 10, 360, 36],
  ],
  [
    [0, 45, 30, 7.5],
    [2730, 9.9, 364, 36],
  ],
  [
    [0, 1, 18, 1.3],
    [78, 60, 59, 5],
  ],
  [
    [1, 0, 0, 0],
    [3600, 0, 0, 0],
  ],
  [
    [0, 0, 0, 10],
    [0, 0, 0, 0],
  ],
  [
    [99, 59, 59, 0],
    [359_999, 0, 0, 0],
  ],
])('%j hours, minutes, seconds and km give %j', (entered, derived) => {
  const [hours = 0, minutes = 0, seconds = 0, distance = 0] = entered;
  // Compares by position, so the fields of `derivedStats` must keep their order.
  expect(Object.values(derivedStats({ hours, minutes, seconds, distance }))).toEqual(derived);
});
