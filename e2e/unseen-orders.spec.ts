import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { roomAbout } from '../service/world/rooms';
import { draftOrder, moveOrder } from '../service/world/trade';
import { findStockedProduct, orderByTransfer, ordersOf, productLink } from './lib/buying';
import { expect, test } from './lib/fixtures';
import { orderOf } from './lib/orders';
import { found, ME } from './lib/records';
import { expectText, linkTo, press, setAppVisibility } from './lib/screen';

// Whoever hasn't seen their order tries again, and gets that order instead of a second one.

const PLACING = 'POST /v3/payments/orders';
const ORDER = 'GET /v3/payments/orders/*';

async function buy(page: Page) {
  await press(page, '결제하기');
  await press(page, '다음');
  await orderByTransfer(page);
}

/** The order is placed, but the app gets no answer, and can't look for it. */
async function buyWithoutAnswer(page: Page, service: Service) {
  service.next(PLACING, { status: 504, isDone: true });
  service.next(ORDER, { status: 500 });
  await buy(page);
  await expectText(page, '실패하였습니다');
}

test('an order that is answered in the background is unseen if the system ends the app there', async ({
  app,
  page,
  service,
}) => {
  const product = findStockedProduct(service);
  await app.openAs(ME, productLink(product));
  service.next(PLACING, { hold: true });
  await buy(page);
  await expect.poll(() => ordersOf(service, product)).toHaveLength(1);
  await setAppVisibility(page, 'hidden');
  await service.release();
  await expectText(page, /입금 계좌가/);
  await page.goto('about:blank');

  await app.open(productLink(product));
  await buy(page);
  await expectText(page, found(ordersOf(service, product)[0]).order_number);
  expect(ordersOf(service, product)).toHaveLength(1);
});

test('an order is unseen if the buyer leaves its page before it has loaded', async ({
  app,
  page,
  service,
}) => {
  const product = findStockedProduct(service);
  const opened = page.waitForEvent('websocket');
  await app.openAs(ME, productLink(product));
  const socket = await opened;
  app.allowErrors();
  await buyWithoutAnswer(page, service);
  // The second attempt finds the order, and opens its page.
  service.next(ORDER, { delay: 1 });
  service.next(ORDER, { hold: true });
  await press(page, '결제하기');
  await expect.poll(() => service.requests(ORDER)).toHaveLength(3);
  // The page is asked to load once more.
  const isTold = socket.waitForEvent('framereceived', ({ payload }) =>
    String(payload).includes('"order_status":"approved"'),
  );
  service.moveOrder(orderOf(service, 'buyerId', 'paid').order_number, 'approved');
  await isTold;
  await press(page, '뒤로');
  await service.release();

  await buy(page);
  await expectText(page, found(ordersOf(service, product)[0]).order_number);
  expect(ordersOf(service, product)).toHaveLength(1);
});

test('a look at an older order of the same product leaves the new one unseen', async ({
  app,
  page,
  service,
}) => {
  const { world } = service;
  const product = findStockedProduct(service);
  const reserve = (buyerId: number) =>
    moveOrder(world, draftOrder(world, product, buyerId), 'ready');
  // The older one has expired, and somebody else has ordered since.
  const older = moveOrder(world, reserve(ME), 'cancel_timeout');
  reserve(found(world.members.find(({ id }) => ![ME, product.sellerId].includes(id))).id);
  await app.openAs(ME, linkTo(`message/${roomAbout(world, product, ME).id}`));
  await press(page, '주문 확인하기');
  await expectText(page, older.order_number);
  app.allowErrors();
  await press(page, product.title, 'link');
  await buyWithoutAnswer(page, service);
  const [, placed] = ordersOf(service, product);
  for (const _ of ['checkout', 'method', 'product']) await press(page, '뒤로');
  await expectText(page, older.order_number);

  await press(page, product.title, 'link');
  await buy(page);
  await expectText(page, found(placed).order_number);
  expect(ordersOf(service, product)).toHaveLength(2);
});
