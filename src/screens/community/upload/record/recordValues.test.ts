import { describe, expect, test } from 'vitest';
import type { SportType } from '@/records';
import {
  activityStats,
  hasRecord,
  hasSportType,
  type RecordValues,
  recordFrom,
  settledDistance,
  typedDistance,
  typedElevation,
} from './recordValues';

const hiking: SportType = { id: 3, name: '등산', metrics: ['moving_time'], metrics_for_list: [] };
const empty = recordFrom(undefined, [hiking]);
const values = (changes: Partial<RecordValues>): RecordValues => ({ ...empty, ...changes });

test('a stored record fills the form, and zeros become empty fields', () => {
  const stats = { sport_type_id: 3, hours: 1, minutes: 30, distance: 12.5, elevation: 0 };
  expect(recordFrom(stats, [hiking])).toEqual({
    sportType: hiking,
    hours: 1,
    minutes: 30,
    seconds: 0,
    distance: '12.5',
    elevation: '',
    storedDistance: 12.5,
  });
  expect(recordFrom({ ...stats, sport_type_id: 9 }, [hiking]).sportType).toBeUndefined();
});

describe('the distance', () => {
  test.each([
    ['3', '3', '3.0'],
    ['.75', '.75', '0.7'],
    ['12.345', '12.345', '12.3'],
    ['5.', '5.', '5.0'],
    ['.', '.', ''],
    ['007', '007', '007.0'],
    ['1.2.3', '1.2.3', '1.2'],
    ['약 8km', '8', '8.0'],
    ['10001', '10000.0', '10000.0'],
    ['10000.9', '10000.9', '10000.9'],
    ['', '', ''],
  ])('%j is %j while typing and %j after leaving the field', (text, typed, settled) => {
    expect(typedDistance(text)).toBe(typed);
    expect(settledDistance(typed)).toBe(settled);
  });
});

test.each([
  ['12345', '10000'],
  ['3a50', '350'],
  ['1,836.5 m', '1836'],
  ['-', ''],
])('an elevation of %j becomes %j', (text, typed) => expect(typedElevation(text)).toBe(typed));

test.each<[Partial<RecordValues>, boolean]>([
  [{}, false],
  [{ sportType: hiking }, false],
  [{ seconds: 1 }, true],
  [{ elevation: '350' }, true],
  [{ distance: '0.1' }, true],
  // Rounds to zero when it is sent.
  [{ distance: '0.05' }, true],
  [{ distance: '1.2.3' }, false],
])('the values %j count as a record: %j', (changes, isOne) =>
  expect(hasRecord(values(changes))).toBe(isOne),
);

test('a sport without an id counts as missing', () => {
  expect(hasSportType(empty)).toBe(false);
  expect(hasSportType(values({ sportType: { ...hiking, id: 0 } }))).toBe(false);
  expect(hasSportType(values({ sportType: hiking }))).toBe(true);
});

describe('the request body', () => {
  test('contains every value, including those that the sport does not show', () => {
    const written = values({ sportType: hiking, hours: 1, distance: '10', elevation: '350' });
    expect(activityStats(written)).toEqual({
      sport_type_id: 3,
      hours: 1,
      minutes: 0,
      seconds: 0,
      distance: 10,
      elevation: 350,
      moving_time: 3600,
      speed: 10,
      pace_per_1km: 360,
      pace_per_100m: 36,
    });
  });

  test.each([
    ['two points', { distance: '10.0.5' }, 10],
    ['three decimals', { distance: '10.045' }, 10],
    ['three decimals that were stored', { distance: '10.045', storedDistance: 10.045 }, 10.045],
  ])('has the distance as if its field had been left: %s', (_, typed, distance) => {
    const written = activityStats(values({ hours: 1, ...typed }));
    expect(written).toMatchObject({ sport_type_id: -1, distance, speed: 10 });
  });
});
