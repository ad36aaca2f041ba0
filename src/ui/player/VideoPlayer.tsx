import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { EventParams } from '@/foundation/tracking/events';
import { useEvent } from '@/foundation/useEvent';
import { useStore } from '@/stores/root';
import { Loader } from '../basic/Loader';
import { Image } from '../picture/Image';
import { isCovered, useLayer } from '../window/layers';
import { usePlayback } from './usePlayback';
import { usePlayReport } from './usePlayReport';
import { VideoControls } from './VideoControls';
import { VideoFrame } from './VideoFrame';
import type {
  BufferEvent,
  LoadEvent,
  PlaybackStateEvent,
  ProgressEvent,
  VideoHandle,
} from './VideoFrame.types';
import { VolumeButton } from './VolumeButton';

export type { VideoHandle };

type VideoPlayerProps = {
  /** An address or local file. Without one nothing loads. */
  videoUrl?: string;
  /** Shown until the video is ready. */
  thumbnailUrl?: string;
  isAutoPlay?: boolean;
  /** The start time in seconds. */
  seekTo?: number;
  /** Shows buttons, slider and times over the video. */
  controls?: boolean;
  repeat?: boolean;
  resizeMode?: 'cover' | 'contain';
  style?: StyleProp<ViewStyle>;
  /** Hides the small volume button that players without controls have. */
  isUpload?: boolean;
  /** Statistics event for the first play; none without it. */
  trackProps?: EventParams['video_play'];
  /** Called with the handle that controls the video, and with null when the player unmounts. */
  getRef?: (handle: VideoHandle | null) => void;
  onLoad?: (event: LoadEvent) => void;
  onBuffer?: (event: BufferEvent) => void;
  onPlaybackStateChanged?: (event: PlaybackStateEvent) => void;
  /** Needs `controls`. */
  onProgress?: (event: ProgressEvent) => void;
  onEnd?: () => void;
  onError?: () => void;
  /** Called to stop surrounding lists from scrolling, and to allow it again. */
  setIsDisabledScroll?: (isDisabled: boolean) => void;
};

/** The app's video player; use it for every video. It loads only while its screen is visible. */
export const VideoPlayer = observer(function VideoPlayer({
  videoUrl = '',
  thumbnailUrl = '',
  isAutoPlay = false,
  seekTo = 0,
  controls = false,
  repeat = false,
  resizeMode = 'cover',
  style,
  isUpload = false,
  trackProps,
  getRef,
  onLoad,
  onBuffer,
  onPlaybackStateChanged,
  onProgress,
  onEnd,
  onError,
  setIsDisabledScroll,
}: VideoPlayerProps) {
  const { DataStore, MediaStore } = useStore();
  const isFocused = useIsFocused();
  const layer = useLayer();
  const isVisible = isFocused && DataStore.appStateVisible === 'active' && !isCovered(layer);
  const address = isVisible ? videoUrl : '';

  const video = useRef<VideoHandle>(null);
  const playback = usePlayback(video, seekTo);
  const reportPlay = usePlayReport(trackProps);
  const [isWaiting, setIsWaiting] = useState(true);
  const [shownAddress, setShownAddress] = useState('');
  // The screen was hidden: the video will load again, and the thumbnail covers it until then.
  if (shownAddress && !address) {
    setShownAddress('');
    setIsWaiting(true);
  }

  const passHandle = useEvent((handle: VideoHandle | null) => getRef?.(handle));
  useEffect(() => {
    passHandle(video.current);
    return () => passHandle(null);
  }, []);

  const freeScroll = useEvent(() => setIsDisabledScroll?.(false));
  useEffect(() => {
    if (isVisible) freeScroll();
  }, [isVisible]);

  const followAutoPlay = useEvent(playback.restart);
  const lastAutoPlay = useRef(isAutoPlay);
  useEffect(() => {
    if (lastAutoPlay.current === isAutoPlay) return;
    lastAutoPlay.current = isAutoPlay;
    followAutoPlay(isAutoPlay);
  }, [isAutoPlay]);

  return (
    <View style={[styles.player, style]}>
      <VideoFrame
        ref={video}
        address={address}
        isMuted={MediaStore.videoVolume === 0}
        isRepeating={repeat}
        resizeMode={resizeMode}
        onLoad={(event) => {
          setIsWaiting(false);
          playback.load(event.duration || 0, isAutoPlay);
          onLoad?.(event);
        }}
        onFirstFrame={() => setShownAddress(address)}
        onProgress={
          controls
            ? (event) => {
                playback.progress(event.currentTime);
                onProgress?.(event);
              }
            : undefined
        }
        onPlaybackStateChanged={(event) => {
          onPlaybackStateChanged?.(event);
          if (event.isPlaying) reportPlay();
        }}
        onBuffer={(event) => onBuffer?.(event)}
        onEnd={() => {
          playback.end(repeat);
          onEnd?.();
        }}
        onError={() => {
          setIsWaiting(false);
          playback.fail();
          onError?.();
        }}
      />
      {thumbnailUrl !== '' && (!address || address !== shownAddress) && (
        <View style={StyleSheet.absoluteFill} pointerEvents="none">
          <Image source={{ uri: thumbnailUrl }} style={styles.still} resizeMode={resizeMode} />
        </View>
      )}
      {controls && address && isWaiting && (
        <View style={styles.waiting} pointerEvents="none">
          <Loader />
        </View>
      )}
      {/* Without a video there is nothing to press, and nothing that browsers should focus. */}
      {controls && address && !isWaiting && playback.duration > 0 && (
        <VideoControls playback={playback} onHold={(isHeld) => setIsDisabledScroll?.(isHeld)} />
      )}
      {!controls && !isUpload && <VolumeButton size={20} style={styles.volume} />}
    </View>
  );
});

const styles = StyleSheet.create({
  player: { overflow: 'hidden' },
  waiting: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  still: { width: '100%', height: '100%' },
  volume: { position: 'absolute', right: 12, bottom: 12 },
});
