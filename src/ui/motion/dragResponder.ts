import { type GestureResponderHandlers, PanResponder, Platform } from 'react-native';

/** The distance after which a touch becomes a drag. */
const DRAG_START = 5;

/** Distances are in points since the touch began, positive downwards. */
export type Drag = {
  /**
   * Takes each touch that no control has taken, before it moves: a mouse may leave a small view with
   * its first move.
   */
  takesTouch?: boolean;
  canBegin?: (distance: number) => boolean;
  begin?: () => void;
  move: (distance: number) => void;
  /** With the speed in points per millisecond. */
  release: (distance: number, speed: number) => void;
  /** Something else has taken the touch. */
  cancel: (distance: number) => void;
};

/**
 * Handlers of a view that is dragged up and down. On phones, use them only where no native list wants
 * the same touch: a list doesn't wait for the app.
 */
export function dragResponder(drag: Drag): GestureResponderHandlers {
  // React Native counts only from where the drag has begun. A busy app hears of the whole drag at once,
  // and would miss most of it.
  let before = 0;
  return PanResponder.create({
    onStartShouldSetPanResponder: () => {
      before = 0;
      return drag.takesTouch === true;
    },
    onMoveShouldSetPanResponder: (_, { dx, dy }) => {
      before = dy;
      return (
        Math.abs(dy) > DRAG_START && Math.abs(dy) > Math.abs(dx) && drag.canBegin?.(dy) !== false
      );
    },
    onPanResponderGrant: drag.begin,
    onPanResponderMove: (_, { dy }) => drag.move(before + dy),
    onPanResponderRelease: (_, { dy, vy }) => {
      ignoreClick();
      drag.release(before + dy, vy);
    },
    onPanResponderTerminate: (_, { dy }) => drag.cancel(before + dy),
  }).panHandlers;
}

/**
 * Suppresses the click that browsers send when a mouse is released over the control that was
 * dragged.
 */
function ignoreClick(): void {
  if (Platform.OS !== 'web') return;
  const ignore = (event: Event) => event.stopPropagation();
  window.addEventListener('click', ignore, true);
  setTimeout(() => window.removeEventListener('click', ignore, true));
}
