import { useCallback, useEffect, useState } from 'react';
import { announceLoaded, follow, type RecordKind, type RecordOf } from './changes';
import { createJournal } from './journal';
import { useStore } from './root';

/**
 * The record that a page shows: it hears of a change wherever that is made. A removed one stays as
 * it was until its page has closed. Whoever loads it calls `ask` before, and gives the answer to the
 * function that comes back: what happened meanwhile isn't taken back by it. Lists that hold the
 * record show it as it came.
 */
export function useRecord<Kind extends RecordKind, Item extends RecordOf[Kind] = RecordOf[Kind]>(
  kind: Kind,
  first?: Item,
) {
  type Held = Item | undefined;
  const store = useStore();
  const [record, setRecord] = useState<Held>(first);
  const [changes] = useState(() => createJournal<(held: Held) => Held>());
  useEffect(
    () =>
      follow<Item>(store, kind, (edit) => {
        const hear = (held: Held) => held && (edit([held])[0] ?? held);
        changes.add(hear);
        setRecord(hear);
      }),
    [store, kind, changes],
  );
  const ask = useCallback(() => {
    const missed = changes.fromNow();
    return (answer: Held) => {
      const found = missed().reduce((held, hear) => hear(held), answer);
      setRecord(found);
      if (found) announceLoaded(store, kind, found);
    };
  }, [changes, store, kind]);
  return [record, ask] as const;
}
