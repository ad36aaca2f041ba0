import type { ApiResponse } from './client';
import { errorStatus, isCanceled, isUnclear } from './errors';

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
    if (!isUnclear(error)) throw error;
    const found = await find().catch((reason) => {
      // Whoever has given it up meanwhile wants to hear of no failure.
      if (isCanceled(reason)) throw reason;
    });
    if (found) return found;
    throw error;
  }
}

/**
 * For what can be sent twice without harm: when the answer was lost, it is sent once more before
 * anybody hears of a failure.
 */
export const repeatable =
  <Args extends unknown[], Data>(send: (...args: Args) => Promise<ApiResponse<Data>>) =>
  (...args: Args): Promise<ApiResponse<Data>> =>
    orFound(send(...args), () => send(...args));

/** `orFound` for a write whose answer says nothing. */
export const orDone = (
  answer: Promise<ApiResponse>,
  wasDone: () => Promise<boolean>,
  status = 200,
): Promise<ApiResponse> =>
  orFound(answer, async () => ((await wasDone()) ? { status, data: undefined } : undefined));

/** Whatever can't be found any more is gone, by an earlier try or another phone. */
export const orGone = (answer: Promise<ApiResponse>, status = 204): Promise<ApiResponse> =>
  answer.catch((error) => {
    if (errorStatus(error) === 404) return { status, data: undefined };
    throw error;
  });
