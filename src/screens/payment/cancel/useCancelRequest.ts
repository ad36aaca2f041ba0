import { isCanceled } from '@/api/errors';
import {
  getPaymentsOrdersOrdernumber,
  postPaymentsOrdersOrdernumberCancelRequest,
} from '@/api/payments';
import { sameId } from '@/foundation/sameId';
import type { Order } from '@/records';
import { publishCreated } from '@/stores/recordEvents';
import type { Send } from '@/stores/requests';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { orderNews } from '../order/orderNews';
import { cancelledStates } from '../order/orderSections';

type Reason = { cancel_reason_id: number; cancel_reason_text: string };

/**
 * Sends a cancellation request idempotently: after a lost response, the order's state tells whether
 * it has arrived.
 */
export function useCancelRequest({ order_number = '', payment_id = '' }: Partial<Order>) {
  const store = useStore();
  const requests = useRequest('postPaymentsOrdersOrdernumberCancelRequest', 'write');
  const userId = store.AuthStore.userInfo?.id;

  /** Resolves with `news` if a change of the order made the cancellation impossible. */
  const send = async (reason: Reason) => {
    let news: ReturnType<typeof orderNews>;
    const request: Send<unknown> = async (config) => {
      try {
        const body = { payment_id, ...reason };
        return await postPaymentsOrdersOrdernumberCancelRequest(order_number, body, config);
      } catch (error) {
        if (isCanceled(error)) throw error;
        const now = await getPaymentsOrdersOrdernumber(order_number).catch(() => undefined);
        // The other party may have accepted it already.
        const isRequested = now && cancelledStates.includes(now.data.order_status);
        if (isRequested && sameId(now.data.cancel?.cancel_user_id, userId))
          return { status: 200, data: undefined };
        news = now && orderNews(now.data, userId);
        throw error;
      }
    };
    try {
      const afterwards = [() => publishCreated(store, 'order')];
      const response = await requests.run(request, { afterwards });
      return { isSent: response?.status === 200 };
    } catch (error) {
      if (!news) throw error;
      return { isSent: false, news };
    }
  };
  return { send, isSending: requests.isLoading };
}
