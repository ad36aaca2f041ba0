/** More than can happen while an answer is on its way. */
const REMEMBERED = 100;

export type Journal<Entry> = {
  add(entry: Entry): void;
  /** For whoever asks for something now: the function that it gives tells what was added since. */
  fromNow: () => () => readonly Entry[];
};

/**
 * What happened last. An answer may be older than what was done while it was on its way: whoever
 * takes it lays that over it once more, so that no like or edit is taken back.
 */
export function createJournal<Entry>(): Journal<Entry> {
  let last: readonly Entry[] = [];
  let count = 0;
  return {
    add: (entry) => {
      count += 1;
      last = [...last, entry].slice(-REMEMBERED);
    },
    fromNow: () => {
      const before = count;
      return () => (count > before ? last.slice(before - count) : []);
    },
  };
}
