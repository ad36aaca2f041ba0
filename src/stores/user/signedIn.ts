import type { IAnyStateTreeNode } from 'mobx-state-tree';
import { rootOf } from '../rootOf';

/** The user's id for paths. Throws while nobody is signed in, before anything is sent. */
export function signedInId(self: IAnyStateTreeNode): number {
  const user = rootOf(self).AuthStore.userInfo;
  if (!user) throw new Error('Nobody is signed in');
  return user.id;
}
