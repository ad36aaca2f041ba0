/*
 * Plays a video in a `<video>` element and turns its DOM events into the callbacks of
 * `VideoFrameProps`. One effect sets and clears the source, another reports progress on a timer,
 * and the handle seeks, pauses and resumes. Loading doesn't start playback; that takes a call of
 * `resume`.
 */
import { useEffect, useImperativeHandle, useRef } from 'react';
import { ignoreFailure } from '@/foundation/tracking/ignoreFailure';
import { useEvent } from '@/foundation/useEvent';
import type { VideoFrameProps } from './VideoFrame.types';

/** The browser's own video element, because expo-video leaves rejected `play()` calls uncaught. */
export function VideoFrame({
  ref,
  address,
  isMuted,
  isRepeating,
  resizeMode,
  onLoad,
  onFirstFrame,
  onProgress,
  onPlaybackStateChanged,
  onBuffer,
  onEnd,
  onError,
}: VideoFrameProps) {
  // Null before mounting and after unmounting, so each use checks it.
  const element = useRef<HTMLVideoElement>(null);

  useImperativeHandle(
    ref,
    () => ({
      seek: (seconds) => {
        if (element.current) element.current.currentTime = seconds;
      },
      pause: () => element.current?.pause(),
      // `play()` rejects if the video is paused or removed meanwhile.
      resume: () => ignoreFailure(() => element.current?.play()),
    }),
    [],
  );

  // The source is set here rather than as a prop so that the cleanup can take it away. For another
  // address the cleanup runs first, then the new source is set; an empty address leaves the
  // element without one.
  useEffect(() => {
    const video = element.current;
    if (!video || !address) return;
    video.src = address;
    return () => {
      // The attribute has to go first, because `load()` would otherwise fetch the same video
      // again.
      video.removeAttribute('src');
      // Cancels the download.
      video.load();
    };
  }, [address]);

  const reportProgress = useEvent(() => {
    const video = element.current;
    if (video && !video.paused) onProgress?.({ currentTime: video.currentTime });
  });
  const hasProgress = onProgress !== undefined;
  // Depends on whether there is a callback, not on which one, so a parent that passes a new
  // function on each render doesn't restart the timer.
  useEffect(() => {
    if (!hasProgress) return;
    // 33 ms makes about 30 reports a second.
    const timer = setInterval(() => reportProgress(), 33);
    return () => clearInterval(timer);
  }, [hasProgress]);

  // `playing` also fires when playback continues after buffering, so `isPlaying: true` can be
  // reported twice without a pause between.
  return (
    <video
      ref={element}
      muted={isMuted}
      loop={isRepeating}
      playsInline
      preload="auto"
      style={{ position: 'absolute', width: '100%', height: '100%', objectFit: resizeMode }}
      onLoadedMetadata={({ currentTarget }) => onLoad({ duration: currentTarget.duration })}
      onLoadedData={onFirstFrame}
      onPlaying={() => onPlaybackStateChanged({ isPlaying: true })}
      onPause={() => onPlaybackStateChanged({ isPlaying: false })}
      onWaiting={() => onBuffer({ isBuffering: true })}
      onCanPlay={() => onBuffer({ isBuffering: false })}
      onEnded={onEnd}
      onError={onError}
    />
  );
}
