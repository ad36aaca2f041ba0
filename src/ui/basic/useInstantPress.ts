import { useRef } from 'react';
import { Platform } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { flushTyped } from '../input/debouncedText';

// A browser sends a click after each touch, to whatever lies there by then: a button that has already
// closed its screen would press one of the screen below.
const isWeb = Platform.OS === 'web';

/**
 * For a button that acts as soon as the finger touches, not when it lifts. A screen reader presses
 * without that, and acts all the same.
 */
export function useInstantPress(act: () => void) {
  const hasActed = useRef(false);
  const actNow = useEvent(act);
  if (isWeb) return { onPress: act };
  return {
    onPressIn: () => {
      hasActed.current = true;
      // What has just been typed counts: the form is drawn with it first.
      if (flushTyped()) setTimeout(actNow);
      else actNow();
    },
    onPress: () => {
      if (!hasActed.current) act();
      hasActed.current = false;
    },
  };
}
