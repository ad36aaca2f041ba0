import { useEffect } from 'react';
import { Animated, Dimensions, useWindowDimensions } from 'react-native';
import { isMotionReduced } from '@/platform/window/reducedMotion';
import { useAnimatedValue } from '../motion/useAnimatedValue';

/** In points, or relative to the window. */
export type SheetHeight = number | `${number}%`;

const inPoints = (height: SheetHeight | undefined, windowHeight: number) =>
  typeof height === 'string' ? (Number.parseFloat(height) / 100) * windowHeight : height;

/**
 * The window's size without a keyboard. In browsers the keyboard shrinks the window, often before a
 * sheet opens.
 */
let full = Dimensions.get('window');
Dimensions.addEventListener('change', ({ window }) => {
  if (window.width !== full.width || window.height > full.height) full = window;
});

/** The sheet's height, which moves to each new value; undefined if the content decides. */
export function useSheetHeight(height?: SheetHeight): Animated.Value | undefined {
  // Re-renders when the window's size changes.
  useWindowDimensions();
  const points = inPoints(height, full.height);
  const shown = useAnimatedValue(points ?? 0);
  useEffect(() => {
    if (points === undefined) return;
    const duration = isMotionReduced() ? 0 : 200;
    const move = Animated.timing(shown, { toValue: points, duration, useNativeDriver: false });
    move.start();
    return () => move.stop();
  }, [points, shown]);
  return points === undefined ? undefined : shown;
}
