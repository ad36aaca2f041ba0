import { type RefObject, useEffect, useRef, useState } from 'react';
import { useScreenReader } from '@/platform/window/screenReader';
import { useAnimatedValue } from '../motion/useAnimatedValue';
import type { VideoHandle } from './VideoFrame.types';

/** Milliseconds for which the controls stay visible while a video plays. */
const CONTROLS_TIME = 2000;
/** Seconds before the end at which the slider stops, so that the video still ends by itself. */
const LAST_MOMENT = 0.1;

export type Playback = ReturnType<typeof usePlayback>;

/** The state of a player and its controls; the video element only executes commands. */
export function usePlayback(video: RefObject<VideoHandle | null>, startSecond: number) {
  const [duration, setDuration] = useState(0);
  const [elapsed, setElapsed] = useState(startSecond);
  const [isPlaying, setIsPlaying] = useState(false);
  const [isSliding, setIsSliding] = useState(false);
  /**
   * The controls are being touched. They stay visible, because a hidden control can't report the
   * release.
   */
  const [isHeld, setIsHeld] = useState(false);
  const isTouched = isHeld || isSliding;
  // A screen reader takes long to get to the controls.
  const isReadOut = useScreenReader();
  const [hasControls, setHasControls] = useState(false);
  /** Each touch restarts the timer that hides the controls. */
  const [touches, setTouches] = useState(0);
  /** From 0 to 1. Updates 30 times a second without a re-render. */
  const position = useAnimatedValue(0);

  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Cancels the timer at once: it could fire before the next render. */
  const stay = () => {
    clearTimeout(hiding.current);
    setHasControls(true);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: a touch restarts the timer
  useEffect(() => {
    if (!hasControls || !isPlaying || isTouched || isReadOut) return;
    hiding.current = setTimeout(() => setHasControls(false), CONTROLS_TIME);
    return () => clearTimeout(hiding.current);
  }, [hasControls, isPlaying, isTouched, isReadOut, touches]);

  const show = (second: number, length = duration) => {
    setElapsed(Math.floor(second));
    position.setValue(length > 0 ? second / length : 0);
  };
  const play = () => {
    setIsPlaying(true);
    video.current?.resume();
  };
  const pause = () => {
    setIsPlaying(false);
    video.current?.pause();
  };
  const goTo = (second: number) => {
    show(second);
    video.current?.seek(second);
  };

  return {
    duration,
    elapsed,
    isPlaying,
    isSliding,
    hasControls,
    position,

    load(length: number, isAutoPlay: boolean) {
      setDuration(length);
      setHasControls(true);
      // If the video was unloaded during a touch, the release wasn't reported.
      setIsHeld(false);
      setIsSliding(false);
      show(startSecond, length);
      if (startSecond > 0) video.current?.seek(startSecond);
      if (isAutoPlay) return play();
      setIsPlaying(false);
      // The owner of the handle may have started the video already.
      if (startSecond > 0) video.current?.pause();
    },
    progress(second: number) {
      if (!isSliding) show(second);
    },
    /** Plays from the beginning, or pauses there. */
    restart(isAutoPlay: boolean) {
      goTo(0);
      if (isAutoPlay) play();
      else pause();
    },
    end(isRepeating: boolean) {
      if (isRepeating) return show(0);
      stay();
      goTo(0);
      pause();
    },
    fail() {
      goTo(0);
      pause();
    },

    toggleControls() {
      if (!isTouched) setHasControls(!hasControls);
    },
    hold(isOn: boolean) {
      if (isOn) stay();
      setIsHeld(isOn);
    },
    togglePlay() {
      stay();
      if (isPlaying) pause();
      else play();
    },
    keepControls() {
      stay();
      setTouches((last) => last + 1);
    },
    /** Seeks while the slider is dragged, pausing the video until the release. */
    slide(part: number) {
      stay();
      setIsSliding(true);
      video.current?.pause();
      goTo(Math.max(0, Math.min(part * duration, duration - LAST_MOMENT)));
    },
    endSliding() {
      setIsSliding(false);
      if (isPlaying) video.current?.resume();
    },
  };
}
