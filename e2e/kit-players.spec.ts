import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { mockVideoSite, playerStates } from './lib/videoSite';
import { videos } from './lib/videos';
import { webPage } from './lib/webPage';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

test('a video plays, pauses and can be moved with its slider', async ({ app, page }) => {
  const reports: string[] = [];
  page.on('console', (message) => {
    if (message.text().includes('video_play')) reports.push(message.text());
  });
  await app.open('/?gallery=Video');
  const slider = page.getByRole('slider', { name: '재생 위치' });
  const first = async () => (await videos(page))[0];
  const box = await slider.boundingBox();
  if (!box) throw new Error('the slider is not drawn');
  const at = (part: number) => [box.x + box.width * part, box.y + box.height / 2] as const;

  await button(page, '재생').click();
  // The controls hide while the video plays, and a tap shows them again.
  await expect(slider).toHaveCount(0);
  await expect.poll(async () => (await first())?.second).toBeGreaterThan(1);
  await button(page, '동영상 조작 버튼 보기').click();
  await expect(slider).toHaveAttribute('aria-valuenow', /[1-7]/);

  await page.mouse.move(...at(0.1));
  await page.mouse.down();
  await page.mouse.move(...at(0.8), { steps: 5 });
  await expect(slider).toHaveAttribute('aria-valuenow', '6');
  expect(await first()).toMatchObject({ second: expect.closeTo(6.4, 0), isPlaying: false });
  await app.screenshot('video-slider');
  await page.mouse.up();
  await expect.poll(first).toMatchObject({ isPlaying: true });

  // After its end the video is back at the start, paused and with its controls visible.
  await expect(button(page, '재생')).toBeVisible();
  expect(await first()).toMatchObject({ second: 0, isPlaying: false });
  expect(reports).toHaveLength(1);
});

// Browsers have a player of their own.
test('a video that has lost its connection can be played again', {
  tag: ['@android', '@ios'],
}, async ({ app, page }) => {
  await app.open('/?gallery=Video');
  const first = async () => (await videos(page))[0];
  await button(page, '재생').click();
  // The controls hide while it plays.
  await expect(button(page, '일시 정지')).toHaveCount(0);
  await expect.poll(first).toMatchObject({ isPlaying: true });
  await page
    .locator('video')
    .first()
    .evaluate((video: HTMLVideoElement) => {
      video.src = '/lost.mp4';
    });
  await expect.poll(first).toMatchObject({ isPlaying: false });
  await button(page, '동영상 조작 버튼 보기').click();
  await button(page, '재생').click();
  await expect.poll(first).toMatchObject({ isPlaying: true, second: expect.closeTo(1, 0) });
});

test('the sound button of one video applies to all videos', async ({ app, page }) => {
  await app.open('/?gallery=Video');
  const muted = async () => (await videos(page)).map((video) => video.isMuted);
  await expect(button(page, '소리 켜기')).toHaveCount(2);
  expect(await muted()).toEqual([true, true, true]);
  await button(page, '소리 켜기').last().click();
  expect(await muted()).toEqual([false, false, false]);
  await button(page, '소리 끄기').first().click();
  expect(await muted()).toEqual([true, true, true]);
});

test('videos are unloaded while the app is in the background, and a missing one reports an error', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Video');
  const sources = async () => (await videos(page)).map((video) => video.isLoaded);
  await expect(page.getByTestId('events')).toContainText('오류');
  await button(page, '동영상 이어 보기').click();
  await expect.poll(async () => (await videos(page))[1]?.second).toBeGreaterThan(0.1);

  await button(page, '앱 뒤로 보내기').click();
  expect(await sources()).toEqual([false, false, false]);
  await button(page, '앱 다시 열기').click();
  expect(await sources()).toEqual([true, true, true]);
  await expect.poll(async () => (await videos(page))[1]?.isPlaying).toBe(false);
});

test.describe('the video site', () => {
  test.beforeEach(async ({ page, app }) => {
    await mockVideoSite(page);
    await app.open('/?gallery=Youtube');
  });
  const players = (page: Page) => expect.poll(() => playerStates(page));

  test("opening a video in the web view continues it at the player's position", async ({
    app,
    page,
  }) => {
    await players(page).toContain('ridge muted 0');
    await app.screenshot('youtube');
    await button(page, '유튜브 열기').first().click();
    const site = webPage(page).getByText('https://www.youtube.com/watch?v=ridge&t=90s&t=42.5s');
    await expect(site).toBeVisible();
    await players(page).toContain('ridge paused 0');

    // Switching to another app unloads the player but keeps the web view open.
    await page.getByText('앱 뒤로 보내기').dispatchEvent('click');
    await players(page).toEqual([]);
    await expect(site).toBeVisible();
  });

  test('a video link can be submitted only once its video has loaded', async ({ page }) => {
    const type = (link: string) => page.getByRole('textbox', { name: '유튜브 링크' }).fill(link);
    const ready = page.getByText('올릴 수 있음');
    const notReady = page.getByText('올릴 수 없음');
    // The page shows two other videos besides the preview.
    const shown = button(page, '유튜브 열기');

    await type('https://youtu.be/lake');
    await expect(ready).toBeVisible();
    await expect(shown).toHaveCount(3);

    await type('https://youtu.be/gone');
    await expect(notReady).toBeVisible();
    await players(page).toHaveLength(3);
    await expect(shown).toHaveCount(2);

    await type('youtube.com/watch?v=forest');
    await expect(ready).toBeVisible();
    await type('https://youtu.be/"-alert(1)-"');
    await expect(notReady).toBeVisible();
    await players(page).toHaveLength(2);

    await type('youtu.be/lake');
    await expect(ready).toBeVisible();
    await button(page, '앱 뒤로 보내기').click();
    await expect(notReady).toBeVisible();
    await players(page).toEqual([]);
    await button(page, '앱 다시 열기').click();
    await expect(ready).toBeVisible();
  });

  test('a video without controls starts with a tap, at the time given in its link', async ({
    app,
    page,
  }) => {
    await players(page).toContain('valley muted 0');
    await button(page, '재생').click();
    await players(page).toContain('valley playing 12');
    await app.screenshot('youtube-shorts');
    await button(page, '일시 정지').click();
    await players(page).toContain('valley paused 12');
  });
});
