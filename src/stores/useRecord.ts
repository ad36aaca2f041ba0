import { useCallback, useEffect, useState } from 'react';
import { keepUpdated, publishLoaded, type RecordKind, type RecordOf } from './recordEvents';
import { createReplayBuffer } from './replayBuffer';
import { useStore } from './root';

/**
 * The record that a page shows, kept up to date with changes made anywhere in the app. A removed
 * record stays until its page has closed. To reload it, call `startLoad` before the request and
 * pass the response to the function that it returns: changes made during the request are kept, and
 * lists that hold the record are updated too.
 */
export function useRecord<Kind extends RecordKind, Item extends RecordOf[Kind] = RecordOf[Kind]>(
  kind: Kind,
  first?: Item,
) {
  type Current = Item | undefined;
  const store = useStore();
  const [record, setRecord] = useState<Current>(first);
  const [changes] = useState(() => createReplayBuffer<(current: Current) => Current>());
  useEffect(
    () =>
      keepUpdated<Item>(store, kind, (edit) => {
        const update = (current: Current) => current && (edit([current])[0] ?? current);
        changes.add(update);
        setRecord(update);
      }),
    [store, kind, changes],
  );
  const startLoad = useCallback(() => {
    const missed = changes.mark();
    return (answer: Current) => {
      const found = missed().reduce((current, update) => update(current), answer);
      setRecord(found);
      if (found) publishLoaded(store, kind, found);
    };
  }, [changes, store, kind]);
  return [record, startLoad] as const;
}
