import type { IAnyStateTreeNode } from 'mobx-state-tree';
import { counted } from './merge';
import { rootOf } from './rootOf';

type Counter =
  'followings_count' | 'like_products_count' | 'liked_board_count' | 'interested_board_count';

/**
 * Updates one of the user's counters after a request that adds or removes a record. If the counter
 * has changed during the request, or the user was being loaded, it may already include the record:
 * then it is loaded from the service instead.
 */
export function countOwn(self: IAnyStateTreeNode, counter: Counter, isMore: boolean) {
  const { AuthStore } = rootOf(self);
  let before: number | undefined;
  let wasLoading = false;
  return {
    prepare: (): void => {
      before = AuthStore.userInfo?.[counter];
      wasLoading = AuthStore.isLoadingUser;
    },
    count: (): void => {
      const isLoading = wasLoading || AuthStore.isLoadingUser;
      if (!isLoading && AuthStore.userInfo?.[counter] === before) {
        AuthStore.changeUserInfo(() => ({ [counter]: counted(before, isMore ? 1 : -1) }));
      } else AuthStore.renewUserInfo().catch(() => undefined);
    },
  };
}
