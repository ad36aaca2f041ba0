import type { Ref } from 'react';
import type { YoutubeCommand, YoutubeEvent } from './youtubePage';

export type YoutubeHandle = {
  /** `second` is the start time; 0 continues at the current position. */
  run: (command: YoutubeCommand, second?: number) => void;
};

export type YoutubeFrameProps = {
  ref: Ref<YoutubeHandle>;
  /** The page's HTML, not its address. */
  page: string;
  mayFillScreen: boolean;
  onEvent: (event: YoutubeEvent) => void;
};
