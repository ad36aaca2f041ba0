import type { Locator } from '@playwright/test';
import { watchRedraws } from '../bench/lib/redraws';
import { bubble, sendMessage, waitForPinHint } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { ME } from './lib/records';
import { control, expectText, field, home, linkTo, press } from './lib/screen';

const SEARCH = '어떤 아웃도어 정보를 찾으시나요?';

/**
 * Clicks the button and returns what `look` finds in the first frame after the app has heard that the
 * finger has lifted. A slow machine draws that frame late, but with the same content.
 */
async function nextPicture<Seen>(button: Locator, look: () => Seen): Promise<Seen> {
  await button.click({ trial: true });
  const picture = button.page().evaluate<Seen>(`new Promise((tell) => {
    const first = { capture: true, once: true };
    const wait = () => {
      globalThis.drawnComponents = 0;
      requestAnimationFrame(() => tell((${look})()));
    };
    document.addEventListener('pointerup', () => {
      if (globalThis.onceHeard) globalThis.onceHeard(wait);
      else wait();
    }, first);
  })`);
  await button.click();
  return picture;
}

/** All labels and texts of the frame after a click, including hidden and covered ones. */
const pressed = (button: Locator) =>
  nextPicture(button, () => {
    const isHidden = (element: Element) =>
      element.closest('[aria-hidden="true"]') ||
      !element.checkVisibility({ visibilityProperty: true });
    const nameOf = (element: Element) =>
      `${element.getAttribute('aria-label') ?? element.textContent}${isHidden(element) ? ' (hidden)' : ''}`;
    const names = [...document.querySelectorAll('[aria-label], button, [role=button]')].map(nameOf);
    return [...names, document.body.textContent].join('\n');
  });

test('a tap shows its result in the next frame although responses take three seconds (optimistic updates)', async ({
  app,
  page,
  service,
}) => {
  const me = service.world.member(ME);
  const { products, posts, members } = service.world;
  for (const { likes } of [...products, ...posts]) likes.clear();
  for (const { saves } of posts) saves.clear();
  for (const { follows } of members) follows.clear();
  me.keywords = [];
  await app.openAs();
  for (const method of ['POST', 'DELETE']) service.next(`${method} *`, { delay: 3_000, times: 99 });

  await press(page, '스토어', 'tab');
  const card = page.locator('#store').getByRole('link').first();
  const [title] = ((await card.getAttribute('aria-label')) ?? '').split(',');
  const opened = await pressed(card);
  expect(opened).toMatch(/^뒤로$/m);
  // Only the page's header is drawn in this frame: rendering the whole page would delay it.
  expect(opened).not.toContain('결제하기');
  await expectText(page, '팔로워 0명');
  const liked = await pressed(control(page, '관심 상품'));
  // Both the page and the product's card below it show the like.
  expect(liked).toMatch(/^관심 상품 해제$/m);
  expect(liked).toContain(`${title}, 관심 상품 해제`);
  const followed = await pressed(control(page, '+ 팔로우'));
  expect(followed).toContain('팔로잉');
  expect(followed).toContain('팔로워 1명');

  await press(page, '뒤로');
  await press(page, '커뮤니티', 'tab');
  const hearts = page.locator('#posts').getByRole('button', { name: /, 좋아요$/ });
  const heart = (await hearts.first().getAttribute('aria-label')) ?? '';
  const loved = await pressed(control(page, heart));
  expect(loved).toContain(`${heart} 해제`);
  expect(loved).toMatch(/^좋아요 1$/m);
  // Undone while the first request is still in flight.
  expect(await pressed(control(page, `${heart} 해제`))).not.toMatch(/^좋아요 1$/m);
  const bookmark = heart.replace(/좋아요$/, '관심 게시글');
  expect(await pressed(control(page, bookmark))).toContain(`${bookmark} 해제`);
  await expectText(page, '관심 게시글에 추가되었어요');

  await app.openLink('search');
  await field(page, SEARCH).fill('랜턴');
  await field(page, SEARCH).press('Enter');
  const offer = control(page, '랜턴 알림 받기');
  expect(await pressed(offer)).toContain('랜턴 알림 받기 (hidden)');
  await expectText(page, '키워드 알림이 등록되었습니다');
  await press(page, '확인하기');
  await field(page, '등록할 키워드를 입력해 주세요').fill('침낭');
  const registered = await pressed(control(page, '등록'));
  expect(registered).toContain('침낭 삭제');
  expect(registered).toContain('2/30');

  await expect.poll(() => me.keywords).toHaveLength(2);
  await expect.poll(() => products.filter(({ likes }) => likes.has(ME))).toHaveLength(1);
  await expect.poll(() => me.follows.size).toBe(1);
  await expect.poll(() => posts.filter(({ saves }) => saves.has(ME))).toHaveLength(1);
  await expect.poll(() => posts.filter(({ likes }) => likes.has(ME))).toHaveLength(0);
});

test('a tap on the send button both closes the pin hint of a crew chat and sends the message', async ({
  app,
  page,
  service,
}) => {
  const [chat] = service.world.crewChats;
  await app.openAs(chat?.ownerId, linkTo(`crew/${chat?.crewId}/crewchat/${chat?.id}`));
  const hint = await waitForPinHint(page);
  await sendMessage(page, '다들 반가워요');
  await expect(bubble(page, '다들 반가워요')).toBeVisible();
  await expect(hint).toBeHidden();
});

test('a tab that opens for the first time is highlighted at once and renders its screen one frame later', async ({
  app,
  page,
}) => {
  await app.openAs();
  const picture = await nextPicture(control(page, '스토어', 'tab'), () => ({
    lit: document.querySelector('[role="tab"][aria-selected="true"]')?.textContent,
    isDrawn: document.querySelector('#store') !== null,
  }));
  expect(picture).toEqual({ lit: '스토어', isDrawn: false });
  await expect(page.locator('#store').getByRole('link').first()).toBeVisible();
});

test('switching back to an open tab does not re-render its screen', async ({ app, page }) => {
  await page.addInitScript(watchRedraws);
  await app.openAs();
  await home(page).click({ trial: true });
  const tabs = [
    ['스토어', /^[\d,]+원$/],
    ['커뮤니티', '댓글'],
    ['마이', '등록한 상품'],
  ] as const;
  for (const [tab, last] of tabs) {
    await press(page, tab, 'tab');
    await expectText(page, last);
  }
  for (const tab of ['홈', '스토어', '커뮤니티', '마이']) {
    const drawn = await nextPicture(control(page, tab, 'tab'), () => globalThis.drawnComponents);
    // The tab bar and the screen frames have about fifty components, a screen has several hundred.
    expect(drawn, tab).toBeLessThan(150);
  }
});
