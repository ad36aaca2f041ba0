import { useEffect, useRef } from 'react';
import { errorStatus, isCanceled } from '@/api/errors';

type Creation<Sent, Made> = {
  create: () => Promise<Made>;
  /** Looks for what became of a creation that got no answer. */
  find: (sent: Sent) => Promise<Made | undefined>;
  /** Makes of what was found what is sent now, or takes it back: then nothing comes of it. */
  edit: (made: Made, sent: Sent) => Promise<Made | undefined>;
  /** Takes back what was made after all, when the form is given up after a failure. */
  remove?: (made: Made, sent: Sent) => Promise<unknown>;
};

/**
 * Creates what a form holds, and never a second one: when an answer is lost, the service may have
 * made it all the same. `sent` is what such a record is known by.
 */
export function useCreateOnce<Sent, Made>() {
  const unanswered = useRef<{ sent: Sent; made?: Made; takeBack: () => Promise<void> }>(undefined);
  useEffect(
    () => () => {
      unanswered.current?.takeBack().catch(() => undefined);
    },
    [],
  );
  return async (
    sent: Sent,
    { create, find, edit, remove }: Creation<Sent, Made>,
  ): Promise<Made> => {
    const earlier = unanswered.current;
    if (earlier) {
      // Once edited it could no longer be found by what was sent first.
      earlier.made ??= await find(earlier.sent);
      const edited = earlier.made && (await edit(earlier.made, earlier.sent));
      if (earlier.made) unanswered.current = undefined;
      if (edited) return edited;
    }
    try {
      return await create();
    } catch (error) {
      // From 500 on it may be a proxy that speaks: nobody knows what the service has done.
      if ((errorStatus(error) ?? 500) < 500 || isCanceled(error)) throw error;
      const attempt = {
        sent,
        made: undefined as Made | undefined,
        takeBack: async () => {
          const made = attempt.made ?? (await find(sent));
          if (made) await remove?.(made, sent);
        },
      };
      unanswered.current = attempt;
      const found = await find(sent).catch(() => undefined);
      if (!found) throw error;
      unanswered.current = undefined;
      return found;
    }
  };
}
