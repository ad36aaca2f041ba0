// Scrolling 600 posts on a crew's page, compared with the same posts in the community; and how many
// visible cards re-render while the crew's header collapses.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { linkTo } from '../e2e/lib/screen';
import type { Service } from '../service/testing';
import { measure, processorClock, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { manyPosts } from './lib/posts';
import { watchRedraws } from './lib/redraws';
import { scroll } from './lib/scroll';

const lists = {
  community: { id: 'posts', path: '/', tab: '커뮤니티' },
  crew: { id: 'crew-posts', path: linkTo('crew/1'), tab: '게시글' },
};

async function open(page: Page, service: Service, { id, path, tab }: (typeof lists)['crew']) {
  await storeSession(page, service, 1);
  await page.goto(service.origin + path);
  await page.getByRole('tab', { name: tab, exact: true }).tap();
  await page.locator(`#${id} img`).first().waitFor();
  await waitUntilIdle(page);
}

measure(async (onPhone, service) => {
  const body = await manyPosts(service);
  for (const path of ['/v3/boards', '/v3/crews/1/boards']) {
    service.next(`GET ${path}`, { status: 200, body, times: Number.POSITIVE_INFINITY });
  }
  const scrolled = (list: (typeof lists)['crew']) => () =>
    onPhone(async (page) => {
      await open(page, service, list);
      const busy = await processorClock(page);
      await scroll(page, list.id, 800);
      return { 'ms from end to end': await busy() };
    });
  await compare({
    community: scrolled(lists.community),
    crew: scrolled(lists.crew),
  });
  const redrawn = await onPhone(async (page) => {
    await page.addInitScript(watchRedraws);
    await open(page, service, lists.crew);
    const there = await page.evaluate(() => {
      const drawn = [...(globalThis.redrawnRows ?? [])];
      globalThis.redrawnRows?.clear();
      return drawn;
    });
    // Far enough to collapse the header completely.
    await scroll(page, lists.crew.id, 20, 20);
    const anew = await page.evaluate(() => [...(globalThis.redrawnRows ?? [])]);
    return anew.filter((id) => there.includes(id)).length;
  });
  console.log(`cards re-rendered while the header collapses: ${redrawn}`);
});
