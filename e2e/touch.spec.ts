import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { control, linkTo, press } from './lib/screen';

/** The visible controls that are smaller than 44 points, with their size. */
function smallControls(page: Page): Promise<string[]> {
  return page.evaluate(() => {
    const least = 44;
    const roles = ['button', 'link', 'tab', 'radio', 'checkbox', 'switch'];
    const controls = document.querySelectorAll(roles.map((role) => `[role=${role}]`).join());
    const size = (control: Element) => {
      const boxes = [control, ...control.querySelectorAll('*')].map((element) =>
        element.getBoundingClientRect(),
      );
      const from = (side: 'left' | 'top') => Math.min(...boxes.map((box) => box[side]));
      const to = (side: 'right' | 'bottom') => Math.max(...boxes.map((box) => box[side]));
      return [to('right') - from('left'), to('bottom') - from('top')].map(Math.round);
    };
    return [...controls].flatMap((control) => {
      if (!control.checkVisibility() || control.closest('[aria-hidden=true]')) return [];
      const [width = 0, height = 0] = size(control);
      const name = control.getAttribute('aria-label') ?? control.textContent;
      return width < least || height < least ? [`${name}: ${width} × ${height}`] : [];
    });
  });
}

test('every control of the home and the store is large enough to tap', async ({ app, page }) => {
  await app.openAs();
  await expect(page.getByTestId('home').getByRole('link').first()).toBeVisible();
  expect(await smallControls(page)).toEqual([]);
  await press(page, '스토어', 'tab');
  await expect(page.locator('#store').getByRole('link').first()).toBeVisible();
  expect(await smallControls(page)).toEqual([]);
});

/** The position of the back button, and the pairs of header buttons whose touch areas overlap. */
const header = (page: Page) =>
  page.evaluate(() => {
    const shown = [...document.querySelectorAll('[role=button]')].filter((button) => {
      const { top, bottom } = button.getBoundingClientRect();
      const isInHeader = top > 0 && bottom < 56;
      return isInHeader && button.checkVisibility() && !button.closest('[aria-hidden=true]');
    });
    const areas = shown.map((button) => {
      const boxes = [button, ...button.children].map((part) => part.getBoundingClientRect());
      const [left, right] = [boxes.map((box) => box.left), boxes.map((box) => box.right)];
      return { name: button.ariaLabel, from: Math.min(...left), to: Math.max(...right) };
    });
    const clash = areas.flatMap(({ name, to }, index) =>
      areas.slice(index + 1).flatMap((next) => (next.from < to ? [`${name}, ${next.name}`] : [])),
    );
    const back = shown.find(({ ariaLabel }) => ariaLabel === '뒤로')?.getBoundingClientRect();
    return { back: back && [back.x, back.y], clash };
  });

test('a title is centred, whatever buttons are beside it', async ({ app, page, service }) => {
  const isInMiddle = () =>
    expect
      .poll(async () => {
        const { x = 0, width = 0 } =
          (await control(page, '멤버 초대', 'heading').boundingBox()) ?? {};
        return Math.round(x + width / 2);
      })
      .toBe(195);
  await app.openAs(1, linkTo(`crew/${service.world.crewChats[0]?.crewId}`));
  await page.getByText('멤버 초대').click();
  await isInMiddle();
  await app.link('duzuvarirared://crewlist');
  await press(page, '글쓰기');
  await page.getByText('크루 만들기').click();
  await press(page, '멤버 초대');
  await expect(control(page, '완료')).toBeVisible();
  await isInMiddle();
});

test('the back button is at the same place on every screen, and no touch areas overlap', async ({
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
  await app.openAs(1);
  await expect(page.getByTestId('home').getByRole('link').first()).toBeVisible();
  for (const [shown, path] of Object.entries(pages)) {
    await app.link(`duzuvarirared://${path}`);
    await expect(page.getByText(shown).locator('visible=true').last()).toBeVisible();
    expect(await header(page), path).toEqual({ back: [14, 12], clash: [] });
  }
});
