import { isRealPayment } from '@/foundation/trade/paymentRequest';
import { PaymentGateway } from '@/platform/payment/paymentGateway';
import { paymentAddress } from '@/platform/payment/paymentPage';
import { isMotionReduced } from '@/platform/window/reducedMotion';
import type { ProductData } from '@/records';
import { Notice } from '@/ui/alert/Question';
import { BusyCover } from '@/ui/basic/BusyCover';
import { IconButton } from '@/ui/basic/IconButton';
import { _Modal } from '@/ui/modal/_Modal';
import { MovingView } from '@/ui/window/MovingView';
import { SystemWindow } from '@/ui/window/SystemWindow';
import { Window } from '@/ui/window/Window';
import { ModalPaymentSendMoneyInfo } from '../complete/ModalPaymentSendMoneyInfo';
import { ModalPaymentSuccess } from '../complete/ModalPaymentSuccess';
import { openOrderOf } from '../openOrders';
import { ModalPayment } from './ModalPayment';
import { placeOrder } from './placing';
import type { usePayment } from './usePayment';

/** Code runs when it is first named: here, before the buyer waits for the gateway's pages. */
export const loadPaymentWindow = () => [
  BusyCover,
  Window,
  SystemWindow,
  MovingView,
  ModalPayment,
  IconButton,
  PaymentGateway,
  isMotionReduced,
  isRealPayment,
  openOrderOf,
  paymentAddress,
  placeOrder,
];

type PaymentWindowsProps = {
  payment: ReturnType<typeof usePayment>;
  product?: Partial<ProductData>;
};

/** What a payment shows over the checkout, step by step. */
export function PaymentWindows({ payment, product = {} }: PaymentWindowsProps) {
  const { step, finish, reset } = payment;
  return (
    <>
      <_Modal
        isVisible={step.is === 'paying'}
        modalType="payment"
        isHideDimmed
        statusBarTranslucent
        props={{ productData: product, paymentParams: step.is === 'paying' ? step.params : {} }}
        onCallback={finish}
        onRequestClose={() => finish()}
      />
      {step.is === 'paid' && (
        <ModalPaymentSuccess
          productData={product}
          orderNumber={step.orderNumber}
          onRequestClose={reset}
        />
      )}
      {step.is === 'deposit' && (
        <ModalPaymentSendMoneyInfo
          productData={product}
          orderData={step.order}
          onRequestClose={reset}
        />
      )}
      {step.is === 'refused' && <Notice alertType="customAlert" props={step} onClose={reset} />}
    </>
  );
}
