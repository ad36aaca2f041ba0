import type { ViewProps } from 'react-native';
import type { useMotion } from './useMotion';

export type MovingViewProps = ViewProps & {
  motion: Pick<ReturnType<typeof useMotion>, 'away' | 'time'>;
  isVisible: boolean;
  /** Slides from below, slides from the right, or fades. */
  way: 'slide' | 'aside' | 'fade';
};
