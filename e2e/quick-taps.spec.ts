import type { Locator, Page } from '@playwright/test';
import { input, rooms } from './lib/chats';
import { expect, test } from './lib/fixtures';

const back = (page: Page) => page.getByRole('button', { name: '뒤로' }).locator('visible=true');

/** Twice at the same place, whatever lies there by then. */
async function tapTwice(page: Page, control: Locator) {
  await control.click({ trial: true });
  const box = await control.boundingBox();
  if (!box) throw new Error('Nothing to tap');
  const place = [box.x + box.width / 2, box.y + box.height / 2] as const;
  await page.touchscreen.tap(...place);
  await page.touchscreen.tap(...place);
}

type Way = { tab: RegExp; control: (page: Page) => Locator; opened: (page: Page) => Locator };
const ways: Record<string, Way> = {
  room: {
    tab: /^메시지/,
    control: (page) => rooms(page, '[^,]+').first(),
    opened: input,
  },
  product: {
    tab: /^스토어$/,
    control: (page) => page.locator('#store').getByRole('link').first(),
    opened: (page) => page.getByRole('heading', { name: '판매자 정보', exact: true }),
  },
  post: {
    tab: /^커뮤니티$/,
    // The middle of a post is a picture, which opens by itself.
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
    opened: back,
  },
};
for (const [name, { tab, control, opened }] of Object.entries(ways)) {
  test(`two quick taps open one ${name}`, async ({ app, page }) => {
    await app.openAs();
    await page.getByRole('tab', { name: tab }).click();
    for (const press of [(one: Locator) => one.dblclick(), (one: Locator) => tapTwice(page, one)]) {
      await press(control(page));
      await expect(opened(page)).toBeVisible();
      await back(page).click();
      await control(page).click({ trial: true });
      await expect(back(page)).toHaveCount(0);
    }
  });
}
