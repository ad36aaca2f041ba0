import { isCanceled } from '@/api/errors';
import {
  getPaymentsOrdersOrdernumber,
  postPaymentsOrdersOrdernumberCancelRequest,
} from '@/api/payments';
import { sameId } from '@/foundation/sameId';
import type { Order } from '@/records';
import { publishCreated } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { cancelledStates } from '../order/orderSections';

type Reason = { cancel_reason_id: number; cancel_reason_text: string };

/**
 * Sends a cancellation request idempotently: after a lost response, the order's state tells whether
 * it has arrived.
 */
export function useCancelRequest({ order_number = '', payment_id = '' }: Partial<Order>) {
  const store = useStore();
  const requests = useRequest('postPaymentsOrdersOrdernumberCancelRequest', 'write');

  const hasArrived = async () => {
    const { data } = await getPaymentsOrdersOrdernumber(order_number);
    // The other party may have accepted it already.
    const isRequested = cancelledStates.includes(data.order_status);
    return isRequested && sameId(data.cancel?.cancel_user_id, store.AuthStore.userInfo?.id);
  };
  const send = (reason: Reason) =>
    requests.run(
      async (config) => {
        try {
          const body = { payment_id, ...reason };
          return await postPaymentsOrdersOrdernumberCancelRequest(order_number, body, config);
        } catch (error) {
          const isDone = !isCanceled(error) && (await hasArrived().catch(() => false));
          if (isDone) return { status: 200, data: undefined };
          throw error;
        }
      },
      { afterwards: [() => publishCreated(store, 'order')] },
    );
  return { send, isSending: requests.isLoading };
}
