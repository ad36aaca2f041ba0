import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { isMotionReduced } from '@/platform/window/reducedMotion';
import { useAnimatedValue } from '../motion/useAnimatedValue';

const IN = 0;
const OUT = 1;

type MotionOptions = {
  isVisible: boolean;
  isAnimated?: boolean;
  duration?: number;
  /** Only `MovingView`s follow it: browsers move those by themselves. */
  isLeftToViews?: boolean;
  onShown?: () => void;
  /** Once for each way out that ran to its end, when nothing is drawn any more. */
  onHidden?: () => void;
};

/** How long it takes to come or to go. */
export const motionTime = (duration: number, isEntering: boolean) =>
  isEntering && isMotionReduced() ? 0 : duration;

/**
 * Brings something into sight and out again: `away` runs from 1 to 0 and back. What is called back
 * on its way out stays, and nothing is told of that way.
 */
export function useMotion({
  isVisible,
  isAnimated = true,
  duration: usual = 300,
  isLeftToViews = false,
  onShown,
  onHidden,
}: MotionOptions) {
  const time = isAnimated ? usual : 0;
  const away = useAnimatedValue(OUT);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isWanted = useRef(false);
  const [phase, setPhase] = useState<'hidden' | 'moving' | 'shown'>(
    isVisible ? 'moving' : 'hidden',
  );

  // Drawn at once, not only after the effect below has asked for it.
  const [wasVisible, setWasVisible] = useState(isVisible);
  if (wasVisible !== isVisible) {
    setWasVisible(isVisible);
    if (isVisible && phase === 'hidden') setPhase('moving');
  }

  const [{ enter, leave }] = useState(() => {
    const move = (toValue: number, end: 'hidden' | 'shown') => {
      const duration = motionTime(time, toValue === IN);
      if (isLeftToViews && Platform.OS === 'web') {
        clearTimeout(timer.current);
        timer.current = setTimeout(() => setPhase(end), duration);
        return;
      }
      Animated.timing(away, {
        toValue,
        duration,
        easing: Easing.ease,
        useNativeDriver: Platform.OS !== 'web',
      }).start(({ finished }) => finished && setPhase(end));
    };
    return {
      enter: () => {
        isWanted.current = true;
        setPhase((last) => (last === 'hidden' ? 'moving' : last));
        move(IN, 'shown');
      },
      leave: () => {
        if (!isWanted.current) return;
        isWanted.current = false;
        move(OUT, 'hidden');
      },
    };
  });

  useEffect(() => {
    if (isVisible) enter();
    else leave();
  }, [isVisible, enter, leave]);
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      away.stopAnimation();
    },
    [away],
  );

  const wasDrawn = useRef(false);
  const tell = useEvent(() => {
    if (phase === 'shown') onShown?.();
    if (phase === 'hidden' && wasDrawn.current && !isWanted.current) onHidden?.();
  });
  useEffect(() => {
    tell();
    wasDrawn.current = phase !== 'hidden';
  }, [phase]);

  return {
    away,
    time,
    isDrawn: phase !== 'hidden',
    isShown: phase === 'shown',
    isWanted,
    enter,
    leave,
  };
}
