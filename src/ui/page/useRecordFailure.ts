import { isForbiddenOrMissing } from '@/api/errors';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { type FailureTexts, failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';

/**
 * For pages that show one record: shows a failure, and leaves the page if the record is gone or the
 * user has no access. `forget` then removes it from all lists.
 */
export function useRecordFailure(
  texts: FailureTexts,
  leavePage?: () => void,
): (error: unknown, forget?: () => void) => void {
  const toast = useToast();
  const leaveThis = useLeaveThis();
  return (error, forget) => {
    failureToast(toast, error, texts);
    if (!isForbiddenOrMissing(error)) return;
    leaveThis(leavePage);
    forget?.();
  };
}
