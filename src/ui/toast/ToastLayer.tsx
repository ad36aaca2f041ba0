import { observer } from 'mobx-react-lite';
import { useEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { CustomText } from '../basic/CustomText';
import { Icon } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';
import { useAnimatedValue } from '../motion/useAnimatedValue';
import { topLayer, useLayer } from '../window/layers';
import { useKeyboard } from '../window/useKeyboard';
import { barHeight } from './bars';
import { removeToast, shownToast, type Toast, toastsOf } from './shownToast';
import { type ToastKey, toastText } from './toasts';

const SHOWN_FOR = 2_500;
const SLIDE = 250;
const ABOVE_BAR = 10;
/** Height of a toast with one line. */
const BUBBLE = 48;
/**
 * Milliseconds after which screen readers have surely noticed a toast, so that it isn't announced
 * again.
 */
const NOTICED_AFTER = 1_000;

/** The only toast that screen readers announce as an alert. */
const ALARMING: ToastKey = 'deactivateAfterSignupBlock';

/** Draws the current toast, if its layer is the topmost one. */
export const ToastLayer = observer(function ToastLayer() {
  const layer = useLayer();
  const keyboard = useKeyboard();
  useEffect(() => toastsOf(layer).hideAll, [layer]);
  const toast = shownToast();
  if (!toast || topLayer() !== layer) return null;
  return (
    <View style={styles.layer}>
      <Bubble
        key={toast.shownAt}
        toast={toast}
        keyboard={keyboard}
        // A window that is closing shows the toasts of the one below in their final place.
        bar={Math.max(...[layer, toast.layer].map((each) => barHeight(each, keyboard > 0)))}
      />
    </View>
  );
});

function Bubble({ toast, keyboard, bar }: { toast: Toast; keyboard: number; bar: number }) {
  const { top, bottom } = useSafeAreaInsets();
  const { height } = useWindowDimensions();
  const { icon, button, bottomOffset = 20 } = toast.data ?? {};
  const isAlarming = toast.key === ALARMING;

  // Greater than zero if the toast was already visible in another window.
  const [age] = useState(() => performance.now() - toast.shownAt);
  const isNew = age < NOTICED_AFTER;
  const away = useAnimatedValue(Math.max(0, 1 - age / SLIDE));
  useEffect(() => {
    const slide = (toValue: number, duration: number) =>
      Animated.timing(away, { toValue, duration, useNativeDriver: Platform.OS !== 'web' });
    const life = Animated.sequence([
      slide(0, Math.max(0, SLIDE - age)),
      Animated.delay(Math.max(0, SHOWN_FOR - Math.max(0, age - SLIDE))),
      slide(1, SLIDE),
    ]);
    life.start(({ finished }) => finished && removeToast(toast));
    return () => life.stop();
  }, [away, age, toast]);

  // iOS includes the bottom safe area in the keyboard's height, Android doesn't.
  const foot = Platform.OS === 'ios' ? Math.max(bottom, keyboard) : bottom + keyboard;
  const aboveBar = bar > 0 ? Math.max(bottomOffset, bar + ABOVE_BAR) : bottomOffset;
  // Above a sheet that fills the window there is no room.
  const rest = Math.min(foot + aboveBar, height - top - BUBBLE);
  return (
    <Animated.View
      accessibilityRole={isNew ? 'alert' : undefined}
      accessibilityLiveRegion={isNew ? 'polite' : undefined}
      style={[
        styles.bubble,
        isAlarming ? styles.alarming : styles.normal,
        {
          bottom: rest,
          pointerEvents: button ? 'auto' : 'none',
          transform: [
            { translateY: away.interpolate({ inputRange: [0, 1], outputRange: [0, rest + 120] }) },
          ],
        },
      ]}
    >
      {icon === 'check' && <Icon name="check" size={24} color={colors.$white} />}
      <CustomText style={[styles.text, isAlarming && { color: colors.$sunrise_orange_60 }]}>
        {toastText(toast.key, toast.data)}
      </CustomText>
      {button && (
        <Pressable accessibilityRole="button" hitSlop={13} onPress={button.handlePressBtn}>
          <CustomText fontWeight="medium" style={styles.button}>
            {button.text}
          </CustomText>
        </Pressable>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    inset: 0,
    overflow: 'hidden',
    zIndex: 10,
    pointerEvents: 'box-none',
  },
  bubble: {
    position: 'absolute',
    left: 20,
    right: 20,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: 8,
  },
  normal: { backgroundColor: colors.$mattblack, boxShadow: `0 0 8px ${colors.$black_a25}` },
  alarming: { backgroundColor: colors.$sunrise_orange_10 },
  text: { flex: 1, fontSize: 14, lineHeight: 24, color: colors.$white },
  button: { ...typeScale.card, color: colors.$sunrise_orange_50 },
});
