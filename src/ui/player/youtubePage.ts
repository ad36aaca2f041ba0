/*
 * Builds the HTML of a page that holds one embedded YouTube player and connects it to the app.
 * Commands come in through the page's `run`, and events go out through `post` as the JSON text of
 * a `YoutubeEvent`. Video and settings are written into the text, so changing them takes a new
 * page.
 */
import { VIDEO_SITE_PLAYER_URL } from '@/foundation/config';
import { postFunction } from '../webview/inlinePage';

export type YoutubeCommand = 'play' | 'pause' | 'sendSecond';

/** Messages from the page to the app. Other player states are ignored. */
export type YoutubeEvent = {
  name: 'ready' | 'cued' | 'playing' | 'paused' | 'ended' | 'error' | 'second';
  /**
   * Sent only with the name 'second', as the answer to `sendSecond`; `JSON.stringify` drops it
   * from the other messages.
   */
  second?: number;
};

export type YoutubePageOptions = {
  /** Contains only letters, digits, "-" and "_". */
  id: string;
  hasControls: boolean;
  mayFillScreen: boolean;
  isLooping: boolean;
};

/** An HTML page with the video site's player, which takes commands through `run`. */
export function youtubePage({
  id,
  hasControls,
  mayFillScreen,
  isLooping,
}: YoutubePageOptions): string {
  // The flags become 0 or 1, as the player expects. Without looping, the spread of `false` adds no
  // `playlist`.
  const settings = {
    controls: Number(hasControls),
    fs: Number(mayFillScreen),
    loop: Number(isLooping),
    // The player loops a single video only as a playlist.
    ...(isLooping && { playlist: id }),
    playsinline: 1,
    rel: 0,
  };
  // The player's script comes last because it calls `onYouTubeIframeAPIReady`, which must exist by
  // then. `player` is set only in `onReady`: before that, `run` drops play and pause, and answers
  // `sendSecond` with 0. `run('play', 90)` seeks to 90 first, while a second of 0 or none plays on
  // from the current position.
  return `<!doctype html>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body, #player { width: 100%; height: 100%; margin: 0; border: 0; background: #000 }</style>
<body>
<div id="player"></div>
<script>
const states = { 0: 'ended', 1: 'playing', 2: 'paused', 5: 'cued' };
let player;
${postFunction}
const send = (name, second) => post(JSON.stringify({ name, second }));
function onYouTubeIframeAPIReady() {
  const made = new YT.Player('player', {
    videoId: '${id}',
    width: '100%',
    height: '100%',
    playerVars: { ...${JSON.stringify(settings)}, origin: self.origin },
    events: {
      onReady() {
        player = made;
        player.mute();
        send('ready');
      },
      onStateChange({ data }) {
        if (data in states) send(states[data]);
      },
      onError() {
        send('error');
      },
    },
  });
}
function run(command, second) {
  if (command === 'sendSecond') return send('second', player ? player.getCurrentTime() : 0);
  if (!player) return;
  if (command === 'pause') return player.pauseVideo();
  if (second > 0) player.seekTo(second, true);
  player.playVideo();
}
</script>
<script src="${VIDEO_SITE_PLAYER_URL}" onerror="send('error')"></script>
</body>`;
}
