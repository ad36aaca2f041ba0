import { derivedStats, sportOf } from '@/foundation/activityRecord';
import { MAX_ACTIVITY_RECORD_ALTITUDE, MAX_ACTIVITY_RECORD_DISTANCE } from '@/foundation/config';
import { removeNonNumericComma } from '@/foundation/format/number';
import type { ActivityStats, SportType } from '@/records';
import { digitsOf } from '@/ui/form/numberText';

/** The record of an activity while it is written. Distance (km) and elevation (m) are as typed. */
export type RecordValues = {
  sportType?: SportType;
  hours: number;
  minutes: number;
  seconds: number;
  distance: string;
  elevation: string;
};

const amountText = (value?: number) => (Number(value) > 0 ? String(value) : '');

export const recordFrom = (
  stats: Partial<ActivityStats> | undefined,
  sportTypes: readonly SportType[],
): RecordValues => ({
  sportType: sportOf(stats, sportTypes),
  hours: stats?.hours ?? 0,
  minutes: stats?.minutes ?? 0,
  seconds: stats?.seconds ?? 0,
  distance: amountText(stats?.distance),
  elevation: amountText(stats?.elevation),
});

const isTooFar = (kilometers: string) => Number(kilometers) > MAX_ACTIVITY_RECORD_DISTANCE;

/** What stays of a distance while it is typed. */
export function typedDistance(text: string): string {
  const typed = removeNonNumericComma(text);
  const [whole = ''] = typed.split('.');
  return isTooFar(whole) ? `${MAX_ACTIVITY_RECORD_DISTANCE}.0` : typed;
}

/** The same once the field is left: one decimal, the others are cut off. */
export function settledDistance(text: string): string {
  if (!/\d/.test(text)) return '';
  const [whole = '', decimals = ''] = text.split('.');
  return `${isTooFar(whole) ? MAX_ACTIVITY_RECORD_DISTANCE : whole || 0}.${decimals[0] ?? 0}`;
}

/** Whole metres, also of what a watch's app has copied. */
export const typedElevation = (text: string): string =>
  digitsOf(text.replace(/\.\d+/, ''), { max: MAX_ACTIVITY_RECORD_ALTITUDE });

const isNumber = (text: string) => !Number.isNaN(Number(text));

/** A text with two points is no number, until the field is left. */
const kilometersOf = (distance: string): number => Number(distance) || 0;

/** What follows from the values as they stand. */
export const derivedOf = (values: RecordValues) =>
  derivedStats({ ...values, distance: kilometersOf(values.distance) });

export const hasRecord = ({ hours, minutes, seconds, distance, elevation }: RecordValues) =>
  [hours, minutes, seconds, kilometersOf(distance), Number(elevation)].some((value) => value > 0);

export const hasSportType = ({ sportType }: RecordValues): boolean => Boolean(sportType?.id);

/** The record as it is sent, also with what its sport doesn't show. */
export function activityStats(values: RecordValues): ActivityStats {
  const { sportType, hours, minutes, seconds, elevation } = values;
  // Stored distances may have more decimals than the field would leave.
  const distance = isNumber(values.distance) ? values.distance : settledDistance(values.distance);
  return {
    sport_type_id: sportType?.id ?? -1,
    hours,
    minutes,
    seconds,
    distance: Number(distance),
    elevation: Number(elevation),
    ...derivedOf({ ...values, distance }),
  };
}
