import { useRef } from 'react';

/**
 * For a button that acts as soon as the finger touches, not when it lifts. A quick click and a
 * screen reader press without that, and act all the same.
 */
export function useInstantPress(act: () => void) {
  const hasActed = useRef(false);
  return {
    onPressIn: () => {
      hasActed.current = true;
      act();
    },
    onPress: () => {
      if (!hasActed.current) act();
      hasActed.current = false;
    },
  };
}
