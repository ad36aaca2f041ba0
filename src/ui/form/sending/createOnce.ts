import { errorStatus, isOutcomeUnknown } from '@/api/errors';
import { runIsolated } from '@/stores/rootOf';

export type Creation<Sent, Made> = {
  /** Resolves with nothing if the request was refused because another one is running. */
  create: () => Promise<Made | undefined>;
  /** Looks for the record of a create whose response was lost. */
  find: (sent: Sent) => Promise<Made | undefined>;
  /**
   * Changes the found record to the form's current state, or deletes it and resolves with nothing.
   * Without `edit`, the found record stays as it is.
   */
  edit?: (made: Made, sent: Sent) => Promise<Made | undefined>;
  /**
   * Called once for each created record, even if the form was closed meanwhile: the toast, the
   * counters, the statistics.
   */
  onCreated?: (made: Made) => void;
};

type Attempt<Sent, Made> = Pick<Creation<Sent, Made>, 'find' | 'onCreated'> & {
  sent: Sent;
  made?: Made;
};

/**
 * Creates the records of one form idempotently: the response may be lost although the record was
 * created.
 */
export function idempotentCreation<Sent, Made>() {
  /** The last attempt, if its outcome is unknown. */
  let lastAttempt: Attempt<Sent, Made> | undefined;
  let isRunning = false;
  let isClosed = false;

  /** The record of the last attempt, updated to the current form. */
  async function reuseLastAttempt(sent: Sent, { find, edit }: Creation<Sent, Made>) {
    if (!lastAttempt) return undefined;
    if (!edit) return find(sent);
    // Keep it: after an edit, it could no longer be found by what was sent first.
    lastAttempt.made ??= await lastAttempt.find(lastAttempt.sent);
    if (!lastAttempt.made) return undefined;
    const edited = await edit(lastAttempt.made, lastAttempt.sent).catch((error) => {
      // It was deleted elsewhere.
      if (errorStatus(error) !== 404) throw error;
      return undefined;
    });
    lastAttempt = undefined;
    return edited;
  }

  async function createOrFind(sent: Sent, { create, find, onCreated }: Creation<Sent, Made>) {
    try {
      return await create();
    } catch (error) {
      if (!isOutcomeUnknown(error)) throw error;
      lastAttempt = { sent, find, onCreated };
      const found = await find(sent).catch(() => undefined);
      if (!found) throw error;
      return found;
    }
  }

  async function checkLastAttempt(): Promise<void> {
    const last = lastAttempt;
    lastAttempt = undefined;
    const made = last && (last.made ?? (await last.find(last.sent).catch(() => undefined)));
    if (made) runIsolated(() => last?.onCreated?.(made));
  }

  return {
    /**
     * `sent` identifies the record, as an uploaded picture's id does. Resolves with nothing while an
     * earlier call is running.
     */
    async createOnce(sent: Sent, creation: Creation<Sent, Made>): Promise<Made | undefined> {
      if (isRunning) return undefined;
      isRunning = true;
      try {
        const made =
          (await reuseLastAttempt(sent, creation)) || (await createOrFind(sent, creation));
        lastAttempt = undefined;
        if (made) runIsolated(() => creation.onCreated?.(made));
        return made;
      } finally {
        isRunning = false;
        if (isClosed) checkLastAttempt();
      }
    },
    /** Call it when the form is closed. */
    close(): void {
      isClosed = true;
      if (!isRunning) checkLastAttempt();
    },
  };
}
