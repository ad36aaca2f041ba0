import { type StringKey, strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { type Day, type Range, type Unit, weekdayOf } from './calendar';

const weekdays = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const;

const padded = (value: number) => String(value).padStart(2, '0');

const daysText: Record<
  'day' | 'week',
  (range: Range, format: (value: number) => string) => string
> = {
  day: ([day], format) => {
    const weekday = strings[weekdays[weekdayOf(day)] ?? 'sun'];
    return `${format(day.month)}. ${format(day.date)}. (${weekday})`;
  },
  week: ([first, last], format) =>
    `${format(first.month)}. ${first.date}.~${format(last.month)}. ${last.date}`,
};

function textOf(unit: Unit, range: Range, format: (value: number) => string): string {
  if (unit === 'year') return fillText(strings.year, range[0].year);
  if (unit === 'month') return fillText(strings.month, range[0].month);
  return daysText[unit](range, format);
}

/** The text for the chosen period, or for the latest one if none was chosen. */
export function chosenText(unit: Unit, range: Range | undefined, today: Day): string {
  if (!range && unit === 'day') return strings.today;
  if (!range && unit === 'week') return strings.this_week;
  return textOf(unit, range ?? [today, today], padded);
}

/** The most recent periods have names such as "this week", latest first. */
const names: Record<Unit, readonly StringKey[]> = {
  day: ['today', 'yesterday'],
  week: ['this_week', 'last_week'],
  month: ['this_month', 'last_month'],
  year: [],
};

/** The texts of all periods to choose from. */
export const rangeTexts = (unit: Unit, ranges: readonly Range[]): string[] =>
  ranges.map((range, index) => {
    const name = names[unit][ranges.length - 1 - index];
    return name ? strings[name] : textOf(unit, range, String);
  });
