import type { Locator } from '@playwright/test';
import { addMessage } from '../service/world/rooms';
import { bubble, messageInput } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { centerOf, waitForSlide, waitUntilHeard } from './lib/gestures';
import { seoulForest, waitForMapIdle } from './lib/map';
import { byId, ME } from './lib/records';
import { control, expectText, linkTo, press } from './lib/screen';

test.use({ geolocation: seoulForest, permissions: ['geolocation'] });

// For people who hear the app instead of seeing it. Browsers have screen readers of their own.
const phones = { tag: ['@android', '@ios'] };

/** Presses what the screen reader has just read, by a double tap anywhere on the screen. */
async function activate(element: Locator) {
  await centerOf(element);
  await waitForSlide(element.page());
  await element.dispatchEvent('click');
  await waitUntilHeard(element.page());
}

test(
  'a screen reader opens a post, and not the photo in the middle of it',
  phones,
  async ({ app, page }) => {
    await app.openAs();
    await press(page, '커뮤니티', 'tab');
    await activate(page.locator('#posts').getByRole('link').first());
    await expect(page.getByPlaceholder(/댓글/).last()).toBeVisible();
  },
);

test('a screen reader closes sheets without choosing anything', phones, async ({ app, page }) => {
  const sheet = page.getByRole('dialog');
  await app.openAs(ME, linkTo('secondupload'));
  await press(page, /^카테고리/);
  await expectText(page, '옵션선택');
  await activate(sheet.getByRole('button', { name: '닫기' }));
  await expect(sheet).toHaveCount(0);

  await app.openLink('crew/1/crewchat/1');
  await expect(page.getByPlaceholder('메시지를 입력해주세요')).toBeVisible();
  await press(page, '더보기');
  await expectText(page, '대화 상대');
  await activate(sheet.getByRole('button', { name: '닫기' }));
  await expect(sheet).toHaveCount(0);
});

test(
  'a screen reader opens the advice within the text above a chat',
  phones,
  async ({ app, page }) => {
    await app.openAs(ME, linkTo('message/1'));
    await activate(page.getByText('거래 시 주의사항'));
    await expectText(page, /앱 내에서만 진행하세요/);
  },
);

test(
  'banners and the buttons of a video stay while a screen reader is on',
  phones,
  async ({ app, page }) => {
    await page.clock.install();
    await app.openAs(ME, '/?reader');
    await expectText(page, '1 / 3');
    await page.clock.runFor(6_000);
    // For as long as a banner would take to slide in.
    await page.waitForTimeout(1_000);
    expect(await page.getByText('1 / 3').isVisible()).toBe(true);

    await app.open('/?gallery=Video&reader');
    await activate(page.getByRole('button', { name: '재생', exact: true }));
    const pause = page.getByRole('button', { name: '일시 정지', exact: true });
    await expect(pause).toBeVisible();
    await page.clock.runFor(5_000);
    await expect(pause).toBeVisible();
  },
);

test('a screen reader continues at the posts of the place that was chosen on the map', async ({
  app,
  build,
  page,
  service,
}) => {
  for (const { location } of service.world.posts) Object.assign(location ?? {}, seoulForest);
  const read: string[] = [];
  await page.exposeFunction('note', (text: string) => read.push(text));
  await page.addInitScript(() => {
    window.addEventListener('announced', ({ detail }: CustomEventInit) =>
      Reflect.get(window, 'note')(detail),
    );
  });
  await app.openAs(ME, `${linkTo('feedlist')}&reader`);
  await activate(control(page, '지도보기'));
  await waitForMapIdle(page, service);
  await activate(control(page, /^게시글 \d+개/));
  const card = page.getByTestId('place-cards').getByRole('link').first();
  const name = await card.getAttribute('aria-label');
  // Browsers have screen readers of their own, which follow the focus.
  if (build === 'web') await expect(card).toBeFocused();
  else await expect.poll(() => read.at(-1)).toBe(name);
});

test('a screen reader goes through a chat from the oldest message to the newest', {
  // iPhones go by what is on the screen.
  tag: '@android',
}, async ({ app, page, service }) => {
  const room = byId(service.world.rooms, 1);
  const texts = ['먼저 읽을 말', '다음에 읽을 말'];
  for (const message of texts)
    addMessage(service.world, room, { type: 'chat_message', message, writerId: ME });
  await app.openAs(ME, `${linkTo('message/1')}&reader`);
  for (const text of texts) await expect(bubble(page, text)).toBeInViewport();
  // Android orders views by where they were laid out, before an inverted list turns them round.
  const layoutTop = (element: Element) => {
    let top = 0;
    for (let each = element as HTMLElement | null; each; each = each.offsetParent as HTMLElement)
      top += each.offsetTop;
    return top;
  };
  const [first = 0, second = 0] = await Promise.all(
    texts.map((text) => bubble(page, text).evaluate(layoutTop)),
  );
  expect(second).toBeGreaterThan(first);
});

test('with a screen reader on, the keyboard covers no message near the end of a chat', {
  tag: '@android',
}, async ({ app, page, service }) => {
  const room = byId(service.world.rooms, 1);
  for (let line = 1; line <= 30; line += 1)
    addMessage(service.world, room, {
      type: 'chat_message',
      message: `${line}번째 줄`,
      writerId: ME,
    });
  await app.openAs(ME, `${linkTo('message/1')}&reader`);
  await expect(bubble(page, '30번째 줄')).toBeInViewport();
  // At the end, too.
  await messageInput(page).click();
  await expect(page.locator('#keyboard')).toBeVisible();
  await expect(bubble(page, '30번째 줄')).toBeInViewport({ ratio: 1 });
  await page.keyboard.press('Escape');
  await expect(page.locator('#keyboard')).toBeHidden();

  const log = page.getByRole('log');
  await log.hover();
  await waitUntilHeard(page);
  await page.mouse.wheel(0, -120);
  await expect(bubble(page, '30번째 줄')).not.toBeInViewport();
  const aboveFoot = async () => {
    const [whole, line] = [await log.boundingBox(), await bubble(page, '26번째 줄').boundingBox()];
    return whole && line && Math.round(whole.y + whole.height - line.y);
  };
  const before = await aboveFoot();
  await messageInput(page).click();
  await expect(page.locator('#keyboard')).toBeVisible();
  await expect.poll(aboveFoot).toBe(before);
  await page.keyboard.press('Escape');
  await expect(page.locator('#keyboard')).toBeHidden();
  await expect.poll(aboveFoot).toBe(before);
});
