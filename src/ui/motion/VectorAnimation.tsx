/*
 * Wraps Lottie's native player, which starts by itself; `play` on the ref starts it again on
 * request.
 */
import LottieView from 'lottie-react-native';
import { useImperativeHandle, useRef } from 'react';
import type { VectorAnimationProps } from './VectorAnimation.types';

/** Plays a vector animation once it is visible. */
export function VectorAnimation({
  animation,
  isLooping = false,
  resizeMode = 'contain',
  style,
  onFinish,
  onFail,
  ref,
}: VectorAnimationProps) {
  const player = useRef<LottieView>(null);
  // The handle is made once and looks up the player at each call, so `play` does nothing while no
  // player is mounted.
  useImperativeHandle(ref, () => ({ play: () => player.current?.play() }), []);
  return (
    <LottieView
      ref={player}
      source={animation}
      autoPlay
      loop={isLooping}
      resizeMode={resizeMode}
      style={style}
      onAnimationFinish={(isCancelled) => {
        if (!isCancelled) onFinish?.();
      }}
      onAnimationFailure={onFail}
    />
  );
}
