import { useEffect, useState } from 'react';
import { getAccountsUsersUseridActivityStatsTotal } from '@/api/accounts';
import { isCanceled } from '@/api/errors';
import { useEvent } from '@/foundation/useEvent';
import type { ActivityTotals } from '@/records';
import type { Listener } from '@/stores/recordEvents';
import { useRequest } from '@/stores/useRequest';
import { useRecordEventsWhenFocused } from '@/ui/list/useRecordEventsWhenFocused';
import { useAfterRefresh } from '@/ui/motion/useAfterRefresh';
import type { RecordQuery } from '../page/profileView';

/** Events after which the user's own totals have to be reloaded. */
const ownPosts = (notify: () => void): Listener => ({
  created: (kind) => kind === 'post' && notify(),
  post: ({ activity_stats }) => activity_stats && notify(),
  postRemoved: notify,
  crewRemoved: notify,
});

export type LoadedTotals = ReturnType<typeof useTotals>;

/** Loads a member's totals, and again whenever the filter changes. */
export function useTotals(userId: number | undefined, records: RecordQuery, isRefreshing: boolean) {
  const requests = useRequest('getAccountsUsersUseridActivityStatsTotal');
  const [loaded, setLoaded] = useState<{ totals?: ActivityTotals; of?: string; hasFailed?: true }>(
    {},
  );
  const queryKey = JSON.stringify(records);
  const load = useEvent(async () => {
    if (userId === undefined) return;
    try {
      await requests.run(
        (config) =>
          getAccountsUsersUseridActivityStatsTotal(userId, { ...config, params: records }),
        { isForced: true, apply: (totals) => setLoaded({ totals, of: queryKey }) },
      );
    } catch (error) {
      // Don't show the totals of the last filter under the new one.
      if (!isCanceled(error))
        setLoaded((last) => (last.of === queryKey ? last : { hasFailed: true }));
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: another filter, or the member is known
  useEffect(() => {
    load();
  }, [userId, queryKey]);
  useAfterRefresh(isRefreshing, load);
  useRecordEventsWhenFocused(ownPosts, load);
  return { ...loaded, load };
}
