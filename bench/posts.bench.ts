// Scrolling 600 posts as the app draws them, against a bare list with the same pictures; and how
// many of them are drawn again when one is liked.
import type { Page } from '@playwright/test';
import { localValues } from '../service/environment';
import { measure, median, processorClock, takeTurns } from './lib/browser';
import { buildPlain } from './lib/plainApp';
import { manyPosts } from './lib/posts';
import { watchRedraws } from './lib/redraws';
import { scroll } from './lib/scroll';

const ROUNDS = 3;
/** Whatever the start still draws is over by then. */
const REST = 2_000;

measure(async (onPhone, service) => {
  const plain = service.origin + (await buildPlain('posts'));
  const body = await manyPosts(service);
  service.next('GET /v3/boards', { status: 200, body, times: Number.POSITIVE_INFINITY });
  service.next('POST /v3/boards/:id/like', { status: 201, body: {} });
  const open = async (page: Page, address: string) => {
    const values = JSON.stringify(localValues(service.origin));
    await page.addInitScript(`globalThis.__QUAREL_ENV__ = ${values}`);
    await page.goto(address);
    await page.locator('#posts img').first().waitFor();
    await page.waitForTimeout(REST);
  };
  const scrolled = (address: string) => () =>
    onPhone(async (page) => {
      await open(page, address);
      const busy = await processorClock(page);
      await scroll(page, 'posts', 800);
      return busy();
    });
  const results = await takeTurns(ROUNDS, {
    'bare list': scrolled(plain),
    cards: scrolled(`${plain}?cards`),
  });
  const least = median(results[0]?.[1] ?? []);
  for (const [name, times] of results) {
    const time = median(times);
    const compared = `${(time / least).toFixed(2)} times the bare list`;
    console.log(`${name.padEnd(10)}${time.toFixed(0).padStart(6)} ms from end to end, ${compared}`);
  }

  const redrawn = await onPhone(async (page) => {
    await page.addInitScript(watchRedraws);
    await open(page, `${plain}?cards`);
    await page.evaluate(() => globalThis.redrawnProducts?.clear());
    await page
      .getByRole('button', { name: /, 좋아요$/ })
      .first()
      .tap();
    await page
      .getByRole('button', { name: /, 좋아요 해제$/ })
      .first()
      .waitFor();
    await page.waitForTimeout(1_000);
    return page.evaluate(() => globalThis.redrawnProducts?.size ?? 0);
  });
  console.log(`rows drawn again for one like: ${redrawn}`);
});
