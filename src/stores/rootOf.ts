import { getRoot, type IAnyStateTreeNode } from 'mobx-state-tree';
import { logWarn } from '@/platform/log';
import type { RootStore } from './root';

/**
 * Access to the other stores from within one. An action that calls it needs an explicit return
 * type: the tree's type is inferred from its actions and would otherwise be circular.
 */
export const rootOf = (self: IAnyStateTreeNode): RootStore => getRoot<RootStore>(self);

/**
 * Runs every step even if an earlier one throws: a failing side effect (another store, the phone's
 * storage, the statistics) must not undo the change that caused it.
 */
export function runIsolated(...steps: readonly (() => unknown)[]): void {
  for (const step of steps) {
    try {
      const done = step();
      // Requests report their own failures.
      if (done instanceof Promise) done.catch(() => undefined);
    } catch (error) {
      logWarn('A side effect failed:', error instanceof Error ? error.message : error);
    }
  }
}
