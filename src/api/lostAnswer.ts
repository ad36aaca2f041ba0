import type { ApiResponse } from './client';
import { isUnclear } from './errors';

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
