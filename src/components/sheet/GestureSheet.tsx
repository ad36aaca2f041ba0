import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { SheetFrame } from './SheetFrame';

export type SheetHandle = { close: () => void };

export type GestureSheetProps = {
  children: ReactNode;
  /** The sheet has closed, whatever closed it. Whoever opened it removes it then. */
  onDismiss?: () => void;
  isAutoRouteChangeClose?: boolean;
  ref?: Ref<SheetHandle>;
};

const roundTop = { borderTopLeftRadius: 20, borderTopRightRadius: 20 };

/** A short list of choices. It rises when it is drawn, and is dragged, pressed or told away. */
export function GestureSheet({
  children,
  onDismiss,
  isAutoRouteChangeClose = true,
  ref,
}: GestureSheetProps) {
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  useImperativeHandle(ref, () => ({ close: () => setIsVisible(false) }), []);
  return (
    <SheetFrame
      isVisible={isVisible}
      draggable="everything"
      style={roundTop}
      onScreenBlur={isAutoRouteChangeClose ? close : undefined}
      onClosed={() => onDismiss?.()}
    >
      {children}
    </SheetFrame>
  );
}
