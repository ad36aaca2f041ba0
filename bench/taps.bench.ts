// The cost of a tap on a processor four times slower than this one, as in many phones: the time
// until the next frame, the time spent in scripts, and the number of rendered components. For tabs
// that open first or again, for screens and going back, and for a like.
import type { Locator, Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { measure, type OnPhone, processorClock, stopNetworkEvents } from './lib/browser';
import { median } from './lib/compare';
import { watchRedraws } from './lib/redraws';

const SLOWER = 4;
const ROUNDS = 3;
/** By then the app has loaded the rest of its code. */
const LOADED = 5_000;
/** By then the result of a tap has rendered completely. */
const REST = 1_200;

declare global {
  var nextPicture: number;
}

/** Runs in the page: the browser reports for each tap how long the next frame took. */
function watchPictures() {
  globalThis.nextPicture = 0;
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) {
      globalThis.nextPicture = Math.max(globalThis.nextPicture, duration);
    }
  }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
}

async function tap(control: Locator) {
  const page = control.page();
  // Scrolls the control into view and waits until it stops moving.
  await control.tap({ trial: true });
  await page.waitForTimeout(200);
  await page.evaluate(() => {
    globalThis.nextPicture = 0;
    globalThis.drawnComponents = 0;
  });
  const script = await processorClock(page, 'ScriptDuration');
  await control.tap();
  await page.waitForTimeout(REST);
  const [picture, components] = await page.evaluate(
    () => [globalThis.nextPicture, globalThis.drawnComponents] as const,
  );
  return { picture, script: await script(), components };
}

type Cost = Awaited<ReturnType<typeof tap>>;

/** The cost of each tap in a tour of the app, by the tap's name. */
const walk = (onPhone: OnPhone, open: (page: Page) => Promise<unknown>) =>
  onPhone(async (page) => {
    await open(page);
    await page.getByTestId('home').waitFor();
    await page.waitForTimeout(LOADED);
    await stopNetworkEvents(page);
    await page.evaluate(watchPictures);
    const session = await page.context().newCDPSession(page);
    await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });

    const costs = new Map<string, Cost>();
    const measureTap = async (name: string, control: Locator) => {
      costs.set(name, await tap(control));
    };
    const tab = (name: string) => page.getByRole('tab', { name: new RegExp(`^${name}`) }).last();
    const seen = (control: Locator) => control.locator('visible=true');
    const back = () => seen(page.getByRole('button', { name: '뒤로' })).last();

    const tabs = ['스토어', '커뮤니티', '메시지', '마이', '홈'];
    for (const name of tabs) await measureTap(`${name}, first`, tab(name));
    for (const name of tabs) await measureTap(`${name}, again`, tab(name));

    await tap(tab('스토어'));
    const store = page.locator('#store');
    await measureTap('a heart', store.getByRole('button', { name: /관심 상품/ }).first());
    await measureTap('a product', store.getByRole('link').first());
    await measureTap('back to the store', back());
    await tap(tab('커뮤니티'));
    const posts = page.locator('#posts');
    await measureTap('a post', posts.getByRole('link', { name: /^댓글 / }).first());
    await measureTap('back to the posts', back());
    await tap(tab('메시지'));
    // The last chat is below the screen's end: scrolling to it would keep the page busy.
    await measureTap('a chat', seen(page.getByRole('button', { name: / 전$/ })).first());
    await measureTap('back to the chats', back());
    return costs;
  });

measure(async (onPhone, service) => {
  const rounds: Map<string, Cost>[] = [];
  for (let round = 0; round < ROUNDS; round += 1) {
    const costs = await walk(onPhone, async (page) => {
      // Counting components delays the frame, so only the first round does it.
      if (round === 0) await page.addInitScript(watchRedraws);
      await storeSession(page, service, 1);
      await page.goto(service.origin);
    });
    rounds.push(costs);
  }
  for (const [name, { components }] of rounds[0] ?? []) {
    const middle = (figure: keyof Cost) =>
      median(rounds.map((costs) => costs.get(name)?.[figure] ?? 0))
        .toFixed(0)
        .padStart(5);
    const count = `${components}`.padStart(5);
    console.log(
      `${middle('picture')} ms to the next picture,${middle('script')} ms of scripts,${count} components: ${name}`,
    );
  }
});
