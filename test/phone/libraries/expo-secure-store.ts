// The encrypted storage: the tab's, so that each tab is a phone of its own.
import type { NativeLibrary } from '../library';

export const secureStore: NativeLibrary = {
  expoModules: {
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => sessionStorage.getItem(key),
      setValueWithKeyAsync: async (value: string, key: string) =>
        sessionStorage.setItem(key, value),
      deleteValueWithKeyAsync: async (key: string) => sessionStorage.removeItem(key),
    },
  },
};
