// From the press on "pay" to the page of the payment gateway, against that page alone: what it costs
// the processor, so that the service's answers aren't counted.
import type { Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { linkTo } from '../e2e/lib/screen';
import { measure, processorClock, stopNetworkEvents, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';

const press = (page: Page, name: string, role: 'button' | 'radio' | 'checkbox' = 'button') =>
  page.getByRole(role, { name, exact: true }).locator('visible=true').last().tap();

/** Presses the button, and waits in the page itself until the other one can be seen. */
async function openPayment(page: Page, name: string) {
  // Found before the clock runs: looking for it costs more than the press.
  const button = await page.getByRole('button', { name }).last().elementHandle();
  await waitUntilIdle(page);
  await stopNetworkEvents(page);
  const busy = await processorClock(page);
  await button?.evaluate(async (element) => {
    (element as HTMLElement).click();
    const isShown = () =>
      document.querySelector('iframe')?.contentDocument?.querySelector('dd.amount');
    while (!isShown()) await new Promise((go) => setTimeout(go, 20));
    // Read, but not yet painted.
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
      // Nothing can be bought before.
      await page.getByRole('heading', { name: product?.title }).last().waitFor();
      await press(page, '결제하기');
      await press(page, '다음');
      await press(page, '카카오페이', 'radio');
      await press(page, '아래 내용에 모두 동의합니다', 'checkbox');
      const time = await openPayment(page, '결제하기');
      address = (await page.locator('iframe').getAttribute('src')) ?? '';
      return time;
    });
  // The page's address comes with an order.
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
