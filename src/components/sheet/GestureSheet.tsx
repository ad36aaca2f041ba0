import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { ScrollView } from 'react-native';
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
const asHighAsContent = { flexGrow: 0, flexShrink: 1 };

/** A short list of choices. It rises when it is drawn, and is dragged, pressed or told away. */
export function GestureSheet({
  children,
  onDismiss,
  isAutoRouteChangeClose = true,
  ref,
}: GestureSheetProps) {
  const [isVisible, setIsVisible] = useState(true);
  const [content, setContent] = useState(0);
  const [room, setRoom] = useState(0);
  // With large letters on a small phone.
  const isTooHigh = content > room + 1;
  const close = () => setIsVisible(false);
  useImperativeHandle(ref, () => ({ close: () => setIsVisible(false) }), []);
  return (
    <SheetFrame
      isVisible={isVisible}
      draggable={isTooHigh ? 'bar' : 'everything'}
      style={roundTop}
      onScreenBlur={isAutoRouteChangeClose ? close : undefined}
      onClosed={() => onDismiss?.()}
    >
      <ScrollView
        style={asHighAsContent}
        scrollEnabled={isTooHigh}
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={(_, height) => setContent(height)}
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
      >
        {children}
      </ScrollView>
    </SheetFrame>
  );
}
