import type { IncomingHttpHeaders } from 'node:http';

/** A fault that tests inject into the next responses of an address. */
export type Fault = {
  /** Refuses with this status without handling the request. All other faults still handle it. */
  status?: number;
  body?: unknown;
  /** Handles the request and then responds with `status`, as a proxy does after a timeout. */
  isDone?: boolean;
  /** Delays the response by so many milliseconds. */
  delay?: number;
  /** Holds the response back until `release` is called. */
  hold?: boolean;
  /** Closes the connection instead of responding. */
  drop?: boolean;
  /** The number of responses affected, 1 by default. */
  times?: number;
};

export type Received = {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: IncomingHttpHeaders;
  /** For uploads, the field, name, type and size of each file. */
  body?: unknown;
  /** Missing until there is a response. */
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
 * Injects faults and records requests, for tests. `lateness` delays all other responses by random
 * times up to so many milliseconds, and so reorders them, as a mobile network does.
 */
export function createControl(lateness = 0) {
  let faults: { fault: Fault; matches: ReturnType<typeof matcher>; left: number }[] = [];
  let received: Received[] = [];
  let held: { go: () => void; isSent: Promise<unknown> }[] = [];

  const release = async (order: 'first' | 'last' = 'first') => {
    // Responses that would be held after this could never be released, also those of requests that
    // have arrived.
    faults = faults.filter(({ fault }) => {
      const { hold = false } = fault;
      fault.hold = false;
      return !hold;
    });
    const waiting = order === 'first' ? held : held.reverse();
    held = [];
    for (const { go, isSent } of waiting) {
      go();
      await isSent;
    }
  };
  return {
    next: (pattern: string, fault: Fault) => {
      faults.push({ fault, matches: matcher(pattern), left: fault.times ?? 1 });
    },
    /** Releases the held responses in order, or in reverse with "last". */
    release,
    requests: (pattern = '*') => received.filter(matcher(pattern)),
    clear: () => {
      faults = [];
      received = [];
      release();
    },
    recordRequest: (request: Received) => {
      received.push(request);
    },
    faultFor: (request: Pick<Received, 'method' | 'path'>): Fault | undefined => {
      const found = faults.find(({ left, matches }) => left > 0 && matches(request));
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
