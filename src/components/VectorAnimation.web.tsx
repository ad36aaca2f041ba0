/*
 * Plays a Lottie animation as SVG in a browser. An effect hands the view's DOM element to the
 * player and keeps the running item in a ref, through which `play` on the caller's ref starts it
 * again from frame 0.
 */
import player, { type AnimationItem } from 'lottie-web/build/player/lottie_light';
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
  // The listeners read the callbacks through this ref, so new ones from the parent take effect
  // without reloading the animation.
  const latest = useRef({ onFinish, onFail });
  latest.current = { onFinish, onFail };
  useImperativeHandle(ref, () => ({ play: () => item.current?.goToAndPlay(0) }), []);

  useEffect(() => {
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
    // Runs on unmount and before each reload, so the old drawing is gone before another enters the
    // same box.
    return () => playing.destroy();
  }, [animation, isLooping, resizeMode]);

  return <View ref={box} style={style} />;
}
