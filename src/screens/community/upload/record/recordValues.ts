import { derivedStats, sportOf } from '@/foundation/activityRecord';
import {
  MAX_ACTIVITY_RECORD_ALTITUDE,
  MAX_ACTIVITY_RECORD_DISTANCE,
  MAX_LENGTH_INPUT_ACTIVITY_RECORD_DISTANCE,
} from '@/foundation/config';
import { removeNonNumericComma } from '@/foundation/format/number';
import type { ActivityStats, SportType } from '@/records';
import { digitsOf } from '@/ui/form/numberText';

/** An activity record while it is edited. Distance (km) and elevation (m) are kept as typed. */
export type RecordValues = {
  sportType?: SportType;
  hours: number;
  minutes: number;
  seconds: number;
  distance: string;
  elevation: string;
  /** The stored distance, which may have more decimals than a typed one. */
  readonly storedDistance?: number;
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
  storedDistance: stats?.distance,
});

const isTooFar = (kilometers: string) => Number(kilometers) > MAX_ACTIVITY_RECORD_DISTANCE;

/** Filters the distance while it is typed. */
export function typedDistance(text: string): string {
  const typed = removeNonNumericComma(text).slice(0, MAX_LENGTH_INPUT_ACTIVITY_RECORD_DISTANCE);
  const [whole = ''] = typed.split('.');
  return isTooFar(whole) ? `${MAX_ACTIVITY_RECORD_DISTANCE}.0` : typed;
}

/** The distance after leaving the field: cut to one decimal. */
export function settledDistance(text: string): string {
  if (!/\d/.test(text)) return '';
  const [whole = '', decimals = ''] = text.split('.');
  return `${isTooFar(whole) ? MAX_ACTIVITY_RECORD_DISTANCE : whole || 0}.${decimals[0] ?? 0}`;
}

/** Whole metres, also from texts pasted from other apps. */
export const typedElevation = (text: string): string =>
  digitsOf(text.replace(/\.\d+/, ''), { max: MAX_ACTIVITY_RECORD_ALTITUDE });

/** While typing, a text with two decimal points isn't a number yet. */
const kilometersOf = (distance: string): number => Number(distance) || 0;

/** The derived values, such as pace and speed. */
export const derivedOf = (values: RecordValues) =>
  derivedStats({ ...values, distance: kilometersOf(values.distance) });

export const hasRecord = ({ hours, minutes, seconds, distance, elevation }: RecordValues) =>
  [hours, minutes, seconds, kilometersOf(distance), Number(elevation)].some((value) => value > 0);

export const hasSportType = ({ sportType }: RecordValues): boolean => Boolean(sportType?.id);

/** The request body, including values that the sport doesn't show. */
export function activityStats(values: RecordValues): ActivityStats {
  const { sportType, hours, minutes, seconds, elevation, storedDistance } = values;
  // The field may still have the focus.
  const isKept = Number(values.distance) === storedDistance;
  const distance = isKept ? values.distance : settledDistance(values.distance);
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
