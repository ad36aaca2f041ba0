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
 * Tells of a failed request in place of what the toasts say now. Texts name what is special: without
 * them it is "실패하였습니다". Says nothing about what was cancelled, nor about a blocked account, of
 * which the app tells by itself.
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
