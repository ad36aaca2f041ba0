import { errorStatus } from '@/api/errors';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';

/** Tells why a list did not come, if there was an answer: without a connection it says so itself. */
export function useListFailure(): (error: unknown) => void {
  const toast = useToast();
  return (error) => {
    if (errorStatus(error)) failureToast(toast, error);
  };
}
