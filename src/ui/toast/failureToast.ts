import { errorStatus, isAccountBlock, isCanceled } from '@/api/errors';
import type { ToastHandle, ToastOptions } from './shownToast';
import type { ToastKey } from './toasts';

type Failure = 'refused' | 'gone' | 'other';

export type FailureTexts = Partial<Record<Failure, ToastKey>>;

function kindOf(error: unknown): Failure {
  const status = errorStatus(error);
  if (status === 403) return 'refused';
  return status === 404 ? 'gone' : 'other';
}

/**
 * Shows the toast for a failed request, replacing the current one. `texts` maps kinds of failures
 * to toasts; the default is "실패하였습니다". Cancelled requests show nothing, nor do blocked accounts,
 * which the app reports itself.
 */
export function failureToast(
  toast: ToastHandle,
  error: unknown,
  texts: FailureTexts = {},
  options?: ToastOptions,
): void {
  if (isCanceled(error) || isAccountBlock(error)) return;
  toast.show(texts[kindOf(error)] ?? texts.other ?? 'errorFailed', options);
}
