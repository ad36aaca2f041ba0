// Only phones have a text size of their own; browsers ignore it.
import type { Locator, Page } from '@playwright/test';
import { findProductForSale, openCheckout, productLink } from './lib/buying';
import { dismissPinHint, messageInput } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { chatOfOrder, orderOf } from './lib/orders';
import { byId, found, ME } from './lib/records';
import { control, field, linkTo, openMenu, press } from './lib/screen';

const phones = ['@android', '@ios'];

const heightOf = async (element: Locator) => (await element.boundingBox())?.height ?? 0;
const shown = (page: Page, text: string | RegExp) =>
  page.getByText(text).locator('visible=true').last();

/**
 * What can't be read whole: texts beyond the window or the edge of a box that doesn't scroll, words of
 * controls that end in "…", and single words in two lines.
 */
const unreadable = (page: Page) =>
  page.evaluate(() => {
    const texts = [...document.querySelectorAll('.text, [dir=auto]')];
    return texts.flatMap((text) => {
      const { left: start, width } = text.getBoundingClientRect();
      const middle = start + width / 2;
      // Also what lies above or below the visible part, but not the pages beside it.
      const isOnPage = width > 0 && middle > 0 && middle < innerWidth;
      const label = text.textContent?.trim() ?? '';
      if (!label || !isOnPage || !text.checkVisibility({ opacityProperty: true })) return [];
      const range = document.createRange();
      range.selectNodeContents(text);
      const lines = [...range.getClientRects()];
      if (text.scrollWidth > text.clientWidth + 1) {
        const control = text.closest('[role=tab], [role=radio], [role=button]:not([aria-label])');
        return control?.textContent?.trim() === label ? [`${label}: shortened`] : [];
      }
      if (/^\S{2,8}$/.test(label) && new Set(lines.map((line) => line.top)).size > 1)
        return [`${label}: broken`];
      const left = Math.min(...lines.map((line) => line.left));
      const right = Math.max(...lines.map((line) => line.right));
      for (let box = text.parentElement; box; box = box.parentElement) {
        const { overflowX } = getComputedStyle(box);
        if (overflowX === 'auto' || overflowX === 'scroll') return [];
        const edge = box.getBoundingClientRect();
        const isEdge = overflowX !== 'visible' || box === document.body;
        if (isEdge && (left < edge.left - 1 || right > edge.right + 1))
          return [`${label}: cut off`];
      }
      return [];
    });
  });

for (const [width, height, text] of [
  [320, 568, 1.5],
  [360, 740, 1.3],
  // As large as phones allow: the app goes along only as far as its screens have room.
  [360, 740, 2],
] as const) {
  test(`every text can be read on a screen of ${width} × ${height} with texts ${text} times as large`, async ({
    app,
    page,
    service,
  }) => {
    await page.setViewportSize({ width, height });
    const { crewChats, posts } = service.world;
    const record = found(posts.find(({ type, activity_stats }) => type === 1 && activity_stats));
    const [chat] = crewChats;
    const sold = orderOf(service, 'sellerId', 'paid');
    const screens: [link: string, shown: string | RegExp][] = [
      ['secondlist', '브랜드관'],
      [`goods/${findProductForSale(service).id}`, '채팅하기'],
      ['feedlist', '지도보기'],
      [`feed/${record.id}`, record.content],
      [`crew/${chat?.crewId}`, '크루채팅'],
      [`message/${chatOfOrder(service, sold)}`, '판매 승인/거절하기'],
      ['myprofile?type=store', '판매/정산'],
      ['myprofile?type=activity', '누적 기록'],
      ['profile/2', '활동수'],
      [`search/${encodeURIComponent('텐트')}`, '게시글'],
      ['secondupload', '상품상태'],
      ['uploadcrew', '크루명'],
      ['notificationsetting', '거래 채팅'],
    ];
    await app.openAs(ME, `/?text=${text}`);
    for (const [link, label] of screens) {
      await app.openLink(link);
      await expect(shown(page, label)).toBeVisible();
      await expect.poll(() => unreadable(page), link).toEqual([]);
    }
  });
}

test('with larger texts an introduction of two lines keeps its distance from the label', {
  tag: phones,
}, async ({ app, page }) => {
  await app.openAs(ME, `${linkTo('profileedit')}&text=1.15`);
  const input = field(page, '나를 소개해주세요 (최대 120자)');
  await expect(input).toHaveValue(/./);
  await expect(input).toHaveCSS('padding-top', '16px');
});

test('what people have written grows as far as the phone is set, and other texts up to a limit', {
  tag: phones,
}, async ({ app, page, service }) => {
  const { id, content = '' } = found(service.world.products.find(({ content }) => content));
  await app.openAs(ME, `${linkTo(`goods/${id}`)}&text=2`);
  const [start = ''] = content.split('\n');
  await expect(page.getByText(start).last()).toHaveCSS('font-size', '32px');
  await expect(shown(page, '채팅하기')).toHaveCSS('font-size', '24px');
});

test('with large texts the rows of followers grow', { tag: phones }, async ({ app, page }) => {
  await app.openAs(ME, `${linkTo('myprofile')}&text=2`);
  await press(page, /^팔로워 /);
  const row = page.getByRole('link').locator('visible=true').last();
  await expect(row).toBeVisible();
  // Usually it is 64 high.
  await expect.poll(() => heightOf(row)).toBeGreaterThan(70);
});

test("with large texts the buttons on a crew's photo grow", { tag: phones }, async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, `${linkTo(`crew/${service.world.crewChats[0]?.crewId}`)}&text=2`);
  const members = control(page, /^멤버 \d+명/, 'link');
  await expect(members).toBeVisible();
  // Usually it is 26 high.
  expect(await heightOf(members)).toBeGreaterThan(26.5);
});

test("with large texts the labels of a crew chat's menu stay on one line", { tag: phones }, async ({
  app,
  page,
  service,
}) => {
  const [chat] = service.world.crewChats;
  await app.openAs(ME, `${linkTo(`crew/${chat?.crewId}/crewchat/${chat?.id}`)}&text=1.5`);
  await dismissPinHint(page);
  await openMenu(page);
  for (const label of ['크루채팅 공유', '알림 끄기'])
    expect(await heightOf(shown(page, label))).toBeLessThan(1.5 * 16 * 1.5);
});

test('with large texts the advice before pulling a product up keeps its margins', {
  tag: phones,
}, async ({ app, page, service }) => {
  const own = service.world.products.find(
    ({ sellerId, status }) => sellerId === ME && status === 0,
  );
  service.world.member(ME).pulledUpAt = undefined;
  await app.openAs(ME, `${linkTo(`goods/${own?.id}`)}&text=2`);
  await openMenu(page);
  await press(page, '끌어올리기');
  const { x = 0 } = (await shown(page, '가격을 낮춰').boundingBox()) ?? {};
  expect(x).toBeGreaterThanOrEqual(20);
});

test('on a small phone large texts break no word and no amount of a purchase', {
  tag: phones,
}, async ({ app, page, service }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const product = findProductForSale(service);
  await app.openAs(ME, `${productLink(product)}&text=1.5`);
  const expectOneLine = async (text: string) => {
    await expect(shown(page, text)).toBeVisible();
    expect(await heightOf(shown(page, text))).toBeLessThan(1.5 * 24 * 1.5);
  };
  await expectOneLine('채팅하기');
  await expectOneLine('결제하기');
  await openCheckout(page);
  await expectOneLine('카카오페이');
  await expectOneLine(`${product.price.toLocaleString('ko')}원`);
});

test('with large texts the menu of all categories breaks its titles only between words', {
  tag: phones,
}, async ({ app, page }) => {
  await app.openAs(ME, '/?text=1.5');
  await press(page, '전체보기');
  for (const [title, lines] of Object.entries({ 커뮤니티: 1, '스토어 브랜드': 2 })) {
    const text = control(page, title, 'tab').getByText(title);
    expect(await heightOf(text)).toBeCloseTo(lines * 1.5 * 18, -1);
  }
});

test('in lists of two columns a price stays on one line, below its discount if need be', {
  tag: phones,
}, async ({ app, page, service }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  for (const product of service.world.products)
    Object.assign(product, { price: 468_000, buy_price: 1_300_000, previous_price: undefined });
  for (const text of [1.5, 2]) {
    await app.openAs(ME, `${linkTo('secondlist')}&text=${text}`);
    const price = page.locator('#store').getByText('468,000원').first();
    await expect(price).toBeVisible();
    expect(await heightOf(price)).toBeLessThan(1.5 * 20 * 1.5);
  }
});

test('on a small phone large texts cut off neither a seller nor what others have done', {
  tag: phones,
}, async ({ app, page, service }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const { world } = service;
  const isBusiness = ({ sellerId }: { sellerId: number }) => world.member(sellerId).info.vendor;
  const product = world.products.find(isBusiness);
  const expectWhole = async (text: string | RegExp) => {
    const letters = page.getByText(text, { exact: true }).locator('visible=true').first();
    const hidden = await letters.locator('..').evaluate((box) => ({
      width: box.scrollWidth - box.clientWidth,
      height: box.scrollHeight - box.clientHeight,
    }));
    expect(hidden).toEqual({ width: 0, height: 0 });
  };
  await app.openAs(ME, `${linkTo(`goods/${product?.id}`)}&text=1.5`);
  await expectWhole(world.member(product?.sellerId ?? 0).info.nickname);
  await app.open('/?text=1.5');
  await press(page, /^알림/);
  await expectWhole(/좋아해요$/);
});

test('on a small phone a search without results can be cleared while the keyboard is open', {
  tag: phones,
}, async ({ app, page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await app.openAs(ME, `${linkTo('secondlist')}&text=1.5`);
  await press(page, '브랜드');
  await field(page, '브랜드 검색').fill('zzz');
  await expect(shown(page, '검색 결과가 없습니다')).toBeInViewport({ ratio: 0.9 });
  await press(page, '입력 지우기');
  await expect(field(page, '브랜드 검색')).toHaveValue('');
});

test('on a small phone the keyboard leaves the last message of a trade visible', {
  tag: phones,
}, async ({ app, page, service }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const last = byId(service.world.rooms, 2).messages.at(-1)?.message ?? '';
  await app.openAs(ME, `${linkTo('message/2?room_type=store')}&text=1.5`);
  await messageInput(page).click();
  await expect(shown(page, last)).toBeInViewport({ ratio: 0.5 });
  await expect(page.getByText('거래 시 주의사항')).toBeHidden();
});
