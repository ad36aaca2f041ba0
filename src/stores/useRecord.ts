import { useCallback, useEffect, useState } from 'react';
import { keepUpdated, publishLoaded, type RecordKind, type RecordOf } from './recordEvents';
import { createReplayBuffer } from './replayBuffer';
import { useStore } from './root';

/**
 * The record that a page shows, kept up to date with changes made anywhere in the app. A removed
 * record stays until its page has closed. To reload it, call `ask` before the request and pass the
 * response to the function that it returns: changes made during the request are kept, and lists that
 * hold the record are updated too.
 */
export function useRecord<Kind extends RecordKind, Item extends RecordOf[Kind] = RecordOf[Kind]>(
  kind: Kind,
  first?: Item,
) {
  type Held = Item | undefined;
  const store = useStore();
  const [record, setRecord] = useState<Held>(first);
  const [changes] = useState(() => createReplayBuffer<(held: Held) => Held>());
  useEffect(
    () =>
      keepUpdated<Item>(store, kind, (edit) => {
        const hear = (held: Held) => held && (edit([held])[0] ?? held);
        changes.add(hear);
        setRecord(hear);
      }),
    [store, kind, changes],
  );
  const ask = useCallback(() => {
    const missed = changes.mark();
    return (answer: Held) => {
      const found = missed().reduce((held, hear) => hear(held), answer);
      setRecord(found);
      if (found) publishLoaded(store, kind, found);
    };
  }, [changes, store, kind]);
  return [record, ask] as const;
}
