import { secureStore } from './secureStore';

const last = new Map<string, Promise<unknown>>();

/**
 * The system's store may finish two writes in the wrong order, and a late "set" would revive a token
 * that sign-out removed. So each step on a key waits for the one before it.
 */
function inOrder<T>(key: string, step: () => Promise<T>): Promise<T> {
  const run = (last.get(key) ?? Promise.resolve()).then(step, step);
  last.set(key, run);
  return run;
}

/** Access and refresh token. They are kept nowhere else and never logged. */
export const credentials = {
  get: (key: string): Promise<string | null> => inOrder(key, () => secureStore.get(key)),
  set: (key: string, value: string): Promise<void> =>
    inOrder(key, () => secureStore.set(key, value)),
  remove: (key: string): Promise<void> => inOrder(key, () => secureStore.remove(key)),
};
