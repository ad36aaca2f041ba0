// Scrolling 5,000 products in the store, compared with a bare list of the same library with the
// same pictures; and how many rows re-render when one product is liked.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import type { Service } from '../service/testing';
import { measure, memory, type OnPhone, processorClock, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';
import { manyProducts } from './lib/products';
import { watchRedraws } from './lib/redraws';
import { scroll } from './lib/scroll';

/**
 * Measures two lists in the same way: processor time for a flick, then memory before and after a
 * trip to the end and back. Both lists get the same body of products. A separate run afterwards
 * likes one product in the store and counts the rows that render again.
 */
const COUNT = 5_000;

async function measureList(page: Page, list: string) {
  await page.locator(`#${list} img`).first().waitFor();
  await waitUntilIdle(page);
  // Taken before the clock starts, so that reading the memory doesn't count as time of the flick.
  const before = await memory(page);
  const busy = await processorClock(page);
  // A fast flick past about two hundred rows.
  await scroll(page, list, 140, 200);
  const time = await busy();
  await scroll(page, list, 4_000);
  await scroll(page, list, -4_000);
  // Gives the page a second to settle before the memory is read again.
  await page.waitForTimeout(1_000);
  return {
    'ms for a flick': time,
    'MB after the end and back': await memory(page),
    'MB before': before,
  };
}

async function openStore(page: Page, service: Service) {
  await storeSession(page, service, 1);
  await page.goto(service.origin);
  await page.getByRole('tab', { name: '스토어', exact: true }).tap();
}

async function redrawsOfLike(onPhone: OnPhone, service: Service): Promise<number> {
  return onPhone(async (page) => {
    await page.addInitScript(watchRedraws);
    await openStore(page, service);
    // Looks the button up anew at each use. A like changes the label's ending, so the two patterns
    // tell the state before from the state after.
    const button = (name: RegExp) => page.locator('#store').getByRole('button', { name }).first();
    await button(/관심 상품$/).waitFor();
    await waitUntilIdle(page);
    // Drops the rows counted during loading, right before the tap.
    await page.evaluate(() => globalThis.redrawnRows?.clear());
    await button(/관심 상품$/).tap();
    await button(/해제$/).waitFor();
    await page.waitForTimeout(1_000);
    return page.evaluate(() => globalThis.redrawnRows?.size ?? 0);
  });
}

measure(async (onPhone, service) => {
  const bare = service.origin + (await buildPlain('list'));
  const body = await manyProducts(service, '/v3/stores/products', COUNT);
  service.next('GET /v3/stores/products', { status: 200, body, times: Number.POSITIVE_INFINITY });
  // `list` is the id of the element to scroll, which differs between the pages: `list` in the
  // plain one, `store` in the app.
  const scrolled = (list: string, open: (page: Page) => Promise<unknown>) => () =>
    onPhone(async (page) => {
      await open(page);
      return measureList(page, list);
    });
  await compare({
    'bare list': scrolled('list', (page) => page.goto(bare)),
    store: scrolled('store', (page) => openStore(page, service)),
  });
  console.log(`rows re-rendered for one like: ${await redrawsOfLike(onPhone, service)}`);
});
