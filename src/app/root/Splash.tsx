import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Animated, AppState, Platform, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import animation from '@/assets/splash.lottie.json';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { useAnimatedValue } from '@/ui/motion/useAnimatedValue';
import { VectorAnimation } from '@/ui/motion/VectorAnimation';
import type { AnimationHandle } from '@/ui/motion/VectorAnimation.types';
import { setLightDarkMode } from './navigationBar';

const FADE = 250;
const isWeb = Platform.OS === 'web';
/** A CSS transition, since `Animated` would re-render every frame in browsers. */
const fading = { transitionProperty: 'opacity', transitionDuration: `${FADE}ms` } as object;
/** Milliseconds after which the animation counts as finished, even if it hasn't reported so. */
const ANIMATION_TIMEOUT = 5_000;
/** Milliseconds after which the service counts as unreachable. */
const UNREACHABLE_AFTER = 8_000;

/** Covers the app until it is initialised and the animation has played once. */
export const Splash = observer(function Splash({
  isReady,
  isPlayed,
  onPlayed,
}: {
  isReady: boolean;
  isPlayed: boolean;
  onPlayed: () => void;
}) {
  const { bottom } = useSafeAreaInsets();
  const opacity = useAnimatedValue(1);
  const [isGone, setIsGone] = useState(false);
  const [isLate, setIsLate] = useState(false);
  const player = useRef<AnimationHandle>(null);
  const finish = useEvent(onPlayed);

  useEffect(() => {
    const timer = setTimeout(() => finish(), ANIMATION_TIMEOUT);
    // The animation stops while the app is in the background, and would never finish by itself.
    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active') player.current?.play();
    });
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, []);
  useEffect(() => {
    if (isReady) return;
    const timer = setTimeout(() => setIsLate(true), UNREACHABLE_AFTER);
    return () => clearTimeout(timer);
  }, [isReady]);
  const isOpen = isReady && isPlayed;
  useEffect(() => {
    if (!isOpen) return;
    setLightDarkMode('light');
    if (isWeb) {
      const timer = setTimeout(() => setIsGone(true), FADE);
      return () => clearTimeout(timer);
    }
    Animated.timing(opacity, { toValue: 0, duration: FADE, useNativeDriver: true }).start(() =>
      setIsGone(true),
    );
  }, [isOpen, opacity]);

  if (isGone) return null;
  return (
    <Animated.View style={[styles.splash, isWeb ? [fading, isOpen && styles.faded] : { opacity }]}>
      <VectorAnimation
        ref={player}
        animation={animation}
        resizeMode="cover"
        style={styles.animation}
        onFinish={onPlayed}
        onFail={onPlayed}
      />
      {isLate && !isReady && (
        <CustomText
          style={[styles.late, { bottom: bottom + 48 }]}
          props={{ accessibilityRole: 'alert' }}
        >
          {strings.service_unreachable}
        </CustomText>
      )}
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  splash: { position: 'absolute', inset: 0, zIndex: 20, backgroundColor: colors.$black },
  faded: { opacity: 0 },
  animation: { width: '100%', height: '100%' },
  late: {
    ...typeScale.body,
    position: 'absolute',
    insetInline: 20,
    textAlign: 'center',
    color: colors.$white,
  },
});
