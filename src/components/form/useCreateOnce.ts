import { useRef } from 'react';
import { errorStatus, isCanceled } from '@/api/errors';

type Creation<Sent, Made> = {
  create: () => Promise<Made>;
  /** Looks for what became of a creation that got no answer. */
  find: (sent: Sent) => Promise<Made | undefined>;
  /** Makes of what was found what is sent now. */
  edit: (made: Made, sent: Sent) => Promise<Made>;
};

/**
 * Creates what a form holds, and never a second one: when an answer is lost, the service may have
 * made it all the same. `sent` is what such a record is known by.
 */
export function useCreateOnce<Sent, Made>() {
  const unanswered = useRef<Sent>(undefined);
  return async (sent: Sent, { create, find, edit }: Creation<Sent, Made>): Promise<Made> => {
    const earlier = unanswered.current;
    if (earlier) {
      const made = await find(earlier);
      if (made) return edit(made, earlier);
    }
    try {
      return await create();
    } catch (error) {
      if (errorStatus(error) || isCanceled(error)) throw error;
      unanswered.current = sent;
      const found = await find(sent).catch(() => undefined);
      if (!found) throw error;
      return found;
    }
  };
}
