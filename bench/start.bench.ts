// The processor time of the app's start, compared with an empty app on the same libraries and with
// a bare home with the same pictures and texts; and the memory used by the home and by each further
// tab.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { measure, memory, type OnPhone, processorClock, stopNetworkEvents } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';

/** By then the first screen has finished rendering. */
const REST = 1_500;
/**
 * By then the app has loaded the rest of its code, which would otherwise count for the first tab.
 */
const LOADED = 5_000;
const tabs = ['스토어', '커뮤니티', '메시지', '마이'];

async function start(
  onPhone: OnPhone,
  address: string,
  selector: string,
  prepare?: (page: Page) => Promise<void>,
) {
  return onPhone(async (page) => {
    await prepare?.(page);
    await stopNetworkEvents(page);
    const busy = await processorClock(page);
    await page.goto(address);
    await page.locator(selector).first().waitFor();
    await page.waitForTimeout(REST);
    return { 'ms of the processor': await busy() };
  });
}

/** The memory in megabytes after the start, and the increase with each opened tab. */
async function tabMemory(onPhone: OnPhone, origin: string, prepare: (page: Page) => Promise<void>) {
  return onPhone(async (page) => {
    await prepare(page);
    await page.goto(origin);
    await page.getByTestId('home').waitFor();
    await page.waitForTimeout(LOADED);
    const sizes: [string, number][] = [['홈', await memory(page)]];
    let last = sizes[0]?.[1] ?? 0;
    for (const tab of tabs) {
      await page.getByRole('tab', { name: new RegExp(`^${tab}`) }).tap();
      await page.waitForTimeout(REST);
      const now = await memory(page);
      sizes.push([tab, now - last]);
      last = now;
    }
    return sizes;
  });
}

measure(async (onPhone, service) => {
  const { origin } = service;
  const empty = origin + (await buildPlain('empty'));
  const bare = origin + (await buildPlain('home'));
  const remember = (page: Page) => storeSession(page, service, 1);
  await compare({
    'bare home': () => start(onPhone, bare, '[data-testid=shown]', remember),
    home: () => start(onPhone, origin, '[data-testid=home]', remember),
    'empty app': () => start(onPhone, empty, '[data-testid=shown]'),
    'sign-in screen': () => start(onPhone, origin, '[role=button]'),
  });
  for (const [tab, size] of await tabMemory(onPhone, origin, remember)) {
    console.log(`${size.toFixed(1).padStart(5)} MB more with ${tab}`);
  }
});
