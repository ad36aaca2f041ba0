import { errorStatus } from '@/api/errors';

export const RETRY_PAUSE = 3_000;
const MAX_FAILURES = 200;

export type Wait = (milliseconds: number) => Promise<void>;

export const wait: Wait = (milliseconds) =>
  new Promise((resolve) => setTimeout(resolve, milliseconds));

/** The retry limit of one start, which all its requests share. */
export type Retries = {
  /**
   * Waits, and resolves with true if the failed request may be retried. Resolves with false once
   * the limit is reached: the start then continues without it.
   */
  canRetry(error: unknown): Promise<boolean>;
};

export function createRetries(pause: Wait): Retries {
  let failures = 0;
  return {
    async canRetry(error) {
      if (failures >= MAX_FAILURES) return false;
      if (errorStatus(error) !== 0) failures += 1;
      await pause(RETRY_PAUSE);
      return true;
    },
  };
}
