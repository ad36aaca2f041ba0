import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, Platform } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { isMotionReduced } from '@/platform/window/reducedMotion';
import { afterSystemSheet } from '@/platform/window/systemSheet';
import { useAnimatedValue } from '../motion/useAnimatedValue';

const IN = 0;
const OUT = 1;

type MotionOptions = {
  isVisible: boolean;
  isAnimated?: boolean;
  duration?: number;
  /** Set it if only `MovingView`s follow the animation, which browsers then run by themselves. */
  isLeftToViews?: boolean;
  onShown?: () => void;
  /** Called once after each completed closing animation. */
  onHidden?: () => void;
};

/** Duration of the entering or leaving animation. */
export const motionTime = (duration: number, isEntering: boolean) =>
  isEntering && isMotionReduced() ? 0 : duration;

/**
 * Animates something in and out: `away` runs from 1 to 0 and back. If it is shown again while it
 * leaves, it stays, and `onHidden` isn't called.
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

  // Mounts it in this render instead of waiting for the effect below.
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
      }).start(({ finished }) => {
        if (!finished) return;
        // A window that closes below an iPhone's photo picker would stay, invisible. By the time that
        // has slid away, this one may be wanted again.
        afterSystemSheet(() => {
          if (isWanted.current === (end === 'shown')) setPhase(end);
        });
      });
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
  const reportPhase = useEvent(() => {
    if (phase === 'shown') onShown?.();
    if (phase === 'hidden' && wasDrawn.current && !isWanted.current) onHidden?.();
  });
  useEffect(() => {
    reportPhase();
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
