import { secureStore } from './secureStore';

const last = new Map<string, Promise<unknown>>();

/**
 * The system's store may finish two writes out of order, and a late "set" would restore a token
 * that a sign-out removed. So operations on a key run one after another.
 */
function inOrder<T>(key: string, step: () => Promise<T>): Promise<T> {
  const run = (last.get(key) ?? Promise.resolve()).then(step, step);
  last.set(key, run);
  return run;
}

/** Access and refresh token. They are stored nowhere else and never logged. */
export const credentials = {
  get: (key: string): Promise<string | null> => inOrder(key, () => secureStore.get(key)),
  set: (key: string, value: string): Promise<void> =>
    inOrder(key, () => secureStore.set(key, value)),
  remove: (key: string): Promise<void> => inOrder(key, () => secureStore.remove(key)),
};
