// Scrolling 600 posts in the app's cards, compared with a bare list with the same pictures; and how
// many cards re-render when one post is liked.
import type { Page } from '@playwright/test';
import { localValues } from '../service/environment';
import { measure, processorClock, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';
import { manyPosts } from './lib/posts';
import { watchRedraws } from './lib/redraws';
import { scroll } from './lib/scroll';

// Builds the plain page once and serves it the same body of posts on each load, so that both
// variants scroll through equal data. The first part compares processor time for the bare rows and
// the cards; the second counts the card rows that render again after a like.
measure(async (onPhone, service) => {
  const plain = service.origin + (await buildPlain('posts'));
  const body = await manyPosts(service);
  service.next('GET /v3/boards', { status: 200, body, times: Number.POSITIVE_INFINITY });
  service.next('POST /v3/boards/:id/like', { status: 201, body: {} });
  const open = async (page: Page, address: string) => {
    const values = JSON.stringify(localValues(service.origin));
    // Init scripts act on later navigations only, so this must come before `goto`.
    await page.addInitScript(`globalThis.__QUAREL_ENV__ = ${values}`);
    await page.goto(address);
    await page.locator('#posts img').first().waitFor();
    await waitUntilIdle(page);
  };
  const scrolled = (address: string) => () =>
    onPhone(async (page) => {
      await open(page, address);
      // Started once the page is idle, so loading isn't part of the result.
      const busy = await processorClock(page);
      await scroll(page, 'posts', 800);
      return { 'ms from end to end': await busy() };
    });
  await compare({
    'bare list': scrolled(plain),
    cards: scrolled(`${plain}?cards`),
  });
  const redrawn = await onPhone(async (page) => {
    await page.addInitScript(watchRedraws);
    await open(page, `${plain}?cards`);
    // Forgets the rows drawn while loading, leaving only those that the like causes.
    await page.evaluate(() => globalThis.redrawnRows?.clear());
    await page
      .getByRole('button', { name: /, 좋아요$/ })
      .first()
      .tap();
    await page
      .getByRole('button', { name: /, 좋아요 해제$/ })
      .first()
      .waitFor();
    // The changed label shows that the like has arrived; the extra second also catches rows that
    // redraw later.
    await page.waitForTimeout(1_000);
    return page.evaluate(() => globalThis.redrawnRows?.size ?? 0);
  });
  console.log(`rows re-rendered for one like: ${redrawn}`);
});
