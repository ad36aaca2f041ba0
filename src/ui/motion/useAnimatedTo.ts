import { useEffect, useRef } from 'react';
import { Animated, type EasingFunction, Platform } from 'react-native';
import { useAnimatedValue } from './useAnimatedValue';

type GlidingOptions = {
  duration: number;
  /** Pass the same function each time. */
  easing?: EasingFunction;
  /** Start value, if it should animate from there at once. */
  from?: number;
};

/** An animated value that glides to each new number. */
export function useAnimatedTo(
  target: number,
  { duration, easing, from = target }: GlidingOptions,
): Animated.Value {
  const value = useAnimatedValue(from);
  /** The value after the last animation, at which nothing needs to move. */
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
