import { useCallback, useEffect, useRef, useState } from 'react';
import { isCanceled } from '@/api/errors';
import type { ProductData } from '@/api/types';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import { useEvent } from '@/foundation/useEvent';
import { counted, mergeById } from '@/stores/merge';
import { withPage } from '@/stores/paged';
import { useStore } from '@/stores/root';
import type { productQuery } from './productQuery';

type Query = ReturnType<typeof productQuery>;
type Shown = { items: readonly ProductData[]; next: string };

const nothing: Shown = { items: [], next: '' };

/** The tab's list stands in the store; each pushed screen keeps its own. */
export function useProducts(type: 'tab' | 'detail', query: Query) {
  const { ProductStore } = useStore();
  const toast = useToast();
  const [own, setOwn] = useState(nothing);
  const [isLoaded, setIsLoaded] = useState(false);
  const [isRefreshing, setIsRefreshing] = useState(false);
  const run = useRef({ latest: 0, isUnderWay: false });
  const isTab = type === 'tab';
  const shown: Shown = isTab
    ? { items: ProductStore.productList, next: ProductStore.getStoresProductsNext }
    : own;

  const ask = async (cursor?: string) => {
    if (isTab) return ProductStore.getStoresProductsAsync(query, cursor);
    if (!cursor) setOwn(({ items }) => ({ items, next: '' }));
    const response = await ProductStore.getStoresProductsFilteringAsync(query, cursor);
    if (response?.status === 200) {
      const { data } = response;
      setOwn(({ items }) => ({ items: withPage(items, data, cursor), next: data.next ?? '' }));
    }
    return response;
  };

  /** Tells whether another screen took the line: then this list still has to be loaded. */
  const load = async (cursor?: string): Promise<boolean> => {
    run.current = { latest: run.current.latest + 1, isUnderWay: true };
    const mine = run.current.latest;
    const isMine = () => mine === run.current.latest;
    try {
      // Without an answer another request of this list is on its way, and will end the waiting.
      if (!(await ask(cursor))) return false;
      // A failure doesn't tell that there is nothing.
      setIsLoaded(true);
    } catch (error) {
      if (isCanceled(error)) {
        if (isMine()) setIsRefreshing(false);
        return isMine();
      }
      failureToast(toast, error);
    } finally {
      if (isMine()) run.current.isUnderWay = false;
    }
    setIsRefreshing(false);
    return false;
  };
  const cancel = () =>
    isTab
      ? ProductStore.getStoresProductsAsyncCancel()
      : ProductStore.getStoresProductsFilteringAsyncCancel();

  const leave = useEvent(() => {
    if (!isTab && run.current.isUnderWay) ProductStore.initializeProductFilteringScreen();
  });
  useEffect(() => () => leave(), []);

  return {
    ...shown,
    isLoaded,
    isRefreshing,
    isLoading: isTab ? ProductStore.isLoadingProduct : ProductStore.isLoadingProductFiltering,
    /** For another filter: nothing of the last one stays. */
    restart() {
      if (isTab) ProductStore.clearProductList();
      else {
        cancel();
        setOwn(nothing);
      }
      setIsLoaded(false);
      return load();
    },
    refresh() {
      setIsRefreshing(true);
      cancel();
      return load();
    },
    loadMore() {
      if (shown.next) load(shown.next);
    },
    toggleLike: useCallback((id: number, is_like: boolean) => {
      setOwn(({ items, next }) => {
        const before = items.find((product) => product.id === id)?.like_count;
        const like_count = counted(before, is_like ? 1 : -1);
        return { items: mergeById(items, { id, is_like, like_count }), next };
      });
    }, []),
  };
}
