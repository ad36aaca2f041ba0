// The share sheet.
import type { NativeLibrary } from '../library';
import { share, shareUntilCancelled } from '../react-native/dialogs';
import { system } from '../settings';

const open = system === 'ios' ? shareUntilCancelled : share;

export const shareSheet: NativeLibrary = {
  modules: {
    RNShare: {
      getConstants: () => ({}),
      isBase64File: async () => false,
      open: async ({
        message,
        url,
        urls,
      }: {
        message?: string;
        url?: string;
        urls?: string[];
      }) => ({
        success: await open(message ?? url ?? urls?.[0] ?? ''),
        message: '',
      }),
    },
  },
};
