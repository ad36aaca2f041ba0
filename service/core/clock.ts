/** The service's clock, which tests can move. */
export type Clock = {
  now: () => number;
  /** Milliseconds. */
  move: (by: number) => void;
  /** Runs `act` as if it were that time. */
  at: (time: number, act: () => void) => void;
  reset: () => void;
};

export function createClock(onMove: () => void): Clock {
  let ahead = 0;
  return {
    now: () => Date.now() + ahead,
    move: (by) => {
      ahead += by;
      onMove();
    },
    at: (time, act) => {
      const saved = ahead;
      ahead = time - Date.now();
      act();
      ahead = saved;
    },
    reset: () => {
      ahead = 0;
    },
  };
}

const DAY = 24 * 3_600;
/** Cached, since creating the world formats fifty thousand times within a year. */
const days = new Map<number, string>();
const two = (value: number) => String(Math.floor(value)).padStart(2, '0');

/** "2024-03-01T09:30:00+09:00". Such texts sort chronologically. */
export function koreanTime(time: number): string {
  const seconds = Math.floor(time / 1_000) + 9 * 3_600;
  const day = Math.floor(seconds / DAY);
  const date = days.get(day) ?? new Date(day * DAY * 1_000).toISOString().slice(0, 10);
  days.set(day, date);
  const rest = seconds - day * DAY;
  return `${date}T${two(rest / 3_600)}:${two((rest / 60) % 60)}:${two(rest % 60)}+09:00`;
}
