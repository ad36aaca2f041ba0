// How long the app takes to its first screen, against an empty app on the same libraries.
import type { Page } from '@playwright/test';
import { rememberUser } from '../e2e/fixtures';
import { measure, median, type OnPhone, takeTurns } from './lib/browser';
import { buildPlain } from './lib/plainApp';

const ROUNDS = 9;

type Start = { time: number; answers: number };

/** Milliseconds from the page's request to the frame that shows the element, below the splash. */
async function start(
  onPhone: OnPhone,
  address: string,
  selector: string,
  prepare?: (page: Page) => Promise<void>,
): Promise<Start> {
  return onPhone(async (page) => {
    await prepare?.(page);
    await page.addInitScript((wanted) => {
      const observer = new MutationObserver(() => {
        if (!document.querySelector(wanted)) return;
        observer.disconnect();
        requestAnimationFrame(() => setTimeout(() => performance.mark('shown')));
      });
      observer.observe(document, { childList: true, subtree: true });
    }, selector);
    await page.goto(address);
    await page.waitForFunction(() => performance.getEntriesByName('shown').length > 0);
    return page.evaluate(() => {
      const time = performance.getEntriesByName('shown')[0]?.startTime ?? 0;
      const requests = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
      // Requests run side by side: each moment of waiting counts once.
      let answers = 0;
      let end = 0;
      for (const { initiatorType, requestStart, responseEnd } of requests) {
        if (initiatorType !== 'xmlhttprequest' && initiatorType !== 'fetch') continue;
        if (responseEnd > time) continue;
        answers += Math.max(0, responseEnd - Math.max(requestStart, end));
        end = Math.max(end, responseEnd);
      }
      return { time: time - answers, answers };
    });
  });
}

measure(async (onPhone, service) => {
  const { origin } = service;
  const empty = origin + (await buildPlain('empty'));
  const remember = (page: Page) => rememberUser(page, service, 1);
  const results = await takeTurns(ROUNDS, {
    'empty app': () => start(onPhone, empty, '[data-testid=shown]'),
    'sign-in screen': () => start(onPhone, origin, '[role=button]'),
    'tab bar': () => start(onPhone, origin, '[role=tab]', remember),
    'home with its sections': () => start(onPhone, origin, '[data-testid=home]', remember),
  });
  const least = median((results[0]?.[1] ?? []).map(({ time }) => time));
  for (const [name, starts] of results) {
    const time = median(starts.map((each) => each.time));
    const answers = median(starts.map((each) => each.answers));
    const times = (time / least).toFixed(2);
    console.log(
      `${name.padEnd(23)}${time.toFixed(0).padStart(5)} ms, ${times} times the empty app`,
    );
    console.log(
      `${''.padEnd(23)}${answers.toFixed(0).padStart(5)} ms more for the service's answers`,
    );
  }
});
