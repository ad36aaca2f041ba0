import type { CreatedKind } from '@/stores/recordEvents';
import type { PagedList } from '@/stores/usePagedList';
import { useRecordEventsWhenFocused } from './useRecordEventsWhenFocused';

/**
 * Reloads lists when they are next seen after a product, post, crew or order was created, so that
 * the user finds it there. Without `scrollToTop` they keep their scroll position, and also reload
 * while they are visible.
 */
export function useReloadAfterCreate(
  kind: CreatedKind,
  lists: PagedList<unknown> | readonly PagedList<unknown>[],
  scrollToTop?: (animated: boolean) => void,
): void {
  useRecordEventsWhenFocused(
    (notify) => ({ created: (made) => made === kind && notify() }),
    async () => {
      const all = [lists].flat();
      const loads = all.map((list) => (scrollToTop ? list.retry() : list.reloadShownRows()));
      scrollToTop?.(false);
      await Promise.all(loads);
      return !all.some(({ failure }) => failure);
    },
    !scrollToTop,
  );
}
