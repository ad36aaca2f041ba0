import { useEffect, useEffectEvent, useRef } from 'react';

/** Acts when the home has been refreshed. */
export function useAfterRefresh(isRefreshing: boolean, act: () => void): void {
  const was = useRef(isRefreshing);
  const run = useEffectEvent(act);
  useEffect(() => {
    if (was.current && !isRefreshing) run();
    was.current = isRefreshing;
  }, [isRefreshing]);
}
