import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { ScrollView } from 'react-native';
import { SheetFrame, type SheetFrameProps } from './SheetFrame';

export type SheetHandle = { close: () => void };

export type GestureSheetProps = {
  children: ReactNode;
  /** The sheet has closed, whatever closed it. Whoever opened it removes it then. */
  onDismiss?: () => void;
  isAutoRouteChangeClose?: boolean;
  /** Off where the content itself follows the finger, as a wheel. */
  isDraggable?: boolean;
  /** Left out, the sheet is as high as its content, which otherwise has to scroll by itself. */
  height?: SheetFrameProps['height'];
  onPulledUp?: SheetFrameProps['onPulledUp'];
  foot?: ReactNode;
  ref?: Ref<SheetHandle>;
};

const roundTop = { borderTopLeftRadius: 20, borderTopRightRadius: 20 };
const asHighAsContent = { flexGrow: 0, flexShrink: 1 };

/** Rises when it is drawn, and is dragged, pressed or told away. */
export function GestureSheet({
  children,
  onDismiss,
  isAutoRouteChangeClose = true,
  isDraggable = true,
  height,
  onPulledUp,
  foot,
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
      draggable={isDraggable ? (height || isTooHigh ? 'bar' : 'everything') : undefined}
      height={height}
      onPulledUp={onPulledUp}
      foot={foot}
      style={roundTop}
      onScreenBlur={isAutoRouteChangeClose ? close : undefined}
      onClosed={() => onDismiss?.()}
    >
      {height ? (
        children
      ) : (
        <ScrollView
          style={asHighAsContent}
          scrollEnabled={isTooHigh}
          keyboardShouldPersistTaps="handled"
          onContentSizeChange={(_, height) => setContent(height)}
          onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
        >
          {children}
        </ScrollView>
      )}
    </SheetFrame>
  );
}
