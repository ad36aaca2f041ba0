// Alerts and the share sheet, with the browser's own.
import type { NativeLibrary } from '../library';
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
 * A share sheet that closes as soon as the user has chosen an app in it and cancelled that
 * (`completionWithItemsHandler` in RNShare.mm).
 */
export const shareUntilCancelled = (text: string) =>
  inSheet(
    () =>
      new Promise<boolean>((resolve) => {
        window.addEventListener('appCancelled', () => resolve(false), { once: true });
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
  },
};
