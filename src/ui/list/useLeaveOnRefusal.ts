import { errorStatus } from '@/api/errors';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useListFailure } from './useListFailure';

const isRefused = (status: number): boolean => status === 403;

/**
 * For pages that consist of a list: shows why it failed to load, and leaves the page if the user
 * has no access, or if `closesOn` accepts the status.
 */
export function useLeaveOnRefusal(closesOn = isRefused): (error: unknown) => void {
  const showFailure = useListFailure();
  const leaveThis = useLeaveThis();
  return (error) => {
    showFailure(error);
    const status = errorStatus(error);
    if (status && closesOn(status)) leaveThis();
  };
}
