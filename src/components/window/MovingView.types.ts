/*
 * Props for a view that `away` moves: 0 in place, 1 gone.
 */
import type { ViewProps } from 'react-native';
import type { useMotion } from './useMotion';

export type MovingViewProps = ViewProps & {
  motion: Pick<ReturnType<typeof useMotion>, 'away' | 'isAnimated'>;
  isVisible: boolean;
  way: 'slide' | 'fade';
};
