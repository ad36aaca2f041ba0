import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { errorStatus } from '@/api/errors';
import { getStoresProductsProductid } from '@/api/products';
import { useEvent } from '@/foundation/useEvent';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { ProductData } from '@/records';
import { useRecord } from '@/stores/useRecord';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/**
 * The product, reloaded whenever the screen gets the focus. If the service refuses it, as after a
 * deletion, the screen closes.
 */
export function useChosenProduct(given?: Partial<ProductData>) {
  const [product, startLoad] = useRecord('product', given as ProductData | undefined);
  const requests = useRequest('getStoresProductsProductid');
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const load = useEvent(async (): Promise<ProductData | undefined> => {
    try {
      const answer = await requests.run(
        (config) => getStoresProductsProductid(product?.id ?? -1, config),
        { isForced: true, ignoresBlock: true, apply: startLoad() },
      );
      return answer?.data;
    } catch (error) {
      if (errorStatus(error) === undefined) return undefined;
      failureToast(toast, error, { refused: 'errorAccessFail', gone: 'errorNotfoundPost' });
      leaveThis();
      return undefined;
    }
  });
  useFocusEffect(
    useCallback(() => {
      load();
    }, []),
  );
  return [product, load] as const;
}
