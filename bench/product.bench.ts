// Opening a product until its title, price and first photo are visible, before the service has
// responded; compared with the simplest screen that opens from the same home.
import type { Locator, Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { measure, processorClock, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';

measure(async (onPhone, service) => {
  const opened = (find: (page: Page) => Locator, shown: string) => () =>
    onPhone(async (page) => {
      await storeSession(page, service, 1);
      await page.goto(service.origin);
      await page.getByTestId('home').waitFor();
      await waitUntilIdle(page);
      // The requests of both screens stay pending.
      await page.route(/\/v3\/(stores|home|boards|crews)/, () => undefined);
      const target = await find(page).elementHandle();
      const times: number[] = [];
      // The first time includes loading the screen's code.
      for (let time = 0; time < 2; time += 1) {
        const busy = await processorClock(page);
        await target?.evaluate(async (element, selector) => {
          (element as HTMLElement).click();
          const isThere = () => {
            const found = document.querySelector(selector);
            return found && (!(found instanceof HTMLImageElement) || found.complete);
          };
          while (!isThere()) await new Promise(requestAnimationFrame);
          await new Promise(requestAnimationFrame);
        }, shown);
        times.push(await busy());
        await page.getByRole('button', { name: '뒤로' }).last().click();
        // `waitUntilIdle` would time out because of the pending requests.
        await page.waitForTimeout(1_000);
      }
      const [first = 0, again = 0] = times;
      return { 'ms when opened again': again, 'ms the first time': first };
    });

  await compare({
    'empty screen': opened(
      (page) => page.getByRole('link', { name: '최근 본 상품', exact: true }),
      '#recent',
    ),
    product: opened(
      (page) => page.getByTestId('home').getByRole('link', { name: /원/ }).first(),
      '[aria-label^="사진 1/"] img',
    ),
  });
});
