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
  // Another address makes another player.
  const player = useVideoPlayer(address || null, (created) => {
    created.audioMixingMode = 'mixWithOthers';
    created.bufferOptions = { waitsToMinimizeStalling: false };
    created.timeUpdateEventInterval = hasProgress ? 0.033 : 0;
  });

  useEffect(() => {
    player.muted = isMuted;
    player.loop = isRepeating;
  }, [player, isMuted, isRepeating]);

  /** Told to play, and not to pause since. */
  const isWanted = useRef(false);
  // The handle outlives the players. One that has been taken away throws at every touch.
  const steer = useEvent((step: (current: typeof player) => void) =>
    ignoreFailure(() => step(player)),
  );
  useImperativeHandle(
    ref,
    () => ({
      seek: (seconds) =>
        steer((current) => {
          current.currentTime = seconds;
        }),
      pause: () => {
        isWanted.current = false;
        steer((current) => current.pause());
      },
      resume: () => {
        isWanted.current = true;
        steer((current) => current.play());
      },
    }),
    [],
  );

  const load = useEvent(() => onLoad({ duration: player.duration }));
  const tellProgress = useEvent((currentTime: number) => onProgress?.({ currentTime }));
  const tellState = useEvent(onPlaybackStateChanged);
  const tellBuffer = useEvent(onBuffer);
  const end = useEvent(onEnd);
  const fail = useEvent(onError);
  useEffect(() => {
    let isLoaded = false;
    isWanted.current = false;
    // A player is ready again after each wait for the network, but it has loaded only once.
    const ready = () => {
      if (!isLoaded) load();
      isLoaded = true;
      // iOS pauses a video that has to wait, and leaves it so.
      if (isWanted.current) player.play();
    };
    // A file on the phone may have been faster than this effect.
    if (player.status === 'readyToPlay') ready();
    const listeners = [
      player.addListener('statusChange', ({ status }) => {
        if (status === 'error') return fail();
        tellBuffer({ isBuffering: status === 'loading' });
        if (status === 'readyToPlay') ready();
      }),
      player.addListener('playingChange', ({ isPlaying }) => tellState({ isPlaying })),
      player.addListener('timeUpdate', ({ currentTime }) => {
        // Android goes on telling the time of a paused video.
        if (player.playing) tellProgress(currentTime);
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
      // The other kind is neither clipped by round corners nor faded with its window.
      surfaceType="textureView"
      pointerEvents="none"
      onFirstFrameRender={onFirstFrame}
    />
  );
}
