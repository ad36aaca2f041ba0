// Opening a writer's profile until its header is visible, compared with the simplest screen that
// opens from the same list; and scrolling 300 activity records in a profile, compared with a bare
// list with the same pictures.
import type { Locator, Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { linkTo } from '../e2e/lib/screen';
import { localValues } from '../service/environment';
import { measure, processorClock, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';
import { manyPosts } from './lib/posts';
import { scroll } from './lib/scroll';

/**
 * Runs two comparisons in turn. The first opens a screen from the community tab and measures the
 * processor time until a selector matches; the second scrolls a list from end to end. For the
 * second, the plain page and the profile get the same shortened body, so the difference lies in
 * the rows.
 */
const RECORDS = 300;

measure(async (onPhone, service) => {
  // Returns a function, so that `compare` can start the run itself. `find` picks what to tap in
  // the list, `shown` is the selector that proves the new screen is there.
  const opened = (find: (page: Page) => Locator, shown: string) => () =>
    onPhone(async (page) => {
      await storeSession(page, service, 1);
      await page.goto(service.origin);
      await page.getByRole('tab', { name: '커뮤니티', exact: true }).tap();
      const target = find(page).first();
      await target.waitFor();
      // Measures the second time, when the screen's code has already loaded.
      for (let time = 0; ; time += 1) {
        await waitUntilIdle(page);
        const busy = await processorClock(page);
        // Clicks and waits inside the page, so no round trips to the test process fall between the
        // two. The selector is checked once per frame, and one more frame lets the found element
        // be painted.
        await target.evaluate(async (element, selector) => {
          (element as HTMLElement).click();
          while (!document.querySelector(selector)) await new Promise(requestAnimationFrame);
          await new Promise(requestAnimationFrame);
        }, shown);
        // The loop has no condition of its own: round 0 goes back to the list, round 1 ends here.
        if (time === 1) return { 'ms to be there': await busy() };
        await page.getByRole('button', { name: '뒤로' }).last().click();
      }
    });
  await compare({
    'empty screen': opened(
      (page) => page.getByRole('button', { name: '관심 게시글' }),
      '#profile-posts',
    ),
    profile: opened(
      (page) => page.locator('#posts').getByRole('link', { name: /^[^,]+$/ }),
      '#profile [role="heading"]',
    ),
  });

  const plain = service.origin + (await buildPlain('posts'));
  // The remaining fields of the page are kept as they are; only `results` is cut to `RECORDS`.
  const { results, ...page } = await manyPosts(service);
  const body = { ...page, results: results.slice(0, RECORDS) };
  for (const path of ['/v3/boards', '/v3/accounts/users/2/boards']) {
    service.next(`GET ${path}`, { status: 200, body, times: Number.POSITIVE_INFINITY });
  }
  const scrolled = (list: string, open: (page: Page) => Promise<unknown>) => () =>
    onPhone(async (page) => {
      await open(page);
      await page.locator(`#${list} img`).first().waitFor();
      await waitUntilIdle(page);
      const busy = await processorClock(page);
      await scroll(page, list, 800);
      return { 'ms from end to end': await busy() };
    });
  await compare({
    'bare list': scrolled('posts', async (page) => {
      const values = JSON.stringify(localValues(service.origin));
      await page.addInitScript(`globalThis.__QUAREL_ENV__ = ${values}`);
      await page.goto(`${plain}?covers`);
    }),
    profile: scrolled('profile', async (page) => {
      // The session has to be stored before the profile is opened.
      await storeSession(page, service, 1);
      await page.goto(service.origin + linkTo('profile/2?type=activity'));
    }),
  });
});
