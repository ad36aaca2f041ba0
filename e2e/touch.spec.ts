import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { ME } from './lib/records';
import { control, home, linkTo, press } from './lib/screen';

/** From the top of the back button to the end of the header. */
const HEADER = 44;

/**
 * The visible controls above this height that a finger can miss: those that don't get a tap 21 points
 * beside, above or below their centre.
 */
const smallControls = (page: Page, above = Number.POSITIVE_INFINITY) =>
  page.evaluate((end) => {
    const roles = ['button', 'link', 'tab', 'radio', 'checkbox', 'switch'];
    const controls = document.querySelectorAll(roles.map((role) => `[role=${role}]`).join());
    return [...controls].flatMap((control) => {
      const box = control.getBoundingClientRect();
      const takes = (right: number, down: number) =>
        control.contains(
          document.elementFromPoint(
            box.left + box.width / 2 + right,
            box.top + box.height / 2 + down,
          ),
        );
      if (box.bottom > end || !takes(0, 0)) return [];
      // Larger ones may be partly covered.
      const misses = [
        box.width < 44 && !takes(-21, 0) && 'left',
        box.width < 44 && !takes(21, 0) && 'right',
        box.height < 44 && !takes(0, -21) && 'above',
        box.height < 44 && !takes(0, 21) && 'below',
      ].filter(Boolean);
      return misses.length > 0 ? [`${control.ariaLabel ?? control.textContent}: ${misses}`] : [];
    });
  }, above);

test('every control of the home and the store is large enough to tap', async ({ app, page }) => {
  await app.openAs();
  await home(page).getByRole('link').first().click({ trial: true });
  expect(await smallControls(page)).toEqual([]);
  await press(page, '스토어', 'tab');
  await expect(page.locator('#store').getByRole('link').first()).toBeVisible();
  expect(await smallControls(page)).toEqual([]);
});

test('a title is centred, whatever buttons are beside it', async ({ app, page, service }) => {
  const expectCentred = () =>
    expect
      .poll(async () => {
        const { x = 0, width = 0 } =
          (await control(page, '멤버 초대', 'heading').boundingBox()) ?? {};
        return Math.round(x + width / 2);
      })
      .toBe(195);
  await app.openAs(ME, linkTo(`crew/${service.world.crewChats[0]?.crewId}`));
  await page.getByText('멤버 초대').click();
  await expectCentred();
  await app.openLink('crewlist');
  await press(page, '글쓰기');
  await page.getByText('크루 만들기').click();
  await press(page, '멤버 초대');
  await expect(control(page, '완료')).toBeVisible();
  await expectCentred();
});

test('the back button is at the same place on every screen, and no header has small buttons', async ({
  app,
  page,
  service,
}) => {
  const { products, posts, crewChats } = service.world;
  const post = posts.find(({ crewId }) => !crewId);
  const [chat] = crewChats;
  const pages = {
    '이벤트 및 혜택': 'notificationsetting',
    [products[0]?.title ?? '']: `goods/${products[0]?.id}`,
    [post?.content ?? '']: `feed/${post?.id}`,
    [chat?.title ?? '']: `crew/${chat?.crewId}/crewchat/${chat?.id}`,
    '인기 검색어': 'search',
    활동수: 'profile/2',
  };
  await app.openAs();
  await expect(page.getByTestId('home').getByRole('link').first()).toBeVisible();
  // Phones have a bar above.
  let place: unknown;
  for (const [shown, path] of Object.entries(pages)) {
    await app.openLink(path);
    await expect(page.getByText(shown).locator('visible=true').last()).toBeVisible();
    const back = control(page, '뒤로');
    await back.click({ trial: true });
    const { x = 0, y = 0 } = (await back.boundingBox()) ?? {};
    place ??= [x, y];
    expect([x, y], path).toEqual(place);
    expect(await smallControls(page, y + HEADER), path).toEqual([]);
  }
});
