import { useEffect, useState } from 'react';
import { isCanceled } from '@/api/errors';
import { PAGE_SIZE } from '@/api/paging';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';

export function useRecentProducts(type: 'viewed' | 'similar') {
  const { ProductStore } = useStore();
  const toast = useToast();
  const [isLoaded, setIsLoaded] = useState(false);
  const [isRefreshing, setIsRefreshing] = useState(false);

  const load = async (cursor?: string) => {
    try {
      await ProductStore.getRecentViewedProductsAsync(type, { page_size: PAGE_SIZE }, cursor);
    } catch (error) {
      if (isCanceled(error)) return;
      failureToast(toast, error);
    }
    setIsLoaded(true);
    setIsRefreshing(false);
  };
  const loadFirst = useEvent(load);
  useEffect(() => {
    loadFirst();
    return () => ProductStore.initializeProductRecentViewedScreen();
  }, [ProductStore]);

  return {
    isLoaded,
    isRefreshing,
    refresh() {
      if (isRefreshing) return;
      setIsRefreshing(true);
      ProductStore.getRecentViewedProductsAsyncCancel();
      load();
    },
    loadMore() {
      const next = ProductStore.getStoresRecentViewedProductsNext;
      if (next) load(next);
    },
  };
}
