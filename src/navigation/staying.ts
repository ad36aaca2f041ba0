import { useEffect } from 'react';

// A payment must not be torn down by a link or a message that leads elsewhere.

let staying = 0;
const waiting = new Set<() => void>();

/** What leads elsewhere from outside waits for this. */
export const whenFree = (): Promise<void> =>
  staying === 0 ? Promise.resolve() : new Promise((go) => waiting.add(go));

/** As long as it holds, nothing from outside leads away from the screen. */
export function useStaying(isStaying: boolean): void {
  useEffect(() => {
    if (!isStaying) return;
    staying += 1;
    return () => {
      staying -= 1;
      if (staying > 0) return;
      for (const go of waiting) go();
      waiting.clear();
    };
  }, [isStaying]);
}
