import { errorStatus } from '@/api/errors';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useListFailure } from './useListFailure';

const isRefused = (status: number): boolean => status === 403;

/**
 * For a page that is its list: tells why that did not come, and leaves it to those who may see it.
 * A page may close on other answers, too.
 */
export function useListRefusal(closesOn = isRefused): (error: unknown) => void {
  const tell = useListFailure();
  const leaveThis = useLeaveThis();
  return (error) => {
    tell(error);
    const status = errorStatus(error);
    if (status && closesOn(status)) leaveThis();
  };
}
