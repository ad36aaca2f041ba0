import { createContext, useRef, useState } from 'react';
import type { Drag } from '../motion/dragResponder';
import type { useMotion } from '../window/useMotion';

/** Beyond this distance (points) or speed (points per millisecond), a released sheet closes. */
const CLOSING_DISTANCE = 100;
const CLOSING_SPEED = 2;

/** The drag of the surrounding sheet; undefined if that can't be dragged. */
export const SheetDragContext = createContext<Drag | undefined>(undefined);

/** Moves a sheet with the finger: down to close it, or up if it can be higher. */
export function useSheetDrag(
  motion: ReturnType<typeof useMotion>,
  windowHeight: number,
  onPulledUp?: () => void,
): Drag {
  const latest = useRef({ windowHeight, onPulledUp });
  latest.current = { windowHeight, onPulledUp };

  const [drag] = useState<Drag>(() => {
    const { away, isWanted, enter, leave } = motion;
    return {
      // The sheet may start to close during the drag.
      move: (distance) => {
        if (isWanted.current) away.setValue(Math.max(0, distance / latest.current.windowHeight));
      },
      release: (distance, speed) => {
        if (distance < -CLOSING_DISTANCE || speed < -CLOSING_SPEED) latest.current.onPulledUp?.();
        if (!isWanted.current) return;
        if (distance > 0 && (speed > CLOSING_SPEED || distance > CLOSING_DISTANCE)) leave();
        else enter();
      },
      cancel: () => {
        if (isWanted.current) enter();
      },
    };
  });
  return drag;
}
