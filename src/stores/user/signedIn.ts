import type { IAnyStateTreeNode } from 'mobx-state-tree';
import { rootOf } from '../rootOf';

/** For paths that name the user. Without one, the request fails before it is sent. */
export function signedInId(self: IAnyStateTreeNode): number {
  const user = rootOf(self).AuthStore.userInfo;
  if (!user) throw new Error('Nobody is signed in');
  return user.id;
}
