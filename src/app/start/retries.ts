import { errorStatus } from '@/api/errors';

export const RETRY_PAUSE = 3_000;
const MAX_FAILURES = 200;

export type Wait = (milliseconds: number) => Promise<void>;

export const wait: Wait = (milliseconds) =>
  new Promise((resolve) => setTimeout(resolve, milliseconds));

/** The patience of one start, shared by everything that it tries again. */
export type Retries = {
  /** After a failure: pauses and answers true, or false when the start has to go on without it. */
  mayTryAgain(error: unknown): Promise<boolean>;
};

export function createRetries(pause: Wait): Retries {
  let failures = 0;
  return {
    async mayTryAgain(error) {
      if (failures >= MAX_FAILURES) return false;
      if (errorStatus(error) !== 0) failures += 1;
      await pause(RETRY_PAUSE);
      return true;
    },
  };
}
