// Opening an order from a chat's card until its buttons can be used, compared with opening an empty
// screen of a bare app. Measures processor time, so that the service's response time does not
// count.
import type { Locator, Page } from '@playwright/test';
import { storeSession } from '../e2e/lib/fixtures';
import { linkTo } from '../e2e/lib/screen';
import type { Service } from '../service/testing';
import { measure, type OnPhone, processorClock, waitUntilIdle } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';

async function open(page: Page, button: Locator, shown: Locator) {
  await button.waitFor();
  await waitUntilIdle(page);
  const busy = await processorClock(page);
  await button.tap();
  await shown.waitFor();
  return { 'ms of the processor': await busy() };
}

/** A chat in which the first member is asked to approve a sale. */
function roomToApprove({ world }: Service): number {
  const order = world.orders.find((each) => each.sellerId === 1 && each.order_status === 'paid');
  const room = world.rooms.find(
    ({ productId, members }) => productId === order?.productId && members.has(order?.buyerId ?? 0),
  );
  return room?.id ?? 0;
}

const openOrder = (onPhone: OnPhone, service: Service, isFirst: boolean) =>
  onPhone(async (page) => {
    await storeSession(page, service, 1);
    await page.goto(service.origin + linkTo(`message/${roomToApprove(service)}`));
    const card = page.getByRole('button', { name: '판매 승인/거절하기' });
    const approve = page.getByRole('button', { name: '판매 승인하기', exact: true });
    const first = await open(page, card, approve);
    if (isFirst) return first;
    await page.getByRole('button', { name: '뒤로' }).locator('visible=true').last().click();
    await approve.waitFor({ state: 'detached' });
    return open(page, card, approve);
  });

measure(async (onPhone, service) => {
  const plain = service.origin + (await buildPlain('push'));
  await compare({
    'empty screen': () =>
      onPhone(async (page) => {
        await page.goto(plain);
        return open(page, page.getByRole('button', { name: '열기' }), page.getByTestId('shown'));
      }),
    'first order': () => openOrder(onPhone, service, true),
    'next order': () => openOrder(onPhone, service, false),
  });
});
