import type { ComponentProps } from 'react';
import { type GestureResponderEvent, Platform } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { isStrayTap } from '@/navigation/doubleTapGuard';
import { departureCount } from '@/platform/appState';
import { noteTouch } from '@/platform/window/systemSheet';

/**
 * How far the app's clock is ahead of that of an iPhone's touches, which stands still while the phone
 * sleeps. It is the least by which a touch has seemed late since the user has come back.
 */
let ahead = { since: -1, time: 0 };

/** When a touch began, by the app's clock. */
function timeOf(timestamp: number): number {
  if (Platform.OS !== 'ios') return timestamp;
  const since = departureCount();
  const time = performance.now() - timestamp;
  if (since !== ahead.since || time < ahead.time) ahead = { since, time };
  return timestamp + ahead.time;
}

let last = { timestamp: -1, isLate: false };

/** Each touch is also passed to the roots around a window; only the first call counts. */
function isStray({ nativeEvent }: GestureResponderEvent): boolean {
  const { timestamp, pageX, pageY } = nativeEvent;
  if (timestamp !== last.timestamp) {
    const touchedAt = timeOf(timestamp);
    // Lists compare it with the time at which they came to rest (babel.config.js).
    Object.assign(nativeEvent, { timeStamp: touchedAt });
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
