import { type ReactNode, useEffect, useLayoutEffect } from 'react';
import {
  Animated,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { useScreenBlur } from '@/navigation/handle';
import { noteOpened, noteWindowClosed } from '../basic/doubleTapGuard';
import { removeToast, shownToast } from '../toast/shownToast';
import { AboveKeyboard } from '../window/AboveKeyboard';
import { Backdrop } from '../window/Backdrop';
import { useClosedKeyboard } from '../window/closeKeyboard';
import { useBottomInset } from '../window/useKeyboard';
import { useMotion } from '../window/useMotion';
import { Window } from '../window/Window';
import { PullArea } from './PullArea';
import { SheetFoot } from './SheetFoot';
import { useIsSheetCovered } from './useIsSheetCovered';
import { SheetDragContext, useSheetDrag } from './useSheetDrag';
import { type SheetHeight, useSheetHeight } from './useSheetHeight';

export type SheetFrameProps = {
  children?: ReactNode;
  /** Set it to false to close the sheet. A drag or a tap outside closes it whatever this says. */
  isVisible: boolean;
  /** Called after the closing animation, however the sheet was closed. */
  onClosed: () => void;
  /**
   * Another screen covers the sheet's own. Without this handler the sheet stays open below, and is
   * seen again when the user comes back.
   */
  onScreenBlur?: () => void;
  /**
   * Adds a handle bar, by which the sheet can be dragged down, as by each `PullArea` and `SheetScroll`
   * in it.
   */
  isDraggable?: boolean;
  /** Space above and below the grip in the handle bar. */
  gripSpacing?: readonly [above: number, below: number];
  closesOnBackdrop?: boolean;
  hasRoundTop?: boolean;
  /** The content handles the bottom safe area itself. */
  keepsOwnBottom?: boolean;
  /** If false, the sheet is an overlay within the current view instead of a window. */
  isInWindow?: boolean;
  /** Changes are animated. By default the sheet is as high as its content. */
  height?: SheetHeight;
  /** The user has dragged the sheet upwards. */
  onPulledUp?: () => void;
  /** Stays visible below the content, and above the keyboard. */
  foot?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** A panel that slides up from the bottom; the base of all sheets. */
export function SheetFrame({
  children,
  isVisible,
  onClosed,
  onScreenBlur,
  isDraggable = false,
  gripSpacing: [above, below] = [10, 10],
  closesOnBackdrop = true,
  hasRoundTop = true,
  keepsOwnBottom = false,
  isInWindow = true,
  height,
  onPulledUp,
  foot,
  style,
}: SheetFrameProps) {
  const { top } = useSafeAreaInsets();
  // Hidden while another screen covers its own, and seen again afterwards.
  const isKept = useIsSheetCovered() && isVisible && !onScreenBlur;
  const mayOpen = useClosedKeyboard(isVisible && !isKept, () => !isKept && onClosed());
  const motion = useMotion({
    isVisible: mayOpen,
    onHidden: () => !isKept && onClosed(),
  });
  const { away, isDrawn, isShown, leave } = motion;
  const edge = useBottomInset();
  const { height: windowHeight } = useWindowDimensions();
  const drag = useSheetDrag(motion, windowHeight, onPulledUp);
  const animatedHeight = useSheetHeight(height);
  useScreenBlur(() => isVisible && onScreenBlur?.());
  // Older toasts would cover the sheet's last rows.
  useEffect(() => {
    if (isVisible) removeToast(shownToast());
  }, [isVisible]);
  // A window reports this by itself.
  useLayoutEffect(() => {
    if (isDrawn && !isInWindow) noteOpened();
  }, [isDrawn, isInWindow]);
  // A busy phone learns of the panel's `pointerEvents` only after the second tap of a double tap.
  useLayoutEffect(() => (isVisible ? noteWindowClosed : undefined), [isVisible]);
  if (!isDrawn) return null;

  const pressAway = closesOnBackdrop ? leave : undefined;
  const sheet = (
    <AboveKeyboard style={styles.place}>
      <Animated.View
        // Ignores taps until the sheet has opened: they were meant for what it covers.
        pointerEvents={isShown ? 'auto' : 'none'}
        style={[styles.backdrop, { opacity: Animated.subtract(1, away) }]}
      >
        <Backdrop onPress={pressAway} />
      </Animated.View>
      <Animated.View
        style={[styles.area, { marginTop: top, height: animatedHeight }]}
        pointerEvents="box-none"
      >
        <Animated.View
          accessibilityViewIsModal
          // Ignores the second of two quick taps, which would hit a row that has slid under the
          // finger.
          pointerEvents={isVisible ? 'auto' : 'none'}
          style={[
            styles.panel,
            hasRoundTop && styles.roundTop,
            height !== undefined && styles.filling,
            {
              paddingTop: isDraggable ? above + GRIP + below : 0,
              paddingBottom: keepsOwnBottom ? 0 : edge,
            },
            { transform: [{ translateY: Animated.multiply(away, windowHeight) }] },
            style,
          ]}
        >
          <SheetDragContext value={isDraggable ? drag : undefined}>
            {children}
            {foot && (
              <SheetFoot isVisible={isVisible} style={styles.foot}>
                {foot}
              </SheetFoot>
            )}
            {isDraggable && (
              <PullArea style={[styles.bar, { paddingTop: above, paddingBottom: below }]}>
                <View style={styles.grip} />
              </PullArea>
            )}
          </SheetDragContext>
        </Animated.View>
      </Animated.View>
    </AboveKeyboard>
  );
  return isInWindow ? (
    <Window onRequestClose={() => pressAway?.()}>{sheet}</Window>
  ) : (
    <View style={styles.layer}>{sheet}</View>
  );
}

const GRIP = 3;

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, zIndex: 9 },
  place: { flex: 1, justifyContent: 'flex-end' },
  backdrop: { position: 'absolute', inset: 0 },
  area: { flexShrink: 1, width: '100%' },
  panel: {
    width: '100%',
    maxHeight: '100%',
    flexShrink: 1,
    overflow: 'hidden',
    backgroundColor: colors.$white,
  },
  filling: { flex: 1 },
  foot: { paddingVertical: 10, paddingHorizontal: 20 },
  roundTop: { borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    alignItems: 'center',
    backgroundColor: colors.$white,
  },
  grip: { width: 40, height: GRIP, borderRadius: 1.5, backgroundColor: colors.$gray80_dark },
});
