import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { pinch, swipe } from './lib/gestures';
import { control, press } from './lib/screen';

const swipeLeft = (page: Page) => swipe(page, [[340, 420]], [[60, 420]]);

const photo = (page: Page, number: number) =>
  page.getByRole('img', { name: `사진 ${number}`, exact: true });

/** Opens a viewer that fades in: until one sees it, an iPhone's fingers touch what lies below. */
async function openViewer(page: Page, name: string) {
  await press(page, name);
  await control(page, '닫기').click({ trial: true });
}

test('pictures can be swiped and zoomed, and swiping a zoomed picture does not turn the page', {
  tag: '@native',
}, async ({ app, build, page }) => {
  await app.open('/?gallery=Viewer');
  await openViewer(page, '사진 세 장');
  await expect(photo(page, 2)).toBeInViewport({ ratio: 0.99 });

  const edges = async () => {
    const { x, width } = (await photo(page, 2).boundingBox()) ?? { x: 0, width: 0 };
    return { left: Math.round(x), right: Math.round(x + width) };
  };
  await pinch(page, 40, 100);
  await expect.poll(async () => (await edges()).right).toBeGreaterThan(450);
  // A busy app lets a zoomed picture be moved only a moment after the pinch.
  await expect(async () => {
    await swipeLeft(page);
    // Dragged beyond its edge, the picture springs back to the edge of the window.
    await expect.poll(async () => (await edges()).right, { timeout: 3_000 }).toBe(390);
  }).toPass();

  await swipe(page, [[195, 200]], [[195, 800]]);
  await swipe(page, [[195, 200]], [[195, 800]]);
  // Measures the picture itself, without the black bars of its element.
  const fromEdge = () =>
    photo(page, 2).evaluate((view) => {
      const picture = view.querySelector('img') ?? (view as HTMLImageElement);
      const { y, width, height } = picture.getBoundingClientRect();
      const drawn = (width * picture.naturalHeight) / picture.naturalWidth;
      return Math.abs(Math.round(y + (height - drawn) / 2));
    });
  await expect.poll(fromEdge).toBe(0);

  await pinch(page, 120, 20);
  await expect.poll(edges).toEqual({ left: 0, right: 390 });
  // It also lets the pages be turned again only a moment later.
  await expect(async () => {
    await swipeLeft(page);
    await expect(photo(page, 3)).toBeInViewport({ ratio: 0.99, timeout: 3_000 });
  }).toPass();

  // On phones a screen reader's gestures turn the pages instead.
  if (build === 'web') {
    await page.keyboard.press('Tab');
    await page.keyboard.press('ArrowLeft');
    await expect(photo(page, 2)).toBeInViewport({ ratio: 0.99 });
    await page.keyboard.press('ArrowRight');
    await expect(photo(page, 3)).toBeInViewport({ ratio: 0.99 });
  }

  await page.keyboard.press('Escape');
  await expect(photo(page, 3)).toHaveCount(0);
});

test('either all pictures or only the visible one can be saved', async ({ app, page }) => {
  await app.open('/?gallery=Viewer');
  const saved: string[] = [];
  page.on('download', (download) => saved.push(download.suggestedFilename()));
  await press(page, '사진 세 장');

  await press(page, '저장하기');
  await press(page, '이 사진만 저장');
  await expect(page.getByText('이미지 다운로드가 완료되었습니다')).toBeVisible();
  // The browser reports the download slightly later than the app does.
  await expect.poll(() => saved).toEqual([expect.stringMatching(/^image_\d+\.jpg$/)]);

  await press(page, '저장하기');
  await press(page, '묶음사진 전체 저장');
  await expect.poll(() => saved.length).toBe(4);
});

test('a failed download is retried, and its error page is not saved', async ({ app, page }) => {
  let tries = 0;
  await page.route('**/files/walk.mp4', (route) => {
    if (route.request().resourceType() !== 'fetch') return route.fallback();
    tries += 1;
    return tries === 1 ? route.fulfill({ status: 503, body: 'busy' }) : route.fallback();
  });
  await app.open('/?gallery=Viewer');
  await press(page, '동영상');
  const download = page.waitForEvent('download');
  await press(page, '저장하기');
  expect((await download).suggestedFilename()).toMatch(/^video_\d+\.mp4$/);
  expect(tries).toBe(2);
  await expect(page.getByText('영상 다운로드가 완료되었습니다')).toBeVisible();
});

test('a picture that fails to load shows an error until a retry succeeds', async ({
  app,
  page,
}) => {
  let isAway = true;
  await page.route('**/app-icon*', (route) => (isAway ? route.abort() : route.fallback()));
  await app.open('/?gallery=Viewer');
  await press(page, '파일로 있는 사진');
  const failure = page.getByText('불러오지 못했습니다');
  await expect(failure).toBeVisible();
  isAway = false;
  await expect(failure).toBeHidden();
  await expect(photo(page, 1)).toBeVisible();
});

test('a video starts when the user swipes to it, and is saved as a video file', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Viewer');
  await openViewer(page, '사진과 동영상');
  const video = page.locator('video');
  await expect(photo(page, 1)).toBeInViewport({ ratio: 0.99 });
  await expect(video).not.toHaveAttribute('src');

  await swipeLeft(page);
  await expect
    .poll(() => video.evaluate((player: HTMLVideoElement) => player.currentTime))
    .toBeGreaterThan(0);
  await press(page, '저장하기');
  const download = page.waitForEvent('download');
  await press(page, '이 사진만 저장');
  expect((await download).suggestedFilename()).toMatch(/^video_\d+\.mp4$/);
  await app.screenshot('kit-viewers-video');

  // Holding the controls until they hide must not block the next swipe.
  await expect(page.getByRole('slider', { name: '재생 위치' })).toHaveCount(0);
  await page.getByRole('button', { name: '동영상 조작 버튼 보기' }).click();
  const { x, y } = (await page.getByText('00:08').boundingBox()) ?? { x: 0, y: 0 };
  await swipe(page, [[x + 4, y + 4]], [[x + 4, y + 4]], 250);
  await swipeLeft(page);
  await expect(photo(page, 3)).toBeInViewport({ ratio: 0.99 });
  // The buttons of a page that is no longer visible can not be focused.
  await expect(page.getByLabel('동영상 조작 버튼 보기')).toHaveCount(0);

  await press(page, '닫기');
  await expect(video).toHaveCount(0);
});

test('closing the viewer cancels a running download', async ({ app, page }) => {
  let tries = 0;
  await page.route('**/files/walk.mp4', (route) => {
    if (route.request().resourceType() !== 'fetch') return route.fallback();
    tries += 1;
    return route.abort();
  });
  await page.clock.install();
  await app.open('/?gallery=Viewer');
  await press(page, '동영상');
  await press(page, '저장하기');
  await expect.poll(() => tries).toBe(1);
  await page.clock.runFor(3_000);
  await expect.poll(() => tries).toBe(2);
  // Pressing the save button while the viewer fades out starts no download.
  await page.getByRole('dialog').evaluate(async (window) => {
    for (const name of ['닫기', '저장하기']) {
      window.querySelector<HTMLElement>(`[aria-label="${name}"]`)?.click();
      await new Promise(requestAnimationFrame);
    }
  });
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.clock.runFor(10_000);
  expect(tries).toBe(2);
});
