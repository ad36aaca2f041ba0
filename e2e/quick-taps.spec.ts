import type { Locator, Page } from '@playwright/test';
import { findProductForSale, findStockedProduct, productLink } from './lib/buying';
import { messageInput, roomRows } from './lib/chats';
import { pickFiles, tentPhotos } from './lib/files';
import { expect, test } from './lib/fixtures';
import {
  BETWEEN_TAPS,
  centerOf,
  fingerOver,
  flick,
  keepBusy,
  tapTwice,
  tapTwiceAtOnce,
  waitForSlide,
  waitUntilHeard,
} from './lib/gestures';
import { seoulForest } from './lib/map';
import { allowNotifications } from './lib/notifications';
import { orderChatLink, orderOf } from './lib/orders';
import { byId, ME } from './lib/records';
import { expectText, linkTo, press } from './lib/screen';
import { askForCode } from './lib/signIn';
import { videos } from './lib/videos';

const back = (page: Page) => page.getByRole('button', { name: '뒤로' }).locator('visible=true');

type Target = { tab: RegExp; control: (page: Page) => Locator; opened: (page: Page) => Locator };
const targets: Record<string, Target> = {
  room: {
    tab: /^메시지/,
    control: (page) => roomRows(page, '노을수집가').first(),
    opened: messageInput,
  },
  product: {
    tab: /^스토어$/,
    control: (page) => page.locator('#store').getByRole('link').first(),
    opened: (page) => page.getByRole('heading', { name: '판매자 정보', exact: true }),
  },
  post: {
    tab: /^커뮤니티$/,
    // Tapping the middle of a post would open its picture full screen.
    control: (page) =>
      page
        .locator('#posts')
        .getByRole('link', { name: /^댓글 / })
        .first(),
    opened: (page) => page.locator('#comments'),
  },
  name: {
    tab: /^커뮤니티$/,
    control: (page) =>
      page
        .locator('#posts')
        .getByRole('link', { name: /^[^,]+$/ })
        .first(),
    opened: (page) => page.getByRole('button', { name: '공유하기' }).locator('visible=true'),
  },
};
for (const [name, { tab, control, opened }] of Object.entries(targets)) {
  test(`a double tap on a ${name} opens one screen`, async ({ app, page }) => {
    await app.openAs();
    await page.getByRole('tab', { name: tab }).click();
    const doubleClick = (_: Page, one: Locator) => one.dblclick();
    for (const press of [doubleClick, tapTwice, tapTwiceAtOnce]) {
      await press(page, control(page));
      await expect(opened(page)).toBeVisible();
      await back(page).click();
      await control(page).click({ trial: true });
      await expect(back(page)).toHaveCount(0);
    }
  });
}

// Touches wait for an app that is busy. Browsers tell a double click by themselves.
test('the second tap of a double tap is ignored however late the app hears of it', {
  tag: ['@android', '@ios'],
}, async ({ app, page }) => {
  await app.openAs();
  await page.getByRole('tab', { name: '스토어' }).click();
  const product = page.locator('#store').getByRole('link').first();
  const tap = await fingerOver(page, product);
  const time = Date.now();
  await tap(time);
  await expect(back(page)).toBeVisible();
  // From then on a tap on the product's photo would open it.
  await page.waitForTimeout(600);
  await tap(time + BETWEEN_TAPS);
  await back(page).click();
  await expect(back(page)).toHaveCount(0);
});

test('a tap on the back button counts even if its page was drawn before the app heard of it', {
  tag: ['@android', '@ios'],
}, async ({ app, page }) => {
  await app.openAs();
  await press(page, '스토어', 'tab');
  const wasTapped = page.evaluate(
    () =>
      new Promise((resolve) => {
        new MutationObserver((_, watch) => {
          const button = document.querySelector('[aria-label="뒤로"]');
          if (!button) return;
          watch.disconnect();
          // The app draws the page after this frame, and hears of the touch with the next one.
          requestAnimationFrame(() => {
            window.dispatchEvent(new CustomEvent('skipTime', { detail: 550 }));
            const { x, y } = button.getBoundingClientRect();
            const touch = { bubbles: true, pointerType: 'touch', clientX: x, clientY: y };
            resolve(button.dispatchEvent(new PointerEvent('pointerdown', touch)));
          });
        }).observe(document, { childList: true, subtree: true });
      }),
  );
  await page.locator('#store').getByRole('link').first().click();
  await wasTapped;
  await expect(back(page)).toHaveCount(0);
});

test('a tap on a page that has stopped scrolling counts, although the busy app hears of both at once', {
  tag: ['@android', '@ios'],
}, async ({ app, page }) => {
  await page.setViewportSize({ width: 390, height: 400 });
  await allowNotifications(page);
  await app.openAs(ME, linkTo('notificationsetting'));
  const setting = page.getByRole('switch').locator('visible=true').nth(3);
  await expect(setting).toBeEnabled();
  const wasOn = await setting.isChecked();
  await flick(page, [195, 300], [195, 200]);
  const goOn = await keepBusy(page);
  const tap = await fingerOver(page, setting);
  await tap();
  await goOn();
  await expect(setting).toBeChecked({ checked: !wasOn });
});

/** Taps twice so far beside the middle: fingers rarely hit the same point again. */
async function tapBeside(page: Page, target: Locator, first: number, second: number) {
  const taps = [await fingerOver(page, target, first), await fingerOver(page, target, second)];
  // Only after a while people tap on what has just appeared.
  const time = Date.now() + 1_000;
  for (const [index, tap] of taps.entries()) await tap(time + index * BETWEEN_TAPS);
}

const buttons = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).locator('visible=true');

test('repeated taps on a delete button do not delete the row that moves into its place', async ({
  app,
  page,
  service,
}) => {
  const me = service.world.member(ME);
  const post = service.world.posts.find(({ type }) => type === 1);
  const [comment] = post?.comments ?? [];
  if (!post || !comment) throw new Error('No comment');
  post.comments = [1, 2, 3, 4].map((id) => ({ ...comment, id, writerId: 1, parent_id: undefined }));
  me.blocks = new Set([2, 3, 4, 5]);

  const deleteTwo = async (rows: Locator) => {
    await expect(rows).toHaveCount(4);
    const tap = await fingerOver(page, rows.nth(1));
    service.next('DELETE *', { delay: 300 });
    let time = 0;
    while ((await rows.count()) === 4) {
      time = Date.now();
      await tap(time);
    }
    await tap(time + BETWEEN_TAPS);
    await rows.last().click();
    await expect(rows).toHaveCount(2);
  };
  await app.openAs(ME, linkTo(`feed/${post.id}`));
  await deleteTwo(buttons(page, '삭제하기'));
  await press(page, '뒤로');
  await press(page, '마이', 'tab');
  await press(page, '설정');
  await press(page, '차단한 사용자');
  await deleteTwo(buttons(page, / 해제$/));
  expect(service.requests('DELETE *')).toHaveLength(4);
});

test('repeated taps open one photo picker, even if it appears late', { tag: '@native' }, async ({
  app,
  page,
}) => {
  let opened = 0;
  page.on('filechooser', () => {
    opened += 1;
  });
  await app.openAs(ME, linkTo('feedupload'));
  const tap = await fingerOver(page, buttons(page, '사진/영상'));
  const time = Date.now();
  for (const later of [0, BETWEEN_TAPS, 800]) await tap(time + later);
  await expect.poll(() => opened).toBe(1);
  // A second one would open as quickly.
  await page.waitForTimeout(500);
  expect(opened).toBe(1);
});

test('a double tap removes only one photo', async ({ app, page, service }) => {
  await app.openAs(ME, linkTo('feedupload'));
  await pickFiles(page, '사진/영상', await tentPhotos(page, service, 5));
  const photos = buttons(page, /^사진 \d 삭제$/);
  await expect(photos).toHaveCount(5);
  const tap = await fingerOver(page, photos.nth(1));
  // Not a tap: the app ignores one right after the photos have replaced the button that added them.
  const time = Date.now();
  await photos.nth(1).click();
  await tap(time + BETWEEN_TAPS);
  await tapBeside(page, photos.nth(1), -16, 8);
  await photos.last().click();
  await expect(photos).toHaveCount(2);
});

test('both taps of a double tap count on a button that increases a quantity', async ({
  app,
  page,
  service,
}) => {
  const product = findStockedProduct(service);
  await app.openAs(ME, productLink(product));
  await press(page, '결제하기');
  const quantity = page.getByRole('textbox', { name: '수량' });
  await tapTwice(page, buttons(page, '하나 더하기'));
  await expect(quantity).toHaveValue('3');
  await tapTwiceAtOnce(page, buttons(page, '하나 더하기'));
  await expect(quantity).toHaveValue('5');
});

test('the next message can be sent at once, although a double tap sends only one', async ({
  app,
  page,
  service,
}) => {
  const { messages } = byId(service.world.rooms, 1);
  await app.openAs(ME, linkTo('message/1'));
  await messageInput(page).fill('ㅋ');
  const tap = await fingerOver(page, buttons(page, '보내기'));
  const time = Date.now();
  await tap(time);
  await tap(time + BETWEEN_TAPS);
  await expect(messageInput(page)).toHaveValue('');
  await messageInput(page).fill('ㅎ');
  await waitUntilHeard(page);
  await tap(time + 2 * BETWEEN_TAPS);
  await expect.poll(() => messages.slice(-2).map(({ message }) => message)).toEqual(['ㅋ', 'ㅎ']);
});

test('a second quick tap takes back the like of a product', async ({ app, page, service }) => {
  await app.openAs(ME, productLink(findProductForSale(service)));
  // Until then there is nothing to like.
  await expectText(page, '판매자 정보');
  const like = buttons(page, /^관심 상품/).last();
  const before = (await like.getAttribute('aria-label')) ?? '';
  await tapBeside(page, like, 0, 0);
  await like.click();
  await expect(like).not.toHaveAccessibleName(before);
});

for (const away of [0, 28]) {
  test(`a double tap whose taps are ${away} points apart registers a keyword alert without touching the product below the button`, async ({
    app,
    page,
    service,
  }) => {
    await app.openAs(ME, linkTo(`search/${encodeURIComponent('배낭')}`));
    await tapBeside(page, buttons(page, '배낭 알림 받기'), 0, away);
    await expect(page.getByText('키워드 알림이 등록되었습니다')).toBeVisible();
    await expect(page.getByText('키워드 알림이 등록되었습니다')).toHaveCount(0);
    await expect(page.getByRole('heading', { name: '판매자 정보' })).toHaveCount(0);
    expect(service.requests('POST *').map(({ path }) => path)).not.toContainEqual(
      expect.stringMatching(/like|click/),
    );
  });
}

test('a double tap on a search suggestion does not touch the results below it', async ({
  app,
  page,
}) => {
  await app.openAs(ME, linkTo('search'));
  const total = page.getByRole('tab', { name: '전체', exact: true });
  const words = page.locator('#completions').getByRole('button');
  // The first suggestion lies over the tabs of the results. The second round uses another row,
  // since the app ignores a tap that follows so soon at the same place.
  for (const [row, letter] of ['텐', '배'].entries()) {
    await page.getByRole('textbox').fill(letter);
    await tapTwice(page, words.nth(row));
    await expect(words).toHaveCount(0);
    await expect(total).toHaveAttribute('aria-selected', 'true');
  }
  await tapTwice(page, buttons(page, '상품 더보기'));
  await expect(page.getByRole('tab', { name: '스토어', exact: true })).toHaveAttribute(
    'aria-selected',
    'true',
  );
  await expect(page.locator('#found-products').getByRole('link').first()).toBeVisible();
  await expect(page.getByRole('heading', { name: '판매자 정보' })).toHaveCount(0);
});

test('two quick taps pause a video: the first one only shows the button', {
  tag: ['@android', '@ios'],
}, async ({ app, page }) => {
  await app.open('/?gallery=Video');
  /** At its end, the video returns to the start. */
  const state = async () => {
    const [video] = await videos(page);
    if (video?.isPlaying) return 'playing';
    return video?.second ? 'paused' : 'stopped';
  };
  await page.getByRole('button', { name: '재생', exact: true }).click();
  const pause = page.getByRole('button', { name: '일시 정지', exact: true });
  await expect(pause).toHaveCount(0);
  await expect.poll(state).toBe('playing');
  const tap = await fingerOver(page, buttons(page, '동영상 조작 버튼 보기'));
  const time = Date.now();
  await tap(time);
  await expect(pause).toBeVisible();
  await tap(time + BETWEEN_TAPS);
  await expect.poll(state).toBe('paused');
});

test('a tap on a video shows its buttons right after they have hidden', {
  tag: ['@android', '@ios'],
}, async ({ app, page }) => {
  await app.open('/?gallery=Video');
  const play = page.getByRole('button', { name: '재생', exact: true });
  const tap = await fingerOver(page, play);
  await tap();
  const pause = page.getByRole('button', { name: '일시 정지', exact: true });
  await expect(pause).toBeVisible();
  await expect(pause).toHaveCount(0);
  await tap();
  await expect(pause).toBeVisible();
});

type Thumb = { id: number; x: number; y: number };

// Browsers press each control that a finger touches.
test('of two thumbs that tap almost together, at least the first counts', {
  tag: ['@android', '@ios'],
}, async ({ app, page }) => {
  await app.open('/?gallery=Choice');
  const chips = page.getByRole('checkbox');
  await chips.first().click({ trial: true });
  const wasChecked = await chips.first().isChecked();
  const thumbs = [chips.first(), chips.nth(2)].map(async (chip, id) => {
    const [x, y] = await centerOf(chip);
    return { id, x, y };
  });
  const [one, other] = (await Promise.all(thumbs)) as [Thumb, Thumb];
  await waitForSlide(page);
  const hand = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Thumb[]) =>
    hand.send('Input.dispatchTouchEvent', { type, touchPoints });
  await touch('touchStart', one);
  await touch('touchStart', one, other);
  await touch('touchMove', other);
  await touch('touchEnd');
  await expect(chips.first()).toBeChecked({ checked: !wasChecked });
});

test('a double tap on an activity does not choose one of its categories', {
  tag: ['@android', '@ios'],
}, async ({ app, page }) => {
  await app.openAs(ME, linkTo('secondupload'));
  await press(page, /^카테고리/);
  const rows = page.getByRole('radiogroup').last();
  // Below the strip that appears with the categories.
  await tapTwice(page, rows.getByRole('button').nth(3));
  const category = rows.getByRole('radio').first();
  await expect(category).toBeVisible();
  const name = await category.innerText();
  await category.click();
  await expect(buttons(page, new RegExp(`^카테고리.*${name}`))).toBeVisible();
});

for (const away of [0, 28])
  test(`a double tap whose taps are ${away} points apart on a recent area search repeats the search without choosing an area`, async ({
    app,
    page,
    service,
  }) => {
    service.world.member(ME).info.interest_area = [];
    const areaRequests = () => service.requests('* */a*area').map(({ method }) => method);
    await page.addInitScript(
      (words) => {
        sessionStorage.setItem('_quarel_searchLocationHistory', words);
      },
      JSON.stringify([...'동서남북산강가마']),
    );
    await app.openAs();
    await press(page, '스토어', 'tab');
    await press(page, '전 지역');
    await press(page, '지역 설정하기');
    // After the first tap recent searches appear below the finger, and then areas.
    await tapTwice(page, buttons(page, '지역 추가'));
    const word = page.getByRole('button', { name: '남', exact: true });
    await word.click({ trial: true });
    expect(areaRequests()).toEqual([]);
    await tapBeside(page, word, 0, away);
    await expect.poll(areaRequests).not.toEqual([]);
    await expect(page.getByRole('radio').locator('visible=true').first()).toBeVisible();
    expect(areaRequests()).toEqual(['GET']);
  });

test('a double tap confirms the code without choosing an area in the next step', async ({
  app,
  context,
  page,
  service,
}) => {
  app.allowErrors();
  await context.grantPermissions(['geolocation']);
  await context.setGeolocation(seoulForest);
  await app.open();
  const phone = '01055551234';
  await askForCode(page, phone);
  await expectText(page, '인증번호를 문자로 보냈어요');
  const code = service.code(Number(phone)) ?? '';
  await page.getByPlaceholder('인증 번호를 입력해주세요').fill(code);
  const confirm = buttons(page, '인증번호 확인');
  const tap = await fingerOver(page, confirm);
  service.next('POST /accounts/users/sms-login', { delay: 400 });
  const time = Date.now();
  await confirm.click();
  const areas = page.getByRole('radio', { name: /성수동/ });
  await expect(areas.first()).toBeVisible();
  await tap(time + BETWEEN_TAPS);
  await areas.first().click({ trial: true });
});

test('a tap meant for one step of an order does not take the one that replaces it', async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'sellerId', 'paid');
  const accept = buttons(page, '거래 취소 수락');
  const askToCancel = async () => {
    order.cancel = { cancel_user_id: order.buyerId, cancel_reason_id: 1, cancel_reason_text: '' };
    service.moveOrder(order.order_number, 'cancel_requested');
    await expect(accept).toBeVisible();
  };
  await app.openAs(ME, orderChatLink(service, order));
  await press(page, '주문내역보기');
  const tap = await fingerOver(page, buttons(page, '판매 승인하기'));
  const time = Date.now();
  await askToCancel();
  await tap(time + BETWEEN_TAPS);
  service.moveOrder(order.order_number, 'paid');
  await expect(accept).toHaveCount(0);

  const tapAgain = await fingerOver(page, buttons(page, '판매 승인하기'));
  await tapAgain(Date.now(), askToCancel);
  await accept.click();
  await expect.poll(() => order.order_status).toBe('refund_pending');
  expect(service.requests('POST */cancel/*')).toHaveLength(1);
});

// Simulated phones have no keyboard for buttons.
test.describe('by keyboard', { tag: '@browser' }, () => {
  test('a key meant for one step of an order does not take the one that replaces it', async ({
    app,
    page,
    service,
  }) => {
    const order = orderOf(service, 'sellerId', 'paid');
    await app.openAs(ME, orderChatLink(service, order));
    await press(page, '주문내역보기');
    await buttons(page, '판매 승인하기').evaluate((button: HTMLElement) => {
      // Keys click the button that has the focus, which stays on it while it changes.
      const pressKey = () => requestAnimationFrame(() => setTimeout(() => button.click()));
      new MutationObserver(pressKey).observe(button, { characterData: true, subtree: true });
    });
    order.cancel = { cancel_user_id: order.buyerId, cancel_reason_id: 1, cancel_reason_text: '' };
    service.moveOrder(order.order_number, 'cancel_requested');
    const accept = buttons(page, '거래 취소 수락');
    await accept.waitFor();
    await waitForSlide(page);
    expect(service.requests('POST */cancel/*')).toEqual([]);
    await accept.press('Enter');
    await expect.poll(() => order.order_status).toBe('refund_pending');
  });

  test('a second press of Enter does not open a screen twice', async ({ app, page, service }) => {
    await app.openAs(ME, productLink(findStockedProduct(service)));
    await expectText(page, '판매자 정보');
    await buttons(page, '결제하기').evaluate(async (button: HTMLElement) => {
      button.click();
      await new Promise(requestAnimationFrame);
      button.click();
    });
    await expect(page.getByText('구매수량 선택하기')).toBeVisible();
    await waitForSlide(page);
    await expect(page.getByText('구매수량 선택하기')).toHaveCount(1);
  });
});
