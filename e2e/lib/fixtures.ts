import { type Browser, test as base, expect, type Locator, type Page } from '@playwright/test';
import { type Service, startService } from '../../service/testing';
import { banners } from '../../service/world/configuration';
import { freePort } from '../../test/freePort';
import { centerOf, swipe } from './gestures';

type App = {
  /** Opens an address of the app: "/", "/?gallery=Name", "/?link=…". */
  open: (path?: string) => Promise<void>;
  /** Opens it with somebody already signed in, as after a restart. */
  openAs: (userId?: number, path?: string) => Promise<void>;
  /** A link that the system hands to the running app. */
  link: (address: string) => Promise<void>;
  /** A finger that pulls a list down and lets go. */
  pull: (list: Locator) => Promise<void>;
  /** From here on requests fail as part of the story; the app may note them in its log. */
  allowErrors: () => void;
  /** A picture for whoever changes the screen, in dist/pictures. */
  screenshot: (name: string) => Promise<void>;
};

/** Said by libraries, and explained in docs/traps.md; and the app's note of a cancelled request. */
const harmless = [
  / Error undefined undefined canceled$/,
  /could not find scrollable ref/,
  /"shadow\*" style props are deprecated/,
];

/** The splash plays for one and a half seconds at each start. For a page, as its first script. */
function endSplash() {
  const { animate } = Element.prototype;
  Element.prototype.animate = function (...how) {
    const animation = animate.apply(this, how);
    const { iterations } = animation.effect?.getTiming() ?? {};
    const isSplash = iterations === 1 && this instanceof SVGElement;
    // Its end is told only to whoever has asked for it by then.
    if (isSplash) animation.ready.then(() => animation.finish());
    return animation;
  };
}

export async function storeSession(page: Page, service: Service, userId: number) {
  const { access, refresh, user } = service.signIn(userId);
  const stored = {
    _quarel_firstLaunch: 'false',
    _quarel_userInfo: JSON.stringify(user),
    // Seen at some earlier start; it would lie over the home.
    _quarel_neverSeeFrontBannerIds: JSON.stringify(banners(service.origin)[0]?.map(({ id }) => id)),
    _quarel_jwt: access,
    _quarel_refreshToken: refresh,
  };
  await page.addInitScript((values) => {
    // A strange page in a frame of its own has no storage.
    if (window.origin === 'null') return;
    if (sessionStorage.getItem('remembered')) return;
    sessionStorage.setItem('remembered', 'true');
    for (const [key, value] of Object.entries(values)) sessionStorage.setItem(key, value);
  }, stored);
}

/** A second phone, with somebody else on it. */
export async function otherPhone(
  browser: Browser,
  service: Service,
  userId: number,
  path = '',
): Promise<Page> {
  const phone = await browser.newContext();
  await phone.addInitScript(endSplash);
  const page = await phone.newPage();
  await storeSession(page, service, userId);
  await page.goto(service.origin + path);
  return page;
}

export const test = base.extend<{ app: App; hasSplash: boolean }, { service: Service }>({
  hasSplash: [false, { option: true }],
  service: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the fixtures from the pattern
    async ({}, use) => {
      const service = await startService(`http://127.0.0.1:${await freePort()}`);
      await use(service);
      await service.close();
    },
    { scope: 'worker' },
  ],
  app: async ({ browser, hasSplash, page, service }, use) => {
    service.reset();
    if (!hasSplash) await page.context().addInitScript(endSplash);
    const problems: string[] = [];
    let mayFail = false;
    page.on('pageerror', (error) => problems.push(String(error.stack ?? error)));
    page.on('console', (message) => {
      const isMeant = message.type() === 'error' || message.type() === 'warning';
      const text = message.text();
      // The browser itself reports what the service refused on purpose.
      const isRefusal =
        text.startsWith('Failed to load resource') ||
        (mayFail && /^([\w: ]*Error[: ]|WebSocket connection to )/.test(text));
      if (isMeant && !isRefusal && !harmless.some((known) => known.test(text))) problems.push(text);
    });
    const open: App['open'] = async (path = '/') => {
      await page.goto(`${service.origin}${path}`);
    };
    await use({
      open,
      openAs: async (userId = 1, path) => {
        await storeSession(page, service, userId);
        await open(path);
      },
      link: (address) =>
        page.evaluate((detail) => {
          window.dispatchEvent(new CustomEvent('link', { detail }));
        }, address),
      pull: async (list) => {
        // Waits until nothing lies over the list any more, such as the splash.
        await list.click({ trial: true });
        const [x, y] = await centerOf(list);
        await swipe(page, [[x, y]], [[x, y + 160]]);
      },
      allowErrors: () => {
        mayFail = true;
      },
      screenshot: async (name) => {
        await page.screenshot({ path: `dist/pictures/${name}.png` });
      },
    });
    // Other phones would go on, and slow down what comes next.
    const others = browser.contexts().filter((context) => context !== page.context());
    await Promise.all(others.map((context) => context.close()));
    expect(problems).toEqual([]);
    const isNobodys = ({ path }: { path: string }) => /\/(-1|undefined|null|NaN)(\/|$)/.test(path);
    expect(service.requests().filter(isNobodys)).toEqual([]);
  },
});

export { expect };
