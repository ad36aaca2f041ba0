import { useEffect, useState } from 'react';

const LATE = 300;

/** True once `isGoingOn` has been true for a while, so that short waits show no loader. */
export function useDelayedFlag(isGoingOn: boolean): boolean {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    if (!isGoingOn) return;
    const timer = setTimeout(() => setIsLate(true), LATE);
    return () => {
      clearTimeout(timer);
      setIsLate(false);
    };
  }, [isGoingOn]);
  return isGoingOn && isLate;
}
