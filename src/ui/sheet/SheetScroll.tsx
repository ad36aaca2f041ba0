import { type ComponentProps, type JSX, useContext, useRef, useState } from 'react';
import { Platform } from 'react-native';
import { NativeViewGestureHandler } from 'react-native-gesture-handler';
import { ScrollView } from '../basic/ScrollView';
import { PullGesture } from './PullGesture';
import { SheetDragContext } from './useSheetDrag';

/** In points; less than the distance after which Android's lists take a touch. */
const DRAG_START = 7;

type SheetScrollProps = ComponentProps<typeof ScrollView>;

/** Scrolling content of a sheet. Pulling it down from its start drags the sheet. */
export function SheetScroll({ onScroll, ...props }: SheetScrollProps) {
  const drag = useContext(SheetDragContext);
  const pull = useRef(null);
  const [isAtStart, setIsAtStart] = useState(true);
  const list = (
    <ScrollView
      scrollEventThrottle={16}
      {...props}
      // The pull drags the sheet instead.
      refreshControl={undefined}
      onScroll={(event) => {
        setIsAtStart(event.nativeEvent.contentOffset.y <= 0);
        onScroll?.(event);
      }}
    />
  );
  if (!drag) return list;
  return (
    <PullGesture
      ref={pull}
      drag={drag}
      enabled={isAtStart}
      activeOffsetY={DRAG_START}
      failOffsetY={-DRAG_START}
    >
      {/* Android asks the pull before its list. An iPhone's list has to wait until the pull has failed. */}
      {Platform.OS === 'ios' ? (
        <NativeViewGestureHandler waitFor={pull}>{list}</NativeViewGestureHandler>
      ) : (
        list
      )}
    </PullGesture>
  );
}

/** For lists that have a scroll view of their own. Undefined in browsers, where they keep it. */
export const renderSheetScroll: ((props: SheetScrollProps) => JSX.Element) | undefined = (
  props,
) => <SheetScroll {...props} />;
