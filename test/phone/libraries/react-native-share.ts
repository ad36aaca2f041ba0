// The share sheet of iPhones; Android's build leaves the library out (package.json).
import type { NativeLibrary } from '../library';
import { share } from '../react-native/dialogs';
import { system } from '../settings';

export const shareSheet: NativeLibrary = {
  modules: {
    RNShare:
      system === 'ios'
        ? {
            getConstants: () => ({}),
            open: async ({ message, url }: { message?: string; url?: string }) => ({
              success: await share(message ?? url ?? ''),
              message: '',
            }),
          }
        : undefined,
  },
};
