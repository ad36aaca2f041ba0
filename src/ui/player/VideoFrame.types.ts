import type { Ref } from 'react';

export type VideoHandle = {
  /** Seeks to an exact second. */
  seek: (seconds: number) => void;
  pause: () => void;
  resume: () => void;
};

export type LoadEvent = { duration: number };
export type ProgressEvent = { currentTime: number };
export type PlaybackStateEvent = { isPlaying: boolean };
export type BufferEvent = { isBuffering: boolean };

export type VideoFrameProps = {
  ref: Ref<VideoHandle>;
  /** The video loads paused. An empty address loads nothing. */
  address: string;
  isMuted: boolean;
  isRepeating: boolean;
  resizeMode: 'cover' | 'contain';
  onLoad: (event: LoadEvent) => void;
  /** The first frame is visible. */
  onFirstFrame: () => void;
  /** Called 30 times a second while the video plays. */
  onProgress?: (event: ProgressEvent) => void;
  onPlaybackStateChanged: (event: PlaybackStateEvent) => void;
  onBuffer: (event: BufferEvent) => void;
  onEnd: () => void;
  onError: () => void;
};
