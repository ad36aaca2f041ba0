import type { ComponentProps } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { noteTouch } from '@/platform/window/systemSheet';
import { noteTap } from '../basic/doubleTapGuard';

/**
 * For how long a touch may wait while the app renders, in milliseconds. If a phone had different
 * clocks for touches and `performance`, taps would still work, only those of a double tap, too.
 */
const LONGEST_WAIT = 10_000;

let noted: unknown;

/** React Native asks here first, before anything is pressed. */
function note({ nativeEvent }: GestureResponderEvent): boolean {
  // Each touch is also passed to the roots around a window.
  if (nativeEvent !== noted) {
    noted = nativeEvent;
    const time = Math.max(nativeEvent.timestamp, performance.now() - LONGEST_WAIT);
    noteTouch(time);
    // iPhones tell of fingers that touch in the same moment together.
    for (const { identifier, pageX: x, pageY: y } of nativeEvent.changedTouches)
      noteTap({ x, y, time, identifier });
  }
  // A root that took the touch would keep lists from scrolling with it.
  return false;
}

/** The root that gesture handlers need. Every native window needs its own. */
export function GestureRoot(props: ComponentProps<typeof GestureHandlerRootView>) {
  return <GestureHandlerRootView {...props} onStartShouldSetResponderCapture={note} />;
}
