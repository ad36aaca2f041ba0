/*
 * Shows text in three weights, wrapped and cut to one line, then two titles whose opacity is
 * animated. The titles reach a similar effect by different routes: one through React Native's
 * Animated on the JavaScript thread, the other through a Reanimated shared value.
 */
import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useAnimatedStyle, useSharedValue, withRepeat, withTiming } from 'react-native-reanimated';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { AnimatedText } from '@/ui/motion/AnimatedText';
import { Page, Sample } from '../Page';

const long =
  '가볍고 따뜻한 4인용 거실형 텐트, 지난가을 설악산에서 두 번 쓰고 깨끗하게 말려 보관했어요.';

export function TextPage() {
  return (
    <Page>
      <Sample title="보통, 중간, 굵게">
        <CustomText style={{ fontSize: 20 }}>산에서 만나요 123</CustomText>
        <CustomText style={{ fontSize: 20 }} fontWeight="medium">
          산에서 만나요 123
        </CustomText>
        <CustomText style={{ fontSize: 20 }} fontWeight="bold">
          산에서 만나요 123
        </CustomText>
      </Sample>
      <Sample title="긴 글은 줄을 바꿔요">
        <CustomText style={{ ...typeScale.body }}>{long}</CustomText>
      </Sample>
      <Sample title="한 줄로 줄인 긴 글">
        <CustomText style={{ fontSize: 14 }} props={{ numberOfLines: 1 }}>
          {long}
        </CustomText>
      </Sample>
      <Sample title="나타났다 사라지는 제목">
        <FadingTitle />
        <FadingTitleOnUiThread />
      </Sample>
    </Page>
  );
}

function FadingTitle() {
  // The initializer function creates the value once; later renders reuse it, so the running loop
  // keeps its target.
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Each pass starts again from 0, so the title fades in over 1.5 seconds and then vanishes at
    // once.
    const fade = Animated.loop(
      Animated.timing(opacity, { toValue: 1, duration: 1500, useNativeDriver: false }),
    );
    fade.start();
    // An endless loop has to be stopped on unmount, or it would go on updating a value nobody
    // shows.
    return () => fade.stop();
  }, [opacity]);
  return (
    <AnimatedText fontWeight="bold" style={{ fontSize: 18, opacity }}>
      도구가 움직이는 제목
    </AnimatedText>
  );
}

function FadingTitleOnUiThread() {
  const opacity = useSharedValue(0);
  useEffect(() => {
    // Repeats without end (-1) and reverses every other pass (true), so a full cycle of fading in
    // and out takes 3 seconds.
    opacity.value = withRepeat(withTiming(1, { duration: 1500 }), -1, true);
  }, [opacity]);
  const fading = useAnimatedStyle(() => ({ opacity: opacity.value }));
  return (
    <AnimatedText isUiThreadAnimated fontWeight="bold" style={[{ fontSize: 18 }, fading]}>
      화면 스레드가 움직이는 제목
    </AnimatedText>
  );
}
