import { useEffect } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { type Listener, subscribe } from './recordEvents';
import { useStore } from './root';

/** Subscribes a component to one kind of event: `useRecordEvent('blocked', (userId) => …)`. */
export function useRecordEvent<Kind extends keyof Listener>(
  kind: Kind,
  handler: NonNullable<Listener[Kind]>,
): void {
  const store = useStore();
  const stableHandler = useEvent(handler);
  useEffect(() => subscribe(store, { [kind]: stableHandler }), [store, kind]);
}
