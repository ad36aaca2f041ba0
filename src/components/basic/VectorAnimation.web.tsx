import type { AnimationItem } from 'lottie-web/build/player/lottie_light';
import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import type { VectorAnimationProps } from './VectorAnimation.types';

const aspects = { contain: 'xMidYMid meet', cover: 'xMidYMid slice' };

export function VectorAnimation({
  animation,
  isLooping = false,
  resizeMode = 'contain',
  style,
  onFinish,
  onFail,
  ref,
}: VectorAnimationProps) {
  const box = useRef<View>(null);
  const item = useRef<AnimationItem>(null);
  const latest = useRef({ onFinish, onFail });
  latest.current = { onFinish, onFail };
  useImperativeHandle(ref, () => ({ play: () => item.current?.goToAndPlay(0) }), []);

  useEffect(() => {
    let isGone = false;
    const play = async () => {
      // A file of its own: the app starts while it loads.
      const { default: player } = await import('lottie-web/build/player/lottie_light');
      if (isGone) return;
      const playing = player.loadAnimation({
        container: box.current as unknown as HTMLElement,
        renderer: 'svg',
        loop: isLooping,
        // The player changes what it is given.
        animationData: structuredClone(animation),
        rendererSettings: { preserveAspectRatio: aspects[resizeMode] },
      });
      playing.addEventListener('complete', () => latest.current.onFinish?.());
      playing.addEventListener('error', () => latest.current.onFail?.());
      playing.addEventListener('data_failed', () => latest.current.onFail?.());
      item.current = playing;
    };
    // The player is heavy, and gives way to what the page is doing.
    const waiting = requestIdleCallback(() => play().catch(() => latest.current.onFail?.()), {
      timeout: 300,
    });
    return () => {
      isGone = true;
      cancelIdleCallback(waiting);
      item.current?.destroy();
      item.current = null;
    };
  }, [animation, isLooping, resizeMode]);

  return <View ref={box} style={style} />;
}
