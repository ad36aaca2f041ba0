import { useEvent } from '@/foundation/useEvent';
import { isSamePost, sameId } from '@/stores/merge';
import type { RecordOf } from '@/stores/recordEvents';
import type { PagedList } from '@/stores/usePagedList';
import { useRecordEventsWhenFocused } from './useRecordEventsWhenFocused';

type Kind = 'product' | 'post' | 'crew';

/** Something has become of a row that its list doesn't ask for: the list is read anew when it is next seen. */
export function useReloadOutdatedRows<K extends Kind>(
  kind: K,
  list: PagedList<RecordOf[K]>,
  isOut: (change: Partial<RecordOf[K]>) => boolean,
): void {
  const isNews = useEvent((change: Partial<RecordOf[K]>) => {
    const isIt =
      kind === 'post' ? isSamePost(change) : ({ id }: { id: number }) => sameId(id, change.id);
    return isOut(change) && list.items.some(isIt);
  });
  useRecordEventsWhenFocused(
    (note) => ({ [kind]: (change: Partial<RecordOf[K]>) => isNews(change) && note() }),
    list.reloadShownRows,
  );
}

/** A filter, "3,12" or a single value, doesn't name what has become of a record. */
export const contradicts = (is: unknown, asked: unknown = '') =>
  is !== undefined && asked !== '' && !String(asked).split(',').includes(String(is));
