// How much memory the app keeps after forty screens were opened and closed one after the other.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { measure, memory } from './lib/browser';

/** How often the forty screens are opened. A memory leak grows with each round. */
const ROUNDS = 2;
/** By then a screen has finished rendering. */
const REST = 700;

const openLink = (page: Page, path: string) =>
  page.evaluate((detail) => {
    window.dispatchEvent(new CustomEvent('link', { detail }));
  }, `duzuvarirared://${path}`);

async function visit(page: Page, path: string) {
  const back = page.getByRole('button', { name: /^(뒤로|닫기)$/ });
  const before = await back.count();
  await openLink(page, path);
  await back.nth(before).waitFor();
  await page.waitForTimeout(REST);
  await back.last().click();
  await back.nth(before).waitFor({ state: 'detached' });
}

measure(async (onPhone, service) => {
  const { products, posts, crews, members } = service.world;
  const some = (kind: string, records: readonly { id: number }[], count: number) =>
    records.slice(1, count + 1).map(({ id }) => `${kind}/${id}`);
  const paths = [
    ...some('goods', products, 14),
    ...some('feed', posts, 12),
    ...some('crew', crews, 6),
    ...some('profile', members, 8),
  ];
  await onPhone(async (page) => {
    await storeSession(page, service, 1);
    await page.goto(service.origin);
    await page.getByTestId('home').waitFor();
    await page.waitForTimeout(5_000);
    // Opens one of each kind first, so that loading their code does not count.
    for (const kind of ['goods', 'feed', 'crew', 'profile']) {
      await visit(page, paths.find((path) => path.startsWith(kind)) ?? '');
    }
    await page.waitForTimeout(5_000);
    const start = await memory(page);
    console.log(`${start.toFixed(1).padStart(5)} MB before`);
    for (let round = 1; round <= ROUNDS; round += 1) {
      for (const path of paths) await visit(page, path);
      await page.waitForTimeout(3_000);
      const more = (await memory(page)) - start;
      console.log(`${more.toFixed(1).padStart(5)} MB more after ${round * paths.length} screens`);
    }
  });
});
