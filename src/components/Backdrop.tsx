/*
 * Draws a dimming layer over its whole parent, which is a button for assistive technology only
 * when `onPress` is given.
 */
import { useRef } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { labels } from './labels';

/** Dims what lies below. A clean tap closes, a finger that moves does not. */
export function Backdrop({ onPress }: { onPress?: () => void }) {
  // A ref, since a move needs no new render and the press handler has to read the value at once.
  const hasMoved = useRef(false);
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      accessibilityLabel={onPress && labels.close}
      accessible={Boolean(onPress)}
      style={styles.backdrop}
      onTouchMove={() => {
        hasMoved.current = true;
      }}
      onPress={() => {
        if (!hasMoved.current) onPress?.();
        hasMoved.current = false;
      }}
    />
  );
}

const styles = StyleSheet.create({
  backdrop: { position: 'absolute', inset: 0, backgroundColor: colors.$black_a50 },
});
