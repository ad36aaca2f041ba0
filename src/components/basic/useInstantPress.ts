import { useRef } from 'react';
import { useEvent } from '@/foundation/useEvent';
import { tellTyped } from './typing';

/**
 * For a button that acts as soon as the finger touches, not when it lifts. A quick click and a
 * screen reader press without that, and act all the same.
 */
export function useInstantPress(act: () => void) {
  const hasActed = useRef(false);
  const actNow = useEvent(act);
  return {
    onPressIn: () => {
      hasActed.current = true;
      // What has just been typed counts: the form is drawn with it first.
      if (tellTyped()) setTimeout(actNow);
      else actNow();
    },
    onPress: () => {
      if (!hasActed.current) act();
      hasActed.current = false;
    },
  };
}
