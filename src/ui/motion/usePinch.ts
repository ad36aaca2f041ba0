import { useRef } from 'react';
import type { GestureResponderEvent, ViewProps } from 'react-native';
import { useEvent } from '@/foundation/useEvent';

/** The relative change in distance that counts as a pinch. */
const MIN_CHANGE = 0.1;

const isPair = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.touches.length === 2;

function distanceOf({ nativeEvent }: GestureResponderEvent): number {
  const [one, other] = nativeEvent.touches;
  return one && other ? Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY) : 0;
}

/**
 * Detects in which direction two fingers pinch, for views around scrolling content. Cheap enough
 * for every row of a list.
 */
export function usePinch(onPinch: (isClosing: boolean) => void, onStart?: () => void): ViewProps {
  const start = useRef(0);
  const reportPinch = useEvent(onPinch);
  return {
    onStartShouldSetResponderCapture: isPair,
    onMoveShouldSetResponderCapture: isPair,
    onResponderGrant: (event) => {
      start.current = distanceOf(event);
      onStart?.();
    },
    onResponderMove: (event) => {
      const distance = distanceOf(event);
      if (!start.current || !distance) return;
      const change = distance / start.current - 1;
      if (Math.abs(change) > MIN_CHANGE) reportPinch(change < 0);
    },
    onResponderTerminationRequest: () => false,
  };
}
