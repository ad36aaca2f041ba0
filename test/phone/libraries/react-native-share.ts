// The share sheet of iPhones; Android's build leaves the library out (package.json).
import type { NativeLibrary } from '../library';
import { shareUntilCancelled } from '../react-native/dialogs';
import { system } from '../settings';

export const shareSheet: NativeLibrary = {
  modules: {
    RNShare:
      system === 'ios'
        ? {
            getConstants: () => ({}),
            open: async ({ message, urls = [] }: { message?: string; urls?: string[] }) => ({
              success: await shareUntilCancelled(message ?? urls[0] ?? ''),
              message: '',
            }),
          }
        : undefined,
  },
};
