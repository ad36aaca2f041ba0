import type { Locator } from '@playwright/test';
import { bubble, messageInput, nameOf, openRoom } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { keepBusy, waitUntilHeard } from './lib/gestures';
import { byId, ME } from './lib/records';
import { field, linkTo, openForm, press } from './lib/screen';

// Phones tell the app of several events at once. Browsers never do.
test.describe('typed in the same moment', { tag: ['@android', '@ios'] }, () => {
  /** Focuses the field and types, and does more before the app has heard of it. */
  const typeAnd = (input: Locator, text: string, next?: 'Enter' | 'blur') =>
    input.evaluate(
      (element: HTMLInputElement, [typed, then]) => {
        element.focus();
        element.value += typed;
        element.dispatchEvent(new InputEvent('input', { bubbles: true }));
        if (then === 'blur') element.blur();
        else if (then)
          element.dispatchEvent(new KeyboardEvent('keydown', { key: then, bubbles: true }));
      },
      [text, next] as const,
    );

  test('the last letters before the search key are searched for', async ({
    app,
    page,
    service,
  }) => {
    await app.openAs(1, linkTo('search'));
    await typeAnd(field(page, '어떤 아웃도어 정보를 찾으시나요?'), '텐트', 'Enter');
    const searched = () => service.requests('GET /v3/searches/*').map(({ query }) => query.keyword);
    await expect.poll(searched).toContain('텐트');
  });

  test('a number loses no digits, however soon its field is entered and left', async ({
    app,
    page,
  }) => {
    await app.openAs();
    await openForm(page, /^활동기록 등록하기/);
    await press(page, '등산', 'radio');
    await typeAnd(field(page, '거리'), '7.56', 'blur');
    await expect(field(page, '거리')).toHaveValue('7.5');
    await typeAnd(field(page, '고도'), '8');
    // The app hears of it with the next frame.
    await page.evaluate(
      () => new Promise((heard) => requestAnimationFrame(() => requestAnimationFrame(heard))),
    );
    await page.keyboard.type('36');
    await expect(field(page, '고도')).toHaveValue('836');
  });

  test('a letter typed while the app sends a message belongs to the next one', async ({
    app,
    page,
    service,
  }) => {
    await app.openAs(ME);
    const [partner] = [...byId(service.world.rooms, 1).members].filter((id) => id !== ME);
    await openRoom(page, nameOf(service, partner));
    await messageInput(page).fill('안녕하세요');
    const typeOn = (input: HTMLElement) =>
      document.addEventListener('pointerup', () => {
        (input as HTMLTextAreaElement).value += '네';
        input.dispatchEvent(new InputEvent('input', { bubbles: true }));
      });
    await messageInput(page).evaluate(typeOn);
    await press(page, '보내기');
    await expect(bubble(page, '안녕하세요').last()).toBeVisible();
    await expect(messageInput(page)).toHaveValue('네');
  });

  test('deleting a digit does not lead back to the field before it', async ({
    app,
    page,
    service,
  }) => {
    const me = service.world.member(ME);
    me.accounts = [];
    me.info.is_verified = false;
    await app.openAs();
    await press(page, '마이', 'tab');
    await press(page, '설정');
    await press(page, '계좌 관리');
    await press(page, '등록된 계좌가 없습니다');
    const birth = field(page, '생년월일 6자리');
    const gender = field(page, '주민등록번호 뒷자리 첫 숫자');
    await birth.fill('900101');
    await expect(gender).toBeFocused();
    const goOn = await keepBusy(page);
    await page.keyboard.press('3');
    await page.keyboard.press('Backspace');
    await goOn();
    await waitUntilHeard(page);
    await page.keyboard.press('1');
    await expect(gender).toHaveValue('1');
    await expect(birth).toHaveValue('900101');
    // In the empty field, it does.
    await page.keyboard.press('Backspace');
    await waitUntilHeard(page);
    await page.keyboard.press('Backspace');
    await expect(birth).toBeFocused();
  });
});

// Other keyboards replace the unfinished syllable, which always fits.
test('on iPhones the last syllable of a full field can be completed', { tag: '@ios' }, async ({
  app,
  page,
}) => {
  await app.openAs(1, linkTo('search'));
  const input = field(page, '어떤 아웃도어 정보를 찾으시나요?');
  const start = '가'.repeat(99);
  await input.fill(start);
  for (const [key, text] of [
    ['ㅎ', 'ㅎ'],
    ['ㅏ', '하'],
    ['ㅎ', '하'],
  ] as const) {
    await page.keyboard.insertText(key);
    await expect(input).toHaveValue(`${start}${text}`);
  }
});
