/*
 * Describes what a player of vector animations accepts and the part of a Lottie file it reads.
 */
import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type AnimationData = {
  v: string;
  /**
   * Frames per second: with `ip` 0, `op` 60 and `fr` 30, one run lasts 2 seconds.
   */
  fr: number;
  ip: number;
  op: number;
  w: number;
  h: number;
  assets: object[];
  layers: object[];
};

export type AnimationHandle = { play: () => void };

export type VectorAnimationProps = {
  animation: AnimationData;
  isLooping?: boolean;
  resizeMode?: 'contain' | 'cover';
  style?: StyleProp<ViewStyle>;
  onFinish?: () => void;
  /** The animation failed to load; `onFinish` won't be called. */
  onFail?: () => void;
  ref?: Ref<AnimationHandle>;
};
