import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { isAccountBlock, isCanceled } from '@/api/errors';
import { SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL as ORDER } from '@/foundation/routes';
import { channelTalkBoot } from '@/foundation/tracking/identity';
import { trackEvent } from '@/foundation/tracking/tracking';
import {
  chooseGateway,
  isRealPayment,
  type PaymentParams,
} from '@/foundation/trade/paymentRequest';
import { usePaying } from '@/navigation/interruptions';
import { openOrReturn, replace } from '@/navigation/moves';
import { useLeaveThis, useReplaceThis } from '@/navigation/useLeaveThis';
import type { PaymentResult } from '@/platform/payment/paymentGateway.types';
import type { PlacedOrder, ProductData, TempOrder } from '@/records';
import { publishCreated } from '@/stores/recordEvents';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { useToast } from '@/ui/toast/ToastMessage';
import { PURCHASE_SCREENS } from '../complete/CompletionWindow';
import { announceOrder, isSameLine, useOrderPlaced } from '../openOrders';
import { useSeenOrder } from '../useSeenOrder';
import { orderFailure } from './orderFailure';
import { type Placed, placeOrder, wasPaid } from './placeOrder';
import { orderRequest, type Purchase, paymentParams, purchaseLineOf } from './purchase';

/** The payment's progress. A payment can only start from `idle`. */
type PaymentStep =
  | { is: 'idle' }
  /** Placing the order, or checking the payment's outcome. */
  | { is: 'busy' }
  | { is: 'paying'; orderNumber: string; params: PaymentParams }
  | { is: 'refused'; title: string; message: string }
  | Ended;
type Ended =
  { is: 'paid'; orderNumber: string } | { is: 'deposit'; orderNumber: string; order: PlacedOrder };

/** Delay in milliseconds, so that the gateway's pages load first. */
const MESSENGER_DELAY = 1_000;

const idle: PaymentStep = { is: 'idle' };

/** Places an order and has it paid, without double payments. */
export function usePayment(product?: Partial<ProductData>, draft?: TempOrder) {
  const store = useStore();
  const { AuthStore } = store;
  const toast = useToast();
  const navigation = useNavigation();
  const leaveThis = useLeaveThis();
  const replaceThis = useReplaceThis();
  const orders = useRequest('postPaymentsOrders', 'write');
  const [step, setStep] = useState(idle);
  // A ref, because a second tap may come before the next render.
  const latestStep = useRef(idle);
  const changeStep = (next: PaymentStep) => {
    latestStep.current = next;
    setStep(next);
  };
  usePaying(step.is === 'busy' || step.is === 'paying');

  const goods = purchaseLineOf(draft, product);
  const hasEnded = step.is === 'paid' || step.is === 'deposit';
  useSeenOrder(hasEnded ? step.orderNumber : undefined);
  // The same goods may have been bought in another checkout, opened above this one.
  useOrderPlaced((order) => {
    if (latestStep.current.is !== 'idle' || !isSameLine(goods, order.goods)) return;
    const { order_number: orderNumber } = order;
    replaceThis(ORDER, { orderNumber, productData: product, popToStep: PURCHASE_SCREENS });
  });

  /**
   * Shows the result. If the order is an earlier one, or the buyer has left, its own page shows it.
   */
  const showOutcome = (ended: Ended, isEarlier = false) => {
    const { orderNumber } = ended;
    const isHere = navigation.isFocused();
    publishCreated(store, 'order');
    announceOrder({ order_number: orderNumber, goods });
    if (ended.is === 'paid') {
      const { id = -1, price = 0, user } = product ?? {};
      trackEvent('complete_payment_front', { price, seller_id: user?.id ?? -1, product_id: id });
    }
    if (isHere && !isEarlier) return changeStep(ended);
    changeStep(idle);
    const params = { orderNumber, productData: product };
    if (isHere) replace(ORDER, { ...params, popToStep: PURCHASE_SCREENS });
    else {
      openOrReturn(ORDER, params);
      leaveThis(PURCHASE_SCREENS);
    }
  };

  const bootMessenger = () => AuthStore.userInfo && channelTalkBoot(AuthStore.userInfo);

  const pay = async (purchase: Purchase) => {
    if (latestStep.current.is !== 'idle') return;
    toast.hideAll();
    changeStep({ is: 'busy' });
    try {
      const pg = chooseGateway(purchase.method?.code ?? '', await isRealPayment());
      const request = orderRequest(purchase, pg);
      const response = await orders.run<Placed>(async () => ({
        status: 200,
        data: await placeOrder(request, goods),
      }));
      if (!response) return changeStep(idle);
      const { next, order, isEarlier } = response.data;
      setTimeout(bootMessenger, MESSENGER_DELAY);
      const { order_number: orderNumber } = order;
      if (next === 'deposit') return showOutcome({ is: 'deposit', orderNumber, order }, isEarlier);
      if (next === 'done') return showOutcome({ is: 'paid', orderNumber }, isEarlier);
      changeStep({ is: 'paying', orderNumber, params: paymentParams(order, request) });
    } catch (error) {
      changeStep(idle);
      if (isCanceled(error) || isAccountBlock(error)) return;
      const { text, isFinal } = orderFailure(error);
      toast.show(text);
      if (isFinal) leaveThis();
    }
  };

  /** Called with the gateway's result, or without one if its pages have only closed. */
  const finish = async (result?: PaymentResult) => {
    const { current } = latestStep;
    if (current.is !== 'paying') return;
    changeStep({ is: 'busy' });
    const { orderNumber } = current;
    const isPaid = await wasPaid(orderNumber, result);
    if (isPaid) return showOutcome({ is: 'paid', orderNumber }, isPaid === 'changed');
    const { error_code: title = '', error_msg: message = '' } = result ?? {};
    if (isPaid === false && (title || message))
      return changeStep({ is: 'refused', title, message });
    changeStep(idle);
    if (isPaid === false && !result) return;
    // The outcome is unknown. The next attempt checks it before it places an order.
    toast.show(isPaid === undefined ? 'networkReconnecting' : 'errorFailed');
  };

  return { step, pay, finish, reset: () => changeStep(idle) };
}
