import { Animated, useWindowDimensions } from 'react-native';
import type { MovingViewProps } from './MovingView.types';

/** Comes up from below or out of nothing, and goes the same way. */
export function MovingView({ motion, isVisible, way, style, ...props }: MovingViewProps) {
  const { height } = useWindowDimensions();
  const { away } = motion;
  const place =
    way === 'slide'
      ? { transform: [{ translateY: Animated.multiply(away, height) }] }
      : { opacity: Animated.subtract(1, away) };
  return <Animated.View style={[style, place]} {...props} />;
}
