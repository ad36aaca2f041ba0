/*
 * Shows the loader in two sizes, the logo in two kinds and the splash animation with a button to
 * replay it. Control goes both ways: the button starts the animation through a ref handle, and the
 * animation reports its end through `onFinish`, which changes the button's label.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import splash from '@/assets/splash.lottie.json';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Loader } from '@/ui/basic/Loader';
import { Pressable } from '@/ui/basic/Pressable';
import { Logo } from '@/ui/drawing/Logo';
import { VectorAnimation } from '@/ui/motion/VectorAnimation';
import type { AnimationHandle } from '@/ui/motion/VectorAnimation.types';
import { Page, Sample } from '../Page';

const row = { flexDirection: 'row', alignItems: 'center', gap: 20 } as const;

export function LoaderPage() {
  // Null until the animation has mounted and provided its handle, so a press before that does
  // nothing.
  const player = useRef<AnimationHandle>(null);
  // Only chooses the label; the button also works while the first run is still going.
  const [hasFinished, setHasFinished] = useState(false);
  // The animation has `flex: 1` and takes its size from the box around it, so the box needs its
  // fixed height of 480.
  return (
    <Page>
      <Sample title="불러오는 중: 40, 80" style={row}>
        <Loader />
        <Loader style={{ width: 80, height: 80 }} />
      </Sample>
      <Sample title="로고" style={row}>
        <Logo />
        <Logo kind="symbol" height={48} color={colors.$sunrise_orange} />
      </Sample>
      <Sample title="시작 화면">
        <View style={{ height: 480, backgroundColor: colors.$black }}>
          <VectorAnimation
            ref={player}
            animation={splash}
            resizeMode="cover"
            style={{ flex: 1 }}
            onFinish={() => setHasFinished(true)}
          />
        </View>
        <Pressable
          accessibilityRole="button"
          style={{ minHeight: 44, justifyContent: 'center' }}
          onPress={() => player.current?.play()}
        >
          <CustomText>{hasFinished ? '다시 보기' : '보는 중'}</CustomText>
        </Pressable>
      </Sample>
    </Page>
  );
}
