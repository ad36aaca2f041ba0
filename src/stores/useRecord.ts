import { useEffect, useState } from 'react';
import { follow, type RecordKind, type RecordOf } from './changes';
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
      follow<RecordOf[Kind]>(store, kind, (edit) => setRecord((held) => held && edit([held])[0])),
    [store, kind],
  );
  return [record, setRecord] as const;
}
