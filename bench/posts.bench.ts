// Scrolling 600 posts as the app draws them, against a bare list with the same pictures; and how
// many of them are drawn again when one is liked.
import type { Page } from '@playwright/test';
import { localValues } from '../service/environment';
import type { Service } from '../service/testing';
import type { CursorPage, FeedData } from '../src/api/types';
import { measure, median, processorClock, takeTurns } from './lib/browser';
import { buildPlain } from './lib/plainApp';
import { watchRedraws } from './lib/redraws';
import { scroll } from './lib/scroll';

const COUNT = 600;
const ROUNDS = 3;
/** Whatever the start still draws is over by then. */
const REST = 2_000;

/** The service's first page, and as many more of the kind, each with pictures of its own. */
async function manyPosts({ app, signIn }: Service): Promise<CursorPage<FeedData>> {
  const headers = { authorization: `Bearer ${signIn().access}` };
  const answer = await app.inject({ url: '/v3/boards?page_size=100', headers });
  const { results } = answer.json<CursorPage<FeedData>>();
  const page = JSON.stringify(results);
  const rounds = Array.from({ length: Math.ceil(COUNT / results.length) }, (_, round) =>
    (JSON.parse(page.replace(/(\/pictures\/\w+-\d+)/g, `$1${round}`)) as FeedData[]).map(
      (post) => ({ ...post, type: 1, id: post.id + round * 1_000_000 }),
    ),
  );
  return { results: rounds.flat().slice(0, COUNT), total_count: COUNT };
}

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
