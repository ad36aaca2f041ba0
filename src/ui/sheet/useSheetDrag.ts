import { useRef, useState } from 'react';
import { PanResponder, Platform, useWindowDimensions } from 'react-native';
import { topLayer, useLayer } from '../window/layers';
import type { useMotion } from '../window/useMotion';

/** Further or faster than this, and a released sheet closes. Points, and points per millisecond. */
const FAR = 100;
const FAST = 2;
/** From here on a finger that went down on a control drags the sheet. */
const SLIPPED = 10;

/**
 * Lets a finger pull a sheet down, or up where it can be higher. `takesOver`: also one that went down
 * on a control.
 */
export function useSheetDrag(
  motion: ReturnType<typeof useMotion>,
  takesOver: boolean,
  onPulledUp?: () => void,
) {
  const { height } = useWindowDimensions();
  const around = useLayer();
  const latest = useRef({ height, takesOver, around, onPulledUp });
  latest.current = { height, takesOver, around, onPulledUp };

  const [drag] = useState(() => {
    const { away, isWanted, enter, leave } = motion;
    // Phones also ask for touches in a window that was opened from the sheet.
    const isOnTop = () => topLayer()?.below === latest.current.around;
    return PanResponder.create({
      onStartShouldSetPanResponder: () => isWanted.current,
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        latest.current.takesOver &&
        isWanted.current &&
        dy > SLIPPED &&
        dy > Math.abs(dx) &&
        isOnTop(),
      // The sheet may have been told to close under the finger.
      onPanResponderMove: (_, { dy }) => {
        if (isWanted.current) away.setValue(Math.max(0, dy / latest.current.height));
      },
      onPanResponderRelease: (_, { dy, vy }) => {
        ignoreClick();
        if (dy < -FAR || vy < -FAST) latest.current.onPulledUp?.();
        if (!isWanted.current) return;
        if (dy > 0 && (vy > FAST || dy > FAR)) leave();
        else enter();
      },
      onPanResponderTerminate: () => {
        if (isWanted.current) enter();
      },
    });
  });
  return { windowHeight: height, dragHandlers: drag.panHandlers };
}

/** A mouse that lets go clicks the control that it has pulled along; a finger doesn't. */
export function ignoreClick(): void {
  if (Platform.OS !== 'web') return;
  const ignore = (event: Event) => event.stopPropagation();
  window.addEventListener('click', ignore, true);
  setTimeout(() => window.removeEventListener('click', ignore, true));
}
