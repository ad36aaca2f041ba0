/*
 * Turns raw totals into labelled texts. The count comes first, followed by the metrics of the
 * sport in their listed order; activityMetrics supplies their labels and values, except that
 * durationText formats the moving time.
 */
import { activityMetrics } from '@/foundation/activityRecord';
import { getComma } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { ActivityMetric, ActivityTotals, SportType } from '@/records';
import { ALL_SPORTS } from '../page/profileView';

/** "1시간 2분 05초" */
export function durationText(time: number): string {
  const hours = Math.floor(time / 3600);
  const minutes = Math.floor((time % 3600) / 60);
  const seconds = Math.floor(time % 60);
  // Parts that are zero are dropped, so 3605 has no minutes, and 0 gives an empty text.
  return [
    hours > 0 && fillText(strings.hour_long, hours),
    minutes > 0 && fillText(strings.minute, minutes),
    seconds > 0 && fillText(strings.second, String(seconds).padStart(2, '0')),
  ]
    .filter(Boolean)
    .join(' ');
}

/** The metrics that all sports have in common. */
const common: readonly ActivityMetric[] = ['distance', 'moving_time', 'elevation'];

type Total = { key: string; label: string; value: string };

const NOTHING = '-';

/** The totals of a sport, or of all sports together. */
export function totalsOf(
  totals: ActivityTotals = {},
  sport: number,
  sportTypes: readonly SportType[],
): Total[] {
  // A sport that isn't in the list gets no metrics, which leaves just the count.
  const metrics =
    sport === ALL_SPORTS ? common : (sportTypes.find(({ id }) => id === sport)?.metrics ?? []);
  const { count = 0, moving_time = 0 } = totals;
  return [
    {
      key: 'count',
      label: strings.activity_count_total,
      value: count > 0 ? fillText(strings.up_count, getComma(count)) : NOTHING,
    },
    ...metrics
      .filter((metric) => Object.hasOwn(activityMetrics, metric))
      .map((metric) => {
        // The filter above guarantees that this entry exists.
        const { label, value } = activityMetrics[metric];
        const text = metric === 'moving_time' ? durationText(moving_time) : value(totals);
        // An empty text has to become a dash too, such as that of a moving time of 0, hence || and
        // not ??.
        return { key: metric, label: strings[label], value: text || NOTHING };
      }),
  ];
}
