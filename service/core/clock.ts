/** The service's own time, which a test can move. */
export type Clock = { now: () => number; move: (milliseconds: number) => void; reset: () => void };

export function createClock(): Clock {
  let ahead = 0;
  return {
    now: () => Date.now() + ahead,
    move: (milliseconds) => {
      ahead += milliseconds;
    },
    reset: () => {
      ahead = 0;
    },
  };
}

/** "2024-03-01T09:30:00+09:00" */
export function koreanTime(time: number): string {
  const shifted = new Date(time + 9 * 3_600_000).toISOString();
  return `${shifted.slice(0, 19)}+09:00`;
}
