import { getAccountsUsersUseridCrews } from '@/api/accounts';
import type { CrewData } from '@/records';
import { resultsOf } from '@/stores/paged';
import { useStore } from '@/stores/root';
import { type OwnSource, usePagedList } from '@/stores/usePagedList';

/**
 * The crews that the user can post in, loaded when first needed. `first` comes first in the list,
 * without a duplicate.
 */
export function useOwnCrews(isWanted: boolean, first?: Partial<CrewData>) {
  const userId = useStore().AuthStore.userInfo?.id ?? -1;
  const source: OwnSource<CrewData> = {
    name: 'getAccountsUsersUseridCrews',
    read: async (config) => {
      const response = await getAccountsUsersUseridCrews(userId, config);
      if (!first?.id) return response;
      // The list component drops the later duplicate.
      const results = [first as CrewData, ...resultsOf(response.data)];
      return { ...response, data: { ...response.data, results } };
    },
    holds: 'crew',
    // No toast: the list shows the failure itself.
    onFailure: () => undefined,
  };
  return usePagedList(source, isWanted ? {} : null);
}
