import { errorStatus } from '@/api/errors';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';

/**
 * Returns a handler that shows why a list failed to load. Connection failures are left to the list
 * itself.
 */
export function useListFailure(): (error: unknown) => void {
  const toast = useToast();
  return (error) => {
    if (errorStatus(error)) failureToast(toast, error);
  };
}
