/*
 * Shows its children in a window above the app and animates them in and out. Visibility first
 * passes through the keyboard hook, whose answer drives the motion; the motion then decides
 * whether anything is drawn, and both moving views share it. The window never hides itself: it
 * passes close requests to the owner, who has to change `isVisible`.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Backdrop } from '../window/Backdrop';
import { useClosedKeyboard } from '../window/closeKeyboard';
import { MovingView } from '../window/MovingView';
import { useMotion } from '../window/useMotion';
import { Window } from '../window/Window';

export type FullScreenModalProps = {
  children: ReactNode;
  isVisible: boolean;
  animation?: 'slide' | 'fade' | 'none';
  /** Dims the screen below, for content that doesn't fill the window. */
  hasBackdrop?: boolean;
  onPressBackdrop?: () => void;
  onRequestClose?: () => void;
  onShown?: () => void;
  /** Called after the closing animation. */
  onHidden?: () => void;
};

/** An animated full-screen window. */
export function FullScreenModal({
  children,
  isVisible,
  animation = 'slide',
  hasBackdrop = false,
  onPressBackdrop,
  onRequestClose,
  onShown,
  onHidden,
}: FullScreenModalProps) {
  const isAnimated = animation !== 'none';
  // The motion follows `mayOpen` instead of `isVisible`, so opening waits for the keyboard hook's
  // consent.
  const mayOpen = useClosedKeyboard(isVisible, onHidden);
  const motion = useMotion({
    isVisible: mayOpen,
    isAnimated,
    isLeftToViews: true,
    onShown,
    onHidden,
  });
  // Depends on the motion rather than on `isVisible`, which is already false while the closing
  // animation plays.
  if (!motion.isDrawn) return null;
  return (
    <Window isWhole={!hasBackdrop} onRequestClose={() => onRequestClose?.()}>
      {hasBackdrop && (
        <MovingView {...{ motion, isVisible }} way="fade" style={StyleSheet.absoluteFill}>
          <Backdrop onPress={onPressBackdrop} />
        </MovingView>
      )}
      <MovingView
        {...{ motion, isVisible }}
        way={animation === 'slide' ? 'slide' : 'fade'}
        style={styles.content}
        // Ignores further taps while closing.
        pointerEvents={isVisible ? 'box-none' : 'none'}
      >
        {children}
      </MovingView>
    </Window>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
