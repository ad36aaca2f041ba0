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

type Endpoint<Args extends unknown[], Data> = (...args: Args) => Promise<ApiResponse<Data>>;

/** Retries an idempotent request once when its response was lost. */
export const retryIdempotent =
  <Args extends unknown[], Data>(send: Endpoint<Args, Data>): Endpoint<Args, Data> =>
  (...args) =>
    recoverLost(send(...args), () => send(...args));

/**
 * The same for writes whose response is empty; `status` is that of their success. The service may
 * refuse to do the same twice: the retry's response then means that the first try was successful.
 */
export const retryWrite =
  <Args extends unknown[]>(
    send: Endpoint<Args, unknown>,
    status = 200,
    refusals = [400, 409],
  ): Endpoint<Args, unknown> =>
  (...args) =>
    recoverLost(send(...args), () => acceptRefusals(send(...args), refusals, status));

/** `recoverLost` for a write with an empty response. */
export const recoverDone = (
  answer: Promise<ApiResponse>,
  wasDone: () => Promise<boolean>,
  status = 200,
): Promise<ApiResponse> =>
  recoverLost(answer, async () => ((await wasDone()) ? { status, data: undefined } : undefined));

const acceptRefusals = (answer: Promise<ApiResponse>, refusals: number[], status: number) =>
  answer.catch((error): ApiResponse => {
    if (refusals.includes(errorStatus(error) ?? 0)) return { status, data: undefined };
    throw error;
  });

/**
 * For deletions: a record that is missing (404) counts as deleted, by an earlier try or another
 * phone.
 */
export const acceptMissing = (answer: Promise<ApiResponse>): Promise<ApiResponse> =>
  acceptRefusals(answer, [404], 204);
