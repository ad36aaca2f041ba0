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
  isOutside: (change: Partial<RecordOf[K]>) => boolean,
): void {
  const isOutdated = useEvent((change: Partial<RecordOf[K]>) => {
    const isSame =
      kind === 'post' ? isSamePost(change) : ({ id }: { id: number }) => sameId(id, change.id);
    return isOutside(change) && list.items.some(isSame);
  });
  useRecordEventsWhenFocused(
    (notify) => ({ [kind]: (change: Partial<RecordOf[K]>) => isOutdated(change) && notify() }),
    list.reloadShownRows,
  );
}

/** Whether a value isn't among those of a filter, such as "3,12" or a single one. */
export const isOutsideFilter = (value: unknown, filter: unknown = '') =>
  value !== undefined && filter !== '' && !String(filter).split(',').includes(String(value));
