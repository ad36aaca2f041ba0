import { errorStatus } from '@/api/errors';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';

/** For a page that is its list: tells why that did not come, and leaves it to those who may see it. */
export function useListRefusal(): (error: unknown) => void {
  const toast = useToast();
  const leaveThis = useLeaveThis();
  return (error) => {
    // Without a connection the list says so itself.
    if (!errorStatus(error)) return;
    failureToast(toast, error);
    if (errorStatus(error) === 403) leaveThis();
  };
}
