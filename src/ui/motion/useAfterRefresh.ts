/*
 * Remembers the flag's previous value, so only a change from true to false counts, never the first
 * render.
 */
import { useEffect, useRef } from 'react';
import { useEvent } from '@/foundation/useEvent';

/** Calls `act` when a refresh has finished. */
export function useAfterRefresh(isRefreshing: boolean, act: () => void): void {
  const was = useRef(isRefreshing);
  const run = useEvent(act);
  useEffect(() => {
    if (was.current && !isRefreshing) run();
    was.current = isRefreshing;
  }, [isRefreshing]);
}
