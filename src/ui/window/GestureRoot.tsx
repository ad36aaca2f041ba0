import type { ComponentProps } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { comesTooLate } from '@/navigation/quickTaps';

let last = { timestamp: -1, isLate: false };

/** The roots around a window are asked about the same touch, too. */
function isStray({ nativeEvent: { timestamp, pageX, pageY } }: GestureResponderEvent): boolean {
  if (timestamp !== last.timestamp) last = { timestamp, isLate: comesTooLate(pageX, pageY) };
  return last.isLate;
}

/** Gestures work below it. Every window of the system needs one of its own. */
export function GestureRoot(props: ComponentProps<typeof GestureHandlerRootView>) {
  // A touch that it takes for itself presses nothing below.
  return <GestureHandlerRootView {...props} onStartShouldSetResponderCapture={isStray} />;
}
