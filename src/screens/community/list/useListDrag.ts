import { useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { useEvent } from '@/foundation/useEvent';
import { isMotionReduced } from '@/platform/window/reducedMotion';
import { dragResponder } from '@/ui/motion/dragResponder';
import { useAnimatedValue } from '@/ui/motion/useAnimatedValue';

/** Above this speed (points per millisecond), only the direction counts. */
const FAST = 0.5;
const DURATION = 250;

type ListDragOptions = {
  /** The list's target distance from its top position. */
  target: number;
  /** The lowered position, at which a drag can also end. */
  low: number;
  offset: () => number;
  scrollTo: (offset: number) => void;
  onPull: (isUp: boolean) => void;
};

/**
 * Drags a list that lies over other content. A drag to the top continues as scrolling, in the same
 * gesture.
 */
export function useListDrag({ target, low, offset, scrollTo, onPull }: ListDragOptions) {
  const y = useAnimatedValue(target);
  const [isUp, setIsUp] = useState(target === 0);
  const glide = useRef<Animated.Value>(undefined);
  const pull = useRef({ from: 0, offset: 0 });

  const moveTo = useEvent((place: number) => {
    if (place > 0) setIsUp(false);
    Animated.timing(y, {
      toValue: place,
      duration: isMotionReduced() ? 0 : DURATION,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    }).start(({ finished }) => finished && setIsUp(place === 0));
  });
  useEffect(() => moveTo(target), [target]);

  const stopGliding = useEvent(() => glide.current?.stopAnimation());
  useEffect(() => stopGliding, []);
  const scrollOn = (from: number, velocity: number) => {
    const place = new Animated.Value(from);
    place.addListener(({ value }) => scrollTo(value));
    Animated.decay(place, { velocity, useNativeDriver: false }).start();
    glide.current = place;
  };

  const begin = useEvent(() => {
    stopGliding();
    setIsUp(false);
    pull.current.offset = offset();
    y.stopAnimation((from) => {
      pull.current.from = from;
    });
  });
  const move = useEvent((dy: number) => {
    const place = pull.current.from + dy;
    setIsUp(place <= 0);
    y.setValue(Math.min(Math.max(place, 0), low));
    scrollTo(pull.current.offset + Math.max(-place, 0));
  });
  const end = useEvent((dy: number, velocity: number) => {
    const place = pull.current.from + dy;
    if (place <= 0) {
      setIsUp(true);
      scrollOn(pull.current.offset - place, -velocity);
      onPull(true);
      return;
    }
    const goesUp = Math.abs(velocity) > FAST ? velocity < 0 : place < low / 2;
    moveTo(goesUp ? 0 : low);
    onPull(goesUp);
  });

  const [dragHandlers] = useState(() =>
    dragResponder({ begin, move, release: end, cancel: (distance) => end(distance, 0) }),
  );
  return { y, isUp, dragHandlers, stopGliding };
}
