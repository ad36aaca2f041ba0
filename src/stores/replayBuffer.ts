/** More events than can happen during one request. */
const CAPACITY = 100;

export type ReplayBuffer<Entry> = {
  add(entry: Entry): void;
  /** Returns a function that returns all entries added since this call. */
  mark: () => () => readonly Entry[];
};

/**
 * Remembers recent events. A response can be older than events that happened during its request:
 * replaying those on top of it keeps it from undoing a like or an edit.
 */
export function createReplayBuffer<Entry>(): ReplayBuffer<Entry> {
  let last: readonly Entry[] = [];
  let count = 0;
  return {
    add: (entry) => {
      count += 1;
      last = [...last, entry].slice(-CAPACITY);
    },
    mark: () => {
      const before = count;
      return () => (count > before ? last.slice(before - count) : []);
    },
  };
}
