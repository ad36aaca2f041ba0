import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { type RecordKind, subscribe } from '@/stores/changes';
import { useStore } from '@/stores/root';
import type { PagedList } from '@/stores/usePagedList';

/**
 * Whoever has just made a product, a post or a crew looks for it in the list behind the form: the
 * list begins anew when it is next seen.
 */
export function useNewRecords(
  kind: RecordKind,
  list: PagedList<unknown>,
  scrollToTop: (animated: boolean) => void,
): void {
  const store = useStore();
  const isFocused = useIsFocused();
  const lacksOne = useRef(false);
  const begin = useEvent(() => {
    list.retry();
    scrollToTop(false);
  });
  useEffect(
    () =>
      subscribe(store, {
        made: (made) => {
          lacksOne.current ||= made === kind;
        },
      }),
    [store, kind],
  );
  useEffect(() => {
    if (!isFocused || !lacksOne.current) return;
    lacksOne.current = false;
    begin();
  }, [isFocused]);
}
