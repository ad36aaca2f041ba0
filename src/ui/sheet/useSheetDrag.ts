import { useRef, useState } from 'react';
import { PanResponder, Platform, useWindowDimensions } from 'react-native';
import { topLayer, useLayer } from '../window/layers';
import type { useMotion } from '../window/useMotion';

/** Beyond this distance (points) or speed (points per millisecond), a released sheet closes. */
const CLOSING_DISTANCE = 100;
const CLOSING_SPEED = 2;
/** The distance after which a touch on a control becomes a drag. */
const DRAG_START = 10;

/**
 * Lets the user drag a sheet down, or up if it can be higher. With `takesOver`, also by its
 * controls.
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
    // On phones, touches in a window that the sheet has opened reach these handlers too.
    const isOnTop = () => topLayer()?.below === latest.current.around;
    return PanResponder.create({
      onStartShouldSetPanResponder: () => isWanted.current,
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        latest.current.takesOver &&
        isWanted.current &&
        dy > DRAG_START &&
        dy > Math.abs(dx) &&
        isOnTop(),
      // The sheet may start to close during the drag.
      onPanResponderMove: (_, { dy }) => {
        if (isWanted.current) away.setValue(Math.max(0, dy / latest.current.height));
      },
      onPanResponderRelease: (_, { dy, vy }) => {
        ignoreClick();
        if (dy < -CLOSING_DISTANCE || vy < -CLOSING_SPEED) latest.current.onPulledUp?.();
        if (!isWanted.current) return;
        if (dy > 0 && (vy > CLOSING_SPEED || dy > CLOSING_DISTANCE)) leave();
        else enter();
      },
      onPanResponderTerminate: () => {
        if (isWanted.current) enter();
      },
    });
  });
  return { windowHeight: height, dragHandlers: drag.panHandlers };
}

/**
 * Suppresses the click that browsers send when a mouse is released over the control that was
 * dragged.
 */
export function ignoreClick(): void {
  if (Platform.OS !== 'web') return;
  const ignore = (event: Event) => event.stopPropagation();
  window.addEventListener('click', ignore, true);
  setTimeout(() => window.removeEventListener('click', ignore, true));
}
