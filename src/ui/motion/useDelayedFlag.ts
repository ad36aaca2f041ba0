import { useEffect, useState } from 'react';

const LATE = 300;

/** Whether something has gone on so long that it has to show: what is over sooner needs no sign. */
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
