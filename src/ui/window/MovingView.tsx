import { Animated, useWindowDimensions } from 'react-native';
import type { MovingViewProps } from './MovingView.types';

/** A view with an entering and a leaving animation. */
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
