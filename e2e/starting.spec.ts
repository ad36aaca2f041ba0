import type { Page } from '@playwright/test';
import { countModules } from '../test/countModules';
import { messageInput } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { byId, ME } from './lib/records';
import { control, home, linkTo, press } from './lib/screen';
import { waitForWebView, webPage } from './lib/webPage';

test.use({ hasSplash: true });

const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('the app retries its start while the service is unavailable', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  service.next('GET /v3/app/config', { status: 503 });
  await app.openAs();
  await expect(control(page, '홈', 'tab')).toBeVisible();
  expect(service.requests('GET /v3/app/config').length).toBeGreaterThan(1);
});

/** They determine the time until the home appears. */
const mostModules = { web: 700, android: 920, ios: 920 };
test('the home appears after running a limited number of modules', async ({ app, build, page }) => {
  await page.addInitScript(countModules);
  await app.openAs();
  await expect(page.getByTestId('home')).toBeVisible();
  const started = await page.evaluate(() => globalThis.startedModules);
  expect(started).toBeGreaterThan(100);
  expect(started).toBeLessThanOrEqual(mostModules[build]);
});

test('the splash reports a missing response, and the app opens once it arrives', async ({
  app,
  page,
  service,
}) => {
  service.next('GET /v3/app/config', { hold: true });
  await app.openAs();
  await expect(page.getByText('서비스에 연결할 수 없습니다')).toBeVisible();
  await app.screenshot('splash-unreachable');
  await service.release();
  await expect(control(page, '홈', 'tab')).toBeVisible();
  await expect(page.getByText('서비스에 연결할 수 없습니다')).toBeHidden();
});

test('the first tap after a day in the background works although the session has expired', async ({
  app,
  page,
  service,
}) => {
  await page.clock.install();
  await app.openAs();
  // Waits for the end of the splash.
  await home(page).click({ trial: true });
  // Requests in flight at that moment fail with an expired token.
  app.allowErrors();
  const day = 25 * 3_600_000;
  service.clock.move(day);
  await page.clock.setSystemTime(Date.now() + day);
  await press(page, '스토어', 'tab');
  await expect(page.locator('#store').getByRole('link').first()).toBeVisible();
});

test('an invalid record breaks only its own tab, which can be retried', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const broken = { results: [{ id: 1, title: { no: 'text' } }], next: null };
  service.next('GET /v3/home-modules/recent-viewed-products', { status: 200, body: broken });
  await app.openAs();
  const again = page.getByRole('button', { name: '다시 시도하기' });
  await expect(again).toBeVisible();
  await app.screenshot('screen-broken');
  await press(page, '스토어', 'tab');
  await expect(page.locator('#store').getByRole('link').first()).toBeVisible();
  await press(page, '홈', 'tab');
  await again.click();
  await expect(page.getByTestId('home').getByRole('link').first()).toBeVisible();
});

test('an outdated version only shows the notice to update', async ({ app, page, service }) => {
  await app.openAs();
  // The welcome banner is due as well, and must not cover the notice.
  await page.evaluate(() => sessionStorage.removeItem('_quarel_neverSeeFrontBannerIds'));
  service.setRemote({ minimumAppVersion: JSON.stringify({ version: '99.0.0', build: 9_900 }) });
  await page.reload();
  const notice = page.getByText('새로운 버전이 출시되었습니다');
  await expect(notice).toBeVisible();
  await page.waitForTimeout(500);
  await page.getByRole('button', { name: '확인', exact: true }).click({ trial: true });
  await app.screenshot('forced-update');
  await page.keyboard.press('Escape');
  await page.waitForTimeout(500);
  await expect(notice).toBeVisible();
});

test('the welcome banner links into the app, and can be hidden for good', async ({
  app,
  page,
  service,
}) => {
  const banner = { id: 90, title: '가을 장터', weblink: `${service.origin}/pages/market` };
  await page.route('**/v3/banners?*banner_type=0*', (route) =>
    route.fulfill({ json: { results: [banner], next: null } }),
  );
  await page.route('**/pages/market', (route) =>
    route.fulfill({ contentType: 'text/html', body: '<a href="/web/secondlist">Store</a>' }),
  );
  await app.openAs();
  await page.getByRole('link', { name: banner.title }).click();
  // Waits until the banner's own close button has faded out.
  await page.getByLabel('닫기', { exact: true }).click({ trial: true });
  await waitForWebView(page);
  await webPage(page).getByRole('link', { name: 'Store' }).click();
  await page.locator('#store').getByRole('link').first().click({ trial: true });

  await page.reload();
  const never = page.getByRole('button', { name: '다시 안 보기' });
  await expect(never).toBeVisible();
  await never.click();
  await expect(never).toBeHidden();
  await page.reload();
  await expect(page.getByTestId('home')).toBeVisible();
  await page.waitForTimeout(500);
  await expect(never).toBeHidden();
});

test.describe('links', () => {
  const links = [
    ['goods/12', '판매자 정보'],
    ['crew/3', '한강 라이더스'],
    ['feed/5', '댓글을 입력해주세요'],
    ['profile/7', '바다건너온곰'],
  ] as const;

  for (const [target, name] of links) {
    test(`a link to ${target} opens its screen, at the start and in the running app`, async ({
      app,
      page,
    }) => {
      const screen = title(page, name).or(page.getByPlaceholder(name)).first();
      await app.openAs(ME, linkTo(target));
      await expect(screen).toBeVisible();
      await press(page, /^(뒤로|닫기)$/);
      await expect(control(page, '홈', 'tab')).toBeVisible();
      await app.openLink(target);
      await expect(screen).toBeVisible();
    });
  }

  test('going back from a link returns to the tab that was open', async ({ app, page }) => {
    await app.openAs();
    await press(page, '스토어', 'tab');
    await app.openLink('goods/12');
    await expect(title(page, '판매자 정보')).toBeVisible();
    await press(page, '뒤로');
    await expect(control(page, '스토어', 'tab')).toHaveAttribute('aria-selected', 'true');
    await expect(title(page, '판매자 정보')).toBeHidden();
  });

  test('a link to a list opens its tab with the filter', async ({ app, page, service }) => {
    await app.openAs();
    await expect(page.getByTestId('home')).toBeVisible();
    await app.openLink('secondlist?type=second&activity=2');
    await expect(control(page, '스토어', 'tab')).toHaveAttribute('aria-selected', 'true');
    await expect
      .poll(() => service.requests('GET /v3/stores/products').at(-1)?.query)
      .toMatchObject({ is_vendor: 'false', activity_id: '2' });
    await app.openLink('secondlist?activity=8');
    await expect(control(page, '스키/보드', 'tab')).toBeInViewport({ ratio: 1 });
  });

  test('a link that arrives during the start opens', async ({ app, page, service }) => {
    service.next('GET /v3/app/config', { hold: true });
    await app.openAs();
    await expect.poll(() => service.requests('GET /v3/app/config').length).toBe(1);
    await app.openLink('goods/12');
    await service.release();
    await expect(title(page, '판매자 정보')).toBeVisible();
  });

  test("a link to a crew's chat shows that it is loading, and opens although a tab was tapped", async ({
    app,
    page,
    service,
  }) => {
    const { crewId, id } = byId(service.world.crewChats, 1);
    await app.openAs();
    await expect(page.getByTestId('home')).toBeVisible();
    service.next('GET /crews/:crewId/crewchats/:crewChatId', { hold: true });
    await app.openLink(`crew/${crewId}/crewchat/${id}`);
    const loader = page.getByRole('progressbar', { name: '불러오는 중' }).last();
    await expect(loader).toBeVisible();
    await app.screenshot('link-loading');
    await press(page, '스토어', 'tab');
    await expect(control(page, '스토어', 'tab')).toHaveAttribute('aria-selected', 'true');
    await service.release();
    await expect(messageInput(page)).toBeVisible();
    await expect(loader).toBeHidden();
  });

  test('an invalid link leaves the app on its screen', async ({ app, page }) => {
    await app.openAs();
    await expect(page.getByTestId('home')).toBeVisible();
    await app.openLink('nowhere/%E0%A4%A');
    await app.openLink('goods/none');
    await page.waitForTimeout(300);
    await expect(page.getByTestId('home')).toBeVisible();
  });
});
