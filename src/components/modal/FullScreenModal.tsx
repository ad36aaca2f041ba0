import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { Animated, Platform, StyleSheet, useWindowDimensions } from 'react-native';
import { Backdrop } from '../Backdrop';
import { ToastMessage } from '../toast/ToastMessage';
import { useAnimatedValue } from '../useAnimatedValue';
import { Window } from '../Window';

const MOTION = 300;

export type FullScreenModalProps = {
  children: ReactNode;
  isVisible: boolean;
  animation?: 'slide' | 'fade';
  /** Dims what lies below, for a content that does not fill the window. */
  hasBackdrop?: boolean;
  onRequestClose?: () => void;
  onShown?: () => void;
  /** The window has gone, after its way out. */
  onHidden?: () => void;
};

/** A window of the whole screen that comes and goes with a motion. Toasts in it stay above it. */
export function FullScreenModal({
  children,
  isVisible,
  animation = 'slide',
  hasBackdrop = false,
  onRequestClose,
  onShown,
  onHidden,
}: FullScreenModalProps) {
  const { height } = useWindowDimensions();
  const away = useAnimatedValue(1);
  const [isDrawn, setIsDrawn] = useState(isVisible);
  if (isVisible && !isDrawn) setIsDrawn(true);

  const tellShown = useEffectEvent(() => onShown?.());
  const tellHidden = useEffectEvent(() => onHidden?.());
  useEffect(() => {
    if (!isDrawn) return;
    const motion = Animated.timing(away, {
      toValue: isVisible ? 0 : 1,
      duration: MOTION,
      useNativeDriver: Platform.OS !== 'web',
    });
    motion.start(({ finished }) => {
      if (!finished) return;
      if (isVisible) return tellShown();
      setIsDrawn(false);
      tellHidden();
    });
    return () => motion.stop();
  }, [away, isDrawn, isVisible]);

  if (!isDrawn) return null;
  const opacity = Animated.subtract(1, away);
  return (
    <Window onRequestClose={() => onRequestClose?.()}>
      <ToastMessage>
        {hasBackdrop && (
          <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>
            <Backdrop />
          </Animated.View>
        )}
        <Animated.View
          style={[
            styles.content,
            animation === 'fade'
              ? { opacity }
              : { transform: [{ translateY: Animated.multiply(away, height) }] },
          ]}
        >
          {children}
        </Animated.View>
      </ToastMessage>
    </Window>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
