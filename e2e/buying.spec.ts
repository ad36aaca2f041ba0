import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { roomAbout } from '../service/world/rooms';
import type { Product, StoredOrder } from '../service/world/types';
import {
  acceptTerms,
  chooseCard,
  findProductForSale,
  findStockedProduct,
  isPrivate,
  openCheckout,
  openGateway,
  orderByTransfer,
  ordersOf,
  payByTransfer,
  productLink,
} from './lib/buying';
import { expect, test } from './lib/fixtures';
import { waitUntilHeard } from './lib/gestures';
import { chatOfOrder, orderOf } from './lib/orders';
import { byId, found, ME } from './lib/records';
import {
  control,
  expectNoText,
  expectText,
  field,
  linkTo,
  press,
  selectedText,
  setAppVisibility,
} from './lib/screen';
import { webPage, webView } from './lib/webPage';

/** How often the payment gateway has charged the buyer. */
const payments = (service: Service) =>
  service.requests('POST /gateway/orders/*/paid').filter(({ status }) => status === 200).length;

/** Opens the bank's app from the payment page, as a page of its own. */
async function openBank(page: Page): Promise<Page> {
  const link = webPage(page).getByRole('link', { name: '결제 앱으로 열기' });
  const address = await link.evaluate((element: HTMLAnchorElement) => {
    element.addEventListener('click', (event) => event.preventDefault(), { once: true });
    element.click();
    return element.href;
  });
  const bank = await page.context().newPage();
  await bank.goto(address);
  return bank;
}

async function approveIn(bank: Page) {
  await bank.getByRole('button', { name: '승인하기' }).click();
  await expect(bank.getByText('승인했습니다')).toBeVisible();
  // The browser throttles rendering of the app's page while this one covers it.
  await bank.close();
}

/**
 * After the last dialog closes the checkout is visible for a moment. Resolves with whether its pay
 * button can be pressed then.
 */
const canPayAfterClosing = (page: Page) =>
  page.evaluate(
    () =>
      new Promise((resolve) => {
        // The product's page below has such a button, too.
        const button = [...document.querySelectorAll('[aria-label="결제하기"]')].at(-1);
        new MutationObserver((_, observer) => {
          if (document.querySelector('dialog')) return;
          observer.disconnect();
          const { x = 0, y = 0, width = 0 } = button?.getBoundingClientRect() ?? {};
          resolve(button?.contains(document.elementFromPoint(x + width / 2, y + 10)));
        }).observe(document.body, { childList: true });
      }),
  );

test('a buyer pays by card, and going back from the order returns to the product', {
  tag: '@native',
}, async ({ app, page, service }) => {
  const product = findProductForSale(service);
  const bought = page.locator('#profile').getByRole('link', { name: product.title });
  await app.openAs(ME, linkTo('myprofile?type=store'));
  await expectText(page, '구매 상품');
  await app.openLink(`goods/${product.id}`);
  await press(page, '결제하기');
  await expectText(page, '거래방법 선택하기');
  await app.screenshot('buying-method');
  await press(page, '다음');
  await expectText(page, '결제수단');
  await press(page, '결제하기');
  await expectText(page, '결제 수단을 선택해 주세요');
  await press(page, '확인');
  await chooseCard(page);
  await press(page, '일시불');
  await app.screenshot('buying-months');
  await press(page, '3개월', 'radio');
  await app.screenshot('buying-checkout');
  await acceptTerms(page);
  await app.screenshot('buying-checkout-end');
  await openGateway(page);
  await app.screenshot('buying-gateway');
  await webPage(page).getByRole('button', { name: '결제하기' }).click();
  await expectText(page, '결제가 완료되었습니다');
  await expectText(page, '지금 핫한 인기 상품');
  await app.screenshot('buying-paid');
  await press(page, '주문상세내역 확인하기');
  await expectText(page, '주문번호');
  await app.screenshot('buying-order');
  expect(ordersOf(service, product)).toMatchObject([{ order_status: 'paid' }]);
  expect(payments(service)).toBe(1);
  // Another order, opened from its chat, is a page of its own above it.
  const other = orderOf(service, 'buyerId', 'approved');
  await app.openLink(`message/${chatOfOrder(service, other)}`);
  await press(page, '주문내역보기');
  await expectText(page, other.order_number);
  await press(page, '뒤로');
  await press(page, '뒤로');
  await expectText(page, ordersOf(service, product)[0]?.order_number ?? '');
  await press(page, '뒤로');
  await expect(page.getByRole('heading', { name: product.title }).last()).toBeVisible();
  await press(page, '뒤로');
  await expect(bought).toHaveCount(1);
});

test('the checkout scrolls to the payment method if that is missing', {
  tag: '@native',
}, async ({ app, page, service }) => {
  await page.setViewportSize({ width: 360, height: 640 });
  await app.openAs(ME, productLink(findProductForSale(service)));
  await openCheckout(page);
  await press(page, '결제하기');
  await press(page, '확인');
  await expect(control(page, /카드$/, 'radio')).toBeInViewport({ ratio: 1 });
  await expect(control(page, '결제하기')).not.toBeInViewport();
});

test('paying by bank transfer shows a virtual account whose number can be copied', async ({
  app,
  context,
  page,
  service,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const product = findProductForSale(service);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await payByTransfer(page);
  await press(page, '계좌 복사하기');
  await expectText(page, '계좌가 복사되었습니다');
  await app.screenshot('buying-account');
  const [order] = ordersOf(service, product);
  expect(order?.order_status).toBe('ready');
  expect(await page.evaluate(() => navigator.clipboard.readText())).toBe(
    order?.purchase?.vbank_account_number,
  );
  await press(page, '닫기');
  await expect(page.getByRole('heading', { name: product.title }).last()).toBeVisible();
});

test("a buyer who has transferred the money in the bank's app finds the order in place of the account to pay to", async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await payByTransfer(page);
  const { order_number } = found(ordersOf(service, product)[0]);
  // Until the money has arrived, the account stays.
  await setAppVisibility(page, 'hidden');
  const isAnswered = page.waitForResponse(new RegExp(order_number));
  await setAppVisibility(page, 'visible');
  await isAnswered;
  await press(page, '계좌 복사하기');
  await setAppVisibility(page, 'hidden');
  service.moveOrder(order_number, 'paid');
  await setAppVisibility(page, 'visible');
  await expectText(page, order_number);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, '뒤로');
  await expect(control(page, product.title, 'heading')).toBeVisible();
});

test('a reloaded payment page gets its payment again, and no other site in its window does', async ({
  app,
  page,
  service,
}) => {
  const asking = `<p>Nothing</p><script>
    onmessage = ({ data }) => { document.querySelector('p').textContent = data; };
    parent.postMessage('ready', '*');
  </script>`;
  await page.route('https://shop.example/**', (route) =>
    route.fulfill({ contentType: 'text/html', body: asking }),
  );
  const product = findProductForSale(service);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  const root = webPage(page).locator(':root');
  const isReloaded = page.waitForResponse(/gateway$/);
  await root.evaluate(() => location.reload());
  await isReloaded;
  await expect(webPage(page).getByText(product.title)).toBeVisible();
  await root.evaluate(() => location.assign('https://shop.example/pages/gateway'));
  await expect(webPage(page).getByText('Nothing')).toBeVisible();
  await waitUntilHeard(page);
  await expect(webPage(page).getByText('Nothing')).toBeVisible();
});

test('a payment that is approved in another app after this one was closed appears as an order', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  const bank = await openBank(page);
  // The system closes the app to free memory.
  await page.goto('about:blank');
  await approveIn(bank);
  const [order] = ordersOf(service, product);
  expect(order?.order_status).toBe('paid');

  const room = service.world.rooms.find(
    ({ productId, members }) => productId === product.id && members.has(ME),
  );
  await app.open(linkTo(`message/${room?.id}`));
  await press(page, '주문내역보기');
  await expectText(page, order?.order_number ?? '');
  expect(payments(service)).toBe(1);
});

test('a payment that was approved while the app was closed is not charged again when the buyer retries', async ({
  app,
  page,
  service,
}) => {
  const product = findStockedProduct(service);
  const buy = async () => {
    await press(page, '결제하기');
    await expectText(page, '구매수량 선택하기');
    await press(page, '다음');
    await expectText(page, '결제수단');
    await press(page, '카카오페이', 'radio');
    await acceptTerms(page);
  };
  await app.openAs(ME, productLink(product));
  await buy();
  await openGateway(page);
  const bank = await openBank(page);
  await page.goto('about:blank');
  await approveIn(bank);

  await app.open(productLink(product));
  await buy();
  await press(page, '결제하기');
  // The app opens the order of the first attempt.
  await expectText(page, ordersOf(service, product)[0]?.order_number ?? '');
  await press(page, '뒤로');
  expect(payments(service)).toBe(1);

  // This time the buyer does want a second one.
  await buy();
  await openGateway(page);
  await approveIn(await openBank(page));
  await expectText(page, '결제가 완료되었습니다');
  expect(ordersOf(service, product)).toHaveLength(2);
  expect(payments(service)).toBe(2);
  const canPay = canPayAfterClosing(page);
  await press(page, '닫기');
  expect(await canPay).toBe(false);

  // A buyer who leaves before the payment's result is known is taken to the order.
  await buy();
  await openGateway(page);
  await webPage(page).getByText('다르게 끝내기').click();
  await webPage(page).getByRole('button', { name: '결제하고 응답하지 않기' }).click();
  await expect.poll(() => payments(service)).toBe(3);
  service.next('GET /v3/payments/orders/*', { hold: true });
  await press(page, '닫기');
  await press(page, '뒤로');
  await expectText(page, '구매수량 선택하기');
  await service.release();
  await expectText(page, ordersOf(service, product)[2]?.order_number ?? '');
});

test('a payment approved while the phone slept opens its order, also if the seller wants to cancel by now', async ({
  app,
  page,
  service,
}) => {
  const product = findStockedProduct(service);
  await app.openAs(ME, productLink(product));
  await press(page, '결제하기');
  const choosePayment = async () => {
    await press(page, '다음');
    await press(page, '카카오페이', 'radio');
    await acceptTerms(page);
  };
  await choosePayment();
  await openGateway(page);
  const bank = await openBank(page);
  const { order_number } = found(service.world.drafts.at(-1));
  const isAnswered = page.waitForResponse(new RegExp(order_number));
  await press(page, '닫기');
  await isAnswered;
  await press(page, '뒤로');
  await approveIn(bank);
  service.moveOrder(order_number, 'cancel_requested');

  await choosePayment();
  await press(page, '결제하기');
  await expectText(page, order_number);
  expect(ordersOf(service, product)).toHaveLength(1);

  // The next one has moved on before its payment page closes.
  await press(page, '뒤로');
  await press(page, '결제하기');
  await choosePayment();
  await openGateway(page);
  await webPage(page).getByText('다르게 끝내기').click();
  await webPage(page).getByRole('button', { name: '결제하고 응답하지 않기' }).click();
  await expect.poll(() => payments(service)).toBe(2);
  const next = found(ordersOf(service, product)[1]).order_number;
  service.moveOrder(next, 'cancel_requested');
  await press(page, '닫기');
  await expectText(page, next);
});

test("a payment whose page the system has ended isn't called failed before the buyer is back", {
  // Browsers keep the page.
  tag: ['@android', '@ios'],
}, async ({ app, page, service }) => {
  const endPage = async () => {
    await setAppVisibility(page, 'hidden');
    await page.evaluate(() => window.dispatchEvent(new Event('pagesEnded')));
    await expect(webView(page)).toBeHidden();
  };
  const product = findProductForSale(service);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  await endPage();
  await setAppVisibility(page, 'visible');
  await expectText(page, '결제 페이지를 열 수 없습니다');
  await press(page, '확인');

  await openGateway(page);
  const bank = await openBank(page);
  await endPage();
  await approveIn(bank);
  await setAppVisibility(page, 'visible');
  await expectText(page, '결제가 완료되었습니다');
});

test('a buyer who goes back from a slow transfer order and tries again has one order', async ({
  app,
  page,
  service,
}) => {
  const product = findStockedProduct(service);
  await app.openAs(ME, productLink(product));
  await press(page, '결제하기');
  await press(page, '다음');
  app.allowErrors();
  service.next('POST /v3/payments/orders', { hold: true });
  await orderByTransfer(page);
  await expect.poll(() => ordersOf(service, product)).toHaveLength(1);
  await press(page, '뒤로');
  await press(page, '다음');
  await orderByTransfer(page);
  const [order] = ordersOf(service, product);
  await expectText(page, order?.order_number ?? '');
  // The first answer arrives, and opens no second page of the order.
  await service.release();
  await press(page, '뒤로');
  await expect(page.getByRole('heading', { name: product.title }).last()).toBeVisible();
  expect(ordersOf(service, product)).toHaveLength(1);
});

test('the buyer is charged at most once, however the payment ends', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  app.allowErrors();
  service.next('POST /v3/payments/temp-purchase-amount', { hold: true });
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  // The price has not loaded yet, so the order button is disabled.
  await expect(control(page, '결제하기')).toBeDisabled();
  await app.screenshot('buying-no-price');
  await service.release('last');
  await expect(page.getByText('안전결제 수수료')).toBeVisible();
  expect(service.requests('POST /v3/payments/orders')).toHaveLength(0);
  await expect(page.getByText('0원', { exact: true })).toHaveCount(0);

  // A double tap sends one order request, and that fails.
  service.next('POST /v3/payments/orders', { status: 500 });
  await page.getByRole('button', { name: '결제하기' }).last().dblclick();
  await expectText(page, '실패하였습니다');
  expect(service.requests('POST /v3/payments/orders')).toHaveLength(1);

  await openGateway(page);
  await webPage(page).getByRole('button', { name: '결제 취소' }).click();
  await expectText(page, '결제를 취소했습니다');
  await app.screenshot('buying-cancelled');
  await press(page, '확인');

  await openGateway(page);
  await webPage(page).getByText('다르게 끝내기').click();
  await webPage(page).getByRole('button', { name: '다른 주문으로 응답' }).click();
  await expectText(page, '실패하였습니다');
  expect(payments(service)).toBe(0);

  // The payment window is closed before it reports that the buyer was charged.
  await openGateway(page);
  await webPage(page).getByText('다르게 끝내기').click();
  await webPage(page).getByRole('button', { name: '결제하고 응답하지 않기' }).click();
  await expect.poll(() => payments(service)).toBe(1);
  await press(page, '닫기');
  await expectText(page, '결제가 완료되었습니다');
  expect(ordersOf(service, product)).toMatchObject([{ order_status: 'paid' }]);
  // The result page blocks no links: a link opens another screen.
  await app.openLink('crew/3');
  await expectText(page, byId(service.world.crews, 3).title ?? '');
  await expect(page.getByText('결제가 완료되었습니다')).toBeHidden();
});

test('a product that was sold or became more expensive during the checkout is not charged', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  app.allowErrors();
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  product.price += 1000;
  await press(page, '결제하기');
  await expectText(page, '용품의 가격이 변동되었습니다');
  await expectText(page, '거래방법 선택하기');

  await press(page, '다음');
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  product.status = 2;
  await webPage(page).getByRole('button', { name: '결제하기' }).click();
  await expectText(page, '이미 판매된 상품입니다');
  expect(payments(service)).toBe(0);
});

test('a price change that the checkout discovers is also shown on the product page behind it', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  await app.openAs(ME, productLink(product));
  await expectText(page, `${product.price.toLocaleString('en')}원`);
  product.price += 1000;
  const price = `${product.price.toLocaleString('en')}원`;
  await press(page, '결제하기');
  await expectText(page, '거래방법 선택하기');
  await expectText(page, price);
  service.next('GET /v3/stores/products/:id', { hold: true });
  await press(page, '뒤로');
  await expect(page.getByText('거래방법 선택하기')).toBeHidden();
  await expectText(page, price);
});

test('a price that changes while the buyer chooses the trade method is up to date in the checkout', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  const before = `${product.price.toLocaleString('en')}원`;
  const productRequests = () => service.requests('GET /v3/stores/products/:id').length;
  await app.openAs(ME, productLink(product));
  await expectText(page, before);
  const requestsBefore = productRequests();
  await press(page, '결제하기');
  await expectText(page, '거래방법 선택하기');
  await expect.poll(productRequests).toBeGreaterThan(requestsBefore);
  product.price += 1000;
  await press(page, '다음');
  await expectText(page, '결제수단');
  await expect(page.getByText(before, { exact: true }).locator('visible=true')).toHaveCount(0);
});

test('a buyer for whom a product is reserved can pay for it from the chat', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  const room = roomAbout(service.world, product, ME);
  const under_reservations = [{ id: ME, nickname: '', reservation_status: 1 as const }];
  Object.assign(product, { status: 1, under_reservations });
  await app.openAs(ME, linkTo(`message/${room.id}`));
  await openCheckout(page);
});

test('opening another product during a checkout starts a checkout for that product', async ({
  app,
  page,
  service,
}) => {
  const [first, second] = service.world.products.filter(
    (product) => isPrivate(service, product) && product.status === 0 && product.price > 100_000,
  ) as [Product, Product];
  await app.openAs(ME, productLink(first));
  await press(page, '결제하기');
  await expectText(page, '거래방법 선택하기');
  await expectText(page, first.title);
  await app.openLink(`goods/${second.id}`);
  await expect(control(page, second.title, 'heading')).toBeVisible();
  await press(page, '결제하기');
  await expectText(page, '거래방법 선택하기');
  await expectText(page, second.title);
});

test('an emptied quantity field must be filled in before the checkout continues', async ({
  app,
  page,
  service,
}) => {
  const product = findStockedProduct(service);
  // The response that marks the seller as a business has not arrived yet.
  service.next('GET /v3/stores/products/:id/seller', { hold: true });
  await app.openAs(ME, linkTo(`message/${roomAbout(service.world, product, ME).id}`));
  await press(page, '결제하기');
  const quantity = page.getByRole('textbox', { name: '수량' });
  // A tap selects the number, so typing replaces it.
  await quantity.click();
  await expect.poll(() => selectedText(page)).toBe('1');
  await page.keyboard.type('3');
  await expect(quantity).toHaveValue('3');
  await press(page, '하나 더하기');
  await expect(quantity).toHaveValue('4');
  await expect(page.getByRole('status')).toHaveText('4');
  await page.keyboard.type('5');
  await expect(quantity).toHaveValue('5');
  await quantity.fill('');
  await press(page, '다음');
  await expectText(page, '상품 옵션을 선택해주세요');
  await expect(quantity).toHaveValue('');
  await quantity.fill('2');
  service.next('POST /v3/payments/temp-orders', { hold: true });
  await press(page, '다음');
  await expect(control(page, '다음').getByRole('progressbar')).toBeVisible();
  await expectNoText(page, '상품 옵션을 선택해주세요');
  await app.screenshot('buying-next');
  // Changing the quantity discards the pending request: the next tap starts a new purchase.
  await quantity.fill('3');
  await expect(control(page, '다음').getByRole('progressbar')).toHaveCount(0);
  await service.release();
  await press(page, '다음');
  await expectText(page, '결제수단');
  await expect(page.getByText('3개').locator('visible=true')).toBeVisible();
});

const sizes = ({ options = [] }: Product) =>
  options.filter(({ is_stock_managed, stock }) => is_stock_managed && stock);

test('a size that the seller has removed meanwhile is marked as sold out, and the others can be bought', async ({
  app,
  page,
  service,
}) => {
  const product = found(
    service.world.products.find(
      (each) => each.sellerId !== ME && each.status === 0 && sizes(each).length > 1,
    ),
  );
  const [gone, other] = sizes(product).map(({ unit }) => `${unit?.options?.[0]?.title}`);
  const unit = sizes(product)[0]?.unit?.title ?? '';
  await app.openAs(ME, productLink(product));
  await press(page, '결제하기');
  for (const size of [gone, other]) {
    await press(page, unit);
    await press(page, `${unit}/${size}`);
    // With the keyboard open, too, one tap chooses the next size.
    await field(page, `${size} 수량`).click();
  }
  product.options = product.options?.filter((option) => option !== sizes(product)[0]);
  app.allowErrors();
  await press(page, '다음');
  await expectText(page, '재고가 부족합니다');
  await app.screenshot('buying-size-gone');
  await press(page, `${gone} 삭제`);
  await press(page, '다음');
  await expectText(page, '결제수단');
});

test('a buyer is told when all sizes have sold out meanwhile', async ({ app, page, service }) => {
  const product = found(
    service.world.products.find(
      (each) => each.sellerId !== ME && each.status === 0 && sizes(each).length > 1,
    ),
  );
  const { unit } = sizes(product)[0] ?? {};
  await app.openAs(ME, productLink(product));
  await press(page, '결제하기');
  await press(page, `${unit?.title}`);
  await press(page, `${unit?.title}/${unit?.options?.[0]?.title}`);
  for (const size of sizes(product)) size.stock = 0;
  Object.assign(product, { stock: 0, status: 2 });
  app.allowErrors();
  await press(page, '다음');
  const outOfStock = page.getByText('재고가 부족합니다');
  // Once in place of the sizes, and once in a toast.
  await expect(outOfStock).toHaveCount(2);
  await app.screenshot('buying-sizes-sold');
  await expect(page.getByText(/구매 가능 수량/)).toHaveCount(0);
  await expect(outOfStock).toHaveCount(1);
  await press(page, '다음');
  await expect(outOfStock).toHaveCount(2);
});

test('the checkout preselects the delivery address that was used last', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  const me = service.world.member(ME);
  const [home] = me.addresses;
  me.addresses = [];
  // An earlier cancelled order must not change the product's status label.
  const cancelled = service.world.orders.find(({ order_status }) => order_status === 'cancelled');
  service.world.orders.push({ ...(cancelled as StoredOrder), productId: product.id, buyerId: ME });
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await expectText(page, '판매중');
  await press(page, /배송지를 등록해주세요/);
  await expect(page.getByRole('button', { name: '주소 추가' })).toBeVisible();
  const emptyList = page.getByRole('button', { name: /배송지를 등록해주세요/ }).last();
  await expect(emptyList).toBeVisible();
  me.addresses = [{ ...home, id: 501, name: '집', is_used: false } as never];
  await app.pull(emptyList);
  await expect(page.getByRole('radio', { name: /^집/ })).toBeChecked();
  await press(page, '뒤로');
  await expectText(page, '집');
  await press(page, '뒤로');

  // Meanwhile an order from another phone has used a different address.
  me.addresses.push({ ...home, id: 502, name: '회사', is_used: true } as never);
  service.next('GET *delivery-address', { hold: true });
  await press(page, '다음');
  await expectText(page, '결제수단');
  await expect(page.getByText('집', { exact: true }).locator('visible=true')).toHaveCount(0);
  await service.release();
  await expectText(page, '회사');
  // An address chosen for this purchase stays chosen after going one step back.
  await press(page, /회사/);
  await press(page, /^집/, 'radio');
  await expectText(page, '결제수단');
  await press(page, '뒤로');
  await press(page, '다음');
  await expectText(page, '집');
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  expect(service.world.drafts.at(-1)).toMatchObject({ delivery_address: { name: '집' } });
});
