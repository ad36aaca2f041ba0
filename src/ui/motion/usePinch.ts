import { useRef } from 'react';
import type { GestureResponderEvent, ViewProps } from 'react-native';
import { useEvent } from '@/foundation/useEvent';

/** Two fingers have changed their distance by more than this part of it. */
const CLEAR = 0.1;

const isPair = ({ nativeEvent }: GestureResponderEvent) => nativeEvent.touches.length === 2;

function distanceOf({ nativeEvent }: GestureResponderEvent): number {
  const [one, other] = nativeEvent.touches;
  return one && other ? Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY) : 0;
}

/**
 * Tells which way two fingers pinch, for the view around something that one finger scrolls. It is
 * light enough for every row of a list.
 */
export function usePinch(onPinch: (isClosing: boolean) => void, onStart?: () => void): ViewProps {
  const start = useRef(0);
  const tell = useEvent(onPinch);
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
      if (Math.abs(change) > CLEAR) tell(change < 0);
    },
    onResponderTerminationRequest: () => false,
  };
}
