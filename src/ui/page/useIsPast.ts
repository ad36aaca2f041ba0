import { useEffect, useRef, useState } from 'react';
import type { Animated } from 'react-native';

/** Whether an animated value has reached a threshold. Re-renders only when that changes. */
export function useIsPast(value: Animated.Value, place: number): boolean {
  const last = useRef(0);
  const [isPast, setIsPast] = useState(place <= 0);
  useEffect(() => {
    setIsPast(last.current >= place);
    const listener = value.addListener((state) => {
      last.current = state.value;
      setIsPast(state.value >= place);
    });
    return () => value.removeListener(listener);
  }, [value, place]);
  return isPast;
}
