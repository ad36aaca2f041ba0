import { useState } from 'react';
import { errorCode } from '@/api/errors';
import type { AlertType } from '@/ui/alert/Alert';
import { Notice } from '@/ui/alert/Question';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** What can't be done while somebody pays for the product, by the service's own numbers. */
const notices: Record<number, AlertType> = {
  20202: 'productPaymentProgressBlockStatusChange',
  20501: 'productPaymentProgressBlockDelete',
};

const texts = { refused: 'errorAccessFail', gone: 'errorNotfoundPost' } as const;

/** Tells why something couldn't be done with a product: `notice` has to be read, the rest are toasts. */
export function useProductFailure(onNotice?: () => void) {
  const toast = useToast();
  const [alertType, setAlertType] = useState<AlertType>();
  const close = () => setAlertType(undefined);
  const tell = (error: unknown) => {
    const found = notices[errorCode(error) ?? 0];
    if (!found) return failureToast(toast, error, texts);
    onNotice?.();
    setAlertType(found);
  };
  const notice = alertType && <Notice alertType={alertType} onClose={close} />;
  return { tell, notice };
}
