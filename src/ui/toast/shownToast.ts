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
    /** Height of a bar at the foot of the screen, above which it appears. */
    bottomOffset?: number;
    button?: { text: string; handlePressBtn: () => void };
  };
};

export type ToastHandle = {
  /** Replaces the current toast. */
  show: (key: ToastKey, options?: ToastOptions) => void;
  hideAll: () => void;
};

export type Toast = ToastOptions & { key: ToastKey; shownAt: number; layer?: Layer };

const shown = observable.box<Toast | undefined>(undefined, { deep: false });

/** The current toast; there is at most one. */
export const shownToast = () => shown.get();

export function removeToast(toast?: Toast): void {
  if (toast && toast === shown.get()) runInAction(() => shown.set(undefined));
}

/** Shows toasts for a layer, and hides only those. */
export function toastsOf(layer?: Layer): ToastHandle {
  return {
    show: (key, options) => {
      runInAction(() => shown.set({ ...options, key, layer, shownAt: performance.now() }));
      // Announced here, since the component remounts whenever a window opens or closes.
      announceLive(toastText(key, options?.data));
    },
    hideAll: () => {
      const toast = shown.get();
      if (toast?.layer === layer) removeToast(toast);
    },
  };
}
