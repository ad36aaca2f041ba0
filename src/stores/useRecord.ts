import { useEffect, useState } from 'react';
import { listenersFor, type RecordKind, type RecordOf, subscribe } from './changes';
import { useStore } from './root';

/**
 * The record that a page shows: it hears of a change wherever that is made, and is undefined once
 * it was removed. What the page loads goes into the setter.
 */
export function useRecord<Kind extends RecordKind>(kind: Kind, first?: RecordOf[Kind]) {
  const store = useStore();
  const [record, setRecord] = useState(first);
  useEffect(
    () =>
      subscribe(
        store,
        listenersFor[kind]((edit) =>
          setRecord((held) => held && (edit([held])[0] as RecordOf[Kind] | undefined)),
        ),
      ),
    [store, kind],
  );
  return [record, setRecord] as const;
}
