import { errorStatus } from '@/api/errors';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';

const isRefused = (status: number): boolean => status === 403;

/**
 * For a page that is its list: tells why that did not come, and leaves it to those who may see it.
 * A page may close on other answers, too.
 */
export function useListRefusal(closesOn = isRefused): (error: unknown) => void {
  const toast = useToast();
  const leaveThis = useLeaveThis();
  return (error) => {
    const status = errorStatus(error);
    // Without a connection the list says so itself.
    if (!status) return;
    failureToast(toast, error);
    if (closesOn(status)) leaveThis();
  };
}
