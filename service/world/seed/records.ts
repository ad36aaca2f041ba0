import type { ActivityStats } from '../../../src/records';
import type { Random } from '../random';
import { sports } from '../texts/sports';

/** Elevation gain in metres for each kilometre, by sport. */
const climbs = [
  [60, 110],
  [2, 9],
  [6, 16],
] as const;

/** An activity record with a distance in this range (km), or with its time alone. */
export function recordOf(
  sport: number,
  range: [least: number, most: number] | undefined,
  random: Random,
): ActivityStats {
  const within = ([least, most]: readonly [number, number]) =>
    random.whole(least * 100, most * 100) / 100;
  // One decimal, as in the app's own form.
  const distance = range ? Math.round(within(range) * 10) / 10 : 0;
  const pace = within(sports[sport - 1]?.speed ?? [0, 0]);
  const seconds = distance ? Math.round((distance / pace) * 3_600) : random.whole(3_000, 9_000);
  return {
    sport_type_id: sport,
    moving_time: seconds,
    hours: Math.floor(seconds / 3600),
    minutes: Math.floor((seconds % 3600) / 60),
    seconds: seconds % 60,
    distance,
    speed: distance && Math.round((distance / seconds) * 36_000) / 10,
    elevation: Math.round(distance * within(climbs[sport - 1] ?? [0, 0])),
    pace_per_1km: distance && Math.floor(seconds / distance),
    pace_per_100m: distance && Math.floor(seconds / distance / 10),
  };
}
