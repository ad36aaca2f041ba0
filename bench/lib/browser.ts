import { type Browser, chromium, type Page } from '@playwright/test';
import { findBrowser } from '../../scripts/lib/browser.mjs';
import { type Service, startService } from '../../service/testing';
import { freePort } from '../../test/freePort';
import { servePhotos } from './photos';

/** Runs in a new page with the size of a phone's screen and an empty cache. */
export type OnPhone = <Result>(run: (page: Page) => Promise<Result>) => Promise<Result>;

/** Starts a browser and a service for one benchmark file, and closes both afterwards. */
export async function measure(run: (onPhone: OnPhone, service: Service) => Promise<void>) {
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: ['--enable-precise-memory-info', '--js-flags=--expose-gc'],
  });
  const service = await startService(`http://127.0.0.1:${await freePort()}`, {
    prepare: (started) => servePhotos(started, browser),
  });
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
  // The compiler adds calls of `__name` to functions, also to those that run in the page.
  await context.addInitScript('globalThis.__name = (value) => value');
  // Logging is slow while Playwright listens to the console, and production builds log nothing.
  await context.addInitScript('console.log = () => undefined');
  const page = await context.newPage();
  countRequests(page);
  try {
    return await run(page);
  } finally {
    await context.close();
  }
}

/** Playwright's internal connection to a page. */
type NetworkSession = { send(method: 'Network.disable'): Promise<unknown> };
type InternalPage = {
  _connection: {
    toImpl(page: unknown): { delegate: { _mainFrameSession: { _client: NetworkSession } } };
  };
};

/**
 * Stops the network events of a page: with them the browser records a stack trace for each request,
 * which takes longer than the request and does not happen on users' phones. Ends `page.route`, too.
 */
export async function stopNetworkEvents(page: Page): Promise<void> {
  const { delegate } = (page as unknown as InternalPage)._connection.toImpl(page);
  await delegate._mainFrameSession._client.send('Network.disable');
}

/**
 * Returns a function that resolves with the processor time in milliseconds that the page has used
 * since: for everything it does, or for its scripts only.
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

/** The memory in use by the page's scripts after a garbage collection, in megabytes. */
export async function memory(page: Page): Promise<number> {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  await session.detach();
  return usedSize / 1e6;
}

/** The number of pending requests of each page. */
const pendingRequests = new WeakMap<Page, number>();

function countRequests(page: Page): void {
  const add = (more: number) => () => {
    pendingRequests.set(page, (pendingRequests.get(page) ?? 0) + more);
  };
  page.on('request', add(1));
  page.on('requestfinished', add(-1));
  page.on('requestfailed', add(-1));
}

/** The interval between two checks and the maximum time to wait, in milliseconds. */
const [INTERVAL, TIMEOUT] = [250, 5_000];
/** An idle page uses less than this share of the processor's time. */
const IDLE_LOAD = 0.05;

/** Waits until the page has no pending requests and has finished rendering. */
export async function waitUntilIdle(page: Page): Promise<void> {
  const busy = await processorClock(page);
  let [last, idleFor] = [0, 0];
  for (let time = 0; time < TIMEOUT && idleFor < 2 * INTERVAL; time += INTERVAL) {
    await page.waitForTimeout(INTERVAL);
    const now = await busy();
    const isIdle = !pendingRequests.get(page) && now - last < INTERVAL * IDLE_LOAD;
    idleFor = isIdle ? idleFor + INTERVAL : 0;
    last = now;
  }
}
