import { observable, runInAction } from 'mobx';
import { useEffect, useState } from 'react';
import { createFamily, type RequestFamily } from './requests';
import { initializeStore } from './root';

/** A request family outside of the stores. `isLoading` is observable. */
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
 * Requests that only one screen or row needs. Reads are cancelled when it closes; writes run to
 * their end, because the service will execute them either way.
 */
export function useRequest(name: string, kind: 'read' | 'write' = 'read'): OwnRequests {
  const [requests] = useState(() => ownRequests(name));
  useEffect(() => {
    if (kind === 'read') return () => requests.cancel();
  }, [requests, kind]);
  return requests;
}
