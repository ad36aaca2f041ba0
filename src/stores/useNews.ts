import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { type Listener, subscribe } from './changes';
import { useStore } from './root';

/** Hears of one kind of change, for what no list holds: `useNews('blocked', (userId) => …)`. */
export function useNews<Kind extends keyof Listener>(
  kind: Kind,
  hear: NonNullable<Listener[Kind]>,
): void {
  const store = useStore();
  const heard = useEvent(hear);
  useEffect(() => subscribe(store, { [kind]: heard }), [store, kind]);
}
