import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { centerOf, fingerOver, flickAt, type Point, waitUntilHeard } from './lib/gestures';
import { control, expectText, press } from './lib/screen';

// Browsers scroll by themselves.
const phones = { tag: ['@android', '@ios'] };

/** How far whatever is at this place is scrolled. */
const scrolled = (page: Page, place: Point) =>
  page.evaluate(([x, y]) => {
    let sum = 0;
    for (let up = document.elementFromPoint(x, y); up; up = up.parentElement) sum += up.scrollTop;
    return sum;
  }, place);

/** Milliseconds after a tap, when the app still ignores others. */
const SOON = 300;

async function expectToScroll(page: Page, [x, y]: Point, time: number) {
  const before = await scrolled(page, [x, y]);
  await flickAt(time, page, [x, y], [x, y - 260]);
  await waitUntilHeard(page);
  expect((await scrolled(page, [x, y])) - before).toBeGreaterThan(100);
}

test('a page scrolls while it is still sliding in', phones, async ({ app, page }) => {
  await app.openAs();
  await press(page, '스토어', 'tab');
  const tap = await fingerOver(page, page.locator('#store').getByRole('link').first());
  const time = Date.now();
  await tap(time);
  // Until then the page is too short to scroll.
  await expectText(page, '판매자 정보');
  await expectToScroll(page, [250, 560], time + SOON);
});

test('a list scrolls right after a sheet above it has closed', phones, async ({ app, page }) => {
  await app.openAs();
  await press(page, '스토어', 'tab');
  await page.locator('#store').getByRole('link').first().click({ trial: true });
  await press(page, '정렬: 최신순');
  const option = control(page, '최신순', 'radio');
  const tap = await fingerOver(page, option);
  const place = await centerOf(option);
  const time = Date.now();
  await tap(time);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expectToScroll(page, place, time + SOON);
});
