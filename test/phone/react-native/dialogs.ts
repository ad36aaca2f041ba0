// Alerts and the share sheet, with the browser's own.
import { inApp } from '../engine';
import type { NativeLibrary } from '../library';
import { inSheet } from './presentation';

type Alert = { title?: string; message?: string };
const show = ({ title, message }: Alert) => window.alert(`${title}\n${message}`);

export const share = (text: string): Promise<boolean> =>
  inSheet(async () => {
    try {
      await navigator.share({ text });
      return true;
    } catch {
      return false;
    }
  }, false);

export const dialogs: NativeLibrary = {
  modules: {
    AlertManager: { alertWithArgs: (alert: Alert) => show(alert) },
    DialogManagerAndroid: {
      getConstants: () => ({
        buttonClicked: 'buttonClicked',
        dismissed: 'dismissed',
        buttonPositive: -1,
        buttonNegative: -2,
        buttonNeutral: -3,
      }),
      showAlert: (alert: Alert) => show(alert),
    },
    ShareModule: {
      // Android doesn't say what became of it (ShareModule.kt).
      share: async ({ message }: { message: string }) => {
        await share(message);
        return { action: 'sharedAction' };
      },
    },
    ActionSheetManager: {
      showShareActionSheetWithOptions: (
        { message, url }: { message?: string; url?: string },
        _fail: unknown,
        done: (isDone: boolean, kind: string) => void,
      ) => void share(message ?? url ?? '').then((isDone) => inApp(() => done(isDone, 'copy'))),
    },
  },
};
