/** Days are plain numbers, since JavaScript engines parse texts like "2024-3-5" differently. */
export type Day = { year: number; month: number; date: number };

/** Includes its first and last day. */
export type Range = readonly [first: Day, last: Day];

export const units = ['day', 'week', 'month', 'year'] as const;
export type Unit = (typeof units)[number];

/** The first year with records. */
const FIRST_YEAR = 2023;

export const dayOf = (time: Date): Day => ({
  year: time.getFullYear(),
  month: time.getMonth() + 1,
  date: time.getDate(),
});

/** "2024-3-5" */
export const dayText = ({ year, month, date }: Day): string => `${year}-${month}-${date}`;

/** 0 for a Sunday. */
export const weekdayOf = ({ year, month, date }: Day): number =>
  new Date(year, month - 1, date).getDay();

const upTo = (last: number, first = 1): number[] =>
  Array.from({ length: Math.max(1, last - first + 1) }, (_, place) => first + place);

const wholeMonth = (year: number, month: number): Range => [
  { year, month, date: 1 },
  { year, month, date: new Date(year, month, 0).getDate() },
];

function daysOf({ year, month: thisMonth, date: today }: Day): Day[] {
  return upTo(thisMonth).flatMap((month) => {
    const last = month === thisMonth ? today : wholeMonth(year, month)[1].date;
    return upTo(last).map((date) => ({ year, month, date }));
  });
}

/** Weeks are cut off at the start of the year, and the last one ends today. */
function weeksOf(today: Day): Range[] {
  const weeks: Day[][] = [];
  for (const day of daysOf(today)) {
    const week = weeks.at(-1);
    if (!week || weekdayOf(day) === 1) weeks.push([day]);
    else week.push(day);
  }
  return weeks.map((week) => [week[0] as Day, week.at(-1) as Day]);
}

const rangesBy: Record<Unit, (today: Day) => Range[]> = {
  day: (today) => daysOf(today).map((day) => [day, day]),
  week: weeksOf,
  month: ({ year, month }) => upTo(month).map((each) => wholeMonth(year, each)),
  year: (today) =>
    upTo(today.year, FIRST_YEAR).map((year) => [
      { year, month: 1, date: 1 },
      { year, month: 12, date: 31 },
    ]),
};

/** The available periods, latest last: days, weeks or months of this year, or years. */
export const rangesOf = (unit: Unit, today: Day): Range[] => rangesBy[unit](today);

export const isSameRange = (one: Range, other: Range): boolean =>
  one.every((day, end) => dayText(day) === dayText(other[end] as Day));
