// Opening the payment gateway's page from the checkout, compared with opening that page alone.
// Measures processor time, so that the service's response time does not count.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { linkTo } from '../e2e/lib/screen';
import { measure, processorClock, stopNetworkEvents, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';

const press = (page: Page, name: string, role: 'button' | 'radio' | 'checkbox' = 'button') =>
  page.getByRole(role, { name, exact: true }).locator('visible=true').last().tap();

/** Presses the button and waits, within the page, until the gateway's page has loaded. */
async function openPayment(page: Page, name: string) {
  // Located before the measurement starts: that costs more than the press itself.
  const button = await page.getByRole('button', { name }).last().elementHandle();
  await waitUntilIdle(page);
  await stopNetworkEvents(page);
  const busy = await processorClock(page);
  await button?.evaluate(async (element) => {
    (element as HTMLElement).click();
    const isShown = () =>
      document.querySelector('iframe')?.contentDocument?.querySelector('dd.amount');
    while (!isShown()) await new Promise((go) => setTimeout(go, 20));
    // The content exists but is not painted yet.
    await new Promise((go) => requestAnimationFrame(() => setTimeout(go)));
  });
  return { 'ms to the page of the payment': await busy() };
}

measure(async (onPhone, service) => {
  const product = service.world.products.find(
    ({ sellerId, status, stock }) => sellerId !== 1 && status === 0 && stock === 1,
  );
  let address = '';
  const fromCheckout = () =>
    onPhone(async (page) => {
      await storeSession(page, service, 1);
      await page.goto(service.origin + linkTo(`goods/${product?.id}`));
      // The product must have loaded before it can be bought.
      await page.getByRole('heading', { name: product?.title }).last().waitFor();
      await press(page, '결제하기');
      await press(page, '다음');
      await press(page, '카카오페이', 'radio');
      await press(page, '아래 내용에 모두 동의합니다', 'checkbox');
      const time = await openPayment(page, '결제하기');
      address = (await page.locator('iframe').getAttribute('src')) ?? '';
      return time;
    });
  // The first checkout creates the order whose gateway address the comparison needs.
  await fromCheckout();
  await compare({
    'page alone': () =>
      onPhone(async (page) => {
        await page.goto(`${service.origin}/pages/terms`);
        await page.evaluate((src) => {
          document.body.innerHTML = '<button>열기</button>';
          document.querySelector('button')?.addEventListener('click', () => {
            document.body.append(Object.assign(document.createElement('iframe'), { src }));
          });
        }, address);
        return openPayment(page, '열기');
      }),
    'from the checkout': fromCheckout,
  });
});
