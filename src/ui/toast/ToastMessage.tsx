import { type ReactNode, useEffect, useMemo } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { LayerContext, useLayer, useNewLayer } from '../window/layers';
import { type ToastHandle, toastsOf } from './shownToast';
import { ToastLayer } from './ToastLayer';

export type { ToastHandle, ToastOptions } from './shownToast';
export type { ToastKey } from './toasts';

/** Toasts that stand above whatever window is open, and go with the window they are shown from. */
export function useToast(): ToastHandle {
  const layer = useLayer();
  return useMemo(() => toastsOf(layer), [layer]);
}

/** For what a window tells while it closes: these toasts stay when it has gone. */
export function useToastBelow(): ToastHandle {
  const layer = useLayer();
  return useMemo(() => toastsOf(layer?.below ?? layer), [layer]);
}

type ToastMessageProps =
  | { children: ReactNode; getRef?: undefined }
  | { children?: undefined; getRef: (handle?: ToastHandle) => void };

/**
 * Draws the toasts of the app that it stands around; windows draw theirs by themselves. With
 * `getRef`, lends the toasts of the window that it stands in to whoever opens the window.
 */
export function ToastMessage({ children, getRef }: ToastMessageProps) {
  const hasToasts = useLayer() !== undefined;
  if (getRef) return <Lender getRef={getRef} />;
  return hasToasts ? children : <Base>{children}</Base>;
}

function Base({ children }: { children: ReactNode }) {
  return (
    <LayerContext value={useNewLayer()}>
      {children}
      <ToastLayer />
    </LayerContext>
  );
}

function Lender({ getRef }: { getRef: (handle?: ToastHandle) => void }) {
  const toast = useToast();
  const lend = useEvent(getRef);
  useEffect(() => {
    lend(toast);
    return () => lend(undefined);
  }, [toast]);
  return null;
}
