import { useRef } from 'react';
import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';

const MAX_TAP_MOVE = 10;

/** Keyboard events have no position. */
const place = ({ nativeEvent }: Partial<GestureResponderEvent>) =>
  nativeEvent && { x: nativeEvent.pageX, y: nativeEvent.pageY };

/** Dims the content below. A tap closes, a drag doesn't. */
export function Backdrop({ onPress }: { onPress?: () => void }) {
  const start = useRef<ReturnType<typeof place>>(undefined);
  return (
    <Pressable
      feedback="none"
      accessibilityRole={onPress && 'button'}
      accessibilityLabel={onPress && labels.close}
      accessible={Boolean(onPress)}
      style={styles.backdrop}
      onPressIn={(event) => {
        start.current = place(event);
      }}
      onPress={(event) => {
        const from = start.current;
        const to = place(event);
        const hasMoved = from && to && Math.hypot(to.x - from.x, to.y - from.y) > MAX_TAP_MOVE;
        if (!hasMoved) onPress?.();
      }}
    />
  );
}

const styles = StyleSheet.create({
  backdrop: {
    position: 'absolute',
    inset: 0,
    backgroundColor: colors.$black_a50,
    // Browsers focus it when it opens, and would draw a focus ring around the screen.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
