/*
 * Turns metric keys and an activity's numbers into labelled texts, in the order of the keys; keys
 * that `activityMetrics` doesn't know are dropped.
 */
import { activityMetrics } from '@/foundation/activityRecord';
import { getDuration } from '@/foundation/format/date';
import { strings } from '@/foundation/strings';
import type { ActivityMetric, ActivityStats } from '@/records';

/** All values of the record's sport, including missing ones. The time has the form hh:mm:ss. */
export function recordCells(keys: readonly ActivityMetric[] = [], stats?: Partial<ActivityStats>) {
  const { hours = 0, minutes = 0, seconds = 0 } = stats ?? {};
  // For example, 1 hour, 2 minutes and 3 seconds give 3600 + 120 + 3 = 3723.
  const time = hours * 3600 + minutes * 60 + seconds;
  return keys
    .filter((key) => Object.hasOwn(activityMetrics, key))
    .map((key) => {
      const { label, value } = activityMetrics[key];
      const text = value(stats ?? {});
      const isTime = key === 'moving_time' && time > 0;
      // A time of 0 uses the metric's own text, and an empty text becomes a dash.
      return { key, label: strings[label], value: isTime ? getDuration(time, true) : text || '-' };
    });
}
