import type { ApiResponse } from './client';
import { isUnclear } from './errors';

/** What came of a write. When its answer was lost, the service is asked whether it was done. */
export const orDone = (
  answer: Promise<ApiResponse>,
  wasDone: () => Promise<boolean>,
): Promise<ApiResponse> =>
  answer.catch(async (error) => {
    if (isUnclear(error) && (await wasDone().catch(() => false))) {
      return { status: 200, data: undefined };
    }
    throw error;
  });
