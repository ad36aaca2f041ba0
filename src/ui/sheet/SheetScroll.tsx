import { useContext, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  Platform,
  ScrollView,
  type ScrollViewProps,
  View,
} from 'react-native';
import { PullContext } from './PullArea';

/** Before phones take the finger for one that scrolls. */
const SLIPPED = 5;

/** What scrolls in a high sheet: pulled down from its start, it takes the sheet along. */
export function SheetScroll({ style, ...props }: ScrollViewProps) {
  const pull = useContext(PullContext);
  const [isAtStart, setIsAtStart] = useState(true);
  const touched = useRef({ x: 0, y: 0 });
  // The sheet counts the way of the finger in both, and leaves the answer to others.
  const begin = (event: GestureResponderEvent) => {
    pull?.onStartShouldSetResponderCapture?.(event);
    const { pageX, pageY } = event.nativeEvent;
    touched.current = { x: pageX, y: pageY };
    return false;
  };
  const isPulled = (event: GestureResponderEvent) => {
    pull?.onMoveShouldSetResponderCapture?.(event);
    const { pageX, pageY } = event.nativeEvent;
    const down = pageY - touched.current.y;
    return isAtStart && down > SLIPPED && down > Math.abs(pageX - touched.current.x);
  };
  return (
    <View
      {...pull}
      style={{ flex: 1 }}
      onStartShouldSetResponderCapture={begin}
      onStartShouldSetResponder={undefined}
      onMoveShouldSetResponderCapture={pull && isPulled}
    >
      <ScrollView
        {...props}
        style={[
          style,
          // A browser leaves the other way to the sheet.
          Platform.OS === 'web' && isAtStart && ({ touchAction: 'pan-down' } as object),
        ]}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setIsAtStart(nativeEvent.contentOffset.y <= 0)}
      />
    </View>
  );
}
