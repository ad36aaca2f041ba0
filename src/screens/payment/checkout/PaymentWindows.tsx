import { isRealPayment } from '@/foundation/trade/paymentRequest';
import { useScreenBlur } from '@/navigation/handle';
import { PaymentGateway } from '@/platform/payment/paymentGateway';
import { paymentText } from '@/platform/payment/paymentPage';
import { isMotionReduced } from '@/platform/window/reducedMotion';
import type { ProductData } from '@/records';
import { Notice } from '@/ui/alert/Question';
import { BusyOverlay } from '@/ui/basic/BusyOverlay';
import { IconButton } from '@/ui/basic/IconButton';
import { FullScreenModal } from '@/ui/modal/FullScreenModal';
import { MovingView } from '@/ui/window/MovingView';
import { SystemWindow } from '@/ui/window/SystemWindow';
import { Window } from '@/ui/window/Window';
import { ModalPaymentSendMoneyInfo } from '../complete/ModalPaymentSendMoneyInfo';
import { ModalPaymentSuccess } from '../complete/ModalPaymentSuccess';
import { openOrdersOf } from '../openOrders';
import { ModalPayment } from './ModalPayment';
import { placeOrder } from './placeOrder';
import type { usePayment } from './usePayment';

/**
 * Preloads the code of the payment windows, before the buyer waits for the gateway's pages: a
 * module loads when one of its exports is first used.
 */
export const loadPaymentWindow = () => [
  BusyOverlay,
  Window,
  SystemWindow,
  MovingView,
  ModalPayment,
  IconButton,
  PaymentGateway,
  isMotionReduced,
  isRealPayment,
  openOrdersOf,
  paymentText,
  placeOrder,
];

type PaymentWindowsProps = {
  payment: ReturnType<typeof usePayment>;
  product?: Partial<ProductData>;
};

/** The windows that a payment shows above the checkout, depending on its step. */
export function PaymentWindows({ payment, product = {} }: PaymentWindowsProps) {
  const { step, finish, reset } = payment;
  const isPaying = step.is === 'paying';
  const giveUp = () => finish();
  useScreenBlur(() => isPaying && giveUp());
  return (
    <>
      <FullScreenModal isVisible={isPaying} onRequestClose={giveUp}>
        <ModalPayment
          productData={product}
          paymentParams={isPaying ? step.params : {}}
          onResult={finish}
          onRequestClose={giveUp}
        />
      </FullScreenModal>
      {step.is === 'paid' && (
        <ModalPaymentSuccess productData={product} orderNumber={step.orderNumber} />
      )}
      {step.is === 'deposit' && (
        <ModalPaymentSendMoneyInfo productData={product} orderData={step.order} />
      )}
      {step.is === 'refused' && <Notice alertType="customAlert" props={step} onClose={reset} />}
    </>
  );
}
