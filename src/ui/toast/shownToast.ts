import { observable, runInAction } from 'mobx';
import { announceLive } from '@/platform/announce';
import type { Layer } from '../window/layers';
import { type ToastKey, toastText } from './toasts';

export type ToastOptions = {
  data?: {
    icon?: 'check';
    nickname?: string;
    location?: string;
    days?: number;
    /** Above a bar at the foot of the screen. */
    bottomOffset?: number;
    button?: { text: string; handlePressBtn: () => void };
  };
};

export type ToastHandle = {
  /** In place of whatever is said now. */
  show: (key: ToastKey, options?: ToastOptions) => void;
  hideAll: () => void;
};

export type Toast = ToastOptions & { key: ToastKey; shownAt: number; layer?: Layer };

const shown = observable.box<Toast | undefined>(undefined, { deep: false });

/** The toast on the screen, of which there is one at most. */
export const shownToast = () => shown.get();

export function removeToast(toast?: Toast): void {
  if (toast && toast === shown.get()) runInAction(() => shown.set(undefined));
}

/** Shows toasts for a layer, and hides its own only. */
export function toastsOf(layer?: Layer): ToastHandle {
  return {
    show: (key, options) => {
      runInAction(() => shown.set({ ...options, key, layer, shownAt: Date.now() }));
      // Not where it is drawn: each window that opens or closes draws it anew.
      announceLive(toastText(key, options?.data));
    },
    hideAll: () => {
      const toast = shown.get();
      if (toast?.layer === layer) removeToast(toast);
    },
  };
}
