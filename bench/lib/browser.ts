import { type Browser, chromium, type Page } from '@playwright/test';
import { findBrowser } from '../../scripts/lib/browser.mjs';
import { type Service, startService } from '../../service/testing';
import { freePort } from '../../test/freePort';
import { servePhotos } from './photos';

/** Runs in a page of its own, with nothing cached, on a phone's screen. */
export type OnPhone = <Result>(run: (page: Page) => Promise<Result>) => Promise<Result>;

/** A phone and a service for one file of figures; both end with it. */
export async function measure(run: (onPhone: OnPhone, service: Service) => Promise<void>) {
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: ['--enable-precise-memory-info', '--js-flags=--expose-gc'],
  });
  const service = await startService(`http://127.0.0.1:${await freePort()}`, (started) =>
    servePhotos(started, browser),
  );
  try {
    await run((runPage) => onPhone(browser, runPage), service);
  } catch (error) {
    console.error(error);
  }
  await browser.close();
  await service.close();
}

async function onPhone<Result>(browser: Browser, run: (page: Page) => Promise<Result>) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: 'ko-KR',
    timezoneId: 'Asia/Seoul',
  });
  // What the compiler of this file calls in functions that are sent to the page.
  await context.addInitScript('globalThis.__name = (value) => value');
  // Writing to a watched console takes long, and what people install writes nothing.
  await context.addInitScript('console.log = () => undefined');
  const page = await context.newPage();
  countRequests(page);
  try {
    return await run(page);
  } finally {
    await context.close();
  }
}

/** Playwright's own end of its line to a page. */
type Watcher = { send(method: 'Network.disable'): Promise<unknown> };
type Watched = {
  _connection: {
    toImpl(page: unknown): { delegate: { _mainFrameSession: { _client: Watcher } } };
  };
};

/**
 * For each request of a watched page the browser writes down all calls that led to it, which takes
 * it longer than the request. Nobody watches the phones of others. `page.route` ends with it too.
 */
export async function stopNetworkEvents(page: Page): Promise<void> {
  const { delegate } = (page as unknown as Watched)._connection.toImpl(page);
  await delegate._mainFrameSession._client.send('Network.disable');
}

/**
 * Tells for how many milliseconds the page has kept the processor busy since this was called: with all
 * it does, or with its scripts alone.
 */
export async function processorClock(
  page: Page,
  what: 'TaskDuration' | 'ScriptDuration' = 'TaskDuration',
): Promise<() => Promise<number>> {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable', { timeDomain: 'threadTicks' });
  const busy = async () => {
    const { metrics } = await session.send('Performance.getMetrics');
    return (metrics.find(({ name }) => name === what)?.value ?? 0) * 1000;
  };
  const start = await busy();
  return async () => (await busy()) - start;
}

/** Megabytes that the page's scripts keep in use. */
export async function memory(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize / 1e6;
}

/** How many requests of a page have no answer yet. */
const waitingFor = new WeakMap<Page, number>();

function countRequests(page: Page): void {
  const add = (more: number) => () => {
    waitingFor.set(page, (waitingFor.get(page) ?? 0) + more);
  };
  page.on('request', add(1));
  page.on('requestfinished', add(-1));
  page.on('requestfailed', add(-1));
}

/** Milliseconds between two looks at what a page is doing, and after which nobody waits any longer. */
const [LOOK, PATIENCE] = [250, 5_000];
/** A page at rest keeps the processor busy for a smaller part of the time. */
const AT_REST = 0.05;

/** Waits until the page has its answers, and has drawn whatever its start, or the last press, has it draw. */
export async function waitUntilIdle(page: Page): Promise<void> {
  const busy = await processorClock(page);
  let [last, restingFor] = [0, 0];
  for (let time = 0; time < PATIENCE && restingFor < 2 * LOOK; time += LOOK) {
    await page.waitForTimeout(LOOK);
    const now = await busy();
    const isAtRest = !waitingFor.get(page) && now - last < LOOK * AT_REST;
    restingFor = isAtRest ? restingFor + LOOK : 0;
    last = now;
  }
}
