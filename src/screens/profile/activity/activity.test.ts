/*
 * Checks the period, text and totals helpers against fixed days, so the results don't depend on
 * when the tests run. Periods are compared as short texts rather than as nested objects.
 */
import { expect, test } from 'vitest';
import type { SportType } from '@/records';
import { dayText, rangesOf, type Unit } from './calendar';
import { chosenText, rangeTexts } from './rangeText';
import { durationText, totalsOf } from './totals';

/**
 * The month stays one-based, as in Day: "2024-3-1" becomes month 3.
 */
const day = (text: string) => {
  const [year = 0, month = 0, date = 0] = text.split('-').map(Number);
  return { year, month, date };
};
/**
 * Each period becomes one text, its first and last day separated by a space.
 */
const ranges = (unit: Unit, today: string) =>
  rangesOf(unit, day(today)).map((range) => range.map(dayText).join(' '));

test('weeks begin on Mondays, except that the first begins with the year, and the last ends today', () => {
  const cases: [today: string, weeks: string[]][] = [
    ['2026-1-1', ['2026-1-1 2026-1-1']],
    // A Wednesday.
    ['2025-1-14', ['2025-1-1 2025-1-5', '2025-1-6 2025-1-12', '2025-1-13 2025-1-14']],
    // A Sunday.
    ['2023-1-2', ['2023-1-1 2023-1-1', '2023-1-2 2023-1-2']],
  ];
  for (const [today, weeks] of cases) expect(ranges('week', today)).toEqual(weeks);
});

test('days, months and years go up to today; months are whole', () => {
  // January has 31 days and February 29 in 2024, plus March 1: 61. The last but one is the leap
  // day.
  const days = ranges('day', '2024-3-1');
  expect([days.length, days.at(-2)]).toEqual([61, '2024-2-29 2024-2-29']);
  expect(ranges('month', '2024-2-10')).toEqual(['2024-1-1 2024-1-31', '2024-2-1 2024-2-29']);
  expect(ranges('year', '2024-2-10')).toEqual(['2023-1-1 2023-12-31', '2024-1-1 2024-12-31']);
});

test('periods have texts, with names for the latest ones', () => {
  const today = day('2025-3-15');
  // The chosen text belongs to the second period, all[1]. The wheel lists the first rows and the
  // last two.
  const cases: [unit: Unit, latest: string, chosen: string, wheel: string[]][] = [
    ['day', '오늘', '01. 02. (목)', ['1. 1. (수)', '1. 2. (목)', '어제', '오늘']],
    ['week', '이번 주', '01. 6.~01. 12', ['1. 1.~1. 5', '1. 6.~1. 12', '지난주', '이번 주']],
    ['month', '3월', '2월', ['1월', '지난달', '이번 달']],
    ['year', '2025년', '2024년', ['2023년', '2024년', '2025년']],
  ];
  for (const [unit, latest, chosen, wheel] of cases) {
    const all = rangesOf(unit, today);
    const texts = rangeTexts(unit, all);
    expect(chosenText(unit, undefined, today)).toBe(latest);
    expect(chosenText(unit, all[1], today)).toBe(chosen);
    // Leaves out the middle of long lists: of the 74 days up to March 15, only the first two and
    // the last two are compared.
    expect([...texts.slice(0, wheel.length - 2), ...texts.slice(-2)]).toEqual(wheel);
  }
});

test('totals show the metrics of their sport, and a dash for missing values', () => {
  const sports = [
    { id: 7, name: '수영', metrics: ['moving_time', 'pace_per_100m'] },
  ] as SportType[];
  const values = (...args: Parameters<typeof totalsOf>) =>
    totalsOf(...args).map(({ value }) => value);
  // One dash for the count and three for the common metrics.
  expect(values(undefined, -1, sports)).toEqual(['-', '-', '-', '-']);
  const totals = { count: 1200, distance: 42195.5, moving_time: 3725, elevation: 0 };
  // 3725 seconds are 3600 + 2 * 60 + 5. An elevation of 0 also shows as a dash.
  expect(values(totals, -1, sports)).toEqual(['1,200회', '42,195.5km', '1시간 2분 05초', '-']);
  expect(values({ ...totals, pace_per_100m: 125 }, 7, sports)).toEqual([
    '1,200회',
    '1시간 2분 05초',
    '2:05/100m',
  ]);
  // An unknown sport has no metrics, so only the count remains.
  expect(values(totals, 99, sports)).toEqual(['1,200회']);
  expect([60, 7, 3605].map(durationText)).toEqual(['1분', '07초', '1시간 05초']);
});
