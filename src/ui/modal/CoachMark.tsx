/*
 * Lays hints over a screen, fades them in and closes them after ten seconds or at a touch. A
 * single effect drives both directions: it runs on mounting to show the hints, and again when
 * closing begins. The owner hears of the end only after the fade-out is complete, and has to
 * remove the hints itself.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colors } from '@/foundation/colors';
import { useEvent } from '@/foundation/useEvent';
import { CustomText } from '../basic/CustomText';
import { typeScale } from '../basic/typeScale';
import { Path, Svg } from '../drawing/svg';
import { useAnimatedValue } from '../motion/useAnimatedValue';

const FADE = 250;
const SHOWN_FOR = 10_000;

/** Hints over a screen. They fade in, and out again after a while or at the first touch. */
export function CoachMarks({
  children,
  delay = 0,
  isTouched,
  onClosed,
}: {
  children: ReactNode;
  delay?: number;
  /** For hints within a screen, which let touches through: the screen reports the touch. */
  isTouched?: boolean;
  onClosed: () => void;
}) {
  const { top } = useSafeAreaInsets();
  // Runs from 1 to 0 while appearing; the opacity is its complement, so the hints start out
  // invisible.
  const hidden = useAnimatedValue(1);
  const [isOver, setIsOver] = useState(false);
  const isClosing = isOver || isTouched === true;
  const reportClosed = useEvent(onClosed);

  // The time limit starts together with the delay. With a delay of 500 the hints are fully visible
  // after 750 ms and begin to fade 9,250 ms later.
  useEffect(() => {
    const fade = Animated.timing(hidden, {
      toValue: isClosing ? 1 : 0,
      delay: isClosing ? 0 : delay,
      duration: FADE,
      easing: Easing.ease,
      useNativeDriver: Platform.OS !== 'web',
    });
    // A fade that is stopped ends with `finished` false, so neither an interrupted fade nor the
    // fade-in reports closing.
    fade.start(({ finished }) => finished && isClosing && reportClosed());
    const timer = isClosing ? undefined : setTimeout(() => setIsOver(true), SHOWN_FOR);
    return () => {
      clearTimeout(timer);
      fade.stop();
    };
  }, [delay, hidden, isClosing]);

  // Passing `isTouched` at all, even as false, lets touches through to the screen. The handlers
  // here serve the other case, in which the hints take the touch themselves.
  return (
    <Animated.View
      style={[StyleSheet.absoluteFill, { paddingTop: top, opacity: Animated.subtract(1, hidden) }]}
      pointerEvents={isTouched === undefined ? 'auto' : 'none'}
      onTouchStart={() => setIsOver(true)}
      onPointerDown={() => setIsOver(true)}
    >
      <View style={{ flex: 1 }}>{children}</View>
    </Animated.View>
  );
}

/**
 * `place` is the bubble's position in the window, `arrow` that of the arrow's tip on the bubble.
 */
export function CoachMark({
  text,
  place,
  arrow,
}: {
  text: string;
  place: ViewStyle;
  arrow: ViewStyle;
}) {
  // The triangle points upwards, with its tip at the top middle of the 16 by 10 box. A bubble
  // placed by its `end` also aligns its text there.
  return (
    <View style={[styles.bubble, place]}>
      <Svg width={16} height={10} viewBox="0 0 16 10" style={[styles.arrow, arrow]}>
        <Path d="M0 10L8 0l8 10z" fill={colors.$sunrise_orange_50} />
      </Svg>
      <CustomText style={[styles.text, place.end !== undefined && styles.atEnd]}>{text}</CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { position: 'absolute', padding: 12, backgroundColor: colors.$sunrise_orange_50 },
  arrow: { position: 'absolute' },
  text: { ...typeScale.detail, color: colors.$white },
  atEnd: { textAlign: 'right' },
});
