import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';

// A payment must not be torn down by a link or a message that leads elsewhere.

let staying = 0;
const waiting = new Set<() => void>();
const yielding = new Set<() => void>();

/** What leads elsewhere from outside waits for this. */
export const whenFree = async (): Promise<void> => {
  if (staying === 0) return;
  const isFree = new Promise<void>((go) => waiting.add(go));
  for (const close of yielding) close();
  await isFree;
};

/** For a page that only tells how it has ended: it closes when something from outside leads elsewhere. */
export function useYielding(close: () => void): void {
  const yieldNow = useEvent(close);
  useEffect(() => {
    yielding.add(yieldNow);
    return () => {
      yielding.delete(yieldNow);
    };
  }, []);
}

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
