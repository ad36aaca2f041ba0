import { errorStatus, isOutcomeUnknown } from '@/api/errors';
import { runIsolated } from '@/stores/rootOf';

export type Creation<Sent, Made> = {
  /** Nothing comes of it when the request was refused, because another one was under way. */
  create: () => Promise<Made | undefined>;
  /** Looks for what has become of a creation that nobody heard of again. */
  find: (sent: Sent) => Promise<Made | undefined>;
  /**
   * Makes of an earlier one what is sent now, or takes it back: then nothing comes of it. Without
   * this an earlier one stays as it is.
   */
  edit?: (made: Made, sent: Sent) => Promise<Made | undefined>;
  /** What follows for the user, once for each record, and also when the form was closed meanwhile. */
  tell?: (made: Made) => void;
};

type Attempt<Sent, Made> = Pick<Creation<Sent, Made>, 'find' | 'tell'> & {
  sent: Sent;
  made?: Made;
};

/** The creations of one form. An answer may be lost, and the record stand all the same. */
export function creations<Sent, Made>() {
  /** The last attempt of which nobody knows how it ended. */
  let open: Attempt<Sent, Made> | undefined;
  let isRunning = false;
  let isClosed = false;

  /** What the last attempt has made, as it has to be now. */
  async function fromEarlier(sent: Sent, { find, edit }: Creation<Sent, Made>) {
    if (!open) return undefined;
    if (!edit) return find(sent);
    // Once edited it could no longer be found by what was sent first.
    open.made ??= await open.find(open.sent);
    if (!open.made) return undefined;
    const edited = await edit(open.made, open.sent).catch((error) => {
      // Removed elsewhere.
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
    /** `sent` is what the record is known by. */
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
    /** The form is given up. */
    close(): void {
      isClosed = true;
      if (!isRunning) lookOnceMore();
    },
  };
}
