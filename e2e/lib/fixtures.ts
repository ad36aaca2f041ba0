import { type Browser, test as base, expect, type Locator, type Page } from '@playwright/test';
import { type Service, startService } from '../../service/testing';
import type { Build } from '../../service/web';
import { banners } from '../../service/world/configuration';
import { freePort } from '../../test/freePort';
import { centerOf, swipe, tapLikePeople, waitUntilHeard } from './gestures';
import { ME } from './records';
import { deepLink } from './screen';

type App = {
  /** Opens a path of the app: "/", "/?gallery=Name", "/?link=…". */
  open: (path?: string) => Promise<void>;
  /** Opens the app with a member who is already signed in, as after a restart. */
  openAs: (userId?: number, path?: string) => Promise<void>;
  /** Opens a link such as "goods/12", or a whole address, in the running app, as the system does. */
  openLink: (path: string) => Promise<void>;
  /** Pulls a list down to refresh it. */
  pull: (list: Locator) => Promise<void>;
  /**
   * From here on the journey expects failed requests, so errors in the console no longer fail it.
   */
  allowErrors: () => void;
  /** With PICTURES=1 saves a screenshot in dist/pictures, for developers to look at. */
  screenshot: (name: string) => Promise<void>;
};

/** The app's log of cancelled requests. */
const cancelled = / Error undefined undefined canceled$/;

/**
 * Skips the splash animation, which takes one and a half seconds at each start. Runs as the page's
 * first script.
 */
function skipSplash() {
  const { animate } = Element.prototype;
  Element.prototype.animate = function (...how) {
    const animation = animate.apply(this, how);
    const { iterations } = animation.effect?.getTiming() ?? {};
    const isSplash = iterations === 1 && this instanceof SVGElement;
    // Ends it only after `ready`: by then the app has set its callback for the end.
    if (isSplash) animation.ready.then(() => animation.finish());
    return animation;
  };
}

export async function storeSession(page: Page, service: Service, userId: number) {
  const { access, refresh, user } = service.signIn(userId);
  const stored = {
    _quarel_firstLaunch: 'false',
    _quarel_userInfo: JSON.stringify(user),
    // Marks the welcome banner as dismissed, since it would cover the home.
    _quarel_neverSeeFrontBannerIds: JSON.stringify(banners(service.origin)[0]?.map(({ id }) => id)),
    _quarel_jwt: access,
    _quarel_refreshToken: refresh,
  };
  await page.addInitScript((values) => {
    // A sandboxed frame with a foreign page has no storage.
    if (window.origin === 'null') return;
    if (sessionStorage.getItem('remembered')) return;
    sessionStorage.setItem('remembered', 'true');
    for (const [key, value] of Object.entries(values)) sessionStorage.setItem(key, value);
  }, stored);
}

/** Opens the app in a second browser context, signed in as another member. */
export async function otherPhone(
  browser: Browser,
  service: Service,
  userId: number,
  path = '',
): Promise<Page> {
  const phone = await browser.newContext();
  await phone.addInitScript(skipSplash);
  await tapLikePeople(phone);
  const page = await phone.newPage();
  await storeSession(page, service, userId);
  await page.goto(service.origin + path);
  return page;
}

let isWaiting = false;
/**
 * A phone tells the app of a tap or a letter a little later. People look first, and wait for what they
 * have done: so do journeys that click or fill in something on simulated phones.
 */
function waitLikePeople(page: Page) {
  if (isWaiting) return;
  isWaiting = true;
  const locators: Locator = Object.getPrototypeOf(page.locator('body'));
  const { click, fill } = locators;
  locators.fill = async function (text, how) {
    await fill.call(this, text, how);
    await waitUntilHeard(this.page());
  };
  locators.click = async function (how) {
    // Otherwise the click itself scrolls there, and nobody scrolls and taps in the same moment.
    // It fails if the element is replaced meanwhile: the click then finds the new one.
    await this.scrollIntoViewIfNeeded({ timeout: how?.timeout }).catch(() => undefined);
    await waitUntilHeard(this.page());
    // What the app has heard may move things, such as a list that shows a new comment.
    await centerOf(this);
    await click.call(this, how);
    await waitUntilHeard(this.page());
  };
}

/** Options of each project in playwright.config.mts. */
export type ProjectOptions = { build: Build };

export const test = base.extend<
  { app: App; hasSplash: boolean },
  ProjectOptions & { service: Service }
>({
  build: ['web', { option: true, scope: 'worker' }],
  hasSplash: [false, { option: true }],
  service: [
    async ({ build }, use) => {
      // `service/core/varied.ts` says what differs. This worker runs no journeys of other projects.
      if (build === 'ios') process.env.VARIED ??= '1';
      const service = await startService(`http://127.0.0.1:${await freePort()}`, { build });
      await use(service);
      await service.close();
    },
    { scope: 'worker' },
  ],
  app: async ({ browser, build, hasSplash, page, service }, use) => {
    service.reset();
    if (build !== 'web') waitLikePeople(page);
    if (!hasSplash) await page.context().addInitScript(skipSplash);
    await tapLikePeople(page.context());
    const problems: string[] = [];
    let mayFail = false;
    page.on('pageerror', (error) => problems.push(String(error.stack ?? error)));
    page.on('console', (message) => {
      const isProblem = message.type() === 'error' || message.type() === 'warning';
      const text = message.text();
      // The browser itself logs every response with an error status, and each socket that the app
      // closes before it is open.
      const isRefusal =
        text.startsWith('Failed to load resource') ||
        text.endsWith('closed before the connection is established.') ||
        (mayFail && /^([\w: ]*Error[: ]|WebSocket connection to )/.test(text));
      if (isProblem && !isRefusal && !cancelled.test(text)) problems.push(text);
    });
    const open: App['open'] = async (path = '/') => {
      await page.goto(`${service.origin}${path}`);
    };
    await use({
      open,
      openAs: async (userId = ME, path) => {
        await storeSession(page, service, userId);
        await open(path);
      },
      openLink: async (path) => {
        await page.evaluate(
          (detail) => {
            window.dispatchEvent(new CustomEvent('link', { detail }));
          },
          path.includes('://') ? path : deepLink(path),
        );
        await waitUntilHeard(page);
      },
      pull: async (list) => {
        // Waits until nothing covers the list any more, such as the splash.
        await list.click({ trial: true });
        const [x, y] = await centerOf(list);
        await swipe(page, [[x, y]], [[x, y + 160]]);
      },
      allowErrors: () => {
        mayFail = true;
      },
      screenshot: async (name) => {
        if (!process.env.PICTURES) return;
        // Until nothing slides in or fades any more.
        await page.waitForTimeout(600);
        await page.screenshot({ path: `dist/pictures/${name}.png` });
      },
    });
    // Contexts opened by `otherPhone` would keep running and slow down the next journey.
    const others = browser.contexts().filter((context) => context !== page.context());
    await Promise.all(others.map((context) => context.close()));
    expect(problems).toEqual([]);
    const hasInvalidId = ({ path }: { path: string }) =>
      /\/(-1|undefined|null|NaN)(\/|$)/.test(path);
    expect(service.requests().filter(hasInvalidId)).toEqual([]);
  },
});

export { expect };
