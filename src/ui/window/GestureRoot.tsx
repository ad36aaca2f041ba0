import type { ComponentProps } from 'react';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { comesTooLate } from '@/navigation/quickTaps';

/** Gestures work below it. Every window of the system needs one of its own. */
export function GestureRoot(props: ComponentProps<typeof GestureHandlerRootView>) {
  // A touch that it takes for itself presses nothing below.
  return (
    <GestureHandlerRootView {...props} onStartShouldSetResponderCapture={() => comesTooLate()} />
  );
}
