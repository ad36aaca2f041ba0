import { useCallback, useEffect, useState } from 'react';

/**
 * Seconds left of `length`. Computed from the start time, so that the count is right after the app
 * was in the background, where timers stop.
 */
export function useCountdown(length: number) {
  const [end, setEnd] = useState(0);
  const [now, setNow] = useState(0);
  const left = Math.max(0, Math.ceil((end - now) / 1000));
  const isRunning = left > 0;

  useEffect(() => {
    if (!isRunning) return;
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, [isRunning]);

  const start = useCallback(() => {
    setNow(Date.now());
    setEnd(Date.now() + length * 1000);
  }, [length]);
  const stop = useCallback(() => setEnd(0), []);
  return { left, start, stop };
}
