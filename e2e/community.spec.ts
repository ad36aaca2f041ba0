import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { categoryOfPost } from '../service/world/configuration';
import { expect, test } from './lib/fixtures';
import { waitUntilHeard } from './lib/gestures';
import { delayGeolocation, openMap, ownPosition, seoulForest, waitForMapIdle } from './lib/map';
import { ME } from './lib/records';
import { control, linkTo, press, scrollListTo } from './lib/screen';

test.use({ geolocation: seoulForest, permissions: ['geolocation'] });

const cardPosition = (page: Page) => page.getByTestId('place-cards').getByText(/^\d+ \/ \d+$/);
const rows = (page: Page, list: '#posts' | '#crews') => page.locator(list).getByRole('link');

async function openCommunity(page: Page) {
  await press(page, '커뮤니티', 'tab');
  await expect(rows(page, '#posts').first()).toBeVisible();
}

/** Gives each spot that number of posts, and removes the location of all others. */
function placePosts({ world }: Service, spots: [place: typeof seoulForest, count: number][]) {
  const [sample] = world.posts.flatMap(({ location }) => location ?? []);
  const places = spots.flatMap(([spot, count]) => Array(count).fill({ ...sample, ...spot }));
  const open = world.posts.filter(({ is_private }) => !is_private);
  for (const post of world.posts) post.location = undefined;
  places.forEach((place, index) => {
    const post = open[index % open.length];
    if (!post) return;
    if (index < open.length) post.location = place;
    else world.posts.push({ ...post, id: 100_000 + index, location: place });
  });
}

/** Opens the popular posts from the home, as a screen of their own. */
async function openStories(page: Page) {
  const stories = page.getByRole('link', { name: '아웃도어 이야기', exact: true });
  await page.getByTestId('home').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await stories.click({ trial: true, timeout: 500 });
  }).toPass();
  await stories.click();
}

test('a member filters posts by running and area, and the area also applies to crews', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openCommunity(page);
  await app.screenshot('community-posts');
  await press(page, '카테고리');
  await press(page, '러닝', 'checkbox');
  await press(page, '지역', 'tab');
  await press(page, /활동지역/, 'radio');
  await press(page, '적용하기');

  const area = service.world.member(ME).info.area;
  await expect
    .poll(() => service.requests('GET /v3/boards').at(-1)?.query)
    .toMatchObject({ area_id: String(area?.id), sport_type_ids: '2', sort: 'latest' });
  await expect(rows(page, '#posts').first()).toHaveAccessibleName(/활동기록 ∙ 러닝/);
  await press(page, '크루', 'tab');
  await expect(rows(page, '#crews').first()).toBeVisible();
  await app.screenshot('community-crews');
  expect(service.requests('GET /v3/crews').at(-1)?.query).toMatchObject({
    area_id: String(area?.id),
    distance: '20',
    activity_id: '',
  });
  await press(page, '카테고리');
  await press(page, '캠핑', 'radio');
  await press(page, '적용하기');
  await expect(control(page, '캠핑')).toBeVisible();
  await press(page, '발견', 'tab');
  await expect(page.getByRole('button', { name: '러닝', exact: true })).toBeVisible();
});

test('tapping a cluster on the map leads to the posts of a place, and back keeps place and card', async ({
  app,
  page,
  service,
}) => {
  const bukhansan = { latitude: 37.6, longitude: 127.03 };
  placePosts(service, [
    [bukhansan, 3],
    [{ latitude: 37.602, longitude: 127.033 }, 1],
  ]);
  await app.openAs();
  await openCommunity(page);
  await openMap(page);
  await app.screenshot('community-map');
  await press(page, '2개 모아 보기');
  await waitForMapIdle(page, service);
  const pin = page.getByRole('button', { name: '게시글 3개' });
  expect(await pin.boundingBox()).toMatchObject({ width: 48, height: 48 });
  await pin.click();
  await expect(cardPosition(page)).toHaveText('1 / 3');
  await app.screenshot('community-cards');
  expect(service.requests('GET /v3/boards').at(-1)?.query).toMatchObject({
    latitude: String(bukhansan.latitude),
    longitude: String(bukhansan.longitude),
  });

  const like = page
    .getByTestId('place-cards')
    .getByRole('button', { name: /좋아요/ })
    .first();
  const wasLiked = (await like.getAttribute('aria-label')) ?? '';
  expect(wasLiked).toMatch(/, \d+, 좋아요/);
  await like.click();
  await expect(like).not.toHaveAccessibleName(wasLiked);

  const card = page.getByTestId('place-cards').getByRole('link').first();
  await card.hover();
  await page.mouse.wheel(358, 0);
  await expect(cardPosition(page)).toHaveText('2 / 3');
  const before = await pin.boundingBox();
  await page.getByTestId('place-cards').getByRole('link').nth(1).click();
  await expect(cardPosition(page)).toBeHidden();
  await press(page, '뒤로');
  await expect(cardPosition(page)).toHaveText('2 / 3');
  expect(await pin.boundingBox()).toEqual(before);
});

test("the map does not jump to the phone's location once the user has moved it", async ({
  app,
  page,
  service,
}) => {
  placePosts(service, [[{ latitude: 37.57, longitude: 126.98 }, 3]]);
  const found = await delayGeolocation(page);
  await app.openAs();
  await openCommunity(page);
  await press(page, '지도보기');
  const pin = page.getByRole('button', { name: '게시글 3개' });
  await pin.hover();
  await page.mouse.down();
  await page.mouse.move(80, 300, { steps: 5 });
  await page.mouse.up();
  await waitForMapIdle(page, service);
  const before = await pin.boundingBox();
  await found();
  await expect(ownPosition(page)).toBeAttached();
  await waitForMapIdle(page, service);
  expect(await pin.boundingBox()).toEqual(before);
});

test.describe('far from the city', () => {
  test.use({ geolocation: { latitude: 35.1587, longitude: 129.1604 } });

  test("the map opens at the phone's location", async ({ app, page }) => {
    await app.openAs();
    await openCommunity(page);
    await openMap(page);
  });
});

test('a marker that is partly off the map opens with the first tap', async ({
  app,
  page,
  service,
}) => {
  placePosts(service, [[{ latitude: 37.57, longitude: 127.03 }, 3]]);
  await app.openAs();
  await openCommunity(page);
  await openMap(page);
  await waitForMapIdle(page, service);
  const pin = page.getByRole('button', { name: '게시글 3개' });
  const width = page.viewportSize()?.width ?? 0;
  const y = 300;
  await pin.hover();
  await page.mouse.down();
  await page.mouse.move(width - 6, y, { steps: 5 });
  // Lifted at once, the finger would fling the map.
  await page.waitForTimeout(200);
  await page.mouse.up();
  await waitForMapIdle(page, service);
  await page.touchscreen.tap(width - 4, y);
  const cards = page.getByTestId('place-cards');
  await expect(cards).toBeVisible();
  // If the map moved again, it would close the cards.
  await waitForMapIdle(page, service);
  await expect(cards).toBeVisible();
});

test('posts that the user deleted, of blocked members and of left crews disappear from the map', async ({
  app,
  page,
  service,
}) => {
  placePosts(service, [[seoulForest, 4]]);
  const posts = service.world.posts.filter(({ location }) => location).reverse();
  for (const [index, post] of posts.entries()) post.writerId = index + 1;
  const crew = service.world.crews.find(({ title }) => title === '북한산 새벽반');
  Object.assign(posts[3] ?? {}, { crewId: crew?.id, is_private: true });
  const { nickname } = service.world.member(2).info;
  const card = page.getByTestId('place-cards').getByRole('link').first();
  await app.openAs();
  await openCommunity(page);
  await openMap(page);
  await waitForMapIdle(page, service);
  await press(page, '게시글 4개');
  await card.click();
  await press(page, '더보기');
  await press(page, '게시물 삭제하기');
  await press(page, '네, 삭제할게요');
  await expect(page.getByRole('button', { name: '게시글 3개' })).toBeVisible();
  await card.click();
  await press(page, nickname, 'link');
  await press(page, '더보기');
  await press(page, '계정 차단하기');
  await press(page, '네, 차단할게요');
  await expect(page.getByRole('button', { name: '게시글 2개' })).toBeVisible();
  await expect(card).toHaveAccessibleName(new RegExp(posts[2]?.content ?? ''));
  await app.openLink(`crew/${crew?.id}`);
  await press(page, '더보기');
  await press(page, '크루 나가기');
  await press(page, '네, 나갈게요');
  const last = page.getByRole('button', { name: '게시글 1개' });
  await expect(last).toBeVisible();
  // Meanwhile the writer has removed the location from the post.
  if (posts[2]) posts[2].location = undefined;
  await card.click();
  const read = `GET /v3/boards/${posts[2]?.id}`;
  await expect.poll(() => service.requests(read)[0]?.status).toBe(200);
  await press(page, '뒤로');
  await expect(last).toHaveCount(0);
});

test('a link to the map of crews does not reopen the map when the tab is shown again', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openCommunity(page);
  await app.openLink('crewmap?activity=2');
  await expect(control(page, '크루', 'tab')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('button', { name: '등산', exact: true })).toBeVisible();
  await expect(page.getByRole('button', { name: /^크루 \d+개$/ }).first()).toBeVisible();
  await app.screenshot('community-crew-map');
  expect(service.requests('GET /v3/crew-locations').at(-1)?.query.activity_id).toBe('2');
  await press(page, '지도닫기');
  await press(page, '홈', 'tab');
  await press(page, '커뮤니티', 'tab');
  await page.waitForTimeout(2_000);
  await expect(page.getByRole('button', { name: '지도보기' })).toBeVisible();
});

test('the map opens automatically only if it was open at the last visit', async ({
  app,
  page,
  service,
}) => {
  service.setRemote({ abTestType: 1 });
  await app.openAs();
  await press(page, '커뮤니티', 'tab');
  const close = page.getByRole('button', { name: '지도닫기' });
  await expect(close).toBeVisible();
  await page.reload();
  await press(page, '커뮤니티', 'tab');
  await close.click();
  await page.reload();
  await openCommunity(page);
  await page.waitForTimeout(2_000);
  await expect(close).toBeHidden();
});

test('one drag pulls the list up over the map and then scrolls it', async ({ app, page }) => {
  await app.openAs();
  await openCommunity(page);
  await press(page, '지도보기');
  const title = page.getByRole('button', { name: '리스트' });
  await expect(title).toHaveAttribute('aria-expanded', 'false');
  // While the map is open the rows are hidden from screen readers, so they are found by their
  // label.
  const posts = page.locator('#posts');
  const name = await posts
    .getByRole('link', { includeHidden: true })
    .first()
    .getAttribute('aria-label');
  const first = posts.getByLabel(name ?? '', { exact: true });
  const top = async () => (await first.boundingBox())?.y ?? 0;
  // A busy app lowers the list with pauses, in which it only seems to have arrived.
  await expect(first).not.toBeInViewport({ ratio: 0.02 });
  await title.click({ trial: true });
  const { y = 0 } = (await title.boundingBox()) ?? {};
  const start = await top();
  await page.mouse.move(195, y + 20);
  await page.mouse.down();
  await page.mouse.move(195, y);
  // The list follows from the next step on, which a finger takes at once.
  await waitUntilHeard(page);
  const places: number[] = [];
  for (let moved = 50; moved <= 700; moved += 50) {
    await page.mouse.move(195, y + 20 - moved);
    await waitUntilHeard(page);
    await page.waitForTimeout(50);
    // A busy app has heard of it, but may draw it later.
    await waitUntilHeard(page);
    places.push(Math.round(start - (await top()) - moved));
  }
  await app.screenshot('community-pulled');
  await page.mouse.up();
  // The rows follow the pointer during the whole drag.
  expect(Math.max(...places) - Math.min(...places)).toBeLessThan(12);
  await expect(page.getByRole('button', { name: '글쓰기' })).toBeVisible();
});

test('stale responses do not replace the markers of the current map section', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const near = { latitude: 37.6, longitude: 127.03 };
  const drag = async () => {
    await page.mouse.move(100, 600);
    await page.mouse.down();
    await page.mouse.move(130, 600, { steps: 3 });
    await page.mouse.up();
  };
  const markerRequests = () => service.requests('GET /v3/board-locations').length;
  placePosts(service, [[near, 2]]);
  await app.openAs();
  await openCommunity(page);
  await openMap(page);
  await expect(page.getByRole('button', { name: '게시글 2개' })).toBeVisible();
  await waitForMapIdle(page, service);
  service.next('GET /v3/board-locations', { hold: true });
  const before = markerRequests();
  await drag();
  await expect.poll(markerRequests).toBe(before + 1);
  placePosts(service, [[near, 5]]);
  await drag();
  await expect(page.getByRole('button', { name: '게시글 5개' })).toBeVisible();
  await service.release();
  await page.waitForTimeout(300);

  service.next('GET /v3/boards', { status: 404 });
  await press(page, '게시글 5개');
  await expect(page.getByText('존재하지 않는 게시물입니다')).toBeVisible();
  await press(page, '게시글 5개');
  await expect(cardPosition(page)).toHaveText('1 / 5');
});

test('without location permission the map shows the city, and posts at one spot share a marker', async ({
  app,
  context,
  page,
  service,
}) => {
  await context.clearPermissions();
  await page.addInitScript(() => {
    navigator.permissions.query = async () => ({ state: 'denied' }) as PermissionStatus;
  });
  placePosts(service, [[seoulForest, 300]]);
  await app.openAs();
  await openCommunity(page);
  await press(page, '지도보기');
  await waitForMapIdle(page, service);
  await press(page, '게시글 300개');
  await expect(cardPosition(page)).toHaveText('1 / 30');
  await app.screenshot('community-crowd');
});

test('refreshing without a network shows one error, and works again once online', async ({
  app,
  build,
  context,
  page,
}) => {
  app.allowErrors();
  await app.openAs();
  await openCommunity(page);
  await context.setOffline(true);
  await app.pull(page.locator('#posts'));
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await context.setOffline(false);
  const answer = page.waitForResponse(/v3\/boards/);
  // After scrolling back the list often stops slightly below the top; pulling must work there, too.
  // Android itself refreshes only at the top.
  if (build !== 'android') await scrollListTo(page.locator('#posts'), 2);
  await app.pull(page.locator('#posts'));
  expect((await answer).status()).toBe(200);
});

test('markers that failed to load are loaded when the map is next seen', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const crews = page.getByRole('button', { name: /^크루 \d+개|모아 보기/ });
  await app.openAs();
  await openCommunity(page);
  await openMap(page);
  await waitForMapIdle(page, service);
  service.next('GET /v3/crew-locations', { status: 500 });
  await press(page, '크루', 'tab');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await press(page, '지도닫기');
  await expect(crews).toHaveCount(0);
  await press(page, '지도보기');
  await expect(crews.first()).toBeVisible();
});

// Browsers and iPhones count the longitude on beyond 180 degrees.
test('the map can be zoomed out beyond the 180th meridian', { tag: '@android' }, async ({
  app,
  page,
  service,
}) => {
  const markerRequests = () => service.requests('GET /v3/board-locations').length;
  await app.openAs();
  await openCommunity(page);
  await openMap(page);
  await waitForMapIdle(page, service);
  const before = markerRequests();
  await page.mouse.move(195, 350);
  // To a width of some 130 degrees, as far as Google's maps go.
  await page.mouse.wheel(0, 880);
  await expect.poll(markerRequests).toBeGreaterThan(before);
  await expect(ownPosition(page)).toBeVisible();
});

test('the post list opened from the home has its own filter and map, but shares the area', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openStories(page);
  await expect(rows(page, '#posts').first()).toBeVisible();
  await expect(page.getByRole('button', { name: '글쓰기' })).toBeHidden();
  expect(service.requests('GET /v3/boards').at(-1)?.query.sort).toBe('popular');
  await openMap(page);
  await press(page, '전 지역');
  await press(page, /활동지역/, 'radio');
  await press(page, '적용하기');
  const area = String(service.world.member(ME).info.area?.id);
  const lastQuery = () => service.requests('GET /v3/board-locations').at(-1)?.query;
  await expect.poll(lastQuery).toMatchObject({ area_id: area, sort: 'popular' });
  await app.screenshot('community-pushed');
  await press(page, '뒤로');

  await press(page, '커뮤니티', 'tab');
  await expect(rows(page, '#posts').first()).toBeVisible();
  expect(service.requests('GET /v3/boards').at(-1)?.query).toMatchObject({
    area_id: area,
    sort: 'latest',
  });
  await expect(page.getByRole('button', { name: '지도보기' })).toBeVisible();
});

test('two filtered post lists on top of each other keep their own posts', async ({
  app,
  page,
  service,
}) => {
  const { posts, members } = service.world;
  const run = posts.find(
    ({ type, activity_stats }) => type === 1 && activity_stats?.sport_type_id === 2,
  );
  for (const { info } of members) run?.likes.set(info.id, service.world.now());
  const shown = rows(page, '#posts').locator('visible=true').first();
  const lastQuery = () => service.requests('GET /v3/boards').at(-1)?.query;

  await app.openAs();
  await openStories(page);
  const popular = (await shown.getAttribute('aria-label')) ?? '';
  // A click beside the photos, which open full screen.
  await shown.click({ position: { x: 8, y: 8 } });
  await press(page, '활동기록 ∙ 러닝', 'link');
  await expect.poll(lastQuery).toMatchObject({ sport_type_ids: '2', sort: 'latest' });
  await expect(shown).toHaveAccessibleName(/활동기록 ∙ 러닝/);
  await expect(shown).not.toHaveAccessibleName(popular);
  await press(page, '전 지역');
  await press(page, /활동지역/, 'radio');
  await press(page, '적용하기');
  const area_id = String(service.world.member(ME).info.area?.id);
  await expect.poll(lastQuery).toMatchObject({ area_id, sort: 'latest' });

  // The list below reloads with the new area when it is visible again.
  await press(page, '뒤로');
  await press(page, '뒤로');
  await expect.poll(lastQuery).toMatchObject({ area_id, sort: 'popular', sport_type_ids: '' });
  await expect(shown).toBeVisible();
});

test('a post disappears from a filtered list when its category changes', async ({
  app,
  page,
  service,
}) => {
  const post = service.world.posts.findLast(
    ({ type, activity_stats }) => type === 1 && !activity_stats,
  );
  Object.assign(post ?? {}, { writerId: 1, content: '어디로 갈까요', category: categoryOfPost(2) });
  const card = rows(page, '#posts').and(page.getByRole('link', { name: /어디로 갈까요/ }));
  await app.openAs(ME, linkTo(`feed/${post?.id}`));
  await press(page, categoryOfPost(2).name, 'link');
  await card.click({ position: { x: 8, y: 8 } });
  await press(page, '더보기');
  await press(page, '게시물 수정하기');
  await press(page, categoryOfPost(3).name, 'radio');
  await press(page, '완료');
  await expect(page.getByText('게시글이 수정되었습니다')).toBeVisible();
  await press(page, '뒤로');
  await expect(rows(page, '#posts').locator('visible=true').first()).toBeVisible();
  await expect(card).toHaveCount(0);
});
