// What only phones have: each journey here has the tags of those that it is for.
import type { Page } from '@playwright/test';
import {
  acceptTerms,
  findProductForSale,
  openCheckout,
  openGateway,
  productLink,
} from './lib/buying';
import { longPress, messageInput, sendMessage } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { centerOf, swipe } from './lib/gestures';
import { byId, ME } from './lib/records';
import { control, expectText, field, home, linkTo, openForm, openMenu, press } from './lib/screen';
import { askForCode, phoneOf, signIn } from './lib/signIn';
import { webPage, webView } from './lib/webPage';

const phones = ['@android', '@ios'];

test('the code is read from its text message, even before the response', {
  tag: '@android',
}, async ({ app, page, service }) => {
  service.next('POST /accounts/users/send-verify-sms', { hold: true });
  await app.open();
  await askForCode(page, phoneOf(service, ME));
  const code = () => service.code(Number(phoneOf(service, ME)));
  await expect.poll(code).toBeTruthy();
  await page.evaluate((detail) => {
    window.dispatchEvent(new CustomEvent('sms', { detail }));
  }, `[쿠아렐] 인증번호 ${code()}`);
  await service.release();
  await expect(control(page, '홈', 'tab')).toBeVisible();
});

/**
 * What the app has told the phone: "announced" are texts for the screen reader, "opened" addresses
 * for other apps.
 */
async function record(page: Page, name: 'announced' | 'opened') {
  const told: string[] = [];
  await page.exposeFunction('note', (text: string) => told.push(text));
  await page.addInitScript((event) => {
    window.addEventListener(event, ({ detail }: CustomEventInit) =>
      Reflect.get(window, 'note')(detail),
    );
  }, name);
  return told;
}

// Android's screen reader notices them by itself, and would read them twice.
test('toasts are announced on iPhones, and not on Android', { tag: phones }, async ({
  app,
  build,
  page,
  service,
}) => {
  const announced = await record(page, 'announced');
  await app.open();
  await signIn(page, service, phoneOf(service, ME));
  await expect(control(page, '홈', 'tab')).toBeVisible();
  const toasts = ['인증번호를 문자로 보냈어요', '인증번호가 확인되었어요'];
  expect(announced).toEqual(build === 'ios' ? toasts : []);
});

// On Android a row in swiped pages needs `nestedScrollEnabled`; the pages take the swipe otherwise.
test('the row of filters above search results can be scrolled', { tag: phones }, async ({
  app,
  page,
}) => {
  await app.openAs(ME, linkTo('search/%ED%85%90%ED%8A%B8?type=store'));
  const filter = control(page, /^전 지역/);
  const [x, y] = await centerOf(filter);
  await swipe(page, [[x + 150, y]], [[x - 50, y]]);
  await expect.poll(async () => (await centerOf(filter))[0]).toBeLessThan(x);
  await expect(control(page, '스토어', 'tab')).toHaveAttribute('aria-selected', 'true');
});

// iOS does so only if a single list on the screen allows it.
test('a tap on the clock scrolls to the top, also where rows scroll sideways', {
  tag: '@ios',
}, async ({ app, page }) => {
  await app.openAs();
  const position = () =>
    page
      .locator('.scroll')
      .locator('visible=true')
      .evaluateAll((lists) => Math.max(...lists.map(({ scrollTop }) => scrollTop)));
  const open = {
    home: () => press(page, '홈', 'tab'),
    store: () => press(page, '스토어', 'tab'),
    community: () => press(page, '커뮤니티', 'tab'),
    product: () => app.openLink('goods/1'),
  };
  for (const [name, openPage] of Object.entries(open)) {
    await test.step(name, async () => {
      await openPage();
      await page.mouse.move(200, 500);
      // Until enough has loaded, there is little to scroll.
      await expect(async () => {
        await page.mouse.wheel(0, 700);
        expect(await position()).toBeGreaterThan(600);
      }).toPass();
      await page.mouse.click(200, 15);
      await expect.poll(position).toBe(0);
    });
  }
});

// Browsers don't take a swipe for a click.
test('a sideways swipe over a row of a form presses nothing', { tag: phones }, async ({
  app,
  page,
}) => {
  await app.openAs();
  await openForm(page, /^게시글 등록하기/);
  const [, y] = await centerOf(control(page, '전체 게시글'));
  await swipe(page, [[60, y]], [[300, y]]);
  // A sheet that the swipe had opened would cover this row.
  await press(page, '영상공유');
  await expect(control(page, '옵션선택', 'heading')).toBeVisible();
});

// In an inverted list the parts of a row would appear in reverse order.
test('the date stands above the first message of a day', { tag: phones }, async ({
  app,
  page,
  service,
}) => {
  const message = byId(service.world.rooms, 2).messages[0]?.message ?? '';
  await app.openAs(ME, linkTo('message/2?room_type=store'));
  // The list may still move to its end between the two measurements.
  await expect(async () => {
    const [, date] = await centerOf(page.getByText(/^\d+년 \d+월 \d+일/).first());
    const [, text] = await centerOf(page.getByText(message).last());
    expect(date).toBeLessThan(text);
  }).toPass();
});

test('no link above a trade chat is torn on narrow phones', { tag: phones }, async ({
  app,
  page,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  await app.openAs(ME, linkTo('message/1'));
  for (const text of ['자세히', '거래 시 주의사항']) {
    const lines = page
      .getByText(text, { exact: true })
      .evaluate((link) => link.getClientRects().length);
    expect(await lines).toBe(1);
  }
});

test('a discount stands beside its price on the home of narrow phones', { tag: phones }, async ({
  app,
  page,
  service,
}) => {
  await page.setViewportSize({ width: 360, height: 740 });
  for (const product of service.world.products) {
    Object.assign(product, { price: 980_000, buy_price: 1_960_000, previous_price: undefined });
  }
  await app.openAs();
  const topOf = (text: string) =>
    home(page)
      .getByText(text)
      .first()
      .evaluate((part) => part.getBoundingClientRect().top);
  expect(Math.abs((await topOf('50%')) - (await topOf('980,000원')))).toBeLessThan(8);
});

test('every page of the gallery opens', { tag: phones }, async ({ app, page }) => {
  // One page asks for the member, and nobody is signed in.
  app.allowErrors();
  await app.open('/?gallery');
  const links = page.getByRole('link');
  await expect(links.first()).toBeVisible();
  const names = await links.allTextContents();
  const contents = control(page, names[0] ?? '', 'link');
  for (const name of names) {
    await press(page, name, 'link');
    await expect(contents).toBeHidden();
    // Some pages open a window, which closes first.
    await expect(async () => {
      await page.keyboard.press('Escape');
      await expect(contents).toBeVisible({ timeout: 500 });
    }).toPass();
  }
});

// Android opens no keyboard for a window that has only just opened.
test('the sheet for the delivery fee opens with the keyboard', { tag: phones }, async ({
  app,
  page,
}) => {
  await app.openAs(ME, linkTo('secondupload'));
  await press(page, '배송비별도', 'radio');
  await expect(page.getByRole('dialog').getByRole('textbox', { name: '배송비' })).toBeFocused();
  await expect(page.locator('#keyboard')).toBeVisible();
});

// iPhones open the keyboard again when a sheet has closed, unless the field has lost the focus.
test('the keyboard stays closed after a choice from a sheet', { tag: '@ios' }, async ({
  app,
  page,
}) => {
  await app.openAs();
  await openForm(page, /^크루 만들기/);
  await field(page, '크루명').click();
  await expect(page.locator('#keyboard')).toBeVisible();
  await press(page, /^카테고리/);
  await press(page, '등산', 'radio');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await control(page, '카테고리 등산').click({ trial: true });
  expect(await page.locator('#keyboard').isVisible()).toBe(false);
});

// Without the app, iPhones would open it again, and Android would close it while the menu opens.
test('the menu of a chat closes the keyboard', { tag: phones }, async ({ app, page }) => {
  await app.openAs(ME, linkTo('message/2?room_type=store'));
  await messageInput(page).click();
  await expect(page.locator('#keyboard')).toBeVisible();
  await press(page, '더보기');
  await expect(page.getByRole('dialog')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await control(page, '더보기').click({ trial: true });
  expect(await page.locator('#keyboard').isVisible()).toBe(false);
});

// There the field keeps the focus when the back button closes the keyboard.
test('the keyboard that was closed before opens again to answer a message', {
  tag: '@android',
}, async ({ app, page }) => {
  await app.openAs(ME, linkTo('message/2?room_type=store'));
  await sendMessage(page, '토요일에 뵐게요');
  await messageInput(page).click();
  await expect(page.locator('#keyboard')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('#keyboard')).toBeHidden();
  await longPress(page, '토요일에 뵐게요');
  await press(page, '답장하기');
  await expect(page.locator('#keyboard')).toBeVisible();
});

test('a typed price gets its separators when the back button closes the keyboard', {
  tag: '@android',
}, async ({ app, page }) => {
  await app.openAs(ME, linkTo('secondupload'));
  const price = field(page, '판매가격');
  await price.click();
  await page.keyboard.type('120000');
  await expect(price).toHaveValue('120000');
  await page.keyboard.press('Escape');
  await expect(price).toHaveValue('₩120,000');
  await price.click();
  await page.keyboard.press('End');
  await page.keyboard.type('0');
  await expect(price).toHaveValue('1200000');
});

// There a field keeps the focus, and the keyboard, when something else is tapped.
test('the back button closes the search suggestions with the keyboard, and a tap on the field shows them again', {
  tag: phones,
}, async ({ app, page }) => {
  await app.openAs(ME, linkTo('search/%ED%85%90%ED%8A%B8'));
  const suggestion = page.locator('#completions').getByRole('button').first();
  const input = control(page, '어떤 아웃도어 정보를 찾으시나요?', 'textbox');
  await input.click();
  await expect(suggestion).toBeVisible();
  await press(page, '뒤로');
  await expect(suggestion).toBeHidden();
  await expect(page.locator('#keyboard')).toBeHidden();
  await input.click();
  await expect(suggestion).toBeVisible();
});

test('an activity record with a photo is saved as a picture, also on an unfolded phone', {
  tag: phones,
}, async ({ app, page, service }) => {
  const post = service.world.posts.find(
    ({ type, activity_stats, medias }) => type === 1 && activity_stats && medias.length > 0,
  );
  Object.assign(post ?? {}, { writerId: 1 });
  await app.openAs(
    ME,
    linkTo(post?.crewId ? `crew/${post.crewId}/feed/${post.crew_board_id}` : `feed/${post?.id}`),
  );
  await press(page, /활동기록과 대표이미지/);
  // The photo follows once its size is known.
  await expect(page.getByRole('dialog').locator('img').first()).toBeVisible();
  const save = control(page, /이미지 다운로드/);
  await save.click();
  await expectText(page, '이미지 다운로드가 완료되었습니다');
  await page.setViewportSize({ width: 840, height: 600 });
  await expect(save).toBeInViewport({ ratio: 1 });
});

// Newer Androids need no permission for it.
test('who has refused access to the photos is asked to allow it', { tag: '@ios' }, async ({
  app,
  page,
}) => {
  await app.openAs(ME, `${linkTo('message/2?room_type=store')}&refused=photos`);
  await press(page, '사진, 동영상 첨부');
  await expectText(page, /사진 접근 권한을 허용해주세요/);
});

/** Clicks a link that the open web page doesn't have itself. */
const clickLink = (page: Page, link: { href: string; target?: string }) =>
  webPage(page)
    .locator('body')
    .evaluate((body, attributes) => {
      const element = Object.assign(document.createElement('a'), attributes);
      body.append(element);
      element.click();
    }, link);

test('a payment page opens one card app after another, even while this app is busy', {
  tag: '@android',
}, async ({ app, page, service }) => {
  const opened = await record(page, 'opened');
  await app.openAs(ME, productLink(findProductForSale(service)));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  await clickLink(page, { href: 'intent:tel:1#Intent;package=com.example.card;end' });
  await clickLink(page, { href: 'intent:2#Intent;scheme=tel;package=com.example.bank;end' });
  await page.evaluate(() => window.dispatchEvent(new Event('busy')));
  await clickLink(page, { href: 'tel:3' });
  await expect.poll(() => opened).toEqual(['tel:1', 'tel:2', 'tel:3']);
  await webPage(page).getByRole('button', { name: '결제하기' }).click();
  await expectText(page, '결제가 완료되었습니다');
});

test('a payment goes on after its page has opened an empty window', { tag: '@ios' }, async ({
  app,
  page,
  service,
}) => {
  const opened = await record(page, 'opened');
  await app.openAs(ME, productLink(findProductForSale(service)));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  await clickLink(page, { href: 'about:blank', target: '_blank' });
  await clickLink(page, { href: 'tel:1', target: '_blank' });
  await expect.poll(() => opened).toEqual(['tel:1']);
  await webPage(page).getByRole('button', { name: '결제하기' }).click();
  await expectText(page, '결제가 완료되었습니다');
});

test('a page that opens in a new window stays within the payment, which ends when it returns to the app', {
  tag: phones,
}, async ({ app, page, service }) => {
  await app.openAs(ME, productLink(findProductForSale(service)));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  await webPage(page).getByRole('link', { name: '결제 앱으로 열기' }).click();
  await webPage(page).getByRole('button', { name: '승인하기' }).click();
  await webPage(page).getByRole('link', { name: '쿠아렐로 돌아가기' }).click();
  await expectText(page, '결제가 완료되었습니다');
});

// With a message from a web page, Android gives less of the page's address than iPhones do.
test('a new member adds a delivery address in the checkout, and pays', { tag: phones }, async ({
  app,
  page,
  service,
}) => {
  service.world.member(ME).addresses = [];
  await app.openAs(ME, productLink(findProductForSale(service)));
  await openCheckout(page);
  await press(page, /배송지를 등록해주세요/);
  await press(page, '주소 추가');
  await field(page, '이름').fill('김산들');
  await field(page, '휴대폰번호').fill('01023456789');
  service.next('GET /postcodes.js', { status: 500 });
  await press(page, '주소');
  await press(page, /^불러오지 못했습니다/);
  // Hovering waits until the search has slid in completely.
  await webView(page).hover();
  await webPage(page).getByRole('searchbox').fill('망원 한빛');
  await webPage(page)
    .getByRole('button', { name: /한빛아파트/ })
    .click();
  await field(page, '상세주소').fill('102동 1204호');
  await press(page, '등록하기');
  await press(page, /^김산들/, 'radio');
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  await webPage(page).getByRole('button', { name: '결제하기' }).click();
  await expectText(page, '결제가 완료되었습니다');
  await expect(webView(page)).toHaveCount(0);
  expect(service.world.drafts.at(-1)).toMatchObject({
    delivery_address: { detailed_address: '102동 1204호' },
  });
});

test('an Apple account that the service does not know yet leads to the sign-up', {
  tag: '@ios',
}, async ({ app, page, service }) => {
  app.allowErrors();
  await app.open();
  await press(page, 'Apple로 시작하기');
  await expect(page.getByRole('heading', { name: '활동 지역을 설정해 주세요' })).toBeVisible();
  expect(service.requests('POST /accounts/users/apple-login').at(-1)?.body).toMatchObject({
    snsid: 'apple-user',
    email: 'apple@example.com',
  });
});

test('a swipe from the edge goes back, and asks first about unsaved input', {
  tag: '@ios',
}, async ({ app, page, service }) => {
  const product = findProductForSale(service);
  const swipeBack = () => swipe(page, [[4, 400]], [[300, 400]]);
  await app.openAs(ME, productLink(product));
  await openMenu(page);
  await press(page, '게시물 신고하기');
  await page.getByRole('radio').first().click();
  await swipeBack();
  await expectText(page, /신고를 취소하시겠나요/);
  await press(page, '아니오');
  await expect(page.getByRole('radio', { checked: true })).toHaveCount(1);
  await swipeBack();
  await press(page, '네, 취소할게요');
  await expect(page.getByRole('radio')).toHaveCount(0);
  await swipeBack();
  await expect(home(page)).toBeVisible();
});

test("the clock is light over a product's photo, and dark over the header that follows", {
  tag: phones,
}, async ({ app, page, service }) => {
  const clock = page.getByRole('timer');
  await app.openAs(ME, productLink(findProductForSale(service)));
  await expect(clock).toHaveCSS('color', 'rgb(255, 255, 255)');
  await control(page, '판매자 정보', 'heading').scrollIntoViewIfNeeded();
  await expect(clock).toHaveCSS('color', 'rgb(0, 0, 0)');
});

test('the clock is light over black pages and windows, and dark again after them', {
  tag: phones,
}, async ({ app, page, service }) => {
  const expectClock = (colour: string) =>
    expect(page.getByRole('timer')).toHaveCSS('color', `rgb(${colour})`);
  const [dark, light] = ['0, 0, 0', '255, 255, 255'];
  const post = service.world.posts.find(({ crewId, medias }) => !crewId && medias[0]?.image);
  await app.openAs(ME);
  await press(page, '마이', 'tab');
  await expectClock(light);
  await press(page, '홈', 'tab');
  await expectClock(dark);
  await press(page, '마이', 'tab');
  await app.openLink(`feed/${post?.id}`);
  await expectClock(dark);
  await press(page, /^사진 1/);
  await expectClock(light);
  await press(page, '닫기');
  await expectClock(dark);
  await press(page, '뒤로');
  await expectClock(light);
});

test('a share sheet that is closed again does not count as sharing', { tag: phones }, async ({
  app,
  page,
  service,
}) => {
  const reports: string[] = [];
  page.on('console', (message) => {
    if (message.text().startsWith('Event share')) reports.push(message.text());
  });
  await page.addInitScript(() => {
    let isShared = false;
    const share = async () => {
      if (!isShared) {
        isShared = true;
        throw new Error('Closed');
      }
    };
    Object.assign(navigator, { share });
  });
  const [closed, shared] = service.world.products;
  await app.openAs(ME, linkTo(`goods/${closed?.id}`));
  await press(page, '공유하기');
  await app.openLink(`goods/${shared?.id}`);
  await expect(control(page, shared?.title ?? '', 'heading')).toBeVisible();
  await press(page, '공유하기');
  await expect
    .poll(() => reports)
    .toEqual([expect.stringMatching(`contents_id: ${shared?.id}\\b`)]);
});

// An iPhone's share sheet stays open when an app that was chosen in it is cancelled.
test('cancelling two apps within the share sheet does not end the app', { tag: '@ios' }, async ({
  app,
  page,
  service,
}) => {
  await page.addInitScript(() => {
    const share = () => new Promise(() => dispatchEvent(new Event('sharing')));
    Object.assign(navigator, { share });
  });
  await app.openAs(ME, productLink(findProductForSale(service)));
  const sharing = page.evaluate(
    () => new Promise((open) => addEventListener('sharing', open, { once: true })),
  );
  await press(page, '공유하기');
  await sharing;
  for (const _ of [1, 2]) await page.evaluate(() => dispatchEvent(new Event('appCancelled')));
  await openMenu(page);
  await expect(control(page, '게시물 신고하기')).toBeVisible();
});

// iPhones show no window of a covered page, which must not keep the other windows from opening.
test('a notice of a covered page waits until that is on top again', { tag: '@ios' }, async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const product = findProductForSale(service);
  const other = service.world.products.find(({ id }) => id !== product.id);
  const joins = 'POST /v1/goods/*/join-room';
  service.next(joins, { hold: true });
  await app.openAs(ME, productLink(product));
  await control(page, /^채팅/).click({ trial: true });
  product.status = 1;
  await press(page, /^채팅/);
  await expect.poll(() => service.requests(joins)).toHaveLength(1);
  await app.openLink(`goods/${other?.id}`);
  await expect(control(page, other?.title ?? '', 'heading')).toBeVisible();
  const loads = `GET /v3/stores/products/${product.id}`;
  const before = service.requests(loads).length;
  await service.release();
  // The refused page loads its product again, and then opens the notice.
  await expect.poll(() => service.requests(loads).length).toBeGreaterThan(before);
  await openMenu(page);
  await expect(control(page, '게시물 신고하기')).toBeVisible();
  await page.keyboard.press('Escape');
  await press(page, '뒤로');
  await expectText(page, /예약중인 상품은/);
});
