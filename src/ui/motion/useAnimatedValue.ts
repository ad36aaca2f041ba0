import { useState } from 'react';
import { Animated } from 'react-native';

/** react-native-web lacks the library's own hook of this name. */
export function useAnimatedValue(initial: number): Animated.Value {
  return useState(() => new Animated.Value(initial))[0];
}
