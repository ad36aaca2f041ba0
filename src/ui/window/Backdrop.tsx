import { useRef } from 'react';
import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { labels } from '../basic/labels';
import { Pressable } from '../basic/Pressable';

const STEADY = 10;

/** A key presses nowhere. */
const place = ({ nativeEvent }: Partial<GestureResponderEvent>) =>
  nativeEvent && { x: nativeEvent.pageX, y: nativeEvent.pageY };

/** Dims what lies below. A tap closes, a finger that has moved does not. */
export function Backdrop({ onPress }: { onPress?: () => void }) {
  const start = useRef<ReturnType<typeof place>>(undefined);
  return (
    <Pressable
      answer="none"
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
        const hasMoved = from && to && Math.hypot(to.x - from.x, to.y - from.y) > STEADY;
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
    // A browser gives it the focus when it opens, and would draw a frame around the screen.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
