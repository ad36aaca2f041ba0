import type { Locator, Page } from '@playwright/test';
import { bubble, messageInput, messagesTab, roomRows, sendMessage } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { control, home, press } from './lib/screen';
import { webPage } from './lib/webPage';

/** Finds the chat that is listed first now, also if others come before it once they have loaded. */
async function firstRoom(page: Page): Promise<Locator> {
  const label = (await roomRows(page, '[^,]+').first().getAttribute('aria-label')) ?? '';
  const [partner, product] = label.split(', ');
  return page.getByRole('button', { name: `${partner}, ${product}` }).first();
}

// Phones choose themselves what a connected keyboard focuses; only browsers leave it to the page.
test.describe('by keyboard', { tag: '@browser' }, () => {
  test('a product can be opened and filters can be chosen by keyboard alone', async ({
    app,
    page,
  }) => {
    await app.openAs();
    const product = home(page).getByRole('link', { name: /원, / }).first();
    await product.waitFor();
    for (let step = 0; step < 80; step += 1) {
      await page.keyboard.press('Tab');
      if (await product.and(page.locator(':focus')).count()) break;
    }
    await page.keyboard.press('Enter');
    await expect(control(page, '판매자 정보', 'heading')).toBeVisible();
    await page.keyboard.press('Tab');
    await expect(control(page, '뒤로')).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(product).toBeFocused();

    await control(page, '스토어', 'tab').press('Space');
    await press(page, '카테고리');
    const tent = control(page, '텐트', 'checkbox');
    await tent.press('Space');
    await expect(tent).toBeChecked();
    await tent.press('Enter');
    await expect(tent).not.toBeChecked();
    const place = control(page, '지역', 'tab');
    await place.press('ArrowRight');
    await expect(place).not.toBeFocused();
    await page.keyboard.press('ArrowLeft');
    await expect(place).toBeFocused();
    await page.keyboard.press('Space');
    const area = control(page, /활동지역/, 'radio');
    await area.press('Space');
    await expect(area).toBeChecked();
  });

  test('moving back through a list by keyboard never focuses a row that its toolbar covers', async ({
    app,
    page,
  }) => {
    await app.openAs();
    await press(page, '스토어', 'tab');
    const bars = await control(page, '카테고리').boundingBox();
    await page.locator('#store').getByRole('link').first().focus();
    for (let step = 0; step < 20; step += 1) await page.keyboard.press('Tab');
    for (let step = 0; step < 12; step += 1) {
      await page.keyboard.press('Shift+Tab');
      const product = await page.locator('#store :focus').boundingBox();
      expect(product?.y).toBeGreaterThan((bars?.y ?? 0) + (bars?.height ?? 0));
    }
  });

  test('after sending by keyboard the message field has the focus, and links open by keyboard', async ({
    app,
    page,
  }) => {
    const link = 'https://gear.example/new';
    await page.route(link, (route) =>
      route.fulfill({ contentType: 'text/html; charset=utf-8', body: '새 텐트' }),
    );
    await app.openAs();
    await messagesTab(page).click();
    await roomRows(page, '[^,]+').first().click();
    await messageInput(page).fill(`${link} 하나 더요`);
    await expect(control(page, '보내기')).toBeEnabled();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await expect(bubble(page, `${link} 하나 더요`)).toHaveCount(1);
    await expect(messageInput(page)).toBeFocused();
    await control(page, link, 'link').press('Enter');
    await expect(webPage(page).getByText('새 텐트')).toBeVisible();
  });

  test("the menu key opens a message's menu", async ({ app, page }) => {
    await app.openAs();
    await messagesTab(page).click();
    await roomRows(page, '[^,]+').first().click();
    await sendMessage(page, '몇 시가 좋으세요?');
    const message = page
      .getByRole('log')
      .locator('[tabindex="0"]', { hasText: '몇 시가 좋으세요?' });
    await message.last().dispatchEvent('contextmenu');
    await expect(control(page, '복사하기')).toBeVisible();
  });

  test('a chat that was opened by keyboard can be closed by keyboard at once', async ({
    app,
    page,
  }) => {
    await app.openAs();
    await messagesTab(page).click();
    const room = await firstRoom(page);
    await room.press('Enter');
    await control(page, '뒤로').press('Enter');
    await expect(room).toBeFocused();
  });

  test('after typing in a chat its row in the list shows no focus ring', async ({ app, page }) => {
    await app.openAs();
    await messagesTab(page).click();
    const room = await firstRoom(page);
    await room.click();
    await messageInput(page).click();
    await page.keyboard.type('hi');
    await press(page, '뒤로');
    await expect(room).toBeFocused();
    await expect(page.locator(':focus-visible')).toHaveCount(0);
  });

  test('the Tab key leads from a chosen search suggestion to the results', async ({
    app,
    page,
  }) => {
    await app.openAs();
    await press(page, '쿠아렐에서 검색하세요!', 'link');
    await control(page, '어떤 아웃도어 정보를 찾으시나요?', 'textbox').fill('텐');
    await page.locator('#completions').getByRole('button').first().press('Enter');
    const found = page.getByRole('link', { name: /텐트.*원, / }).first();
    await expect(found).toBeVisible();
    for (let step = 0; step < 30; step += 1) {
      await page.keyboard.press('Tab');
      if (await found.and(page.locator(':focus')).count()) break;
    }
    await expect(found).toBeFocused();
    await expect(page.locator('#completions')).toBeHidden();
  });
});
