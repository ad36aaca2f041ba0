import { isForbiddenOrMissing } from '@/api/errors';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { type FailureTexts, failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';

/**
 * For a page that shows one record: tells what has failed. Whoever isn't let in, or comes too late,
 * leaves the page, and `forget` takes the record out of all lists.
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
