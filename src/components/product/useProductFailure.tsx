import { useState } from 'react';
import { errorCode } from '@/api/errors';
import type { AlertType } from '@/ui/alert/Alert';
import { Notice } from '@/ui/alert/Question';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Error codes of actions that are refused during a payment, with their alerts. */
const notices: Record<number, AlertType> = {
  20202: 'productPaymentProgressBlockStatusChange',
  20501: 'productPaymentProgressBlockDelete',
};

const texts = { refused: 'errorAccessFail', gone: 'errorNotfoundPost' } as const;

/**
 * Shows why an action on a product failed: as a toast, or as an alert that the caller draws as
 * `notice`.
 */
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
