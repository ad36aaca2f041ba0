import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react';
import { SheetFrame, type SheetFrameProps } from './SheetFrame';
import { SheetScroll } from './SheetScroll';

export type SheetHandle = { close: () => void };

export type GestureSheetProps = {
  children: ReactNode;
  /** The sheet has closed, for whatever reason; its opener then removes it. */
  onDismiss?: () => void;
  /**
   * Closes the sheet when another screen covers its own; true by default. A sheet with an input stays
   * open below. Its state must be kept outside of the `children`, which are unmounted meanwhile.
   */
  isAutoRouteChangeClose?: boolean;
  /** Turn it off if the content itself is dragged, such as a wheel picker. */
  isDraggable?: boolean;
  /** By default the sheet is as high as its content. With a height, the content has to scroll. */
  height?: SheetFrameProps['height'];
  onPulledUp?: SheetFrameProps['onPulledUp'];
  /** The content extends below the system's bar, and keeps its own end clear of it. */
  keepsOwnBottom?: boolean;
  foot?: ReactNode;
  ref?: Ref<SheetHandle>;
};

const roundTop = { borderTopLeftRadius: 20, borderTopRightRadius: 20 };
const asHighAsContent = { flexGrow: 0, flexShrink: 1 };

/**
 * The app's bottom sheet. It opens when it mounts, and closes by a drag, a tap outside, or
 * `close()`.
 */
export function GestureSheet({
  children,
  onDismiss,
  isAutoRouteChangeClose = true,
  isDraggable = true,
  height,
  onPulledUp,
  keepsOwnBottom,
  foot,
  ref,
}: GestureSheetProps) {
  const [isVisible, setIsVisible] = useState(true);
  const [content, setContent] = useState(0);
  const [availableHeight, setAvailableHeight] = useState(0);
  // Happens with a large text size on a small phone.
  const isTooHigh = content > availableHeight + 1;
  const close = () => setIsVisible(false);
  useImperativeHandle(ref, () => ({ close: () => setIsVisible(false) }), []);
  return (
    <SheetFrame
      isVisible={isVisible}
      isDraggable={isDraggable}
      height={height}
      onPulledUp={onPulledUp}
      keepsOwnBottom={keepsOwnBottom}
      foot={foot}
      style={roundTop}
      onScreenBlur={isAutoRouteChangeClose ? close : undefined}
      onClosed={() => onDismiss?.()}
    >
      {height ? (
        children
      ) : (
        <SheetScroll
          style={asHighAsContent}
          scrollEnabled={isTooHigh}
          onContentSizeChange={(_, height) => setContent(height)}
          onLayout={({ nativeEvent }) => setAvailableHeight(nativeEvent.layout.height)}
        >
          {children}
        </SheetScroll>
      )}
    </SheetFrame>
  );
}
