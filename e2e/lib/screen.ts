import { expect, type Locator, type Page } from '@playwright/test';
import { APP_SCHEME } from '../../service/world/configuration';
import { centerOf, waitUntilHeard } from './gestures';

// Actions and expectations for all journeys. Screens lie on top of each other, as on a phone, so
// the last visible element with a name is used. A string must match the whole name, a pattern a
// part of it.

type Name = string | RegExp;
type Role =
  'button' | 'checkbox' | 'heading' | 'link' | 'radio' | 'slider' | 'switch' | 'tab' | 'textbox';

export const control = (page: Page, name: Name, role: Role = 'button') =>
  page.getByRole(role, { name, exact: true }).locator('visible=true').last();

/**
 * Elements that no dialog covers. Without this, a click on something below a closing dialog would
 * scroll the page.
 */
const OPEN = 'body:not(:has(> dialog)) *, body > dialog:last-of-type *';

export async function press(page: Page, name: Name, role?: Role): Promise<void> {
  const target = control(page, name, role).and(page.locator(OPEN));
  // A click alone only waits for two equal frames, which a busy page may draw before a window slides.
  await centerOf(target);
  await target.click();
}

/** A text field. While a required field is empty, its label says so. */
export const field = (page: Page, name: Name) =>
  control(page, name, 'textbox')
    .or(control(page, `${name}, 필수항목`, 'textbox'))
    .last();

/** Expects a visible text. Text areas are excluded, since their input would count as text, too. */
export const expectText = (page: Page, text: Name) =>
  expect(
    page.getByText(text).and(page.locator(':not(textarea)')).locator('visible=true').last(),
  ).toBeVisible();

/**
 * Expects that no such toast is shown right now. A retrying expectation would just wait until the
 * toast has disappeared.
 */
export const expectNoText = async (page: Page, text: Name) =>
  expect(await page.getByText(text).count()).toBe(0);

/**
 * Opens the menu in a page's header: the first button with this name, since rows below may have
 * one, too.
 */
export const openMenu = (page: Page) =>
  page.getByRole('button', { name: '더보기', exact: true }).locator('visible=true').first().click();

/** Opens a form from the community's button for creating something. */
export async function openForm(page: Page, kind: RegExp) {
  await press(page, '커뮤니티', 'tab');
  await press(page, '글쓰기');
  await press(page, kind);
  await expect(control(page, '완료')).toBeVisible();
}

/** Whether a tap at this height hits the list, and nothing that covers it. */
export const receivesTouch = (list: Locator, y: number) =>
  list.evaluate((rows, at) => rows.contains(document.elementFromPoint(innerWidth / 2, at)), y);

/** The selected text, also within a text field. */
export const selectedText = (page: Page) => page.evaluate(() => String(getSelection()));

export const deepLink = (path: string) => APP_SCHEME + path;

/** The path that opens the app with a link such as "goods/12". */
export const linkTo = (path: string) => `/?link=${encodeURIComponent(deepLink(path))}`;

export const home = (page: Page) => page.getByTestId('home');

/** Simulates switching to another app ("hidden") and back ("visible"). */
export const setAppVisibility = (page: Page, visibilityState: 'hidden' | 'visible') =>
  page.evaluate((value) => {
    Object.defineProperty(document, 'visibilityState', { value, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
  }, visibilityState);

/** Moves the phone's clock ahead, or back. Timers don't run earlier. */
export const moveClock = (page: Page, hours: number) =>
  page.evaluate((time) => {
    const { now } = Date;
    Date.now = () => now() + time;
  }, hours * 3_600_000);

/** Moves a list by a distance at once, and waits until the app has heard of it. */
export async function scrollListBy(list: Locator, distance: number) {
  await list.evaluate((element, by) => element.scrollBy(0, by), distance);
  await waitUntilHeard(list.page());
}
/** Moves a list to a position. Lists that are longer than what has loaded end earlier. */
export async function scrollListTo(list: Locator, top: number) {
  await list.evaluate((element, y) => element.scrollTo(0, y), top);
  await waitUntilHeard(list.page());
}
export const scrollListToEnd = (list: Locator) => scrollListTo(list, 1_000_000);

/**
 * Scrolls a list, by default the home, down until an element is visible. Lists only render what the
 * user is near.
 */
export async function scrollTo(page: Page, element: Locator, list = home(page)) {
  await expect(async () => {
    await scrollListBy(list, 300);
    await expect(element).toBeInViewport({ timeout: 300 });
  }).toPass();
}
