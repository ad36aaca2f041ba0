import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { press } from './lib/screen';
import { webPage, webView } from './lib/webPage';

/** Presses one link after the other and checks which screen each opens. */
async function expectScreens(page: Page, steps: [link: string, place: string][]) {
  for (const [link, place] of steps) {
    await press(page, link);
    await expect(page.getByRole('heading', { name: place, exact: true })).toBeVisible();
  }
}

test('a link returns to its screen if that is already open, and reaches tabs from any screen', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Link');
  await expectScreens(page, [
    ['상품 5', 'ProductDetail {"productId":5}'],
    ['글 5', 'FeedDetail {"feedId":5}'],
    ['상품 7', 'ProductDetail {"productId":7}'],
    ['상품 5', 'ProductDetail {"productId":5}'],
    ['캠핑 검색', 'Search {"keyword":"캠핑","tabIndex":1}'],
    ['상품 7', 'ProductDetail {"productId":7}'],
    ['가방 검색', 'Search {"keyword":"가방"}'],
    ['이 화면 닫기', 'ProductDetail {"productId":5}'],
    ['브랜드 스토어', 'Product {"productBrand":"brand","categoryIdList":[1,2]}'],
    ['글 5', 'FeedDetail {"feedId":5}'],
    ['전체 스토어', 'Product {}'],
    ['내 리뷰', 'MyProfile {"deepLinkType":"review"}'],
    ['없는 화면', 'MyProfile {"deepLinkType":"review"}'],
  ]);
});

test("links of a web page open the app's screens or other pages; broken ones show an error", async ({
  app,
  page,
}) => {
  await page.route('**/pages/event', (route) =>
    route.fulfill({
      contentType: 'text/html; charset=utf-8',
      body: `<a href="/web/goods/5">상품</a> <a href="duzuvarirared://feed/9" target="_blank">글</a>
        <a href="https://link.quarel.example/?link=${encodeURIComponent('duzuvarirared://search/a%2Fb')}">검색</a>
        <a href="/pages/terms">약관</a> <a href="otherapp://pay">결제</a> <a href="/pages/gone">없음</a>`,
    }),
  );
  await page.route('**/pages/gone', (route) => route.abort());
  await app.open('/?gallery=Link');

  const web = webPage(page);
  const close = page.getByRole('button', { name: '닫기', exact: true });
  const follow = async (link: string) => {
    await press(page, '행사 안내');
    // Waits until the page has slid in, which stops the button from moving.
    await close.click({ trial: true });
    await web.getByRole('link', { name: link }).click();
  };
  for (const [link, place] of [
    ['상품', 'ProductDetail {"productId":5}'],
    ['글', 'FeedDetail {"feedId":9}'],
    ['검색', 'Search {"keyword":"a/b"}'],
  ] as const) {
    await follow(link);
    await expect(page.getByRole('heading', { name: place, exact: true })).toBeVisible();
    await expect(close).toHaveCount(0);
  }

  await follow('약관');
  await expect(web.getByRole('heading', { name: '이용약관' })).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await app.screenshot('web-page');
  await page.frames().at(-1)?.waitForLoadState();
  await web.getByRole('link').first().press('Escape');
  await expect(close).toHaveCount(0);
  const failure = page.getByText('해당 페이지를 찾을 수 없습니다');
  for (const link of ['결제', '없음']) {
    await follow(link);
    await expect(failure).toBeVisible();
    // On phones the web view reports a load event after the failure, too.
    await webView(page).dispatchEvent('load');
    await page.waitForTimeout(100);
    await expect(failure).toBeVisible();
    await close.click();
    await expect(close).toHaveCount(0);
  }
});

test('leaving a form with input always asks for confirmation', async ({ app, page }) => {
  await app.open('/?gallery=Link');
  const text = page.getByPlaceholder('내용');
  const place = (name: string) => page.getByRole('heading', { name, exact: true });
  const write = async () => {
    await press(page, '글쓰기');
    await text.fill('강가에서');
  };
  await expectScreens(page, [['상품 5', 'ProductDetail {"productId":5}']]);

  await press(page, '글쓰기');
  await press(page, '취소');
  await expect(text).toHaveCount(0);

  // A link to the screen below the form opens a second one above it, so the input is kept.
  await write();
  await press(page, '상품 5');
  await expect(text).toBeHidden();
  await press(page, '이 화면 닫기');
  await expect(text).toHaveValue('강가에서');
  await press(page, '취소');
  await press(page, '네, 삭제할게요');

  for (const [way, to] of [
    ['취소', 'ProductDetail {"productId":5}'],
    ['스토어', 'Product {"activityId":1}'],
  ] as const) {
    await write();
    await press(page, way);
    await press(page, '아니오');
    await expect(text).toHaveValue('강가에서');
    await press(page, way);
    await press(page, '네, 삭제할게요');
    await expect(place(to)).toBeVisible();
    await expect(text).toHaveCount(0);
  }

  await write();
  await press(page, '등록');
  await expect(text).toHaveCount(0);
  await expect(place('Product {"activityId":1}')).toBeVisible();
});
