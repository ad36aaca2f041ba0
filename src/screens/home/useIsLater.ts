import { startTransition, useEffect, useState } from 'react';

/** False for the first frame, then true: for what nobody can see yet. */
export function useIsLater(): boolean {
  const [isLater, setIsLater] = useState(false);
  // A transition gives way to touches and to what is seen.
  useEffect(() => startTransition(() => setIsLater(true)), []);
  return isLater;
}
