import type { ComponentProps } from 'react';
import type { GestureResponderEvent } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { isStrayTap } from '@/navigation/doubleTapGuard';
import { noteTouch } from '@/platform/window/systemSheet';

/**
 * For how long a touch may wait while the app renders, in milliseconds. If a phone had different
 * clocks for touches and `performance`, taps would still work, only those of a double tap, too.
 */
const LONGEST_WAIT = 10_000;

let last = { timestamp: -1, isLate: false };

/** Each touch is also passed to the roots around a window; only the first call counts. */
function isStray({ nativeEvent: { timestamp, pageX, pageY } }: GestureResponderEvent): boolean {
  if (timestamp !== last.timestamp) {
    const touchedAt = Math.max(timestamp, performance.now() - LONGEST_WAIT);
    noteTouch(touchedAt);
    last = { timestamp, isLate: isStrayTap(pageX, pageY, touchedAt) };
  }
  return last.isLate;
}

/** The root that gesture handlers need. Every native window needs its own. */
export function GestureRoot(props: ComponentProps<typeof GestureHandlerRootView>) {
  // Capturing a stray touch keeps it from pressing anything below.
  return <GestureHandlerRootView {...props} onStartShouldSetResponderCapture={isStray} />;
}
