import { getRoot, type IAnyStateTreeNode } from 'mobx-state-tree';
import { logWarn } from '@/platform/log';
import type { RootStore } from './root';

/**
 * The other stores, as seen from one of them. An action that uses it has a written return type:
 * the type of the tree is worked out from its actions, and would run in a circle.
 */
export const sisters = (self: IAnyStateTreeNode): RootStore => getRoot<RootStore>(self);

/**
 * Runs every step, also when one before it failed: what follows a change in other stores, in the
 * phone's storage or in the statistics must not undo the change.
 */
export function eachByItself(...steps: readonly (() => unknown)[]): void {
  for (const step of steps) {
    try {
      const done = step();
      // A request that a step starts reports its failure itself.
      if (done instanceof Promise) done.catch(() => undefined);
    } catch (error) {
      logWarn('A step was left out:', error instanceof Error ? error.message : error);
    }
  }
}
