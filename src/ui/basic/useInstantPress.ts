import { useRef } from 'react';
import { Platform } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { notePressed } from '@/navigation/doubleTapGuard';
import { flushTyped } from '../input/debouncedText';

// Browsers send a click after each touch, to whatever is at that position by then. A button that
// has already closed its screen would press one of the screen below.
const isWeb = Platform.OS === 'web';

/**
 * For buttons that act on touch-down. Screen readers press without one, so `onPress` also works.
 */
export function useInstantPress(act: () => void) {
  const hasActed = useRef(false);
  const actNow = useEvent(act);
  if (isWeb) return { onPress: act };
  return {
    onPressIn: () => {
      hasActed.current = true;
      notePressed();
      // Apply text that is still debounced, and render the form with it first.
      if (flushTyped()) setTimeout(actNow);
      else actNow();
    },
    onPress: () => {
      if (!hasActed.current) act();
      hasActed.current = false;
    },
  };
}
