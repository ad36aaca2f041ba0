/*
 * Holds at most one toast in state and slides it up from the foot of its layer, then down again.
 * `show` on the handle replaces the current toast under another id, which mounts a fresh bubble
 * with its own animation. The bubble runs through its life in an effect and reports the end
 * through `onGone`, which clears the state, so that the layer draws nothing. `hideAll` clears the
 * state directly, without the slide down.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useState } from 'react';
import { Animated, Platform, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { CustomText } from '../CustomText';
import { Icon } from '../Icon';
import { useAnimatedValue } from '../useAnimatedValue';
import { type ToastKey, toastRow } from './toasts';

export type ToastOptions = {
  data?: {
    icon?: 'check';
    nickname?: string;
    location?: string;
    days?: number;
    /** Above a bar at the foot of the screen. */
    bottomOffset?: number;
    /**
     * The toast takes touches only if it has a button. A press runs the handler and does not
     * itself end the toast.
     */
    button?: { text: string; handlePressBtn: () => void };
  };
};

export type ToastHandle = {
  show: (key: ToastKey, options?: ToastOptions) => void;
  hideAll: () => void;
};

type Toast = ToastOptions & { id: number; key: ToastKey };

const SHOWN_FOR = 2_500;
const SLIDE = 250;

/** The one toast that is told as a refusal. */
const ALARMING: ToastKey = 'deactivateAfterSignupBlock';

/** Shows one toast at a time above everything that its window holds. */
export function ToastLayer({ ref }: { ref: React.Ref<ToastHandle> }) {
  const [toast, setToast] = useState<Toast>();
  // Both functions use nothing but the state setter, so they need no dependencies and can't act on
  // an outdated toast.
  useImperativeHandle(
    ref,
    () => ({
      // Showing the same key twice in a row gives the ids 1 and 2, so the second call starts a new
      // bubble rather than leaving the first one to run out.
      show: (key, options) => setToast((last) => ({ ...options, key, id: (last?.id ?? 0) + 1 })),
      hideAll: () => setToast(undefined),
    }),
    [],
  );
  if (!toast) return null;
  // `onGone` compares by identity: the end of a toast clears the state only while that toast is
  // still the one shown, so a late report can't remove its successor.
  return (
    <View style={styles.layer} pointerEvents="box-none">
      <Bubble
        key={toast.id}
        toast={toast}
        onGone={() => setToast((shown) => (shown === toast ? undefined : shown))}
      />
    </View>
  );
}

function Bubble({ toast, onGone }: { toast: Toast; onGone: () => void }) {
  const { bottom } = useSafeAreaInsets();
  // What remains in `values` is nickname, location and days; `filledWith` picks the one that goes
  // into the text.
  const { icon, button, bottomOffset = 20, ...values } = toast.data ?? {};
  const { text, filledWith } = toastRow(toast.key);
  const isAlarming = toast.key === ALARMING;
  // 1 is out of sight below the edge, 0 is the resting place.
  const place = useAnimatedValue(1);

  // Calls the latest `onGone` without being a dependency of the effect; otherwise each redraw of
  // the layer would start the animation again.
  const leave = useEffectEvent(onGone);
  useEffect(() => {
    const slide = (toValue: number) =>
      Animated.timing(place, { toValue, duration: SLIDE, useNativeDriver: Platform.OS !== 'web' });
    // 250 ms up, 2,500 ms at rest and 250 ms down: three seconds in all.
    const life = Animated.sequence([slide(0), Animated.delay(SHOWN_FOR), slide(1)]);
    // A stopped animation ends with `finished` false, so a bubble that is unmounted early reports
    // nothing.
    life.start(({ finished }) => finished && leave());
    return () => life.stop();
  }, [place]);

  // With a safe area of 34 and the default offset, the toast rests at 54 and starts 174 lower. Its
  // lower edge is then 120 below the layer, which hides a bubble up to 120 high.
  const rest = bottom + bottomOffset;
  return (
    <Animated.View
      pointerEvents={button ? 'auto' : 'none'}
      accessibilityRole="alert"
      accessibilityLiveRegion="polite"
      style={[
        styles.bubble,
        isAlarming ? styles.alarming : styles.normal,
        {
          bottom: rest,
          transform: [
            { translateY: place.interpolate({ inputRange: [0, 1], outputRange: [0, rest + 120] }) },
          ],
        },
      ]}
    >
      {icon === 'check' && <Icon name="check" size={24} color={colors.$white} />}
      <CustomText style={[styles.text, isAlarming && { color: colors.$sunrise_orange_60 }]}>
        {fillText(strings[text], filledWith && values[filledWith])}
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
  layer: { position: 'absolute', inset: 0, overflow: 'hidden', zIndex: 10 },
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
  button: { fontSize: 14, lineHeight: 18, color: colors.$sunrise_orange_50 },
});
