import { errorCode, errorStatus } from '@/api/errors';
import type { ToastKey } from '@/ui/toast/toasts';

const NOT_YOURS = [25110, 25502, 25503, 25504, 25506];
const GONE = [25103, 25201];

/** The toast for a failed cancellation request, and whether a retry is pointless. */
export function cancelFailure(error: unknown): { text: ToastKey; isFinal: boolean } {
  const status = errorStatus(error);
  const code = errorCode(error) ?? 0;
  if (status === 403) {
    return { text: NOT_YOURS.includes(code) ? 'errorAccessFail' : 'errorFailed', isFinal: true };
  }
  const isGone = status === 404 && GONE.includes(code);
  return { text: isGone ? 'errorNotfoundPost' : 'errorFailed', isFinal: isGone };
}
