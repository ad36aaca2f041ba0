import { type RefObject, useState } from 'react';

/** Closer to the top than this, in points, the user sees a new first row appear. */
const NEAR_TOP = 84;

/**
 * For lists in which rows appear at the top: further down, the visible rows stay where they are.
 */
export function useKeptScrollPosition(offset: RefObject<number>) {
  const [place] = useState(() => ({
    data: true,
    // The first row may have just moved there from further down, so it isn't followed.
    shouldRestorePosition: (_: unknown, index: number) => offset.current > NEAR_TOP && index > 0,
  }));
  return place;
}
