import type { Ref } from 'react';
import type { YoutubeCommand, YoutubeEvent } from './youtubePage';

export type YoutubeHandle = {
  /** `second` is where a play begins; 0 goes on where the video stands. */
  run: (command: YoutubeCommand, second?: number) => void;
};

export type YoutubeFrameProps = {
  ref: Ref<YoutubeHandle>;
  /** The page's text, not its address. */
  page: string;
  mayFillScreen: boolean;
  onEvent: (event: YoutubeEvent) => void;
};
