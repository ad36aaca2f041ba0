import { useEvent } from '@/foundation/useEvent';
import { isSamePost, sameId } from '@/stores/merge';
import type { RecordOf } from '@/stores/recordEvents';
import type { PagedList } from '@/stores/usePagedList';
import { useRecordEventsWhenFocused } from './useRecordEventsWhenFocused';

type Kind = 'product' | 'post' | 'crew';

/**
 * Reloads a list when it is next seen, if one of its rows has changed and no longer belongs there.
 */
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

/** Whether a value isn't among those of a filter, such as "3,12" or a single one. */
export const isOutsideFilter = (is: unknown, asked: unknown = '') =>
  is !== undefined && asked !== '' && !String(asked).split(',').includes(String(is));
