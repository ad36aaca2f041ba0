// The app's thread. It shares the page's, so here stands what the app does only in its turn: what the
// phone tells it, and its timers.

declare global {
  /** The service writes it into the page: for up to how many milliseconds the app is busy at once. */
  var BUSY: number | undefined;
}

/** What waits for the thread. */
const waiting: (() => void)[] = [];
let isBusy = false;

const turns = new MessageChannel();
const takeTurn = () => turns.port2.postMessage(null);
turns.port1.onmessage = () => {
  if (isBusy) return;
  const act = waiting.shift();
  if (waiting.length > 0) takeTurn();
  act?.();
};

/** Runs code of the app in a turn of its own, after all that has been waiting for one. */
export function inApp(act: () => void): void {
  waiting.push(act);
  if (waiting.length === 1) takeTurn();
}

/** With BUSY=300 the app does something else half of the time, for up to 300 ms at once. */
function changeBusy(most: number): void {
  isBusy = !isBusy;
  takeTurn();
  setTimeout(() => changeBusy(most), Math.random() * most);
}
if (globalThis.BUSY) changeBusy(globalThis.BUSY);

type Start = (
  act: (...given: unknown[]) => void,
  ...how: [delay?: number, ...given: unknown[]]
) => number;

/** How to start and to stop a timer whose end waits for the thread, too. */
export function timer(start: Start, stop: (id: number) => void): [Start, typeof stop] {
  const stopped = new Set<number>();
  return [
    (act, ...how) => {
      const id = start(
        (...given) => {
          const end = () => void (stopped.has(id) || act(...given));
          // Not before what has been waiting for longer.
          if (isBusy || waiting.length > 0) inApp(end);
          else end();
        },
        ...how,
      );
      return id;
    },
    (id) => {
      stopped.add(id);
      stop(id);
    },
  ];
}
