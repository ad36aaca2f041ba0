import { useRef } from 'react';
import { errorStatus, isCanceled } from '@/api/errors';

type Creation<Sent, Made> = {
  create: () => Promise<Made>;
  /** Looks for what became of a creation that got no answer. */
  find: (sent: Sent) => Promise<Made | undefined>;
  /** Makes of what was found what is sent now, or takes it back: then nothing comes of it. */
  edit: (made: Made, sent: Sent) => Promise<Made | undefined>;
};

/**
 * Creates what a form holds, and never a second one: when an answer is lost, the service may have
 * made it all the same. `sent` is what such a record is known by.
 */
export function useCreateOnce<Sent, Made>() {
  const unanswered = useRef<{ sent: Sent; made?: Made }>(undefined);
  return async (sent: Sent, { create, find, edit }: Creation<Sent, Made>): Promise<Made> => {
    const earlier = unanswered.current;
    if (earlier) {
      // Once edited it could no longer be found by what was sent first.
      earlier.made ??= await find(earlier.sent);
      const edited = earlier.made && (await edit(earlier.made, earlier.sent));
      if (edited) return edited;
      if (earlier.made) unanswered.current = undefined;
    }
    try {
      return await create();
    } catch (error) {
      if (errorStatus(error) || isCanceled(error)) throw error;
      unanswered.current = { sent };
      const found = await find(sent).catch(() => undefined);
      if (!found) throw error;
      return found;
    }
  };
}
