import { useCallback, useInsertionEffect, useRef } from 'react';

/**
 * A function that stays the same and always does what its newest version does. For effects and
 * listeners; not to be called while drawing. (React's own `useEffectEvent` keeps the first version
 * for good in memoised components, which all observers are.)
 */
export function useEvent<Act extends (...args: never[]) => unknown>(act: Act): Act {
  const newest = useRef(act);
  useInsertionEffect(() => {
    newest.current = act;
  });
  return useCallback((...args: never[]) => newest.current(...args), []) as Act;
}
