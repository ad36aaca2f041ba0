// Alerts and the share sheet, with the browser's own.
import type { NativeLibrary } from '../library';
import { inApp } from '../thread';
import { inSheet } from './presentation';

type Alert = { title?: string; message?: string };
const show = ({ title, message }: Alert) => window.alert(`${title}\n${message}`);

async function tryToShare(text: string): Promise<boolean> {
  try {
    await navigator.share({ text });
    return true;
  } catch {
    return false;
  }
}
export const share = (text: string) => inSheet(() => tryToShare(text), false);

/**
 * In an iPhone's share sheet the user can choose an app and cancel that, which leaves the sheet open.
 * Journeys send the event.
 */
const onAppCancelled = (act: () => void) => window.addEventListener('appCancelled', act);

/** A share sheet that closes as soon as an app in it is cancelled (RNShare.mm 369). */
export const shareUntilCancelled = (text: string) =>
  inSheet(
    () =>
      new Promise<boolean>((resolve) => {
        onAppCancelled(() => resolve(false));
        void tryToShare(text).then(resolve);
      }),
    false,
  );

export const dialogs: NativeLibrary = {
  modules: {
    AlertManager: { alertWithArgs: show },
    DialogManagerAndroid: {
      getConstants: () => ({
        buttonClicked: 'buttonClicked',
        dismissed: 'dismissed',
        buttonPositive: -1,
        buttonNegative: -2,
        buttonNeutral: -3,
      }),
      showAlert: show,
    },
    ShareModule: {
      // Android answers as soon as the sheet opens, not what became of it (ShareModule.kt 54).
      share: async ({ message }: { message: string }) => {
        void share(message);
        return { action: 'sharedAction' };
      },
    },
    ActionSheetManager: {
      showShareActionSheetWithOptions: (
        { message, url }: { message?: string; url?: string },
        fail: (error: object) => void,
        done: (isDone: boolean, kind: string) => void,
      ) => {
        let hasFailed = false;
        onAppCancelled(() => {
          // RCTActionSheetManager.mm 289 calls back each time, which only works once
          // (RCTTurboModule.mm 158).
          if (hasFailed)
            throw new Error('The app would have been closed: it was called back twice');
          hasFailed = true;
          inApp(() => fail({ message: 'Cancelled' }));
        });
        void share(message ?? url ?? '').then((isDone) => inApp(() => done(isDone, 'copy')));
      },
    },
  },
};
