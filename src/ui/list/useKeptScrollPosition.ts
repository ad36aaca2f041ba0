import { type RefObject, useState } from 'react';

/** Above it, whoever looks at the first row sees the next one come. */
const NEAR_TOP = 84;

/** For a list with what somebody looks at further down: it stays there when a row comes above it. */
export function useKeptScrollPosition(offset: RefObject<number>) {
  const [place] = useState(() => ({
    data: true,
    // What has just gone to the top takes nobody along.
    shouldRestorePosition: (_: unknown, index: number) => offset.current > NEAR_TOP && index > 0,
  }));
  return place;
}
