/** The service's own time, which a test can move. */
export type Clock = {
  now: () => number;
  /** Milliseconds. */
  move: (by: number) => void;
  reset: () => void;
};

export function createClock(): Clock {
  let ahead = 0;
  return {
    now: () => Date.now() + ahead,
    move: (by) => {
      ahead += by;
    },
    reset: () => {
      ahead = 0;
    },
  };
}

/** "2024-03-01T09:30:00+09:00". Such texts sort as their times do. */
export function koreanTime(time: number): string {
  return `${new Date(time + 9 * 3_600_000).toISOString().slice(0, 19)}+09:00`;
}
