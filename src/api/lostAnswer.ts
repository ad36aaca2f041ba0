import type { ApiResponse } from './client';
import { errorStatus, isUnclear } from './errors';

/** What came of a write. When its answer was lost, the service is asked whether it was done. */
export const orDone = (
  answer: Promise<ApiResponse>,
  wasDone: () => Promise<boolean>,
  status = 200,
): Promise<ApiResponse> =>
  answer.catch(async (error) => {
    if (isUnclear(error) && (await wasDone().catch(() => false))) {
      return { status, data: undefined };
    }
    throw error;
  });

/**
 * What came of a removal. Whatever can't be found any more is gone, by an earlier try or another
 * phone; when the answer was lost, `read` looks for it.
 */
export const orGone = (
  answer: Promise<ApiResponse>,
  read: () => Promise<unknown>,
): Promise<ApiResponse> =>
  orDone(answer, () => read().then(() => false, isNotFound), 204).catch((error) => {
    if (isNotFound(error)) return { status: 204, data: undefined };
    throw error;
  });

const isNotFound = (error: unknown): boolean => errorStatus(error) === 404;
