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
/** Browsers fade by themselves, where `Animated` would draw anew for each picture. */
const fading = { transitionProperty: 'opacity', transitionDuration: `${FADE}ms` } as object;
/** An animation that says nothing for so long is taken as played. */
const PATIENCE = 5_000;
/** A start that takes so long has no answer from the service. */
const LATE = 8_000;

/** Covers the app until it is ready and the animation has played once. */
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
    const timer = setTimeout(() => finish(), PATIENCE);
    // An animation that stood still while the app was away would never end.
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
    const timer = setTimeout(() => setIsLate(true), LATE);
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
