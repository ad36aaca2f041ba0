import { useEffect, useRef } from 'react';
import { Animated, type EasingFunction, Platform } from 'react-native';
import { useAnimatedValue } from './useAnimatedValue';

type GlidingOptions = {
  duration: number;
  /** The same one each time. */
  easing?: EasingFunction;
  /** Where it begins, if it has to move at once. */
  from?: number;
};

/** A number that follows another one without a jump. */
export function useGliding(
  target: number,
  { duration, easing, from = target }: GlidingOptions,
): Animated.Value {
  const value = useAnimatedValue(from);
  /** Where it has come to rest: nothing has to be drawn there. */
  const rest = useRef<number | undefined>(from);
  useEffect(() => {
    if (rest.current === target) return;
    rest.current = undefined;
    const motion = Animated.timing(value, {
      toValue: target,
      duration,
      easing,
      useNativeDriver: Platform.OS !== 'web',
    });
    motion.start(({ finished }) => {
      if (finished) rest.current = target;
    });
    return () => motion.stop();
  }, [value, target, duration, easing]);
  return value;
}
