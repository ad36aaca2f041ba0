/** What the next answers of an address do instead of, or before, answering as they would. */
export type Fault = {
  status?: number;
  body?: unknown;
  /** Milliseconds before the answer. */
  delay?: number;
  /** The connection ends without an answer. */
  drop?: boolean;
  /** The answer waits until `release` is called. */
  hold?: boolean;
  /** How many answers are meant; 1 if left out. */
  times?: number;
};

export type Received = {
  method: string;
  path: string;
  query: Record<string, string>;
  headers: Record<string, string | string[] | undefined>;
  body?: unknown;
  /** Nothing until it was answered. */
  status?: number;
  isCancelled?: boolean;
};

/** "GET /v3/boards" or "GET /v3/boards/*"; the method alone may be "*". */
function matches(pattern: string, { method, path }: Pick<Received, 'method' | 'path'>): boolean {
  const [wantedMethod = '*', wantedPath = '*'] = pattern.split(' ');
  if (wantedMethod !== '*' && wantedMethod !== method) return false;
  const whole = wantedPath.replace(/[.+?^${}()|[\]\\]/g, '\\$&').replaceAll('*', '.*');
  return new RegExp(`^${whole}$`).test(path);
}

/** Lets a test disturb answers and see what was asked. */
export function createControl() {
  let faults: { pattern: string; fault: Fault; left: number }[] = [];
  let received: Received[] = [];
  let held: (() => void)[] = [];
  return {
    next: (pattern: string, fault: Fault) => {
      faults.push({ pattern, fault, left: fault.times ?? 1 });
    },
    /** Lets all held answers go, the last one first when they are to overtake each other. */
    release: (order: 'first' | 'last' = 'first') => {
      const waiting = order === 'first' ? held : held.reverse();
      held = [];
      for (const go of waiting) go();
    },
    requests: (pattern = '* *') => received.filter((request) => matches(pattern, request)),
    clear: () => {
      faults = [];
      received = [];
      for (const go of held) go();
      held = [];
    },
    note: (request: Received) => {
      received.push(request);
    },
    faultFor: (request: Received): Fault | undefined => {
      const found = faults.find(({ pattern, left }) => left > 0 && matches(pattern, request));
      if (found) found.left -= 1;
      return found?.fault;
    },
    hold: () =>
      new Promise<void>((resolve) => {
        held.push(resolve);
      }),
  };
}
export type Control = ReturnType<typeof createControl>;
