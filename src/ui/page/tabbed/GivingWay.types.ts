import type { Animated, ViewProps } from 'react-native';

export type GivingWayProps = ViewProps & {
  /** Where the list stands that is shown. */
  offset: Animated.Value;
  /** So far it goes at most. */
  travel: number;
};
