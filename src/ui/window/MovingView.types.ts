import type { ViewProps } from 'react-native';
import type { useMotion } from './useMotion';

export type MovingViewProps = ViewProps & {
  motion: Pick<ReturnType<typeof useMotion>, 'away' | 'time'>;
  isVisible: boolean;
  /** From below, from the right, or out of nothing. */
  way: 'slide' | 'aside' | 'fade';
};
