import { observable, runInAction } from 'mobx';
import { useEffect, useState } from 'react';
import { createFamily, type RequestFamily } from './requests';
import { initializeStore } from './root';

/** A family outside the stores. `isLoading` can be observed. */
export type OwnRequests = RequestFamily & { readonly isLoading: boolean };

export function ownRequests(name: string): OwnRequests {
  const state = observable({ isLoading: false });
  const family = createFamily({
    name,
    isLoading: () => state.isLoading,
    setLoading: (isLoading) => {
      state.isLoading = isLoading;
    },
    change: runInAction,
    onBlock: (code) => initializeStore().AuthStore.initializeAuthStore(code),
  });
  return {
    ...family,
    get isLoading() {
      return state.isLoading;
    },
  };
}

/**
 * Requests of one screen or row, which the stores don't need. What reads ends with the screen; a
 * write that was sent runs to its end, because the service will do it either way.
 */
export function useRequest(name: string, kind: 'read' | 'write' = 'read'): OwnRequests {
  const [requests] = useState(() => ownRequests(name));
  useEffect(() => {
    if (kind === 'read') return () => requests.cancel();
  }, [requests, kind]);
  return requests;
}
