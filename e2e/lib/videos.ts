import type { Page } from '@playwright/test';

/** The state of all videos on the screen, in their order. */
export const videos = (page: Page) =>
  page.locator('video').evaluateAll((elements) =>
    (elements as HTMLVideoElement[]).map((video) => ({
      second: video.currentTime,
      isPlaying: !video.paused,
      isMuted: video.muted,
      isLoaded: video.hasAttribute('src'),
    })),
  );

export const countPlayingVideos = async (page: Page) =>
  (await videos(page)).filter(({ isPlaying, isLoaded }) => isPlaying && isLoaded).length;
