import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { subscribe } from './changes';
import { useStore } from './root';

/** Hears whom the user blocks, for what no list holds. */
export function useBlocked(hear: (userId: number) => void): void {
  const store = useStore();
  const blocked = useEvent(hear);
  useEffect(() => subscribe(store, { blocked }), [store]);
}
