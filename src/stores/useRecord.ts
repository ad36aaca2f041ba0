import { useCallback, useEffect, useRef, useState } from 'react';
import { follow, type RecordKind, type RecordOf } from './changes';
import { useStore } from './root';

/**
 * The record that a page shows: it hears of a change wherever that is made, and is undefined once
 * it was removed. What the page loads goes into the setter, and `ask` tells that it begins to.
 */
export function useRecord<Kind extends RecordKind>(kind: Kind, first?: RecordOf[Kind]) {
  const store = useStore();
  const [record, setRecord] = useState(first);
  /** What is announced until the page is answered: the answer may not know of it yet. */
  const news = useRef<((held: typeof first) => typeof first)[]>(undefined);
  useEffect(
    () =>
      follow<RecordOf[Kind]>(store, kind, (edit) => {
        const hear = (held: typeof first) => held && edit([held])[0];
        news.current?.push(hear);
        setRecord(hear);
      }),
    [store, kind],
  );
  const ask = useCallback(() => {
    news.current = [];
  }, []);
  const take = useCallback((found: typeof first) => {
    setRecord((news.current ?? []).reduce((held, hear) => hear(held), found));
    news.current = undefined;
  }, []);
  return [record, take, ask] as const;
}
