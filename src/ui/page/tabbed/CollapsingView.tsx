import { Animated } from 'react-native';
import type { CollapsingViewProps } from './CollapsingView.types';

/** Moves up with the scroll position, up to the given distance. */
export function CollapsingView({ offset, travel, style, ...props }: CollapsingViewProps) {
  const translateY = offset.interpolate({
    inputRange: [0, Math.max(travel, 1)],
    outputRange: [0, -travel],
    extrapolate: 'clamp',
  });
  return <Animated.View {...props} style={[style, { transform: [{ translateY }] }]} />;
}
