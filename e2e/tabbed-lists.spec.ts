import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { swipe, waitUntilHeard } from './lib/gestures';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const tabs = (page: Page) => page.getByRole('tablist');

const rows = (page: Page) => page.getByText(/^(긴|짧은) 목록 \d+$/);

/** The rows that are visible below the tabs, with their distance from the tabs. */
async function rowsInSight(page: Page) {
  const { y = 0, height = 0 } = (await tabs(page).boundingBox()) ?? {};
  return rows(page).evaluateAll(
    (texts, edge) =>
      texts
        .map((element) => ({ text: element.textContent, box: element.getBoundingClientRect() }))
        .filter(({ box }) => box.left >= 0 && box.right <= innerWidth)
        .filter(({ box }) => box.top >= edge && box.bottom <= innerHeight)
        .map(({ text, box }) => ({ text, below: Math.round(box.top - edge) }))
        .sort((one, other) => one.below - other.below),
    y + height,
  );
}

/** Waits until lists and pages have stopped: a touch during their motion would only stop them. */
async function waitForRest(page: Page) {
  const places = () =>
    rows(page).evaluateAll((texts) =>
      // The texts, too: after scrolling by whole rows, others stand in the same places.
      texts.map((row) => row.textContent + JSON.stringify(row.getBoundingClientRect())).join(),
    );
  let last = '';
  await expect(async () => {
    const before = last;
    // The app still has to draw the rows that have come into sight.
    await waitUntilHeard(page);
    last = await places();
    expect(last).toBe(before);
    // Phones tell the app only a little later.
  }).toPass({ intervals: [150] });
}

/** Swipes the visible list up by that many points and waits until it has stopped scrolling. */
async function scroll(page: Page, points: number, stepTime?: number) {
  const from = points > 0 ? 700 : 500;
  await swipe(page, [[200, from]], [[200, from - points]], stepTime);
  await waitForRest(page);
}

test.beforeEach(async ({ app, page }) => {
  await app.open('/?gallery=TabbedLists');
  await expect(tab(page, '긴 목록 200')).toBeVisible();
  await expect.poll(() => rowsInSight(page)).not.toEqual([]);
});

test('a list keeps its scroll position while other tabs are visited', async ({ page }) => {
  const [first] = await rowsInSight(page);
  await scroll(page, 500);
  const left = await rowsInSight(page);
  expect(left.length).toBeGreaterThan(8);
  expect(left[0]?.text).not.toBe(first?.text);

  await tab(page, '짧은 목록').tap();
  await expect.poll(() => rowsInSight(page)).toHaveLength(3);
  expect((await rowsInSight(page))[0]).toEqual({ text: '짧은 목록 1', below: first?.below });

  await swipe(page, [[350, 400]], [[40, 400]]);
  await expect(tab(page, '빈 목록')).toHaveAttribute('aria-selected', 'true');
  // Waits until the pages have stopped: a browser uses a tap during the animation only to stop it.
  const middle = async () => {
    const { x = 0, width = 0 } = (await page.getByText('아직 아무것도 없어요').boundingBox()) ?? {};
    return Math.round(x + width / 2);
  };
  await expect.poll(middle).toBe(195);

  await tab(page, '긴 목록').tap();
  await expect.poll(() => rowsInSight(page)).toEqual(left);
});

test('the collapsing header has the same height above every list', async ({ app, page }) => {
  const [first] = await rowsInSight(page);
  const start = (await tabs(page).boundingBox())?.y ?? 0;
  await scroll(page, 40, 100);
  const half = (await tabs(page).boundingBox())?.y ?? 0;
  expect(half).toBeLessThan(start);

  await swipe(page, [[350, 400]], [[40, 400]]);
  const short = { text: '짧은 목록 1', below: first?.below };
  await expect.poll(async () => (await rowsInSight(page))[0]).toEqual(short);
  expect((await tabs(page).boundingBox())?.y).toBe(half);

  await waitForRest(page);
  await scroll(page, -200);
  await expect.poll(async () => (await tabs(page).boundingBox())?.y).toBe(start);
  await page.getByRole('button', { name: '높게' }).tap();
  await expect.poll(async () => (await tabs(page).boundingBox())?.y).toBeGreaterThan(start);
  await expect.poll(async () => (await rowsInSight(page))[0]).toEqual(short);

  await app.pull(page.getByText('짧은 목록 2'));
  await expect(tab(page, '짧은 목록 4')).toBeVisible();
  await tab(page, '긴 목록').tap();
  await expect.poll(async () => (await rowsInSight(page))[0]).toEqual(first);
});

// On Android only the list itself is swiped.
const swipesHeader = { tag: ['@browser', '@ios'] };
test('swiping on the header moves the list, too', swipesHeader, async ({ page }) => {
  const start = (await tabs(page).boundingBox())?.y ?? 0;
  const place = async () => (await tabs(page).boundingBox())?.y ?? 0;
  await swipe(page, [[200, start - 20]], [[200, start - 60]]);
  await expect.poll(place).toBeLessThan(start);
  const now = await place();
  await swipe(page, [[200, now + 10]], [[200, now + 110]]);
  await expect.poll(place).toBe(start);
});

// Phones have no mouse wheel.
test('the wheel moves the list from its header, too', { tag: '@browser' }, async ({ page }) => {
  const place = async () => (await tabs(page).boundingBox())?.y ?? 0;
  const start = await place();
  await page.mouse.move(200, start - 20);
  await page.mouse.wheel(0, 40);
  await expect.poll(place).toBeLessThan(start);
  await page.mouse.wheel(0, -100);
  await expect.poll(place).toBe(start);
});

test('a page can open on any of its tabs', async ({ app, page }) => {
  await app.open('/?gallery=TabbedLists&tab=1');
  await expect.poll(() => rowsInSight(page)).toHaveLength(3);
  await expect(tab(page, '짧은 목록')).toHaveAttribute('aria-selected', 'true');
});
