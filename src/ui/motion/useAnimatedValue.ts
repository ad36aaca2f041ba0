import { useState } from 'react';
import { Animated } from 'react-native';

/** The toolkit's own hook of this name is missing in browsers. */
export function useAnimatedValue(initial: number): Animated.Value {
  return useState(() => new Animated.Value(initial))[0];
}
