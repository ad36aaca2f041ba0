import { expect, test } from './lib/fixtures';
import { delayResponses, recordLayoutShifts } from './lib/layoutShifts';
import { ME } from './lib/records';
import { control, expectText, home, linkTo, press } from './lib/screen';

// Checks that content does not move after it was drawn (layout shift), however late and out of
// order the responses arrive.

test('the home has no layout shifts', async ({ app, page, service }) => {
  delayResponses(service, 'GET /v3/*');
  const moves = await recordLayoutShifts(page, service, async () => {
    await app.openAs();
    await expect(home(page)).toBeVisible();
  });
  expect(moves).toEqual([]);
});

const tabs: [name: string, tab: string | RegExp, last: string | RegExp][] = [
  ['the store', '스토어', /^[\d,]+원$/],
  ['the community', '커뮤니티', '댓글'],
  ['the list of chats', /^메시지/, /전$/],
  ['the own profile', '마이', '등록한 상품'],
];
for (const [name, tab, last] of tabs) {
  test(`${name} has no layout shifts`, async ({ app, page, service }) => {
    await app.openAs();
    await home(page).click({ trial: true });
    delayResponses(service);
    const moves = await recordLayoutShifts(page, service, async () => {
      await press(page, tab, 'tab');
      await expectText(page, last);
    });
    expect(moves).toEqual([]);
  });
}

test("another member's profile has no layout shifts", async ({ app, page, service }) => {
  await app.openAs();
  await home(page).click({ trial: true });
  delayResponses(service);
  const moves = await recordLayoutShifts(page, service, async () => {
    await app.openLink('profile/2');
    await expectText(page, '판매 상품');
  });
  expect(moves).toEqual([]);
});

for (const tab of [/^등록한 상품 [1-9]/, /^취소\/환불 [1-9]/]) {
  test(`the tabs of the own products have no layout shifts when their counts load: ${tab}`, async ({
    app,
    page,
    service,
  }) => {
    await app.openAs(ME, linkTo('myprofile?type=my'));
    await expectText(page, '등록한 상품');
    delayResponses(service);
    const moves = await recordLayoutShifts(page, service, async () => {
      await press(page, tab, 'link');
      await expect(control(page, tab, 'tab')).toBeInViewport({ ratio: 1 });
    });
    expect(moves).toEqual([]);
  });
}

test('the own profile has no layout shifts when banners disappeared or appeared since the last visit', async ({
  app,
  page,
  service,
}) => {
  const openOwn = async () => {
    await press(page, '마이', 'tab');
    await expectText(page, '등록한 상품');
  };
  const switchTabs = async () => {
    await press(page, '홈', 'tab');
    await openOwn();
  };
  const banners = page.locator('#profile').getByTestId('banners');
  await app.openAs();
  await home(page).click({ trial: true });
  // Waits for the banners of the home and the welcome banner.
  await expect.poll(() => service.requests('GET /v3/banners').length).toBe(2);
  service.next('GET /v3/banners', { status: 200, body: { results: [] }, delay: 300 });
  expect(await recordLayoutShifts(page, service, openOwn)).toEqual([]);
  await app.screenshot('profile-without-banners');
  await switchTabs();
  await app.screenshot('profile-without-banners-2');
  await page.reload();
  await home(page).click({ trial: true });
  expect(await recordLayoutShifts(page, service, openOwn)).toEqual([]);
  await expect(banners).toHaveCount(0);
  await switchTabs();
  await expect(banners).toBeInViewport();
});
