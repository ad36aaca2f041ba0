import { errorCode, errorStatus, isCanceled } from '@/api/errors';
import { orderAction } from '@/foundation/trade/orderStates';
import type { Order } from '@/records';
import { publishCreated } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { orderNews } from './orderNews';
import { type OrderStep, orderStep } from './orderSteps';

type OrderStepOptions = {
  order: Order | undefined;
  /** Loads the order's current state. */
  refetch: () => Promise<Order | undefined>;
  onDone: (step: OrderStep, order: Order) => void;
  leave: () => void;
};

/**
 * Takes a step of an order, ignoring further taps meanwhile. After a failure, the order's state
 * tells whether it was done all the same: the response may have been lost, or another phone was
 * faster.
 */
export function useOrderStep({ order, refetch, onDone, leave }: OrderStepOptions) {
  const store = useStore();
  const toast = useToast();
  const steps = useRequest('postPaymentsOrdersOrdernumber', 'write');

  const take = async (step: OrderStep) => {
    if (!order) return;
    const { name, send, reached, refusals, leavesWhenRefused } = orderStep(step);
    const { order_number, payment_id = '' } = order;
    toast.hideAll();
    const finish = () => {
      publishCreated(store, 'order');
      onDone(step, order);
      leave();
    };
    let now: Order | undefined;
    try {
      await steps.run(
        async (config) => {
          try {
            return await send(order_number, { payment_id }, config);
          } catch (error) {
            now = isCanceled(error) ? undefined : await refetch();
            if (now && reached.includes(now.order_status)) return { status: 200, data: undefined };
            throw error;
          }
        },
        { name, afterwards: [finish] },
      );
    } catch (error) {
      const userId = store.AuthStore.userInfo?.id;
      const offered = step === 'rejectCancel' ? 'acceptCancel' : step;
      const news = now && orderAction(now, userId) !== offered ? orderNews(now, userId) : undefined;
      // The page shows the order as it is now.
      if (news) return toast.show(...news);
      const status = errorStatus(error) ?? 0;
      const isRefused = Boolean(refusals[status]?.includes(errorCode(error) ?? 0));
      const text = isRefused ? 'errorAccessFail' : undefined;
      failureToast(toast, error, { refused: text, gone: text });
      if (isRefused && leavesWhenRefused) leave();
    }
  };
  return { take, isTaking: steps.isLoading };
}
