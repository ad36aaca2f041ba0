import type { Animated, ViewProps } from 'react-native';

export type CollapsingViewProps = ViewProps & {
  /** The scroll position of the current list. */
  offset: Animated.Value;
  /** The maximum distance. */
  travel: number;
};
