// The unencrypted storage: the tab's, so that each tab is a phone of its own.
import type { NativeLibrary } from '../library';
import { inApp } from '../thread';

type Callback = (error: null, pairs?: [string, string | null][]) => void;

export const asyncStorage: NativeLibrary = {
  modules: {
    RNCAsyncStorage: {
      multiGet: (keys: string[], done: Callback) => {
        const pairs = keys.map((key): [string, string | null] => [
          key,
          sessionStorage.getItem(key),
        ]);
        inApp(() => done(null, pairs));
      },
      multiSet: (pairs: [string, string][], done: Callback) => {
        for (const [key, value] of pairs) sessionStorage.setItem(key, value);
        inApp(() => done(null));
      },
      multiRemove: (keys: string[], done: Callback) => {
        for (const key of keys) sessionStorage.removeItem(key);
        inApp(() => done(null));
      },
    },
    // Looked for first, but only on other systems.
    PlatformLocalStorage: undefined,
    RNC_AsyncSQLiteDBStorage: undefined,
  },
};
