import type { Ref } from 'react';

export type VideoHandle = {
  /** Goes to a second, exactly. */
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
  /** Loads paused; with an empty address nothing does. */
  address: string;
  isMuted: boolean;
  isRepeating: boolean;
  resizeMode: 'cover' | 'contain';
  onLoad: (event: LoadEvent) => void;
  /** There is something to see. */
  onFirstFrame: () => void;
  /** Asked for 30 times a second while the video plays; not at all when left out. */
  onProgress?: (event: ProgressEvent) => void;
  onPlaybackStateChanged: (event: PlaybackStateEvent) => void;
  onBuffer: (event: BufferEvent) => void;
  onEnd: () => void;
  onError: () => void;
};
