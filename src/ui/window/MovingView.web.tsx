import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import type { MovingViewProps } from './MovingView.types';
import { motionTime } from './useMotion';

const ways = {
  slide: [{ transform: 'translateY(100%)' }, { transform: 'none' }],
  aside: [{ transform: 'translateX(100vw)' }, { transform: 'none' }],
  fade: [{ opacity: 0 }, { opacity: 1 }],
};

/**
 * A CSS transition, which runs on the compositor thread. `Animated` would re-render every frame in
 * browsers.
 */
export function MovingView({ motion, isVisible, way, ...props }: MovingViewProps) {
  const view = useRef<View>(null);
  const moving = useRef<Animation>(undefined);
  const { time } = motion;
  // biome-ignore lint/correctness/useExhaustiveDependencies: nothing else turns it round
  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement;
    const duration = motionTime(time, isVisible);
    if (moving.current) {
      moving.current.effect?.updateTiming({ duration });
      moving.current.reverse();
    } else {
      moving.current = element.animate(ways[way], { duration, easing: 'ease-in', fill: 'both' });
    }
  }, [isVisible]);
  return <View ref={view} {...props} />;
}
