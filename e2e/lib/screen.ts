import { expect, type Locator, type Page } from '@playwright/test';

// What somebody does and sees, for all journeys. Screens lie over each other, as on a phone: the last
// one with the name is the one in sight. A text is the whole name, a pattern may be a part of it.

type Name = string | RegExp;
type Role =
  'button' | 'checkbox' | 'heading' | 'link' | 'radio' | 'slider' | 'switch' | 'tab' | 'textbox';

export const control = (page: Page, name: Name, role: Role = 'button') =>
  page.getByRole(role, { name, exact: true }).locator('visible=true').last();

/** What no window lies over. To get past one that is just closing, a click would scroll the page. */
const OPEN = 'body:not(:has(> dialog)) *, body > dialog:last-of-type *';

export const press = (page: Page, name: Name, role?: Role) =>
  control(page, name, role).and(page.locator(OPEN)).click();

/** A missing one says so behind its name. */
export const field = (page: Page, name: Name) =>
  control(page, name, 'textbox')
    .or(control(page, `${name}, 필수항목`, 'textbox'))
    .last();

/** Words on the screen. What is still being typed doesn't count, though a field holds it as text, too. */
export const expectText = (page: Page, text: Name) =>
  expect(
    page.getByText(text).and(page.locator(':not(textarea)')).locator('visible=true').last(),
  ).toBeVisible();

/** No toast says so at this moment: to wait for that would be to wait until it has gone. */
export const expectNoText = async (page: Page, text: Name) =>
  expect(await page.getByText(text).count()).toBe(0);

/** What the header of a page offers. Rows below may have a button of the same name. */
export const openMenu = (page: Page) =>
  page.getByRole('button', { name: '더보기', exact: true }).locator('visible=true').first().click();

/** The form for something new in the community. */
export async function openForm(page: Page, kind: RegExp) {
  await press(page, '커뮤니티', 'tab');
  await press(page, '글쓰기');
  await press(page, kind);
  await expect(control(page, '완료')).toBeVisible();
}

/** Whether a touch at this height reaches the list, and nothing over it. */
export const receivesTouch = (list: Locator, y: number) =>
  list.evaluate((rows, at) => rows.contains(document.elementFromPoint(innerWidth / 2, at)), y);

/** Also within a field. */
export const selectedText = (page: Page) => page.evaluate(() => String(getSelection()));

/** The address under which the app opens with a link, such as "goods/12". */
export const linkTo = (path: string) => `/?link=${encodeURIComponent(`duzuvarirared://${path}`)}`;

export const home = (page: Page) => page.getByTestId('home');

/** Somebody goes to another app, or comes back from there. */
export const setAppVisibility = (page: Page, visibilityState: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, visibilityState);

/** Sections of the home are drawn when somebody comes near. */
export async function scrollTo(page: Page, card: Locator) {
  await expect(async () => {
    await home(page).evaluate((element) => element.scrollBy(0, 300));
    await expect(card).toBeInViewport({ timeout: 300 });
  }).toPass();
}
