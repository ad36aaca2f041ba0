import { useCallback, useEffect, useState } from 'react';

/**
 * Seconds left of a span of time. They follow from its start, so that they are right again after
 * the app was away, to read a text message for one.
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
