// The encrypted storage: the tab's, so that each tab is a phone of its own.
import type { NativeLibrary } from '../library';

/** Apart from the unencrypted storage, which has the same names. */
const place = (key: string) => `secure:${key}`;

export const secureStore: NativeLibrary = {
  expoModules: {
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => sessionStorage.getItem(place(key)),
      setValueWithKeyAsync: async (value: string, key: string) =>
        sessionStorage.setItem(place(key), value),
      deleteValueWithKeyAsync: async (key: string) => sessionStorage.removeItem(place(key)),
    },
  },
};
