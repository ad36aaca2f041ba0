import { type ReactNode, useEffect, useMemo } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { LayerContext, useLayer, useNewLayer } from '../window/layers';
import { type ToastHandle, toastsOf } from './shownToast';
import { ToastLayer } from './ToastLayer';

export type { ToastHandle, ToastOptions } from './shownToast';
export type { ToastKey } from './toasts';

/** Toasts above whatever window is open. They disappear with the window that has shown them. */
export function useToast(): ToastHandle {
  const layer = useLayer();
  return useMemo(() => toastsOf(layer), [layer]);
}

/** For toasts that a window shows while it closes: they stay visible. */
export function useToastBelow(): ToastHandle {
  const layer = useLayer();
  return useMemo(() => toastsOf(layer?.below ?? layer), [layer]);
}

type ToastMessageProps =
  | { children: ReactNode; getRef?: undefined }
  | { children?: undefined; getRef: (handle?: ToastHandle) => void };

/**
 * Draws the toasts of the app around its children; windows draw their own. `getRef` passes the
 * toasts of the surrounding window to its opener.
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
