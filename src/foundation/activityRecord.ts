import type { ActivityMetric, ActivityStats, FeedCategory, FeedData, SportType } from '@/records';
import { getComma } from './format/number';
import { sameId } from './sameId';
import { type StringKey, strings } from './strings';
import { fillText } from './text';

type Stats = Partial<ActivityStats> | undefined;
type Metric = { label: StringKey; value: (stats: Partial<ActivityStats>) => string };

/** "5:07" for 307 seconds. Hours are shown as minutes. */
export const paceText = (seconds: number): string =>
  `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`;

const amount = (
  field: Exclude<ActivityMetric, 'moving_time'>,
  unit: StringKey,
  write: (value: number) => string = String,
): Metric['value'] => {
  return (stats) => {
    const value = Number(stats[field]) || 0;
    return value > 0 ? fillText(strings[unit], write(value)) : '';
  };
};

const timeParts = [
  ['hours', 'hour_en'],
  ['minutes', 'minute_short_en'],
  ['seconds', 'second_en'],
] as const;

/**
 * The metrics of an activity record, each with its value and unit; the value is empty if missing.
 */
export const activityMetrics: Readonly<Record<ActivityMetric, Metric>> = {
  moving_time: {
    label: 'time',
    value: (stats) =>
      timeParts
        .filter(([field]) => Number(stats[field]) > 0)
        .map(([field, unit]) => fillText(strings[unit], stats[field]))
        .join(' '),
  },
  distance: { label: 'distance', value: amount('distance', 'kilometer', getComma) },
  elevation: { label: 'altitude', value: amount('elevation', 'meter', getComma) },
  speed: { label: 'speed', value: amount('speed', 'kilometer_per_hour') },
  pace_per_1km: { label: 'pace', value: amount('pace_per_1km', 'pace_per_1km', paceText) },
  pace_per_100m: { label: 'pace', value: amount('pace_per_100m', 'pace_per_100m', paceText) },
};

export type ShownMetric = { key: ActivityMetric; label: string; value: string };

/** The metrics of a list that have a value, in its order; unknown ones are left out. */
export function shownMetrics(
  keys: readonly ActivityMetric[] | undefined,
  stats: Stats,
): ShownMetric[] {
  return (keys ?? [])
    .filter((key) => Object.hasOwn(activityMetrics, key))
    .map((key) => {
      const { label, value } = activityMetrics[key];
      return { key, label: strings[label], value: value(stats ?? {}) };
    })
    .filter(({ value }) => value !== '');
}

export const sportOf = (
  stats: Stats,
  sportTypes: readonly SportType[] | undefined,
): SportType | undefined =>
  stats ? sportTypes?.find(({ id }) => id === stats.sport_type_id) : undefined;

/** Posts in certain categories carry an activity record. */
export const isRecord = (
  post: Partial<FeedData> | undefined,
  categories: readonly FeedCategory[],
): boolean =>
  categories.some(
    ({ id, is_activity_stats }) => is_activity_stats && sameId(id, post?.category?.id),
  );

type Entered = { hours: number; minutes: number; seconds: number; distance: number };

/**
 * Derives pace and speed from time and distance (km). Keep the order of the operations: the service
 * checks the rounded seconds.
 */
export function derivedStats({ hours, minutes, seconds, distance }: Entered) {
  const time = hours * 3600 + minutes * 60 + seconds;
  const isWhole = distance > 0 && time > 0;
  const pace = isWhole ? (1 / distance) * time : 0;
  return {
    moving_time: time,
    speed: isWhole ? Number((distance / (time / 60 / 60)).toFixed(1)) : 0,
    pace_per_1km: Math.floor(pace),
    pace_per_100m: Math.floor(pace / 10),
  };
}
