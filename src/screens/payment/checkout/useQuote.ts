import { useEffect, useState } from 'react';
import { errorCode, errorStatus } from '@/api/errors';
import { postPaymentsTempPurchaseAmount } from '@/api/payments';
import { useEvent } from '@/foundation/useEvent';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { PurchaseLine, PurchaseQuote } from '@/records';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

// Error codes.
const NOT_YOURS = [25101, 25102];
const GONE = 25104;

/**
 * The total cost of the purchase. `delivery_method` is 0 for a direct trade, 1 for a parcel.
 * `load(true)` is a retry by the user, which also reports a missing connection.
 */
export function useQuote(line: PurchaseLine, delivery_method: 0 | 1) {
  const [quote, setQuote] = useState<PurchaseQuote>();
  const requests = useRequest('postPaymentsTempPurchaseAmount');
  const toast = useToast();
  const leaveThis = useLeaveThis();

  const load = useEvent(async (isRetry = false) => {
    try {
      await requests.run(
        (config) => postPaymentsTempPurchaseAmount({ products: [line], delivery_method }, config),
        { apply: setQuote },
      );
    } catch (error) {
      const hasResponse = errorStatus(error) !== undefined;
      if (!hasResponse && !isRetry) return;
      const code = errorCode(error) ?? 0;
      failureToast(toast, error, {
        refused: NOT_YOURS.includes(code) ? 'errorAccessFail' : undefined,
        gone: code === GONE ? 'errorAccessFail' : undefined,
      });
      if (hasResponse) leaveThis();
    }
  });
  useEffect(() => {
    load();
  }, []);
  return { quote, load, isQuoting: requests.isLoading };
}
