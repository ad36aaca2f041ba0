import { useContext, useRef, useState } from 'react';
import {
  type GestureResponderEvent,
  Keyboard,
  Platform,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import { ScrollView } from '../basic/ScrollView';
import { PullContext } from './PullArea';

/** In points; less than the distance at which phones start to scroll. */
const DRAG_START = 5;

/** Scrolling content of a high sheet. Pulling it down from its start drags the sheet. */
export function SheetScroll({ style, contentContainerStyle, children, ...props }: ScrollViewProps) {
  const pull = useContext(PullContext);
  const [isAtStart, setIsAtStart] = useState(true);
  const touched = useRef({ x: 0, y: 0 });
  // The sheet's handlers need to see these events to measure the drag; their answers are ignored.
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
    return isAtStart && down > DRAG_START && down > Math.abs(pageX - touched.current.x);
  };
  return (
    <View
      {...pull}
      style={{ flex: 1 }}
      onStartShouldSetResponderCapture={begin}
      // A mere touch belongs to the content.
      onStartShouldSetResponder={undefined}
      onMoveShouldSetResponderCapture={pull && isPulled}
    >
      <ScrollView
        {...props}
        contentContainerStyle={styles.filling}
        style={[
          style,
          // Lets the browser scroll down only, so that the sheet gets the gesture in the other
          // direction.
          Platform.OS === 'web' && isAtStart && ({ touchAction: 'pan-down' } as object),
        ]}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setIsAtStart(nativeEvent.contentOffset.y <= 0)}
      >
        <View style={styles.filling} onStartShouldSetResponder={holdTouch}>
          <View style={contentContainerStyle}>{children}</View>
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * On phones a `Modal` takes each touch that nothing within it has taken, and then gives it to none of
 * its views. With an open keyboard the scroll view takes it, to close the keyboard after a tap.
 */
const holdTouch = () => !Keyboard.isVisible();

const styles = StyleSheet.create({ filling: { flexGrow: 1 } });
