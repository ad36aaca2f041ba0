import type { IAnyStateTreeNode } from 'mobx-state-tree';
import { counted } from './merge';
import { rootOf } from './rootOf';

type Counter =
  'followings_count' | 'like_products_count' | 'liked_board_count' | 'interested_board_count';

/**
 * For a request after which the user has one more of something, or one less. What was loaded while it
 * was on its way may know that already: then the service is asked.
 */
export function countOwn(self: IAnyStateTreeNode, counter: Counter, isMore: boolean) {
  const { AuthStore } = rootOf(self);
  let before: number | undefined;
  return {
    prepare: (): void => {
      before = AuthStore.userInfo?.[counter];
    },
    count: (): void => {
      if (AuthStore.userInfo?.[counter] === before) {
        AuthStore.changeUserInfo(() => ({ [counter]: counted(before, isMore ? 1 : -1) }));
      } else AuthStore.renewUserInfo().catch(() => undefined);
    },
  };
}
