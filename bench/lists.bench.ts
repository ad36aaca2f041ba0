// Scrolling 600 own products with all their buttons, compared with a bare list with the same
// pictures; and how many rows re-render while the header above them collapses.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import type { Service } from '../service/testing';
import { measure, processorClock, stopNetworkEvents, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';
import { manyProducts } from './lib/products';
import { watchRedraws } from './lib/redraws';
import { scroll } from './lib/scroll';

const COUNT = 600;

const PATH = '/v3/accounts/users/1/all-products';
const LIST = 'sell-0';

async function openOwn(page: Page, service: Service) {
  await storeSession(page, service, 1);
  await page.goto(service.origin);
  await page.getByRole('tab', { name: '마이', exact: true }).tap();
  await page.getByRole('tab', { name: '스토어', exact: true }).first().tap();
  await page.getByRole('link', { name: /^등록한 상품 / }).tap();
}

/**
 * Scrolls without a frame limit, so it ends when the position stops changing. The list must be
 * drawn and idle first, or loading would count as scrolling.
 */
async function timeToEnd(page: Page, list: string) {
  await page.locator(`#${list} img`).first().waitFor();
  await waitUntilIdle(page);
  await stopNetworkEvents(page);
  const busy = await processorClock(page);
  await scroll(page, list, 800);
  return { 'ms from end to end': await busy() };
}

measure(async (onPhone, service) => {
  const bare = `${service.origin}${await buildPlain('list')}?rows`;
  const page = await manyProducts(service, PATH, COUNT);
  const body = { ...page, results: page.results.map((product) => ({ ...product, status: 0 })) };
  // Both paths give the same 600 products in every round, as compare runs each candidate up to 15
  // times.
  for (const path of ['/v3/stores/products', PATH]) {
    service.next(`GET ${path}`, { status: 200, body, times: Number.POSITIVE_INFINITY });
  }
  await compare({
    'bare list': () =>
      onPhone(async (phone) => {
        await phone.goto(bare);
        return timeToEnd(phone, 'list');
      }),
    'own products': () =>
      onPhone(async (phone) => {
        await openOwn(phone, service);
        return timeToEnd(phone, LIST);
      }),
  });
  const redrawn = await onPhone(async (phone) => {
    // Has to come before the page opens: init scripts run on later loads only, and React looks for
    // the hook when it starts.
    await phone.addInitScript(watchRedraws);
    await openOwn(phone, service);
    await phone.locator(`#${LIST} img`).first().waitFor();
    await waitUntilIdle(phone);
    // Moves for at most 20 frames, so a step of 4 is 80 points, then waits for renders that follow
    // the scrolling.
    const move = async (step: number) => {
      await scroll(phone, LIST, step, 20);
      await phone.waitForTimeout(1_000);
    };
    // Scrolls once before the measurement, since the first time renders additional rows.
    await move(4);
    await move(-4);
    // Empties the set in place, since the hook keeps adding to this same object; a new set would
    // stay empty.
    await phone.evaluate(() => globalThis.redrawnRows?.clear());
    await move(4);
    // A row counts once, however often it rendered during the last move.
    return phone.evaluate(() => globalThis.redrawnRows?.size ?? 0);
  });
  console.log(`rows re-rendered while the header collapses: ${redrawn}`);
});
