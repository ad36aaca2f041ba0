import { useEffect, useRef } from 'react';
import { useEvent } from '@/foundation/useEvent';

/** Acts when what is shown has been refreshed. */
export function useAfterRefresh(isRefreshing: boolean, act: () => void): void {
  const was = useRef(isRefreshing);
  const run = useEvent(act);
  useEffect(() => {
    if (was.current && !isRefreshing) run();
    was.current = isRefreshing;
  }, [isRefreshing]);
}
