import type { Locator, Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { flick, waitUntilHeard } from './lib/gestures';
import { found, ME } from './lib/records';
import {
  control,
  expectText,
  home,
  press,
  receivesTouch,
  scrollListTo,
  scrollListToEnd,
} from './lib/screen';

const cards = (page: Page) => page.locator('#store').getByRole('link');
const productsRequest = 'GET /v3/stores/products';

async function openStore(page: Page) {
  await press(page, '스토어', 'tab');
  await expect(cards(page).first()).toBeVisible();
}

test('a member filters used tents nearby, sorts them by price and likes one', async ({
  app,
  page,
  service,
}) => {
  const tents = service.world.products.filter(({ title }) => title.includes('2인용'));
  const member = service.world.member(ME);
  // The member has viewed all of these, so the home shows them among the recent products.
  member.viewed.unshift(...tents.map(({ id }) => id));
  await app.openAs();
  await openStore(page);
  await press(page, '중고용품', 'tab');
  await press(page, '캠핑', 'tab');
  await press(page, '카테고리');
  await press(page, '텐트', 'checkbox');
  await press(page, '지역', 'tab');
  await press(page, /활동지역/, 'radio');
  await app.screenshot('store-filter');
  await press(page, '적용하기');
  await press(page, /^정렬/);
  await app.screenshot('store-sorting');
  await press(page, '낮은 가격순', 'radio');

  await expect
    .poll(() => service.requests(productsRequest).at(-1)?.query)
    .toMatchObject({
      is_vendor: 'false',
      sort: 'lower_price',
      area_id: String(member.info.area?.id),
    });
  // Until then the rows are those of the last request.
  await waitUntilHeard(page);
  const tent = page.locator('#store').getByRole('link', { name: /2인용/ }).first();
  const label = (await tent.getAttribute('aria-label')) ?? '';
  const [, title] = /(.*2인용.*), [\d,만]+원, \S+$/.exec(label) ?? [];
  const likeButton = (list: Locator) =>
    list.getByRole('button', { name: `${title}, 관심 상품` }).first();
  await likeButton(page.locator('#store')).click();
  const toast = page.getByRole('alert').filter({ hasText: '관심 상품에 추가되었어요' });
  await expect(toast).toBeVisible();
  const bar = await page.getByRole('tablist').last().boundingBox();
  await expect
    .poll(async () => {
      const { y = 0, height = 0 } = (await toast.boundingBox()) ?? {};
      return (bar?.y ?? 0) - y - height;
    })
    .toBeGreaterThan(5);
  await app.screenshot('store-liked');
  await press(page, '홈', 'tab');
  await expect(likeButton(home(page))).toHaveAccessibleName(/해제/);
});

test('a like in a list opened from the home updates that list, and undoing it restores every count', async ({
  app,
  page,
}) => {
  await app.openAs();
  await openStore(page);
  const first = (list: string) => page.locator(list).getByRole('link').first();
  const before = await first('#store').innerText();
  await press(page, '홈', 'tab');
  const latest = page.getByRole('link', { name: '방금 올라온 상품', exact: true });
  // Sections of the home are rendered only when the user scrolls near them.
  await expect(page.getByRole('link', { name: /^함께할 크루/ })).toHaveCount(0);
  await page.getByTestId('home').hover();
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    await latest.click({ trial: true, timeout: 500 });
  }).toPass();
  await latest.click();
  await expect(first('#products')).toHaveText(before.replaceAll('\n', ''));
  const likeButton = page
    .locator('#products')
    .getByRole('button', { name: /, 관심 상품/ })
    .first();
  const label = await likeButton.getAttribute('aria-label');
  await likeButton.click();
  await expect(likeButton).not.toHaveAccessibleName(label ?? '');
  expect(await first('#products').innerText()).not.toBe(before);
  await likeButton.click();
  await expect(likeButton).toHaveAccessibleName(label ?? '');
  await press(page, '뒤로');
  await press(page, '스토어', 'tab');
  expect(await first('#store').innerText()).toBe(before);
});

test('a filter is kept while another tab is visited', async ({ app, page, service }) => {
  await app.openAs();
  const openTab = (name: string) => page.getByRole('tab', { name, exact: true }).click();
  await openTab('스토어');
  const activity = page.getByRole('tab', { name: '캠핑', exact: true });
  await activity.click();
  await expect(activity).toHaveAttribute('aria-selected', 'true');
  await openTab('홈');
  await openTab('스토어');
  await expect(activity).toHaveAttribute('aria-selected', 'true');
  expect(service.requests(productsRequest).at(-1)?.query.activity_id).toBe('1');
});

// Phones choose themselves what a connected keyboard focuses.
test('the Tab key reaches the toolbar above an endless list before its rows', {
  tag: '@browser',
}, async ({ app, page }) => {
  await app.openAs();
  for (const [tab, list] of [
    ['스토어', '#store'],
    ['커뮤니티', '#posts'],
  ] as const) {
    await press(page, tab, 'tab');
    await expect(page.locator(list).getByRole('link').first()).toBeVisible();
    await control(page, /^정렬/).focus();
    await page.keyboard.press('Tab');
    await expect(page.locator(`${list} :focus`)).toBeVisible();
  }
});

test('rows can be tapped where the hidden toolbar was', async ({ app, page }) => {
  await app.openAs();
  for (const [tab, id] of [
    ['스토어', '#store'],
    ['커뮤니티', '#posts'],
  ] as const) {
    await press(page, tab, 'tab');
    const list = page.locator(id);
    await expect(list.getByRole('link').first()).toBeVisible();
    await list.hover();
    await page.mouse.wheel(0, 1500);
    await expect.poll(() => receivesTouch(list, 160)).toBe(true);
  }
});

test('only the last of several quickly chosen filters counts', async ({ app, page, service }) => {
  app.allowErrors();
  await app.openAs();
  await openStore(page);
  service.next(productsRequest, { hold: true, times: 2 });
  await press(page, '캠핑', 'tab');
  await press(page, '등산', 'tab');
  await press(page, '자전거', 'tab');
  await expect(cards(page).first()).toBeVisible();
  const shown = await cards(page).first().getAttribute('aria-label');
  await service.release('last');
  await page.waitForTimeout(300);
  expect(service.requests(productsRequest).at(-1)?.query.activity_id).toBe('3');
  await expect(cards(page).first()).toHaveAttribute('aria-label', shown ?? '');
});

test('refreshing without a network shows one error, and works again once online', async ({
  app,
  context,
  page,
}) => {
  app.allowErrors();
  await app.openAs();
  await openStore(page);
  const before = await cards(page).first().getAttribute('aria-label');
  await context.setOffline(true);
  await app.pull(page.locator('#store'));
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(cards(page).first()).toHaveAttribute('aria-label', before ?? '');
  await context.setOffline(false);
  const answer = page.waitForResponse(/stores\/products/);
  await app.pull(page.locator('#store'));
  expect((await answer).status()).toBe(200);
  await expect(page.getByRole('progressbar')).toHaveCount(0);
});

test('a failed filter shows an error instead of an empty state, and can be retried by tap or pull', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await openStore(page);
  service.next(productsRequest, { status: 500 });
  await press(page, '등산', 'tab');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(cards(page)).toHaveCount(0);
  await expect(page.getByText('해당 지역에 상품이 없습니다')).toHaveCount(0);
  await app.screenshot('store-failed');

  service.next(productsRequest, { status: 200, body: '{"results":[{"id":' });
  const again = page.getByRole('button', { name: '다시 시도하기' });
  await again.click();
  await expect.poll(() => service.requests(productsRequest).at(-1)?.status).toBe(200);
  await expect(again).toBeVisible();
  await app.pull(page.locator('#store'));
  await expect(cards(page).first()).toBeVisible();

  service.next(productsRequest, { status: 500 });
  await press(page, '자전거', 'tab');
  await again.click();
  await expect(cards(page).first()).toBeVisible();

  // The retry button does not overlap the floating button, also on a small phone.
  await page.setViewportSize({ width: 320, height: 568 });
  service.next(productsRequest, { status: 500 });
  await press(page, '홈', 'tab');
  await press(page, '낚시', 'link');
  await expect(again).toBeVisible();
  const { y = 0, height = 0 } = (await again.boundingBox()) ?? {};
  const floating = await control(page, '키워드 알림 등록').boundingBox();
  expect(y + height).toBeLessThanOrEqual(floating?.y ?? 0);
  await again.click();
  await expect(page.locator('#products').getByRole('link').first()).toBeVisible();
});

test('the list loads page by page to its end, also after an error', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  let last: { next: string; results: { title: string }[] } | undefined;
  page.on('response', async (response) => {
    if (response.url().includes('stores/products') && response.ok()) last = await response.json();
  });
  const store = page.locator('#store');
  await app.openAs();
  await openStore(page);
  await press(page, '서핑', 'tab');
  // Until then the rows are those of all activities.
  await waitUntilHeard(page);
  await expect(cards(page).first()).toBeVisible();

  service.next(productsRequest, { status: 500 });
  await scrollListToEnd(store);
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  // The next page is only retried after the list has been away from its ends.
  await scrollListTo(store, 2_000);
  await expect(cards(page).first()).not.toBeInViewport();
  await scrollListTo(store, 0);
  await expect(cards(page).first()).toBeInViewport();
  await expect(async () => {
    await scrollListToEnd(store);
    expect(last?.next).toBeNull();
    const title = last?.results.at(-1)?.title ?? '';
    await expect(page.getByRole('link', { name: title }).last()).toBeInViewport({
      timeout: 300,
    });
  }).toPass();
});

test('a list whose end is reached while it refreshes goes on with the next page', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openStore(page);
  const queries = () => service.requests(productsRequest).map(({ query }) => query);
  const before = queries().length;
  service.next(productsRequest, { hold: true });
  await app.pull(page.locator('#store'));
  await expect.poll(() => queries().length).toBe(before + 1);
  await scrollListToEnd(page.locator('#store'));
  await expect(cards(page).first()).not.toBeInViewport();
  await service.release();
  await expect.poll(() => queries().at(-1)?.after).toBeTruthy();
});

test('a product that the next page repeats leaves no gap in the grid', async ({ app, page }) => {
  let again: object | undefined;
  await page.route('**/v3/stores/products?*', async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    if (again) answer.results.unshift(again);
    else {
      Object.assign(answer.results.at(-2), { title: '왼쪽 텐트' });
      again = Object.assign(answer.results.at(-1), { title: '오른쪽 텐트' });
    }
    await route.fulfill({ response, json: answer });
  });
  await app.openAs();
  await openStore(page);
  const next = page.waitForResponse(/after=/);
  await scrollListToEnd(page.locator('#store'));
  await next;
  await page.waitForTimeout(300);
  const top = async (name: string) => (await page.getByRole('link', { name }).boundingBox())?.y;
  expect(await top('오른쪽 텐트')).toBe(await top('왼쪽 텐트'));
  // Another page may still be loading.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});

test('swiping on at the end of the list retries the page that failed', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs();
  await openStore(page);
  const store = page.locator('#store');
  const height = () => store.evaluate((element) => element.scrollHeight);
  service.next(productsRequest, { status: 500 });
  await scrollListToEnd(store);
  await expectText(page, '실패하였습니다');
  const before = await height();
  await scrollListToEnd(store);
  await flick(page, [195, 500], [195, 300]);
  await expect.poll(height).toBeGreaterThan(before);
});

test('the store keeps its scroll position while a product is open', async ({ app, page }) => {
  await app.openAs();
  await openStore(page);
  const first = cards(page).first();
  const place = await first.boundingBox();
  await first.click();
  await expect(page.getByRole('heading', { name: '판매자 정보' })).toBeVisible();
  await press(page, '뒤로');
  await expect(first).toBeInViewport();
  await page.waitForTimeout(300);
  expect(await first.boundingBox()).toEqual(place);
});

test('products of a blocked member disappear from the home and the store without a reload', async ({
  app,
  page,
  service,
}) => {
  const { products, member } = service.world;
  const product = found(products.findLast(({ sellerId, status }) => sellerId > 2 && status === 0));
  member(ME).viewed.unshift(product.id);
  await app.openAs();
  const inHome = home(page).getByRole('link', { name: product.title });
  await expect(inHome.first()).toBeAttached();
  await openStore(page);
  const inStore = cards(page).filter({ hasText: product.title });
  await expect(inStore).toBeVisible();
  await press(page, '홈', 'tab');
  await app.openLink(`profile/${product.sellerId}`);
  await press(page, '더보기');
  await press(page, '계정 차단하기');
  await press(page, '네, 차단할게요');
  await expectText(page, /차단했어요/);
  await expect(inHome).toHaveCount(0);
  await press(page, '스토어', 'tab');
  await expect(cards(page).first()).toBeInViewport();
  await expect(inStore).toHaveCount(0);
  expect(service.requests(productsRequest)).toHaveLength(1);
});
