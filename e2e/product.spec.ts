import type { Locator, Page } from '@playwright/test';
import { quickMessages } from '../service/world/configuration';
import type { Product } from '../service/world/types';
import { findProductForSale } from './lib/buying';
import { expect, test } from './lib/fixtures';
import { orderChatLink, orderOf } from './lib/orders';
import { byId, found, ME } from './lib/records';
import {
  expectNoText,
  expectText,
  linkTo,
  openMenu,
  press,
  selectedText,
  setAppVisibility,
} from './lib/screen';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const title = (page: Page, product: Product) =>
  page.getByRole('heading', { name: product.title }).last();
const pageOf = ({ id }: Product) => linkTo(`goods/${id}`);

async function swipe(page: Page, photos: Locator) {
  await photos.evaluate((element) => {
    let strip = element as HTMLElement;
    while (strip.scrollWidth <= strip.clientWidth) strip = strip.parentElement as HTMLElement;
    strip.scrollLeft += strip.clientWidth;
  });
  await page.waitForTimeout(300);
}

async function foldLongPictures(page: Page) {
  const fold = button(page, '상세정보 접기');
  await fold.scrollIntoViewIfNeeded();
  const before = (await fold.boundingBox())?.y ?? 0;
  await fold.click();
  // After folding, the button is close to where it was tapped.
  const moved = async () =>
    before - ((await button(page, '상세정보 펼치기').boundingBox())?.y ?? 0);
  await expect.poll(moved).toBeCloseTo(40, -1);
}

test("a seller's long pictures fit the window and stay in place after a foldable phone was opened or closed", async ({
  app,
  page,
  service,
}) => {
  const product = found(
    service.world.products.find(
      ({ sellerId, content_images }) => sellerId !== ME && (content_images?.length ?? 0) > 2,
    ),
  );
  await app.openAs(ME, pageOf(product));
  await button(page, '상세정보 펼치기').click();
  const picture = page.locator(`img[src="${product.content_images?.at(2)?.url}"]`);
  // Scrolls there. The picture above, which is higher than the window, is then partly visible.
  await picture.click();
  const width = async () => (await picture.boundingBox())?.width;
  /** How much of the pictures above is visible, in widths of a picture. */
  const place = async () => ((await picture.boundingBox())?.y ?? 0) / ((await width()) ?? 1);
  const before = await place();
  for (const windowWidth of [390, 590, 360]) {
    await page.setViewportSize({ width: windowWidth, height: 800 });
    await expect.poll(width).toBe(windowWidth);
    await expect.poll(place).toBeCloseTo(before, 1);
  }
  await foldLongPictures(page);
});

test('a visitor views a product, follows the seller and returns to the same scroll position', async ({
  app,
  page,
  service,
}) => {
  const product = found(
    service.world.products.find(
      ({ sellerId, images, content_images, status }) =>
        sellerId !== ME && images.length > 2 && (content_images?.length ?? 0) > 1 && status === 0,
    ),
  );
  service.world.member(ME).follows.clear();
  await app.openAs(ME, pageOf(product));
  await expect(title(page, product)).toBeVisible();
  await app.screenshot('product');

  const photos = button(page, /^사진 1\//);
  await swipe(page, photos);
  const second = page.getByRole('button', { name: /^사진 2\// });
  await second.click();
  await expect(page.getByRole('button', { name: '닫기' })).toBeVisible();
  await expect(page.getByRole('img', { name: '사진 2', exact: true })).toBeInViewport();
  await page.getByRole('button', { name: '닫기' }).click();

  await button(page, '상세정보 펼치기').scrollIntoViewIfNeeded();
  await app.screenshot('product-folded');
  await button(page, '상세정보 펼치기').click();
  await foldLongPictures(page);

  const follow = button(page, '+ 팔로우');
  await follow.click();
  await expect(button(page, '팔로잉')).toBeVisible();
  await app.screenshot('product-seller');
  await expect.poll(() => service.world.member(ME).follows.has(product.sellerId)).toBe(true);

  const heading = page.getByRole('heading', { name: '비슷한 상품' });
  await heading.scrollIntoViewIfNeeded();
  await page.waitForTimeout(300);
  const place = await heading.boundingBox();
  const card = heading.locator('xpath=..').getByRole('link').first();
  const [name = ''] = ((await card.getAttribute('aria-label')) ?? '').split(',');
  await card.click();
  await expect(page.getByRole('heading', { name }).last()).toBeVisible();
  await press(page, '뒤로');
  await expect(heading).toBeInViewport();
  await page.waitForTimeout(300);
  expect((await heading.boundingBox())?.y).toBeCloseTo(place?.y ?? 0, -1);
});

// Phones choose themselves what a connected keyboard focuses.
test('the Tab key reaches all photos of a product and of a post', { tag: '@browser' }, async ({
  app,
  page,
  service,
}) => {
  const { products, posts } = service.world;
  const product = found(products.find(({ images }) => images.length > 2));
  const post = found(posts.find(({ medias, crewId }) => medias.length > 3 && !crewId));
  for (const [path, { length }] of [
    [`goods/${product.id}`, product.images],
    [`feed/${post.id}`, post.medias],
  ] as const) {
    await app.openAs(ME, linkTo(path));
    await button(page, new RegExp(` 1/${length}$`))
      .first()
      .focus();
    for (let place = 2; place <= length; place += 1) {
      await page.keyboard.press('Tab');
      await expect(page.locator(':focus')).toHaveAccessibleName(new RegExp(` ${place}/${length}$`));
    }
  }
});

test('a product can be liked and unliked while its page is loading', async ({
  app,
  page,
  service,
}) => {
  const { products } = service.world;
  for (const { likes } of products) likes.clear();
  await app.openAs();
  await page.getByRole('tab', { name: '스토어' }).click();
  const like = button(page, /^관심 상품$/);
  const unlike = button(page, /^관심 상품 해제$/);
  for (const [pressed, becomes, count] of [
    [like, unlike, 1],
    [unlike, like, 0],
  ] as const) {
    service.next('GET /v3/stores/products/:id', { hold: true });
    await page.locator('#store').getByRole('link').first().click();
    await pressed.click();
    await expect(becomes).toBeVisible();
    await service.release();
    await expect(page.getByRole('heading', { name: '판매자 정보' })).toBeVisible();
    await expect(becomes).toBeVisible();
    await expect(page.getByRole('img', { name: `관심 상품 ${count}`, exact: true })).toBeVisible();
    await expect.poll(() => products.reduce((sum, { likes }) => sum + likes.size, 0)).toBe(count);
    await press(page, '뒤로');
  }
});

test("a seller lowers a product's price while pulling it up, which is possible once a day", async ({
  app,
  page,
  service,
}) => {
  const product = found(
    service.world.products.findLast(({ sellerId, status }) => sellerId === ME && status === 0),
  );
  const weekAgo = new Date(service.clock.now() - 7 * 86_400_000).toISOString();
  Object.assign(product, {
    price: 90_000,
    is_secure_payment: true,
    total_pull_up_count: 0,
    registered_at: weekAgo,
  });
  service.world.member(ME).pulledUpAt = undefined;
  await app.openAs(ME, pageOf(product));
  await expect(button(page, '판매중')).toBeVisible();
  await expect(button(page, '결제하기')).toBeHidden();
  await app.screenshot('product-own');

  await openMenu(page);
  await app.screenshot('product-own-menu');
  await button(page, '끌어올리기').click();
  const price = page.getByRole('textbox', { name: '판매가격' });
  await expect(price).toHaveValue('90,000');
  await app.screenshot('pull-up');
  await price.click();
  // A tap selects the price, so typing replaces it.
  await expect.poll(() => selectedText(page)).toBe('90000');
  await page.keyboard.type('400');
  await button(page, '적용하기').click();
  await expect(page.getByText('가격이 500원 미만인 경우')).toBeVisible();
  await price.click();
  await price.fill('80000');
  await button(page, '적용하기').click();
  await expect(page.getByText('상품을 끌어올렸습니다')).toBeVisible();
  await expect(page.getByText('80,000원', { exact: true }).last()).toBeVisible();

  await openMenu(page);
  await button(page, '끌어올리기').click();
  await expect(page.getByText('오늘은 더 이상 끌어올릴 수 없습니다')).toBeVisible();
});

test('a product that was sold meanwhile can not be bought or asked about, and is marked as sold in the list', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const { products, member } = service.world;
  const product = found(products.findLast(({ sellerId }) => !member(sellerId).info.vendor));
  Object.assign(product, { status: 0, sellerId: 2 });
  member(2).info.vendor = undefined;
  await app.openAs();
  await page.getByRole('tab', { name: '스토어' }).click();
  const card = page.locator('#store').getByRole('link', { name: product.title }).first();
  await card.click();
  const question = button(page, quickMessages[0]?.message ?? '');
  await question.scrollIntoViewIfNeeded();
  await app.screenshot('product-questions');
  Object.assign(product, { status: 2, price: 43_210 });
  await question.click();
  const notice = page.getByRole('alertdialog', { name: /거래가 완료된 상품/ });
  await expect(notice).toBeVisible();
  await notice.getByRole('button', { name: '확인' }).click();
  await button(page, '결제하기').click();
  await expect(page.getByText('안전결제를 사용할 수 없습니다')).toBeVisible();
  await button(page, '채팅하기').click();
  await notice.getByRole('button', { name: '확인' }).click();
  await press(page, '뒤로');
  await expect(card).toHaveAccessibleName(/거래 완료, 43,210원/);
});

test('an open product page follows the status of its trade, also on returning to the app', async ({
  app,
  page,
  service,
}) => {
  const { world, moveOrder } = service;
  const order = orderOf(service, 'sellerId', 'paid');
  const product = byId(world.products, order.productId);
  await app.openAs(ME, orderChatLink(service, order));
  await press(page, product.title, 'link');
  await expect(button(page, '예약중')).toBeVisible();
  moveOrder(order.order_number, 'refund_pending');
  await expect(button(page, '판매중')).toBeVisible();

  await setAppVisibility(page, 'hidden');
  product.status = 2;
  await setAppVisibility(page, 'visible');
  await expect(button(page, '거래 완료')).toBeVisible();
});

test('a seller who deletes a product reads that it is deleted, although its chats report that first', async ({
  app,
  page,
  service,
}) => {
  const product = found(service.world.products.findLast(({ sellerId }) => sellerId === ME));
  Object.assign(product, { status: 0 });
  service.world.orders = service.world.orders.filter(({ productId }) => productId !== product.id);
  await app.openAs(ME, pageOf(product));
  await expectText(page, '채팅 목록');
  const answer = await page.request.post(`${service.origin}/v1/goods/${product.id}/join-room`, {
    headers: { authorization: `Bearer ${service.signIn(3).access}` },
  });
  expect(answer.status()).toBe(200);

  service.next('DELETE /v3/stores/products/:id', { delay: 500 });
  await openMenu(page);
  await press(page, '게시물 삭제하기');
  await press(page, '네, 삭제할게요');
  await expectText(page, /존재하지 않는 게시물입니다|게시글이 삭제되었어요/);
  await expectNoText(page, '존재하지 않는 게시물입니다');
});

test("the list of chats about a product shows the product's current status", async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'sellerId', 'paid');
  await app.openAs(ME, pageOf(byId(service.world.products, order.productId)));
  await press(page, '채팅 목록');
  await expect(page.getByRole('heading', { name: '채팅 목록' })).toBeVisible();
  await expectText(page, '예약중');
  service.moveOrder(order.order_number, 'refund_pending');
  await expectText(page, '판매중');
  // The status can only be changed on the product's page and in its chats.
  await expect(button(page, '판매중')).toHaveCount(0);
});

test('a seller puts a reserved product back on sale, and the list shows it', async ({
  app,
  page,
  service,
}) => {
  const product = found(service.world.products.at(-1));
  Object.assign(product, { sellerId: ME, status: 1, title: '$& <>할인<> 텐트' });
  service.world.orders = service.world.orders.filter(({ productId }) => productId !== product.id);
  await app.openAs();
  await page.getByRole('tab', { name: '스토어' }).click();
  const card = page.locator('#store').getByRole('link', { name: product.title });
  await expect(card).toContainText('예약중');
  service.next('GET /v3/stores/products/:id', { hold: true });
  await card.click();
  // While the page loads, sellers already see the list of chats instead of the button to chat with
  // the seller.
  await expect(button(page, '채팅 목록')).toBeEnabled();
  await service.release();
  // The new status is saved although its response is lost.
  app.allowErrors();
  await expect(title(page, product)).toBeVisible();
  await button(page, '예약중').click();
  service.next('POST *reservation', { status: 504, isDone: true });
  await page.getByRole('radio', { name: '판매중' }).click();
  await expect(button(page, '판매중')).toBeVisible();
  await press(page, '뒤로');
  await expect(card).not.toContainText('예약중');
});

test('the buttons below a product stay in place when it has loaded, and fill the bar if it has failed', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const product = findProductForSale(service);
  const requests = ['GET /v3/stores/products/:id', 'GET /v3/stores/products/:id/seller'];
  const sizeOf = async (name: string) => {
    const { width = 0, x = 0 } = (await button(page, name).boundingBox()) ?? {};
    return { width, x };
  };
  // So narrow that buttons have less padding.
  await page.setViewportSize({ width: 310, height: 700 });
  for (const request of requests) service.next(request, { hold: true });
  await app.openAs(ME, pageOf(product));
  await button(page, '채팅').hover();
  const early = await sizeOf('채팅');
  await service.release();
  await expect(button(page, '결제하기')).toBeVisible();
  const late = await sizeOf('채팅하기');
  expect(late).toEqual(early);

  for (const request of requests) service.next(request, { status: 500 });
  await app.open(pageOf(product));
  await expect(button(page, /다시 시도하기/)).toBeVisible();
  const alone = await sizeOf('채팅');
  expect(alone.width).toBeGreaterThan(1.9 * early.width);
});

test('the chat button can be tapped while a product loads, and sellers never see that of a buyer', async ({
  app,
  page,
  service,
}) => {
  const [own, other] = service.world.products.slice(-2) as [Product, Product];
  Object.assign(own, { sellerId: ME, status: 0 });
  Object.assign(other, { sellerId: 2, status: 0 });
  await app.openAs();
  await page.getByRole('tab', { name: '스토어' }).click();
  for (const { product, next } of [
    { product: own, next: page.getByRole('heading', { name: '채팅 목록' }) },
    { product: other, next: page.getByPlaceholder('메시지를 입력해주세요') },
  ]) {
    service.next('GET /v3/stores/products/:id', { hold: true });
    service.next('GET /v3/stores/products/:id/seller', { hold: true });
    await page.locator('#store').getByRole('link', { name: product.title }).first().click();
    await button(page, '채팅').click();
    await expect(button(page, '결제하기')).toHaveCount(0);
    await service.release();
    await expect(next).toBeVisible();
    await press(page, '뒤로');
    await press(page, '뒤로');
  }
});

test('a seller who opens a link to a product gets its chats although the product loads last', async ({
  app,
  page,
  service,
}) => {
  const own = found(service.world.products.at(-1));
  Object.assign(own, { sellerId: ME, status: 0 });
  service.next('GET /v3/stores/products/:id', { hold: true });
  await app.openAs(ME, pageOf(own));
  await button(page, '채팅 목록').click();
  await service.release();
  await expect(page.getByRole('heading', { name: '채팅 목록' })).toBeVisible();
  await expect(page.getByText(own.title).last()).toBeVisible();
});

test('a sale is saved once although its response is lost and the check after it fails', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const { world } = service;
  const product = found(
    world.products.find(({ id, sellerId }) =>
      world.rooms.some(({ productId }) => sellerId === ME && productId === id),
    ),
  );
  product.status = 0;
  const salesOfProduct = () => world.orders.filter(({ productId }) => productId === product.id);
  world.orders = world.orders.filter((order) => !salesOfProduct().includes(order));
  await app.openAs(ME, pageOf(product));
  await button(page, '판매중').click();
  await page.getByRole('radio', { name: '거래 완료' }).click();
  await page.getByRole('radio').locator('visible=true').first().click();
  for (const leave of [() => press(page, '뒤로'), () => app.openLink('messengerlist')]) {
    await leave();
    await press(page, '아니오');
  }
  service.next('POST *reservation', { status: 504, isDone: true });
  service.next('GET /v3/stores/products/:id', { status: 504 });
  await button(page, '선택하기').click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await button(page, '선택하기').click();
  await expect(page.getByRole('alert').getByText('거래가 완료되었습니다')).toBeVisible();
  expect(salesOfProduct()).toHaveLength(1);
});

test("a server error neither hides a seller's own buttons nor removes a product from the list", async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const product = found(service.world.products.at(-1));
  Object.assign(product, { sellerId: ME, status: 0 });
  const productRequest = 'GET /v3/stores/products/:id';
  await app.openAs();
  await page.getByRole('tab', { name: '스토어' }).click();
  const card = page.locator('#store').getByRole('link', { name: product.title }).first();

  service.next(`${productRequest}/seller`, { status: 500 });
  await card.click();
  await expect(button(page, '채팅 목록')).toBeVisible();
  await press(page, '뒤로');

  service.next(productRequest, { status: 500 });
  await card.click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await press(page, /다시 시도하기/);
  await expect(button(page, '채팅 목록')).toBeVisible();
  await press(page, '뒤로');
  await expect(card).toBeVisible();

  service.next(productRequest, { status: 404 });
  await card.click();
  await expect(page.getByText('존재하지 않는 게시물입니다')).toBeVisible();
  await expect(card).toBeHidden();
});

test('liking or asking about a product that was deleted meanwhile shows a notice and closes it', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const { products } = service.world;
  for (const name of ['관심 상품', '채팅하기']) {
    const product = found(products.find(({ sellerId, status }) => sellerId !== ME && status === 0));
    await app.openAs(ME, pageOf(product));
    await expect(title(page, product)).toBeVisible();
    products.splice(products.indexOf(product), 1);
    await press(page, name);
    await expectText(page, '존재하지 않는 게시물입니다');
    await expectNoText(page, '실패하였습니다');
    await expect(title(page, product)).toHaveCount(0);
  }
});

test('a late response about a deleted product does not close the screen opened since', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const [own, other] = service.world.products.slice(-2) as [Product, Product];
  Object.assign(own, { sellerId: ME, status: 0 });
  Object.assign(other, { sellerId: 2, status: 0 });
  service.world.orders = service.world.orders.filter(({ productId }) => productId !== own.id);
  const store = page.getByRole('tab', { name: '스토어' });
  const card = ({ title }: Product) => page.locator('#store').getByRole('link', { name: title });
  await app.openAs();
  await store.click();

  await card(own).first().click();
  await expect(button(page, '채팅 목록')).toBeVisible();
  await openMenu(page);
  await button(page, '게시물 삭제하기').click();
  service.next('DELETE /v3/stores/products/:id', { hold: true });
  await button(page, '네, 삭제할게요').click();
  await button(page, '뒤로').click();
  await expect(button(page, '뒤로')).toBeHidden();
  await service.release();
  await expect(page.getByText('게시글이 삭제되었어요')).toBeVisible();
  await expect(store).toHaveAttribute('aria-selected', 'true');

  service.next('GET /v3/stores/products/:id', { hold: true, status: 404 });
  await card(other).first().click();
  await button(page, '채팅하기').click();
  const message = page.getByPlaceholder('메시지를 입력해주세요');
  await expect(message).toBeVisible();
  await service.release();
  await expect(page.getByText('존재하지 않는 게시물입니다')).toBeVisible();
  await expect(message).toBeVisible();
  await button(page, '뒤로').last().click();
  await expect(store).toBeInViewport();
});

for (const from of ['a link', 'a list']) {
  test(`a product page opened from ${from} can be retried after a network error`, async ({
    app,
    page,
    service,
  }) => {
    app.allowErrors();
    const product = found(service.world.products.at(-1));
    const address = `**/v3/stores/products/${product.id}`;
    await page.route(address, (route) => route.abort());
    if (from === 'a link') {
      await app.openAs(ME, pageOf(product));
    } else {
      await app.openAs();
      await page.getByRole('tab', { name: '스토어' }).click();
      await page.locator('#store').getByRole('link', { name: product.title }).first().click();
    }
    await expect(button(page, /다시/)).toBeVisible();
    await app.screenshot(`product-failed-${from === 'a link' ? 'cold' : 'listed'}`);
    await page.unroute(address);
    await button(page, /다시/).click();
    await expect(title(page, product)).toBeVisible();
    await expect(button(page, /다시/)).toBeHidden();
  });
}

// Phones have a share sheet.
test('sharing from a desktop browser copies the link', { tag: '@browser' }, async ({
  app,
  context,
  page,
  service,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const product = found(service.world.products[0]);
  await app.openAs(ME, pageOf(product));
  await expect(title(page, product)).toBeVisible();
  await button(page, '공유하기').click();
  await expect(page.getByText('링크가 복사되었습니다')).toBeVisible();
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  expect(decodeURIComponent(copied)).toContain(`/goods/${product.id}`);
});
