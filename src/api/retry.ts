import type { ApiResponse } from './client';
import { errorStatus, isCanceled, isOutcomeUnknown } from './errors';

/**
 * A write whose outcome may stay unknown because its response was lost. `find` then checks whether
 * it was done; if so, the response of that check takes its place.
 */
export async function recoverLost<Data>(
  answer: Promise<ApiResponse<Data>>,
  find: () => Promise<ApiResponse<Data> | undefined>,
): Promise<ApiResponse<Data>> {
  try {
    return await answer;
  } catch (error) {
    if (!isOutcomeUnknown(error)) throw error;
    const found = await find().catch((reason) => {
      // A cancelled request must not be reported as failed.
      if (isCanceled(reason)) throw reason;
    });
    if (found) return found;
    throw error;
  }
}

/** Milliseconds by which the clocks of the phone and the service may differ. */
const CLOCK_DIFFERENCE = 10 * 60_000;

/** For `find`: whether a record can be what the phone has sent at that time, and not an older one. */
export const canBeFrom = (sentAt: number, createdAt?: string): boolean =>
  Date.parse(createdAt ?? '') > sentAt - CLOCK_DIFFERENCE;

/** Retries an idempotent request once when its response was lost. */
export const retryIdempotent =
  <Args extends unknown[], Data>(send: (...args: Args) => Promise<ApiResponse<Data>>) =>
  (...args: Args): Promise<ApiResponse<Data>> =>
    recoverLost(send(...args), () => send(...args));

/** `recoverLost` for a write with an empty response. */
export const recoverDone = (
  answer: Promise<ApiResponse>,
  wasDone: () => Promise<boolean>,
  status = 200,
): Promise<ApiResponse> =>
  recoverLost(answer, async () => ((await wasDone()) ? { status, data: undefined } : undefined));

/**
 * For deletions: a record that is missing (404) counts as deleted, by an earlier try or another
 * phone.
 */
export const acceptMissing = (answer: Promise<ApiResponse>, status = 204): Promise<ApiResponse> =>
  answer.catch((error) => {
    if (errorStatus(error) === 404) return { status, data: undefined };
    throw error;
  });
