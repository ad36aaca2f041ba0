/** Timers that return the function which cancels them. Tests use their own. */
export type Clock = {
  after: (ms: number, step: () => void) => () => void;
  every: (ms: number, step: () => void) => () => void;
};

export const systemClock: Clock = {
  after: (ms, step) => {
    const timer = setTimeout(step, ms);
    return () => clearTimeout(timer);
  },
  every: (ms, step) => {
    const timer = setInterval(step, ms);
    return () => clearInterval(timer);
  },
};
