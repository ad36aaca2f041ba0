import type { CreatedKind } from '@/stores/recordEvents';
import type { PagedList } from '@/stores/usePagedList';
import { useRecordEventsWhenFocused } from './useRecordEventsWhenFocused';

/**
 * Whoever has just made a product, a post, a crew or an order looks for it in the list behind the form: the
 * list begins anew when it is next seen. Left without `scrollToTop`, it stays where it was, and so
 * also shows at once what others do.
 */
export function useReloadAfterCreate(
  kind: CreatedKind,
  lists: PagedList<unknown> | readonly PagedList<unknown>[],
  scrollToTop?: (animated: boolean) => void,
): void {
  useRecordEventsWhenFocused(
    (note) => ({ created: (made) => made === kind && note() }),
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
