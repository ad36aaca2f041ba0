import { useRef } from 'react';
import { type GestureResponderEvent, Platform } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { flushTyped } from '../input/debouncedText';
import { type AcceptsSecondTap, isMeant, useDrawnAt } from './doubleTapGuard';

// Browsers send a click after each touch, to whatever is at that position by then. A button that
// has already closed its screen would press one of the screen below.
const isWeb = Platform.OS === 'web';

/**
 * For buttons that act on touch-down. Screen readers press without one, so `onPress` also works.
 */
export function useInstantPress(act: () => void, acceptsSecondTap?: AcceptsSecondTap) {
  const hasActed = useRef(false);
  const actNow = useEvent(act);
  const drawnAt = useDrawnAt();
  if (isWeb) return { onPress: act, acceptsSecondTap };
  return {
    acceptsSecondTap,
    onPressIn: (event: GestureResponderEvent) => {
      if (!isMeant(event, acceptsSecondTap, drawnAt)) return;
      // A form has to be rendered with text that was still debounced: it is when the finger lifts.
      hasActed.current = !flushTyped();
      if (hasActed.current) actNow();
    },
    onPress: () => {
      if (!hasActed.current) actNow();
      hasActed.current = false;
    },
  };
}
