// Choosing among 300 people to invite: how many rows re-render when one is selected, and selecting
// all, compared with the same rows in a bare list.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { linkTo } from '../e2e/lib/screen';
import type { Service } from '../service/testing';
import type { CrewMember, CursorPage } from '../src/records';
import { measure, processorClock, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';
import { watchRedraws } from './lib/redraws';

const COUNT = 300;
/** How often "select all" is pressed. */
const PRESSES = 10;

const PATH = '/accounts/users/1/related-users';

async function manyPeople({ app, signIn }: Service): Promise<CursorPage<CrewMember>> {
  const headers = { authorization: `Bearer ${signIn().access}` };
  const answer = await app.inject({ url: PATH, headers });
  const { results } = answer.json<CursorPage<CrewMember>>();
  const people = Array.from({ length: COUNT }, (_, index) => ({
    ...(results[index % results.length] as CrewMember),
    id: index + 1,
  }));
  return { results: people, total_count: COUNT };
}

const boxes = (page: Page) => page.locator('#invitable').getByRole('checkbox');

async function openChoice(page: Page, service: Service) {
  await storeSession(page, service, 1);
  await page.goto(service.origin + linkTo('uploadcrew'));
  await page.getByRole('button', { name: '멤버 초대' }).tap();
}

async function tickAll(page: Page) {
  await boxes(page).nth(5).waitFor();
  await waitUntilIdle(page);
  const all = boxes(page).first();
  const busy = await processorClock(page);
  for (let press = 1; press <= PRESSES; press += 1) {
    await all.tap();
    await page
      .locator(`[aria-checked=${press % 2 === 1}]`)
      .nth(5)
      .waitFor();
  }
  return { 'ms to tick all': (await busy()) / PRESSES };
}

measure(async (onPhone, service) => {
  const bare = service.origin + (await buildPlain('people'));
  const body = await manyPeople(service);
  service.next(`GET ${PATH}`, { status: 200, body, times: Number.POSITIVE_INFINITY });
  await compare({
    'bare list': () =>
      onPhone(async (page) => {
        await page.goto(bare);
        return tickAll(page);
      }),
    'whole page': () =>
      onPhone(async (page) => {
        await openChoice(page, service);
        return tickAll(page);
      }),
  });
  const redrawn = await onPhone(async (page) => {
    await page.addInitScript(watchRedraws);
    await openChoice(page, service);
    await boxes(page).nth(5).waitFor();
    await waitUntilIdle(page);
    await page.evaluate(() => globalThis.redrawnRows?.clear());
    await boxes(page).nth(3).tap();
    await page.locator('[aria-checked=true]').waitFor();
    await page.waitForTimeout(1_000);
    return page.evaluate(() => globalThis.redrawnRows?.size);
  });
  console.log(`rows re-rendered when one is selected: ${redrawn}`);
});
