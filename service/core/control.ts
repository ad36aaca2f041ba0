import type { IncomingHttpHeaders } from 'node:http';

/** What happens to the next answers of an address. */
export type Fault = {
  /** Refuses with this status, and nothing is done. Every other fault lets the request be done. */
  status?: number;
  body?: unknown;
  /** It is done all the same: the status is that of a proxy which has waited in vain. */
  isDone?: boolean;
  /** Milliseconds that the answer comes late. */
  delay?: number;
  /** The answer waits until `release` is called. */
  hold?: boolean;
  /** The answer is lost: the connection ends in its place. */
  drop?: boolean;
  /** How many answers are meant; 1 if left out. */
  times?: number;
};

export type Received = {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: IncomingHttpHeaders;
  /** An upload's body tells its files: their field, name, type and size. */
  body?: unknown;
  /** Missing until it was answered. */
  status?: number;
  isCancelled?: boolean;
};

/**
 * "GET /v3/boards", with "*" for anything and ":id" for one part of the path. The method or the
 * whole path may be "*".
 */
function matcher(pattern: string) {
  const [wantedMethod = '*', wantedPath = '*'] = pattern.split(' ');
  const path = new RegExp(
    `^${wantedPath
      .replace(/[.+?^${}()|[\]\\]/g, '\\$&')
      .replaceAll('*', '.*')
      .replace(/:\w+/g, '[^/]+')}$`,
  );
  return (request: Pick<Received, 'method' | 'path'>) =>
    (wantedMethod === '*' || wantedMethod === request.method) && path.test(request.path);
}

/**
 * Lets a test disturb answers and see what was asked. The others come late by up to `lateness`
 * milliseconds, and so in any order, as on a phone's network.
 */
export function createControl(lateness = 0) {
  let faults: { fault: Fault; isMeant: ReturnType<typeof matcher>; left: number }[] = [];
  let received: Received[] = [];
  let held: { go: () => void; isSent: Promise<unknown> }[] = [];

  const release = async (order: 'first' | 'last' = 'first') => {
    // What was to wait and is still on its way here has nobody who would let it go.
    faults = faults.filter(({ fault }) => !fault.hold);
    const waiting = order === 'first' ? held : held.reverse();
    held = [];
    for (const { go, isSent } of waiting) {
      go();
      await isSent;
    }
  };
  return {
    next: (pattern: string, fault: Fault) => {
      faults.push({ fault, isMeant: matcher(pattern), left: fault.times ?? 1 });
    },
    /** Lets the held answers go, one after the other; with "last" they overtake each other. */
    release,
    requests: (pattern = '*') => received.filter(matcher(pattern)),
    clear: () => {
      faults = [];
      received = [];
      release();
    },
    note: (request: Received) => {
      received.push(request);
    },
    faultFor: (request: Pick<Received, 'method' | 'path'>): Fault | undefined => {
      const found = faults.find(({ left, isMeant }) => left > 0 && isMeant(request));
      if (found) found.left -= 1;
      return found?.fault ?? { delay: Math.random() * lateness };
    },
    hold: (isSent: Promise<unknown>) =>
      new Promise<void>((go) => {
        held.push({ go, isSent });
      }),
  };
}
export type Control = ReturnType<typeof createControl>;
