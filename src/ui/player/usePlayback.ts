import { type RefObject, useEffect, useRef, useState } from 'react';
import { useAnimatedValue } from '../motion/useAnimatedValue';
import type { VideoHandle } from './VideoFrame.types';

/** How long the controls stay while a video plays. */
const CONTROLS_TIME = 2000;
/** Who lets go of the slider at its end still sees the video end. */
const LAST_MOMENT = 0.1;

export type Playback = ReturnType<typeof usePlayback>;

/** What a player does and shows. The video itself only follows its commands. */
export function usePlayback(video: RefObject<VideoHandle | null>, startSecond: number) {
  const [duration, setDuration] = useState(0);
  const [elapsed, setElapsed] = useState(startSecond);
  const [isPlaying, setIsPlaying] = useState(false);
  const [isSliding, setIsSliding] = useState(false);
  /** A finger is on the controls. They stay: without them nobody would hear it lift. */
  const [isHeld, setIsHeld] = useState(false);
  const isTouched = isHeld || isSliding;
  const [hasControls, setHasControls] = useState(false);
  /** Counts the touches after which the controls stay for their full time once more. */
  const [touches, setTouches] = useState(0);
  /** Of the duration, from 0 to 1. It moves 30 times a second, without drawing anything else. */
  const position = useAnimatedValue(0);

  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Keeps the controls at once: their time may run out before the next drawing. */
  const stay = () => {
    clearTimeout(hiding.current);
    setHasControls(true);
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: a touch begins the time anew
  useEffect(() => {
    if (!hasControls || !isPlaying || isTouched) return;
    hiding.current = setTimeout(() => setHasControls(false), CONTROLS_TIME);
    return () => clearTimeout(hiding.current);
  }, [hasControls, isPlaying, isTouched, touches]);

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
      // Nobody heard a finger lift that was on them when the video was given up.
      setIsHeld(false);
      setIsSliding(false);
      show(startSecond, length);
      if (startSecond > 0) video.current?.seek(startSecond);
      if (isAutoPlay) return play();
      setIsPlaying(false);
      // Whoever steers the video by its handle may have started it already.
      if (startSecond > 0) video.current?.pause();
    },
    progress(second: number) {
      if (!isSliding) show(second);
    },
    /** From its start on, or back to it. */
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
    /** Holds the video at a part of its duration until the finger lifts. */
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
