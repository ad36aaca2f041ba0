import { createContext, type ReactNode, useContext, useRef, useState } from 'react';
import { type ToastHandle, ToastLayer } from './ToastLayer';

export type { ToastHandle, ToastOptions } from './ToastLayer';
export type { ToastKey } from './toasts';

const nowhere: ToastHandle = { show: () => undefined, hideAll: () => undefined };
const Toasts = createContext(nowhere);

/** The toasts of the nearest window. The handle stays the same, so that nothing redraws for it. */
export const useToast = (): ToastHandle => useContext(Toasts);

type ToastMessageProps =
  | { children: ReactNode; getRef?: undefined }
  | { children?: undefined; getRef: (handle?: ToastHandle) => void };

/** Around content, serves everything in it; with `getRef`, is a layer for its owner alone. */
export function ToastMessage({ children, getRef }: ToastMessageProps) {
  const layer = useRef<ToastHandle>(null);
  const [handle] = useState<ToastHandle>(() => ({
    show: (key, options) => layer.current?.show(key, options),
    hideAll: () => layer.current?.hideAll(),
  }));
  if (getRef) return <ToastLayer ref={(own) => getRef(own ?? undefined)} />;
  return (
    <Toasts value={handle}>
      {children}
      <ToastLayer ref={layer} />
    </Toasts>
  );
}
