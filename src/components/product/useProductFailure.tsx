import { useState } from 'react';
import { errorCode } from '@/api/errors';
import type { AlertType } from '@/ui/alert/Alert';
import { Notice } from '@/ui/alert/Question';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Alerts for actions that the service refuses during a payment, by error code. */
const alerts: Record<number, AlertType> = {
  20202: 'productPaymentProgressBlockStatusChange',
  20501: 'productPaymentProgressBlockDelete',
};

const texts = { refused: 'errorAccessFail', gone: 'errorNotfoundPost' } as const;

/**
 * Shows why an action on a product failed: as a toast, or as an alert that the caller has to draw.
 */
export function useProductFailure(onAlert?: () => void) {
  const toast = useToast();
  const [alertType, setAlertType] = useState<AlertType>();
  const close = () => setAlertType(undefined);
  const showFailure = (error: unknown) => {
    const found = alerts[errorCode(error) ?? 0];
    if (!found) return failureToast(toast, error, texts);
    onAlert?.();
    setAlertType(found);
  };
  const alert = alertType && <Notice alertType={alertType} onClose={close} />;
  return { showFailure, alert };
}
