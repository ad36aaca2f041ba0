import { useEffect, useRef } from 'react';
import { Animated, Platform } from 'react-native';
import { useAnimatedValue } from './useAnimatedValue';

/** Runs to 1 when a part of the screen gives way, and back to 0. */
export function useAway(isAway: boolean): Animated.Value {
  const away = useAnimatedValue(isAway ? 1 : 0);
  /** Where it has come to rest: nothing has to be drawn there. */
  const rest = useRef<boolean | undefined>(isAway);
  useEffect(() => {
    if (rest.current === isAway) return;
    rest.current = undefined;
    const motion = Animated.timing(away, {
      toValue: isAway ? 1 : 0,
      duration: 150,
      useNativeDriver: Platform.OS !== 'web',
    });
    motion.start(({ finished }) => {
      if (finished) rest.current = isAway;
    });
    return () => motion.stop();
  }, [away, isAway]);
  return away;
}
