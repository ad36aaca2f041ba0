// From the tap on a product's card to its title, price and first photo, while the service hasn't
// answered yet; against the emptiest screen that a tap on the same home opens.
import type { Locator, Page } from '@playwright/test';
import { rememberUser } from '../e2e/fixtures';
import { measure, median, processorClock, takeTurns } from './lib/browser';

const ROUNDS = 5;
/** Whatever the home still draws is over by then. */
const REST = 2_500;

measure(async (onPhone, service) => {
  const opened = (find: (page: Page) => Locator, shown: string) => () =>
    onPhone(async (page) => {
      await rememberUser(page, service, 1);
      await page.goto(service.origin);
      await page.getByTestId('home').waitFor();
      await page.waitForTimeout(REST);
      // Neither screen gets an answer.
      await page.route(/\/v3\/(stores|home|boards|crews)/, () => undefined);
      const target = await find(page).elementHandle();
      const times: number[] = [];
      // The first time the screen's code is read, too.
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
        await page.waitForTimeout(REST / 2);
      }
      return times;
    });

  const results = await takeTurns(ROUNDS, {
    'empty screen': opened(
      (page) => page.getByRole('link', { name: '최근 본 상품', exact: true }),
      '#recent',
    ),
    product: opened(
      (page) => page.getByTestId('home').getByRole('link', { name: /원/ }).first(),
      '[aria-label^="사진 1/"] img',
    ),
  });
  for (const [index, which] of ['first', 'again'].entries()) {
    const least = median((results[0]?.[1] ?? []).map((times) => times[index] ?? 0));
    for (const [name, rounds] of results) {
      const time = median(rounds.map((times) => times[index] ?? 0));
      const compared = `${(time / least).toFixed(2)} times the empty screen`;
      console.log(`${name.padEnd(13)}${which} ${time.toFixed(0).padStart(5)} ms, ${compared}`);
    }
  }
});
