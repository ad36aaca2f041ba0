import type { Page } from '@playwright/test';
import { countModules } from '../test/countModules';
import { expect, test } from './lib/fixtures';
import { control, home, linkTo, press } from './lib/screen';

test.use({ hasSplash: true });

const title = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('the app waits for a service that is down', async ({ app, page, service }) => {
  app.allowErrors();
  service.next('GET /v3/app/config', { status: 503 });
  await app.openAs();
  await expect(control(page, '홈', 'tab')).toBeVisible();
  expect(service.requests('GET /v3/app/config').length).toBeGreaterThan(1);
});

test('the home stands before much has run', async ({ app, page }) => {
  await page.addInitScript(countModules);
  await app.openAs();
  await expect(page.getByTestId('home')).toBeVisible();
  const started = await page.evaluate(() => globalThis.startedModules);
  expect(started).toBeGreaterThan(100);
  expect(started).toBeLessThanOrEqual(700);
});

test('the splash says when the service gives no answer, and the app opens as soon as it does', async ({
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

test('whoever goes on after a day of sleep finds everything, at the first tap', async ({
  app,
  page,
  service,
}) => {
  await page.clock.install();
  await app.openAs();
  // The splash has gone.
  await home(page).click({ trial: true });
  // What is on its way just then comes too late.
  app.allowErrors();
  const day = 25 * 3_600_000;
  service.clock.move(day);
  await page.clock.setSystemTime(Date.now() + day);
  await press(page, '스토어', 'tab');
  await expect(page.locator('#store').getByRole('link').first()).toBeVisible();
});

test('a record that nobody can draw breaks its own tab alone, until it is whole again', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const broken = { results: [{ id: 1, title: { no: 'text' } }], next: null };
  service.next('GET /v3/stores/products', { status: 200, body: broken });
  await app.openAs();
  await press(page, '스토어', 'tab');
  const again = page.getByRole('button', { name: '다시 시도하기' });
  await expect(again).toBeVisible();
  await app.screenshot('screen-broken');
  await press(page, '홈', 'tab');
  await expect(page.getByTestId('home')).toBeVisible();
  await press(page, '스토어', 'tab');
  await again.click();
  await expect(page.locator('#store').getByRole('link').first()).toBeVisible();
});

test('a version that is too old can only be updated', async ({ app, page, service }) => {
  await app.openAs();
  // A banner waits too, and must not lie over the notice.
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

test('a banner leads into the app, and never greets again when it is told so', async ({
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
  // The banner's own way out may still be fading.
  await page.getByLabel('닫기', { exact: true }).click({ trial: true });
  await page.frameLocator('iframe').getByRole('link', { name: 'Store' }).click();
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
    test(`one to ${target} opens its screen, cold and warm`, async ({ app, page }) => {
      const screen = title(page, name).or(page.getByPlaceholder(name)).first();
      await app.openAs(1, linkTo(target));
      await expect(screen).toBeVisible();
      await press(page, /^(뒤로|닫기)$/);
      await expect(control(page, '홈', 'tab')).toBeVisible();
      await app.link(`duzuvarirared://${target}`);
      await expect(screen).toBeVisible();
    });
  }

  test('the way back from one leads to the tab that was open', async ({ app, page }) => {
    await app.openAs();
    await press(page, '스토어', 'tab');
    await app.link('duzuvarirared://goods/12');
    await expect(title(page, '판매자 정보')).toBeVisible();
    await press(page, '뒤로');
    await expect(control(page, '스토어', 'tab')).toHaveAttribute('aria-selected', 'true');
    await expect(title(page, '판매자 정보')).toBeHidden();
  });

  test('one to a list leads to its tab with the filter', async ({ app, page, service }) => {
    await app.openAs();
    await expect(page.getByTestId('home')).toBeVisible();
    await app.link('duzuvarirared://secondlist?type=second&activity=2');
    await expect(control(page, '스토어', 'tab')).toHaveAttribute('aria-selected', 'true');
    await expect
      .poll(() => service.requests('GET /v3/stores/products').at(-1)?.query)
      .toMatchObject({ is_vendor: 'false', activity_id: '2' });
    await app.link('duzuvarirared://secondlist?activity=8');
    await expect(control(page, '스키/보드', 'tab')).toBeInViewport({ ratio: 1 });
  });

  test('one that leads nowhere leaves the app where it is', async ({ app, page }) => {
    await app.openAs();
    await expect(page.getByTestId('home')).toBeVisible();
    await app.link('duzuvarirared://nowhere/%E0%A4%A');
    await app.link('duzuvarirared://goods/none');
    await page.waitForTimeout(300);
    await expect(page.getByTestId('home')).toBeVisible();
  });
});
