import { useRef, useState } from 'react';
import { isAccountBlock, isCanceled } from '@/api/errors';
import type { PlacedOrder, ProductData } from '@/api/types';
import { useToast } from '@/components/toast/ToastMessage';
import { channelTalkBoot } from '@/foundation/tracking/identity';
import { trackEvent } from '@/foundation/tracking/tracking';
import {
  chooseGateway,
  isRealPayment,
  type PaymentParams,
} from '@/foundation/trade/paymentRequest';
import { useStaying } from '@/navigation/staying';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import type { PaymentResult } from '@/platform/paymentGateway.types';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { orderFailure } from './orderFailure';
import { type Placed, placeOrder, wasPaid } from './placing';
import { orderRequest, type Purchase, paymentParams } from './purchase';

/** How far a purchase is. Only from `idle` can it be paid. */
export type PaymentStep =
  | { is: 'idle' }
  /** The order is placed, or asked how its payment has ended. */
  | { is: 'busy' }
  | { is: 'paying'; orderNumber: string; params: PaymentParams }
  | { is: 'refused'; title: string; message: string }
  | { is: 'paid'; orderNumber: string }
  | { is: 'deposit'; order: PlacedOrder };

const idle: PaymentStep = { is: 'idle' };

/** Places an order and has it paid, once. */
export function usePayment(product?: Partial<ProductData>) {
  const { AuthStore } = useStore();
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const orders = useRequest('postPaymentsOrders', 'write');
  const [step, setStep] = useState(idle);
  // A second tap may come before the first one is drawn.
  const now = useRef(idle);
  const wasTried = useRef(false);
  const go = (next: PaymentStep) => {
    now.current = next;
    setStep(next);
  };
  useStaying(step.is !== 'idle' && step.is !== 'refused');

  const complete = (orderNumber: string) => {
    go({ is: 'paid', orderNumber });
    const { id = -1, price = 0, user } = product ?? {};
    trackEvent('complete_payment_front', { price, seller_id: user?.id ?? -1, product_id: id });
  };

  const pay = async (purchase: Purchase) => {
    if (now.current.is !== 'idle') return;
    go({ is: 'busy' });
    try {
      const pg = chooseGateway(purchase.method?.code ?? '', await isRealPayment());
      const request = orderRequest(purchase, pg);
      const isRepeated = wasTried.current;
      wasTried.current = true;
      const response = await orders.run<Placed>(async () => ({
        status: 200,
        data: await placeOrder(request, isRepeated),
      }));
      if (!response) return go(idle);
      const { next, order } = response.data;
      if (AuthStore.userInfo) channelTalkBoot(AuthStore.userInfo);
      if (next === 'deposit') return go({ is: 'deposit', order });
      if (next === 'done') return complete(order.order_number);
      const params = paymentParams(order, request);
      go({ is: 'paying', orderNumber: order.order_number, params });
    } catch (error) {
      go(idle);
      if (isCanceled(error) || isAccountBlock(error)) return;
      const { text, isFinal } = orderFailure(error);
      toast.hideAll();
      toast.show(text);
      if (isFinal) leaveThis();
    }
  };

  /** The gateway's pages have told how it went, or were closed without a word. */
  const finish = async (result?: PaymentResult) => {
    const { current } = now;
    if (current.is !== 'paying') return;
    go({ is: 'busy' });
    if (await wasPaid(current.orderNumber, result)) return complete(current.orderNumber);
    const { error_code: title = '', error_msg: message = '' } = result ?? {};
    if (title || message) return go({ is: 'refused', title, message });
    go(idle);
    if (!result) return;
    toast.hideAll();
    toast.show('errorFailed');
  };

  return { step, pay, finish, reset: () => go(idle) };
}
