import type { Page } from '@playwright/test';

/** Mocks the site's player: it shows the calls that it receives, and a button to play. */
function playerScript() {
  type Options = {
    videoId: string;
    playerVars: object;
    events: Record<'onReady' | 'onError' | 'onStateChange', (event: { data: number }) => void>;
  };
  class Player {
    second = 0;
    place: HTMLElement;
    options: Options;
    constructor(id: string, options: Options) {
      this.options = options;
      this.place = document.getElementById(id) as HTMLElement;
      this.place.style.color = 'white';
      const start = document.createElement('button');
      start.textContent = 'play';
      start.onclick = () => this.playVideo();
      document.body.append(start);
      const isMissing = options.videoId === 'gone';
      setTimeout(() => options.events[isMissing ? 'onError' : 'onReady']({ data: 100 }));
    }
    show(state: string) {
      this.place.textContent = `${this.options.videoId} ${state} ${this.second}`;
    }
    mute() {
      this.show('muted');
    }
    seekTo(second: number) {
      this.second = second;
    }
    getCurrentTime() {
      return this.second + 42.5;
    }
    playVideo() {
      this.show('playing');
      this.options.events.onStateChange({ data: 1 });
    }
    pauseVideo() {
      this.show('paused');
      this.options.events.onStateChange({ data: 2 });
    }
  }
  Object.assign(window, { YT: { Player } });
  (window as unknown as { onYouTubeIframeAPIReady: () => void }).onYouTubeIframeAPIReady();
}

/** Replaces the video site, whose pages show their address. It has every video except "gone". */
export const mockVideoSite = (page: Page) =>
  page.route('https://www.youtube.com/**', (route) =>
    route.request().url().endsWith('/iframe_api')
      ? route.fulfill({ contentType: 'text/javascript', body: `(${playerScript})()` })
      : route.fulfill({ contentType: 'text/html', body: route.request().url() }),
  );

/** What the players on the screen show: their video, its state and its second. */
export async function playerStates(page: Page): Promise<string[]> {
  const shown = page.frames().map((frame) => frame.locator('#player').allTextContents());
  // A frame may be removed meanwhile.
  return (await Promise.allSettled(shown)).flatMap((each) =>
    each.status === 'fulfilled' ? each.value : [],
  );
}
