import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { ignoreFailure } from '@/foundation/tracking/ignoreFailure';
import { useEvent } from '@/foundation/useEvent';
import type { VideoFrameProps } from './VideoFrame.types';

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
  const hasProgress = onProgress !== undefined;
  // Another address creates another player.
  const player = useVideoPlayer(address || null, (created) => {
    created.audioMixingMode = 'mixWithOthers';
    created.bufferOptions = { waitsToMinimizeStalling: false };
    created.timeUpdateEventInterval = hasProgress ? 0.033 : 0;
  });

  useEffect(() => {
    player.muted = isMuted;
    player.loop = isRepeating;
  }, [player, isMuted, isRepeating]);

  /** Whether the video should be playing. */
  const isWanted = useRef(false);
  // The handle outlives the player, and a released player throws on every call.
  const control = useEvent((step: (current: typeof player) => void | Promise<void>) =>
    ignoreFailure(() => step(player)),
  );
  const start = useEvent(() =>
    control((current) => {
      // After an error, such as a lost connection, the player has to load the video again. It plays
      // once it is ready.
      if (current.status === 'error') return current.replaceAsync(address);
      current.play();
    }),
  );
  useImperativeHandle(
    ref,
    () => ({
      seek: (seconds) =>
        control((current) => {
          current.currentTime = seconds;
        }),
      pause: () => {
        isWanted.current = false;
        control((current) => current.pause());
      },
      resume: () => {
        isWanted.current = true;
        start();
      },
    }),
    [],
  );

  const load = useEvent(() => onLoad({ duration: player.duration }));
  const reportProgress = useEvent((currentTime: number) => onProgress?.({ currentTime }));
  const reportState = useEvent(onPlaybackStateChanged);
  const reportBuffering = useEvent(onBuffer);
  const end = useEvent(onEnd);
  const fail = useEvent(onError);
  useEffect(() => {
    let isLoaded = false;
    isWanted.current = false;
    // The player becomes ready after each buffering, but the video loads only once.
    const ready = () => {
      if (!isLoaded) load();
      isLoaded = true;
      // iOS pauses a video that runs out of data and doesn't resume it.
      if (isWanted.current) player.play();
    };
    // A local file may be ready before this effect subscribes.
    if (player.status === 'readyToPlay') ready();
    const listeners = [
      player.addListener('statusChange', ({ status }) => {
        if (status === 'error') return fail();
        reportBuffering({ isBuffering: status === 'loading' });
        if (status === 'readyToPlay') ready();
      }),
      player.addListener('playingChange', ({ isPlaying }) => reportState({ isPlaying })),
      player.addListener('timeUpdate', ({ currentTime }) => {
        // Android keeps reporting the time of a paused video.
        if (player.playing) reportProgress(currentTime);
      }),
      player.addListener('playToEnd', () => end()),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, [player]);

  return (
    <VideoView
      player={player}
      style={StyleSheet.absoluteFill}
      contentFit={resizeMode}
      nativeControls={false}
      // The default surface view ignores rounded corners and opacity.
      surfaceType="textureView"
      pointerEvents="none"
      onFirstFrameRender={onFirstFrame}
    />
  );
}
