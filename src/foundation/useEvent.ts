import { useCallback, useInsertionEffect, useRef } from 'react';

/**
 * A function with a stable identity that always calls the newest version of `act`, for effects and
 * listeners. Don't call it during render. (React's own `useEffectEvent` keeps the first version for
 * good in memoised components, which all observers are.)
 */
export function useEvent<Act extends (...args: never[]) => unknown>(act: Act): Act {
  const newest = useRef(act);
  useInsertionEffect(() => {
    newest.current = act;
  });
  return useCallback((...args: never[]) => newest.current(...args), []) as Act;
}
