// Scrolling 5,000 products in the store, against a bare list of the same library with the same
// pictures; and how many of them are drawn again when one is liked.
import type { Page } from '@playwright/test';
import { rememberUser } from '../e2e/fixtures';
import type { Service } from '../service/testing';
import type { CursorPage, ProductData } from '../src/api/types';
import { measure, median, type OnPhone, takeTurns } from './lib/browser';
import { buildPlain } from './lib/plainApp';
import { watchRedraws } from './lib/redraws';

const COUNT = 5_000;
const ROUNDS = 3;
/** Whatever the start still draws is over by then. */
const REST = 3_000;

/** The store's first page, and as many more of the kind, each with a picture of its own. */
async function manyProducts({ app, signIn }: Service): Promise<CursorPage<ProductData>> {
  const headers = { authorization: `Bearer ${signIn().access}` };
  const answer = await app.inject({ url: '/v3/stores/products?page_size=50', headers });
  const { results } = answer.json<CursorPage<ProductData>>();
  const rounds = Array.from({ length: Math.ceil(COUNT / results.length) }, (_, round) =>
    results.map((product) => ({
      ...product,
      id: product.id + round * 1_000_000,
      image: product.image && {
        ...product.image,
        url: product.image.url.replace(/-(\d+)/, `-$1${round}`),
      },
    })),
  );
  return { results: rounds.flat().slice(0, COUNT), next: null, total_count: COUNT };
}

/** Moves the list by so many points with each frame, and tells how many frames were dropped. */
function scroll(page: Page, list: string, step: number, frames = Number.POSITIVE_INFINITY) {
  return page.evaluate(
    async ([id, by, most]) => {
      const element = document.getElementById(id);
      if (!element) throw new Error(`There is no list "${id}"`);
      const nextFrame = () => new Promise<number>(requestAnimationFrame);
      let dropped = 0;
      let drawn = 0;
      let last = await nextFrame();
      for (let before = -1; drawn < most && before !== element.scrollTop; drawn += 1) {
        before = element.scrollTop;
        element.scrollTop += by;
        const now = await nextFrame();
        dropped += Math.max(0, Math.round(((now - last) * 60) / 1000) - 1);
        last = now;
      }
      return { dropped, drawn };
    },
    [list, step, frames] as const,
  );
}

async function memory(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize / 1e6;
}

async function measureList(page: Page, list: string) {
  await page.locator(`#${list} img`).first().waitFor();
  await page.waitForTimeout(REST);
  const before = await memory(page);
  // A quick flick: 3,000 points a second.
  const { dropped, drawn } = await scroll(page, list, 50, 300);
  await scroll(page, list, 4_000);
  await scroll(page, list, -4_000);
  await page.waitForTimeout(1_000);
  return { dropped: (100 * dropped) / (dropped + drawn), before, after: await memory(page) };
}

async function openStore(page: Page, service: Service) {
  await rememberUser(page, service, 1);
  await page.goto(service.origin);
  await page.getByRole('tab', { name: '스토어', exact: true }).tap();
}

async function redrawsOfLike(onPhone: OnPhone, service: Service): Promise<number> {
  return onPhone(async (page) => {
    await page.addInitScript(watchRedraws);
    await openStore(page, service);
    const button = (name: RegExp) => page.locator('#store').getByRole('button', { name }).first();
    await button(/관심 상품$/).waitFor();
    await page.waitForTimeout(REST);
    await page.evaluate(() => globalThis.redrawnProducts?.clear());
    await button(/관심 상품$/).tap();
    await button(/해제$/).waitFor();
    await page.waitForTimeout(1_000);
    return page.evaluate(() => globalThis.redrawnProducts?.size ?? 0);
  });
}

measure(async (onPhone, service) => {
  const bare = service.origin + (await buildPlain('list'));
  const json = await manyProducts(service);
  const scrolled = (list: string, open: (page: Page) => Promise<unknown>) => () =>
    onPhone(async (page) => {
      await page.route(/\/v3\/stores\/products(\?|$)/, (route) => route.fulfill({ json }));
      await open(page);
      return measureList(page, list);
    });
  const results = await takeTurns(ROUNDS, {
    'bare list': scrolled('list', (page) => page.goto(bare)),
    store: scrolled('store', (page) => openStore(page, service)),
  });
  for (const [name, lists] of results) {
    const dropped = median(lists.map((each) => each.dropped));
    const before = median(lists.map((each) => each.before));
    const after = median(lists.map((each) => each.after));
    console.log(`${name.padEnd(10)}${dropped.toFixed(1).padStart(5)} % of the frames dropped`);
    console.log(`${''.padEnd(10)}${after.toFixed(1).padStart(5)} MB after the end and back`);
    console.log(`${''.padEnd(10)}${before.toFixed(1).padStart(5)} MB before`);
  }
  console.log(`rows drawn again for one like: ${await redrawsOfLike(onPhone, service)}`);
});
