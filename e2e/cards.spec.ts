import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { pinch } from './lib/gestures';
import { byId, ME } from './lib/records';
import { home, press, scrollListBy, scrollTo } from './lib/screen';
import { countPlayingVideos } from './lib/videos';

const back = (page: Page) => page.getByRole('button', { name: /^(뒤로|닫기)$/ });
const heart = (page: Page) =>
  home(page)
    .getByRole('button', { name: /, 좋아요( 해제)?$/ })
    .first();

test('a failed like is undone; a like whose response was lost counts once, also in the community tab', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await scrollTo(page, heart(page));
  const count = Number(await heart(page).textContent());
  const isLiked = /해제$/.test((await heart(page).getAttribute('aria-label')) ?? '');
  const changed = count + (isLiked ? -1 : 1);
  app.allowErrors();
  service.next('* */like', { status: 500, times: 2 });
  await heart(page).click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(heart(page)).toHaveText(String(count));
  service.next('* */like', { isDone: true });
  await heart(page).click();
  await expect.poll(() => service.requests('* */like')).toHaveLength(4);
  await expect(heart(page)).toHaveText(String(changed));
  await press(page, '커뮤니티', 'tab');
  const shown = page.locator('#posts').getByText(`좋아요 ${changed}`, { exact: true });
  await expect(shown.first()).toBeVisible();
});

test("a double tap on the card of a crew or a crew's post opens one screen", async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  const { crews, posts } = service.world;
  const { crewId } = posts.findLast(({ type, is_private }) => type === 2 && !is_private) ?? {};
  const title = byId(crews, crewId).title;
  const post = home(page)
    .getByRole('link', { name: new RegExp(`^${title}, `) })
    .first();
  const crew = home(page)
    .getByRole('link', { name: /멤버 [\d,]+명/ })
    .first();
  const cards = [
    [post, page.getByPlaceholder('댓글을 입력해주세요')],
    [crew, page.getByRole('tab', { name: '크루채팅' })],
  ] as const;
  for (const [card, opened] of cards) {
    await scrollTo(page, card);
    await card.dblclick();
    await expect(opened).toBeVisible();
    await back(page).click();
    await expect(home(page)).toBeVisible();
  }
});

test('large fonts on a small phone neither wrap prices nor make labels touch the divider beside them', async ({
  app,
  build,
  page,
  service,
}) => {
  for (const product of service.world.products) {
    Object.assign(product, { price: 70_000, previous_price: 80_000, buy_price: undefined });
  }
  await page.setViewportSize({ width: 320, height: 568 });
  await page.addInitScript(() => {
    const { insertRule } = CSSStyleSheet.prototype;
    const larger = (_: string, name: string, size: string) => `${name}:${Number(size) * 1.3}px`;
    CSSStyleSheet.prototype.insertRule = function (rule, index) {
      const scaled = rule.replace(/(font-size|line-height):([\d.]+)px/g, larger);
      return insertRule.call(this, scaled, index);
    };
  });
  await app.openAs(ME, build === 'web' ? '/' : '/?text=1.3');
  const price = home(page).getByText('70,000원').first();
  await scrollTo(page, price);
  const { height = 0 } = (await price.boundingBox()) ?? {};
  expect(height).toBeGreaterThan(20);
  expect(height).toBeLessThan(30);

  await press(page, '마이', 'tab');
  const label = page.getByText('등록한 상품', { exact: true });
  const space = await label.evaluate((element) => {
    const words = document.createRange();
    words.selectNodeContents(element);
    const cell = element.closest('a, [role=link]') ?? element;
    return cell.getBoundingClientRect().right - words.getBoundingClientRect().right;
  });
  expect(space).toBeGreaterThan(3);
});

const postList = (page: Page) => page.locator('#posts');

test('only one video plays at a time, and it continues after being viewed full screen', async ({
  app,
  page,
}) => {
  const reports: string[] = [];
  page.on('console', (message) => {
    if (message.text().includes('video_play')) reports.push(message.text());
  });
  await app.open('/?gallery=Post');
  const list = postList(page);
  await expect(list.getByRole('button', { name: /^사진 1\// }).first()).toBeVisible();
  const playingCount = async () => {
    const count = await countPlayingVideos(page);
    expect(count).toBeLessThanOrEqual(1);
    return count;
  };
  for (let step = 0; step < 8; step += 1) {
    await scrollListBy(list, 300);
    await page.waitForTimeout(400);
    await playingCount();
  }
  await expect.poll(playingCount).toBe(1);
  // Scrolling away and back does not report the same video twice.
  for (const distance of [-500, 500]) {
    await scrollListBy(list, distance);
    await page.waitForTimeout(400);
  }
  await expect.poll(playingCount).toBe(1);
  expect(reports.length).toBeGreaterThan(0);
  expect(new Set(reports).size).toBe(reports.length);
  const film = page.locator('video:not([src=""])').first();
  await film.click();
  await expect(page.getByRole('button', { name: '닫기' })).toBeVisible();
  await expect.poll(playingCount).toBe(1);
  await page.getByRole('button', { name: '닫기' }).click();
  await expect(page.getByRole('button', { name: '닫기' })).toHaveCount(0);
  await expect.poll(playingCount).toBe(1);

  // Opening a photo of another post full screen stops the video behind it.
  const photo = list.getByRole('button', { name: '사진 1/10' });
  await photo.evaluate((element) => element.scrollIntoView({ block: 'start' }));
  await expect.poll(playingCount).toBe(1);
  await photo.click();
  await expect.poll(playingCount).toBe(0);
  await page.getByRole('button', { name: '닫기' }).click();
  await expect.poll(playingCount).toBe(1);
});

test('pinching the pictures of a post removes the gaps between them, and spreading restores the gaps', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Post');
  const photos = postList(page).getByRole('button', { name: /^(사진|동영상) \d/ });
  /** The gap between the first two pictures of the second post. */
  const gap = async () => {
    const [one, other] = [await photos.nth(1).boundingBox(), await photos.nth(2).boundingBox()];
    return Math.round((other?.x ?? 0) - (one?.x ?? 0) - (one?.width ?? 0));
  };
  await photos.nth(1).scrollIntoViewIfNeeded();
  await expect.poll(gap).toBeGreaterThanOrEqual(8);
  await pinch(page, 100, 94, photos.nth(1));
  await expect.poll(gap).toBeGreaterThanOrEqual(8);
  await pinch(page, 100, 50, photos.nth(1));
  await expect.poll(gap).toBe(0);
  await app.screenshot('cards-joined');
  await pinch(page, 50, 100, photos.nth(1));
  await expect.poll(gap).toBeGreaterThanOrEqual(8);
});

test("a tap between a post's pictures, or beside them, opens the post", async ({
  app,
  page,
  service,
}) => {
  const post = service.world.posts.find(({ type, medias }) => type === 1 && medias.length > 1);
  // Too narrow to fill the strip.
  post?.medias.splice(2);
  for (const { image } of post?.medias ?? [])
    if (image) Object.assign(image, { width: 1, height: 2 });
  service.world.posts = service.world.posts.filter((each) => each === post);
  await app.openAs();
  await press(page, '커뮤니티', 'tab');
  const second = postList(page).getByRole('button', { name: '사진 2/2' });
  for (const distance of [-4, 20]) {
    await second.click({ trial: true });
    const { x = 0, y = 0, width = 0 } = (await second.boundingBox()) ?? {};
    await page.mouse.click(distance < 0 ? x + distance : x + width + distance, y + 90);
    await expect(page.getByPlaceholder('댓글을 입력해주세요')).toBeVisible();
    await back(page).click();
    await expect(page.getByPlaceholder('댓글을 입력해주세요')).toBeHidden();
  }
});

test("a recycled card shows its new post's pictures from the first one", async ({ app, page }) => {
  await app.openAs();
  await press(page, '커뮤니티', 'tab');
  const list = postList(page);
  await expect(list.getByRole('button', { name: /^사진 1\// }).first()).toBeVisible();
  const offsets = () =>
    list.evaluate((element) =>
      [...element.querySelectorAll('*')]
        .filter(({ clientWidth, scrollWidth }) => clientWidth > 300 && scrollWidth > clientWidth)
        .map(({ scrollLeft }) => scrollLeft),
    );
  await list.evaluate((element) => {
    for (const each of element.querySelectorAll('*')) each.scrollLeft = 120;
  });
  expect(Math.max(...(await offsets()))).toBe(120);
  for (let step = 0; step < 12; step += 1) {
    await scrollListBy(list, 700);
    await page.waitForTimeout(100);
  }
  expect(Math.max(...(await offsets()))).toBe(0);
});
