import type { ApiResponse } from './client';
import { errorStatus, isUnclear } from './errors';

/**
 * What came of a write. When its answer was lost, `find` looks for what was done, and the answer to
 * that takes its place.
 */
export async function orFound<Data>(
  answer: Promise<ApiResponse<Data>>,
  find: () => Promise<ApiResponse<Data> | undefined>,
): Promise<ApiResponse<Data>> {
  try {
    return await answer;
  } catch (error) {
    const found = isUnclear(error) ? await find().catch(() => undefined) : undefined;
    if (found) return found;
    throw error;
  }
}

/** The same for a write whose answer says nothing. */
export const orDone = (
  answer: Promise<ApiResponse>,
  wasDone: () => Promise<boolean>,
  status = 200,
): Promise<ApiResponse> =>
  orFound(answer, async () => ((await wasDone()) ? { status, data: undefined } : undefined));

/** For `orDone`: whether something can't be found any more. */
export const isGone = (read: () => Promise<unknown>) => (): Promise<boolean> =>
  read().then(() => false, isNotFound);

/**
 * What came of a removal. Whatever can't be found any more is gone, by an earlier try or another
 * phone; when the answer was lost, `read` looks for it.
 */
export const orGone = (
  answer: Promise<ApiResponse>,
  read: () => Promise<unknown>,
): Promise<ApiResponse> =>
  orDone(answer, isGone(read), 204).catch((error) => {
    if (isNotFound(error)) return { status: 204, data: undefined };
    throw error;
  });

const isNotFound = (error: unknown): boolean => errorStatus(error) === 404;
