import { getAccountsUsersUseridCrews } from '@/api/accounts';
import type { CrewData } from '@/records';
import { resultsOf } from '@/stores/paged';
import { useStore } from '@/stores/root';
import { type OwnSource, usePagedList } from '@/stores/usePagedList';

/**
 * The crews that the user can write for, once they are asked for. `first` stands at their head,
 * and only there.
 */
export function useOwnCrews(isWanted: boolean, first?: Partial<CrewData>) {
  const userId = useStore().AuthStore.userInfo?.id ?? -1;
  const source: OwnSource<CrewData> = {
    name: 'getAccountsUsersUseridCrews',
    read: async (config) => {
      const response = await getAccountsUsersUseridCrews(userId, config);
      if (!first?.id) return response;
      // The drawn list leaves out a row that comes again.
      const results = [first as CrewData, ...resultsOf(response.data)];
      return { ...response, data: { ...response.data, results } };
    },
    holds: 'crew',
    // Told by the list alone.
    onFailure: () => undefined,
  };
  return usePagedList(source, isWanted ? {} : null);
}
