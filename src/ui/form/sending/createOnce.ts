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
  tell?: (made: Made) => void;
};

type Attempt<Sent, Made> = Pick<Creation<Sent, Made>, 'find' | 'tell'> & {
  sent: Sent;
  made?: Made;
};

/**
 * Creates the records of one form idempotently: the response may be lost although the record was
 * created.
 */
export function creations<Sent, Made>() {
  /** The last attempt, if its outcome is unknown. */
  let open: Attempt<Sent, Made> | undefined;
  let isRunning = false;
  let isClosed = false;

  /** The record of the last attempt, updated to the current form. */
  async function fromEarlier(sent: Sent, { find, edit }: Creation<Sent, Made>) {
    if (!open) return undefined;
    if (!edit) return find(sent);
    // Keep it: after an edit, it could no longer be found by what was sent first.
    open.made ??= await open.find(open.sent);
    if (!open.made) return undefined;
    const edited = await edit(open.made, open.sent).catch((error) => {
      // It was deleted elsewhere.
      if (errorStatus(error) !== 404) throw error;
      return undefined;
    });
    open = undefined;
    return edited;
  }

  async function make(sent: Sent, { create, find, tell }: Creation<Sent, Made>) {
    try {
      return await create();
    } catch (error) {
      if (!isOutcomeUnknown(error)) throw error;
      open = { sent, find, tell };
      const found = await find(sent).catch(() => undefined);
      if (!found) throw error;
      return found;
    }
  }

  async function lookOnceMore(): Promise<void> {
    const last = open;
    open = undefined;
    const made = last && (last.made ?? (await last.find(last.sent).catch(() => undefined)));
    if (made) runIsolated(() => last?.tell?.(made));
  }

  return {
    /** `sent` identifies the record, as an uploaded picture's id does. */
    async createOnce(sent: Sent, creation: Creation<Sent, Made>): Promise<Made | undefined> {
      isRunning = true;
      try {
        const made = (await fromEarlier(sent, creation)) || (await make(sent, creation));
        open = undefined;
        if (made) runIsolated(() => creation.tell?.(made));
        return made;
      } finally {
        isRunning = false;
        if (isClosed) lookOnceMore();
      }
    },
    /** Call it when the form is closed. */
    close(): void {
      isClosed = true;
      if (!isRunning) lookOnceMore();
    },
  };
}
