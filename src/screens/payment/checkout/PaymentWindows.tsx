import type { ProductData } from '@/api/types';
import { Alert } from '@/components/alert/Alert';
import { _Modal } from '@/components/modal/_Modal';
import { ModalPaymentSendMoneyInfo } from '../complete/ModalPaymentSendMoneyInfo';
import { ModalPaymentSuccess } from '../complete/ModalPaymentSuccess';
import type { usePayment } from './usePayment';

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
      {step.is === 'refused' && (
        <Alert
          alertType="customAlert"
          props={step}
          isShowBtnCancel={false}
          onCallback={reset}
          onRequestClose={reset}
        />
      )}
    </>
  );
}
