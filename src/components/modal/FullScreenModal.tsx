import type { ReactNode } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';
import { Backdrop } from '../window/Backdrop';
import { useMotion } from '../window/useMotion';
import { Window, type WindowProps } from '../window/Window';

export type FullScreenModalProps = Pick<WindowProps, 'isUnderStatusBar' | 'presentationStyle'> & {
  children: ReactNode;
  isVisible: boolean;
  animation?: 'slide' | 'fade' | 'none';
  /** Dims what lies below, for a content that does not fill the window. */
  hasBackdrop?: boolean;
  onPressBackdrop?: () => void;
  onRequestClose?: () => void;
  onShown?: () => void;
  /** The window has gone, after its way out. */
  onHidden?: () => void;
};

/** A window of the whole screen, which comes and goes with a motion. */
export function FullScreenModal({
  children,
  isVisible,
  animation = 'slide',
  hasBackdrop = false,
  onPressBackdrop,
  onRequestClose,
  onShown,
  onHidden,
  ...windowProps
}: FullScreenModalProps) {
  const { height } = useWindowDimensions();
  const isAnimated = animation !== 'none';
  const { away, isDrawn } = useMotion({ isVisible, isAnimated, onShown, onHidden });
  if (!isDrawn) return null;
  const opacity = Animated.subtract(1, away);
  const motion =
    animation === 'slide'
      ? { transform: [{ translateY: Animated.multiply(away, height) }] }
      : { opacity };
  return (
    <Window {...windowProps} onRequestClose={() => onRequestClose?.()}>
      {hasBackdrop && (
        <Animated.View style={[StyleSheet.absoluteFill, { opacity }]}>
          <Backdrop onPress={onPressBackdrop} />
        </Animated.View>
      )}
      <Animated.View
        style={[styles.content, motion]}
        // On its way out it answers no second tap.
        pointerEvents={isVisible ? 'box-none' : 'none'}
      >
        {children}
      </Animated.View>
    </Window>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
