import { fillText } from '../text';
import { texts } from './texts';

/**
 * An ISO 8601 text from the service, milliseconds or a date. Formatted in the phone's time zone.
 */
export type Time = string | number | Date | undefined;

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const ages = [
  [365 * DAY, 'year_ago'],
  [30 * DAY, 'month_ago'],
  [DAY, 'day_ago'],
  [HOUR, 'hour_ago'],
  [MINUTE, 'minute_ago'],
] as const;

const weekdays = [
  'sunday',
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
] as const;

const two = (number: number) => String(number).padStart(2, '0');

function toDate(time: Time): Date | undefined {
  const date = new Date(time ?? Number.NaN);
  return Number.isNaN(date.getTime()) ? undefined : date;
}

/** "3일 전". Times within the last minute, or in the future, show as one minute ago. */
export function getTimeAgo(time: Time, now = Date.now()): string {
  const date = toDate(time);
  if (!date) return '';
  const age = now - date.getTime();
  const [length, key] = ages.find(([shortest]) => age >= shortest) ?? [MINUTE, 'minute_ago'];
  return fillText(texts()[key], Math.max(1, Math.floor(age / length)));
}

/** "2024년 3월 5일", optionally followed by the weekday. */
export function getStringDate(time: Time, withWeekday = false): string {
  const date = toDate(time);
  if (!date) return '';
  const parts = [
    fillText(texts().year, date.getFullYear()),
    fillText(texts().month, date.getMonth() + 1),
    fillText(texts().date, date.getDate()),
  ];
  const weekday = weekdays[date.getDay()];
  if (withWeekday && weekday) parts.push(texts()[weekday]);
  return parts.join(' ');
}

type Unit = 'year' | 'month' | 'date' | 'hour' | 'min';

/**
 * "2024-03-05 09:07:03". With a unit, smaller parts are left out; minutes and seconds become 00.
 */
export function getFullDate(time: Time, unit?: Unit, slash = false): string {
  const date = toDate(time);
  if (!date) return '';
  const day = [date.getFullYear(), two(date.getMonth() + 1), two(date.getDate())];
  const separator = unit && slash ? '/' : '-';
  const hour = `${day.join(separator)} ${two(date.getHours())}`;
  switch (unit) {
    case 'year':
      return String(day[0]);
    case 'month':
      return day.slice(0, 2).join(separator);
    case 'date':
      return day.join(separator);
    case 'hour':
      return `${hour}:00:00`;
    case 'min':
      return `${hour}:${two(date.getMinutes())}:00`;
    default:
      return `${hour}:${two(date.getMinutes())}:${two(date.getSeconds())}`;
  }
}

/** "오후 1:07" */
export function getAmPmTime(time: Time, withSeconds = false): string {
  const date = toDate(time);
  if (!date) return '';
  const hour = date.getHours();
  const clock = [hour % 12 || 12, two(date.getMinutes())];
  if (withSeconds) clock.push(two(date.getSeconds()));
  return `${hour < 12 ? texts().am : texts().pm} ${clock.join(':')}`;
}

/**
 * "02:05" for minutes and seconds, "01:02:05" with hours. Above 99 hours it returns a fixed
 * maximum.
 */
export function getDuration(seconds: number, withHours = false): string {
  if (!Number.isFinite(seconds)) return '';
  const hours = Math.floor(seconds / 3600);
  if (hours > 99) return withHours ? '99:60:60' : '60:60';
  const minutes = Math.floor((seconds % 3600) / 60);
  const rest = [two(minutes), two(seconds % 60)];
  return (withHours ? [two(hours), ...rest] : rest).join(':');
}
