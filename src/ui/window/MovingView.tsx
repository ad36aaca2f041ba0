import { Animated, useWindowDimensions } from 'react-native';
import type { MovingViewProps } from './MovingView.types';

/** Comes into sight, and goes the same way. */
export function MovingView({ motion, isVisible, way, style, ...props }: MovingViewProps) {
  const { width, height } = useWindowDimensions();
  const { away } = motion;
  const places = {
    slide: { transform: [{ translateY: Animated.multiply(away, height) }] },
    aside: { transform: [{ translateX: Animated.multiply(away, Math.ceil(width)) }] },
    fade: { opacity: Animated.subtract(1, away) },
  };
  return <Animated.View style={[style, places[way]]} {...props} />;
}
