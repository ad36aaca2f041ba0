import type { ReactNode, Ref } from 'react';
import { useImperativeHandle } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { useScreenBlur } from '@/navigation/handle';
import { Backdrop } from '../Backdrop';
import { ToastMessage } from '../toast/ToastMessage';
import { Window } from '../Window';
import { useSheetMotion } from './useSheetMotion';

export type SheetHandle = { close: () => void };

export type SheetFrameProps = {
  children: ReactNode;
  isVisible: boolean;
  /** The sheet has gone down, whatever closed it. */
  onClosed: () => void;
  /** The screen below has lost the focus. Left out, the sheet stays. */
  onScreenBlur?: () => void;
  /** What can be dragged. Without anything there is no handle bar. */
  draggable?: 'panel' | 'bar';
  canPressAway?: boolean;
  hasRoundTop?: boolean;
  /** The content leaves room for the lower edge of the phone itself. */
  keepsOwnBottom?: boolean;
  /** Off: a layer over whoever draws the sheet, in place of a window. */
  isInWindow?: boolean;
  onDismiss?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<SheetHandle>;
};

/** A panel that rises from the bottom, as high as its content. All sheets of the app stand in it. */
export function SheetFrame({
  children,
  isVisible,
  onClosed,
  onScreenBlur,
  draggable,
  canPressAway = true,
  hasRoundTop = true,
  keepsOwnBottom = false,
  isInWindow = true,
  onDismiss,
  style,
  ref,
}: SheetFrameProps) {
  const { top, bottom } = useSafeAreaInsets();
  const { isShown, position, height, close, dragHandlers } = useSheetMotion(isVisible, onClosed);
  useScreenBlur(() => onScreenBlur?.());
  useImperativeHandle(ref, () => ({ close }), [close]);
  if (!isShown) return null;

  const pressAway = () => canPressAway && close();
  const sheet = (
    <ToastMessage>
      <KeyboardAvoidingView
        behavior={Platform.OS === 'ios' ? 'padding' : undefined}
        style={styles.place}
      >
        <Animated.View style={[styles.backdrop, { opacity: Animated.subtract(1, position) }]}>
          <Backdrop onPress={pressAway} />
        </Animated.View>
        <View style={[styles.area, { marginTop: top }]} pointerEvents="box-none">
          <Animated.View
            accessibilityViewIsModal
            {...(draggable === 'panel' && dragHandlers)}
            style={[
              styles.panel,
              hasRoundTop && styles.roundTop,
              { paddingTop: draggable ? BAR : 0, paddingBottom: keepsOwnBottom ? 0 : bottom },
              { transform: [{ translateY: Animated.multiply(position, height) }] },
              style,
            ]}
          >
            {children}
            {draggable && (
              <View style={styles.bar} {...(draggable === 'bar' && dragHandlers)}>
                <View style={styles.grip} />
              </View>
            )}
          </Animated.View>
        </View>
      </KeyboardAvoidingView>
    </ToastMessage>
  );
  return isInWindow ? (
    <Window onRequestClose={pressAway} onDismiss={onDismiss}>
      {sheet}
    </Window>
  ) : (
    <View style={styles.layer}>{sheet}</View>
  );
}

const BAR = 23;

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
  roundTop: { borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: BAR,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.$white,
  },
  grip: { width: 40, height: 3, borderRadius: 1.5, backgroundColor: colors.$gray80_dark },
});
