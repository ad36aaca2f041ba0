import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, PanResponder, Platform, useWindowDimensions } from 'react-native';
import { useAnimatedValue } from '../useAnimatedValue';

const MOTION = 300;
/** Further or faster than this, and a released sheet closes. Points, and points per millisecond. */
const FAR = 100;
const FAST = 2;

const CLOSED = 1;
const OPEN = 0;

/**
 * Moves a sheet between below the screen and its place. `onClosed` comes once for each closing that
 * ran to its end, and not when the sheet was opened again on its way down.
 */
export function useSheetMotion(isVisible: boolean, onClosed: () => void) {
  const { height } = useWindowDimensions();
  const position = useAnimatedValue(CLOSED);
  const [isShown, setIsShown] = useState(isVisible);
  const latest = useRef({ onClosed, height });
  latest.current = { onClosed, height };

  const [motion] = useState(() => {
    let isDrawn = isVisible;
    const move = (toValue: number, onEnd?: () => void) => {
      position.stopAnimation();
      Animated.timing(position, {
        toValue,
        duration: MOTION,
        easing: Easing.ease,
        useNativeDriver: Platform.OS !== 'web',
      }).start(({ finished }) => finished && onEnd?.());
    };
    const open = () => {
      isDrawn = true;
      setIsShown(true);
      move(OPEN);
    };
    const close = () => {
      if (!isDrawn) return;
      move(CLOSED, () => {
        isDrawn = false;
        setIsShown(false);
        latest.current.onClosed();
      });
    };
    const drag = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onMoveShouldSetPanResponder: () => false,
      onPanResponderMove: (_, { dy }) => position.setValue(Math.max(0, dy / latest.current.height)),
      onPanResponderRelease: (_, { dy, vy }) => {
        if (dy <= 0) return;
        if (vy > FAST || dy > FAR) close();
        else open();
      },
      onPanResponderTerminate: () => open(),
    });
    return { open, close, dragHandlers: drag.panHandlers };
  });

  useEffect(() => {
    if (isVisible) motion.open();
    else motion.close();
  }, [isVisible, motion]);
  useEffect(() => () => position.stopAnimation(), [position]);

  return { ...motion, isShown, position, height };
}
