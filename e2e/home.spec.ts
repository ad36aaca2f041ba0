import type { Page } from '@playwright/test';
import { expect, test } from './lib/fixtures';
import { flick, swipe, waitForSlide } from './lib/gestures';
import { found, ME } from './lib/records';
import { expectText, home, linkTo, press } from './lib/screen';
import { webView } from './lib/webPage';

const back = (page: Page) => page.getByRole('button', { name: '뒤로' });

test('every section of the home leads to its screen', async ({ app, page, service }) => {
  await app.openAs();
  await expect(home(page)).toBeVisible();
  await app.screenshot('home');
  await expect(page.getByRole('tab', { name: /^메시지, 안 읽은 메시지 \d+개$/ })).toBeVisible();

  const product = home(page).getByRole('link', { name: /원$/ }).or(home(page).getByText(/원$/));
  await product.first().click();
  await expect(page.getByRole('heading', { name: '판매자 정보', exact: true })).toBeVisible();
  await back(page).click();

  await press(page, '낚시', 'link');
  await expect(page.locator('#products').getByRole('link').first()).toBeVisible();
  const { activity_id } = service.requests('GET /v3/stores/products').at(-1)?.query ?? {};
  expect(Number(activity_id)).toBeGreaterThan(0);
  await back(page).click();

  // A reserved product is shown in no section but the recently viewed ones.
  const { products, member } = service.world;
  const seen = found(products.find(({ id }) => !member(ME).viewed.includes(id)));
  Object.assign(seen, { title: '방금 본 텐트', status: 1 });
  const productRequest = `GET /v3/stores/products/${seen.id}`;
  service.next(productRequest, { hold: true });
  await app.openLink(`goods/${seen.id}`);
  await expect.poll(() => service.requests(productRequest)).toHaveLength(1);
  await back(page).click();
  await expect(home(page).getByRole('link', { name: /^방금 본 텐트/ })).toBeVisible();

  await press(page, '최근 본 상품', 'link');
  await expect(page.locator('#recent').getByRole('link').first()).toBeVisible();
  await back(page).click();

  // The banners rotate. A product's banner opens a screen of the app, an event's banner a web page.
  await page.getByRole('link', { name: /산행/ }).click();
  await expect(webView(page)).toBeVisible();
});

test('the home keeps its scroll position, also when a link was tapped while it was still scrolling', async ({
  app,
  page,
}) => {
  await app.openAs();
  const stories = home(page).getByText('아웃도어 이야기', { exact: true });
  await home(page).click({ trial: true });
  await home(page).hover();
  await expect(async () => {
    await page.mouse.wheel(0, 300);
    await expect(stories).toBeInViewport({ timeout: 500 });
  }).toPass();
  for (const block of ['start', 'center', 'start'] as const) {
    const { x, y } = await stories.evaluate((heading, to) => {
      heading.scrollIntoView({ block: to });
      return heading.getBoundingClientRect();
    }, block);
    // A phone may take the first tap for one that stops the list.
    await expect(async () => {
      await page.mouse.click(x + 5, y + 5);
      await expect(back(page)).toBeVisible({ timeout: 2_000 });
    }).toPass();
    await expect(page.locator('#posts').getByRole('link').first()).toBeVisible();
    await back(page).click();
    await expect(stories).toBeInViewport();
  }
});

test('a swipe that starts on a link scrolls the home', async ({ app, page }) => {
  await app.openAs();
  const activity = page.getByRole('link', { name: '등산', exact: true });
  await activity.click({ trial: true });
  const { x = 0, y = 0 } = (await activity.boundingBox()) ?? {};
  await swipe(page, [[x + 20, y]], [[x + 20, y - 200]]);
  await expect.poll(() => home(page).evaluate(({ scrollTop }) => scrollTop)).toBeGreaterThan(100);
});

test('the home is not blank after switching tabs while it was still scrolling', async ({
  app,
  page,
}) => {
  await app.openAs();
  await home(page).click({ trial: true });
  const store = await page.getByRole('tab', { name: '스토어' }).boundingBox();
  const parts = home(page).getByRole('heading').or(home(page).getByRole('link'));
  const inSight = () =>
    parts.evaluateAll((all) => {
      const boxes = all.map((part) => part.getBoundingClientRect());
      return boxes.filter(({ top, bottom }) => top < 750 && bottom > 100).length;
    });
  for (let visit = 0; visit < 3; visit += 1) {
    await home(page).evaluate((element) => element.scroll({ top: 0 }));
    for (let times = 0; times < 3; times += 1) await flick(page, [195, 700], [195, 200]);
    // Clicks at once: the fault only shows while the list is still scrolling.
    await page.mouse.click((store?.x ?? 0) + 30, (store?.y ?? 0) + 20);
    await expect(page.locator('#store')).toBeInViewport();
    await press(page, '홈', 'tab');
    await expect.poll(inSight).toBeGreaterThan(0);
  }
});

test('a tap on the back button does not also open what lies below it on the home', async ({
  app,
  page,
}) => {
  await app.openAs();
  const notices = page.getByRole('button', { name: /^알림/ });
  await notices.waitFor();
  await waitForSlide(page);
  await notices.tap();
  await expect(back(page)).toBeVisible();
  await waitForSlide(page);
  await back(page).tap();
  await home(page).click({ trial: true });
  await expect(back(page)).toHaveCount(0);
});

test('the text on a banner is readable on a white picture', async ({ app, page }) => {
  const white =
    '<svg xmlns="http://www.w3.org/2000/svg"><path d="M0 0h999v999H0z" fill="#fff"/></svg>';
  await page.route('**/pictures/*', (route) =>
    route.fulfill({ contentType: 'image/svg+xml', body: white }),
  );
  await page.clock.install();
  await app.openAs();
  const slide = page.getByRole('link', { name: /산행/ });
  const words = [slide.getByText('이번 주말'), slide.getByText('산행'), page.getByText('/ 3')];
  // Waits for the splash to end. The paused clock then keeps the banner in place.
  await slide.click({ trial: true });
  const pause = async () => page.clock.pauseAt(await page.evaluate(() => Date.now() + 500));
  // A busy machine may need longer than that.
  await expect(pause).toPass();
  for (const word of words) {
    const color = await word.evaluate((element) => {
      const shown = getComputedStyle(element).color;
      element.style.color = 'transparent';
      return shown;
    });
    const ground = (await word.screenshot()).toString('base64');
    expect(await page.evaluate(contrast, [color, ground] as const)).toBeGreaterThan(4.5);
  }
});

/** The contrast ratio between a text colour and the brightest pixel behind it. */
async function contrast([color, ground]: readonly [string, string]): Promise<number> {
  const luminance = (values: Iterable<number>) => {
    const [red = 0, green = 0, blue = 0] = [...values].map((value) =>
      value / 255 <= 0.04045 ? value / 3294.6 : ((value / 255 + 0.055) / 1.055) ** 2.4,
    );
    return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  };
  const image = Object.assign(new Image(), { src: `data:image/png;base64,${ground}` });
  await image.decode();
  const canvas = new OffscreenCanvas(image.width, image.height);
  const context = canvas.getContext('2d');
  context?.drawImage(image, 0, 0);
  const data = context?.getImageData(0, 0, image.width, image.height).data ?? [];
  let brightest = 0;
  for (let at = 0; at < data.length; at += 4) {
    brightest = Math.max(brightest, luminance(data.slice(at, at + 3)));
  }
  return (luminance((color.match(/\d+/g) ?? []).map(Number)) + 0.05) / (brightest + 0.05);
}

test('banners change and report impressions only while the home is visible', async ({
  app,
  page,
}) => {
  const seen: string[] = [];
  page.on('console', (message) => {
    if (message.text().startsWith('Event imp_banner')) seen.push(message.text());
  });
  await page.clock.install();
  await app.openAs();
  await expect(home(page)).toBeVisible();
  await expect.poll(() => seen.length).toBe(1);
  await page.clock.runFor(6_000);
  await expect(home(page).getByText('2 / 3')).toBeVisible();
  // A slide that is left on its way goes back to where it came from.
  await page.waitForTimeout(1_000);
  await press(page, '스토어', 'tab');
  await expect(page.locator('#store')).toBeInViewport();
  await page.clock.runFor(12_000);
  await press(page, '홈', 'tab');
  await expect(home(page).getByText('2 / 3')).toBeVisible();
  expect(seen).toHaveLength(2);
  await page.clock.runFor(6_000);
  await expect(home(page).getByText('3 / 3')).toBeVisible();
  await app.pull(home(page));
  await expect(home(page).getByText('1 / 3')).toBeVisible();
  await expect.poll(() => seen.length).toBe(4);
});

// Phones choose themselves what a connected keyboard focuses; only browsers leave it to the page.
test('the Tab key never focuses hidden elements', { tag: '@browser' }, async ({ app, page }) => {
  const hiddenElementsReached = async () => {
    const reached: (string | null)[] = [];
    for (let count = 0; count < 30; count += 1) {
      await page.keyboard.press('Tab');
      const hidden = page.locator('[aria-hidden=true] :focus');
      if (await hidden.count()) reached.push(await hidden.getAttribute('aria-label'));
    }
    return reached;
  };
  await app.openAs();
  // The carousel has hidden copies of its first and last banner.
  await home(page).getByTestId('banners').getByRole('link').focus();
  expect(await hiddenElementsReached()).toEqual([]);
  await press(page, '커뮤니티', 'tab');
  await press(page, '지도보기');
  await page
    .getByRole('button', { name: /^게시글 \d+개$/ })
    .first()
    .waitFor();
  expect(await hiddenElementsReached()).toEqual([]);
  await press(page, '지도닫기');
  expect(await hiddenElementsReached()).toEqual([]);
  await app.openLink('crew/1');
  await press(page, '게시글', 'tab');
  await press(page, '앨범', 'tab');
  expect(await hiddenElementsReached()).toEqual([]);
});

test('a section that fails to load does not affect the others', async ({ app, page, service }) => {
  app.allowErrors();
  service.next('GET /v3/home-modules/boards', { status: 500 });
  service.next('GET /v3/home-modules/crews', { status: 500 });
  await app.openAs();
  await expect(page.getByText('실패하였습니다')).toHaveCount(1);
  await expect(home(page).getByRole('link', { name: '최근 본 상품', exact: true })).toBeVisible();
});

test('the home loads although a post was written before it had loaded', async ({
  app,
  page,
  service,
}) => {
  service.next('GET /v3/home-modules/crews', { hold: true });
  await app.openAs(ME, linkTo('feedupload'));
  await press(page, '일상', 'radio');
  await page.getByRole('textbox', { name: '게시글 내용' }).fill('첫눈이 왔어요');
  await press(page, '완료');
  await expectText(page, '게시글 등록이 완료되었습니다');
  await press(page, '뒤로');
  await expect(home(page).getByRole('link', { name: '최근 본 상품', exact: true })).toBeVisible();
});

test('the home opens without a network, and pulling down loads the missing sections', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const sections = 'GET /v3/home-modules/*';
  service.next(sections, { drop: true, times: 7 });
  await app.openAs();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(home(page)).toBeVisible();
  // Waits until all requests have failed before refreshing.
  await expect.poll(() => service.requests(sections).length).toBeGreaterThanOrEqual(7);
  await app.pull(home(page));
  await expect(home(page).getByRole('link', { name: '최근 본 상품', exact: true })).toBeVisible();
});

test('a home without any content shows an error and a button to retry', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  service.next('GET /v3/home-modules/*', { status: 500, times: 7 });
  await app.openAs();
  const again = page.getByRole('button', { name: '다시 시도하기' });
  await again.click({ trial: true });
  await app.screenshot('home-failed');
  await again.click();
  await expect(home(page).getByRole('link', { name: '최근 본 상품', exact: true })).toBeVisible();
  await expect(again).toHaveCount(0);
});

// In browsers the grid does it, and no iPhone folds.
test('the rows of products are as close as before after a foldable phone was open', {
  tag: '@android',
}, async ({ app, page }) => {
  const folded = { width: 344, height: 882 };
  await page.setViewportSize(folded);
  await app.openAs();
  const products = home(page).getByRole('link', { name: /원/ });
  const distance = async () => {
    const [first, below] = [products.nth(0), products.nth(3)];
    return ((await below.boundingBox())?.y ?? 0) - ((await first.boundingBox())?.y ?? 0);
  };
  let before = 0;
  // Until all titles have been measured.
  await expect(async () => {
    before = await distance();
    await page.waitForTimeout(300);
    expect(await distance()).toBe(before);
  }).toPass();
  await page.setViewportSize({ width: 690, height: 829 });
  await expect.poll(distance).toBeGreaterThan(before);
  await page.setViewportSize(folded);
  await expect.poll(distance).toBe(before);
});
