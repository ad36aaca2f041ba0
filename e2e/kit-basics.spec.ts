import { expect, test } from './lib/fixtures';
import { pinch, waitUntilHeard } from './lib/gestures';
import { press } from './lib/screen';

test('the search field searches for the trimmed text and then shows the current search', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Search');
  const field = page.getByRole('textbox', { name: '어떤 아웃도어 정보를 찾으시나요?' });
  const state = page.getByTestId('state');
  await expect(field).toBeFocused();

  // Types Hangul with an input method: the text only counts once its composition has ended.
  const keyboard = await page.context().newCDPSession(page);
  for (const text of ['ㅌ', '테', '텐', '텐ㅌ']) {
    const end = text.length;
    await keyboard.send('Input.imeSetComposition', {
      text,
      selectionStart: end,
      selectionEnd: end,
    });
  }
  await keyboard.send('Input.insertText', { text: '텐트' });
  await page.keyboard.type('   4인용 ');
  await page.keyboard.press('Enter');
  await expect(state).toContainText('검색 "텐트 4인용", 1번');
  await expect(field).toHaveValue('텐트 4인용');

  await field.press('Enter');
  await field.fill('   ');
  await field.press('Enter');
  await expect(state).toContainText('검색 "텐트 4인용", 1번');

  await press(page, '추천 닫기');
  await expect(field).toHaveValue('텐트 4인용');
  await press(page, '입력 지우기');
  await expect(field).toHaveValue('');
  await expect(field).toBeFocused();
  await press(page, '등산화');
  await expect(field).toHaveValue('등산화');
});

// Watches the browser's cache; on phones expo-image has its own.
test('a long list loads each picture once, in its small size', { tag: '@browser' }, async ({
  app,
  page,
}) => {
  const network = await page.context().newCDPSession(page);
  const cached = new Set<string>();
  const fetched: string[] = [];
  network.on('Network.requestServedFromCache', ({ requestId }) => cached.add(requestId));
  network.on('Network.responseReceived', ({ requestId, response }) => {
    const [name] = /mountain-.*/.exec(response.url) ?? [];
    if (name && !cached.has(requestId) && !response.fromDiskCache) fetched.push(name);
  });
  await network.send('Network.enable');
  await app.open('/?gallery=PictureList');
  await page
    .locator('img[src*=mountain]')
    .first()
    .evaluate(async (picture) => {
      let list = picture as Element;
      const scrolls = () => /auto|scroll/.test(getComputedStyle(list).overflowY);
      while (!scrolls()) list = list.parentElement as Element;
      const scrollTo = async (top: number) => {
        list.scrollTop = top;
        await new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn)));
      };
      const end = 14_000;
      for (let top = 0; top < end; top += 700) await scrollTo(top);
      for (let top = 7000; top > 0; top -= 700) await scrollTo(top);
    });
  expect(fetched.length).toBeGreaterThan(100);
  expect(fetched.filter((name) => !name.endsWith('_300.JPEG'))).toEqual([]);
  expect(fetched.length).toBe(new Set(fetched).size);
});

test('a missing picture is retried once a second, and no longer after 31 attempts', async ({
  app,
  page,
}) => {
  await page.clock.install();
  await page.route('**/no-such-picture.jpg', (route) => route.fulfill({ status: 404 }));
  await app.open('/?gallery=Image');
  const failures = page.getByTestId('tries');
  for (let times = 1; times <= 31; times += 1) {
    await expect(failures).toHaveText(`실패 ${times}번`);
    await page.clock.runFor(1000);
  }
  await page.clock.runFor(60_000);
  await expect(failures).toHaveText('실패 31번');
});

test('a picture in a crop frame can be zoomed from one to five times its size', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=Media');
  const frame = page.getByTestId('crop');
  const scale = page.getByTestId('scale');
  await expect(frame.locator('img')).toBeVisible();
  await pinch(page, 20, 130, frame);
  await pinch(page, 20, 130, frame);
  await expect(scale).toHaveText('5.00배');
  await pinch(page, 130, 10, frame);
  await expect(scale).toHaveText('1.00배');
});

// Browsers keep animating removed elements, phones don't.
test('the loading animation stops when its indicator is removed', { tag: '@browser' }, async ({
  app,
  page,
  service,
}) => {
  await page.addInitScript(() => {
    const { animate } = Element.prototype;
    const animations: Animation[] = [];
    Object.assign(globalThis, { animations });
    Element.prototype.animate = function (...how) {
      const animation = animate.apply(this, how);
      animations.push(animation);
      return animation;
    };
  });
  const moving = () =>
    page.evaluate(() => {
      const { animations } = globalThis as unknown as { animations: Animation[] };
      return animations.filter(({ playState }) => playState === 'running').length;
    });
  service.next('GET /v3/boards', { delay: 3_000 });
  await app.openAs();
  await press(page, '커뮤니티', 'tab');
  await expect(page.getByRole('progressbar').last()).toBeVisible();
  expect(await moving()).toBeGreaterThan(0);
  await expect.poll(moving).toBe(0);
});

test('the create button offers the entries of the current tab', async ({ app, page }) => {
  await app.open('/?gallery=Upload');
  const offers = (name: string) => page.getByRole('button', { name });
  await press(page, '글쓰기');
  await expect(offers('내 상품 팔기')).toBeVisible();
  await expect(offers('크루 만들기')).toHaveCount(0);
  await page.keyboard.press('Escape');
  await expect(offers('내 상품 팔기')).toHaveCount(0);

  await press(page, 'community');
  await expect(offers('내 상품 팔기')).toHaveCount(0);
  await offers('크루 만들기').click();
  await expect(page.getByTestId('said')).toHaveText('3번');
  await expect(offers('크루 만들기')).toHaveCount(0);

  // As little space as a small phone has left with large fonts.
  await page.setViewportSize({ width: 320, height: 200 });
  await press(page, 'community');
  await offers('활동기록 등록하기').hover();
  // Only then does the app know that the sheet has to scroll.
  await waitUntilHeard(page);
  await page.mouse.wheel(0, 200);
  await expect(offers('크루 만들기')).toBeInViewport({ ratio: 0.99 });
});

test('a large title scrolls away with its list and reappears in the header', async ({
  app,
  page,
}) => {
  await app.open('/?gallery=TitledList');
  const large = page.getByRole('heading', { name: '가입한 크루' });
  const unseen = page.locator('[aria-hidden=true]', { hasText: /^가입한 크루$/ });
  await expect(large).toBeInViewport();
  await expect(unseen).toHaveCount(1);

  await page.getByText('1번째').first().hover();
  await page.mouse.wheel(0, 400);
  await expect(large).not.toBeInViewport();
  await expect(unseen).toHaveCount(0);

  await page.mouse.wheel(0, -400);
  await expect(unseen).toHaveCount(1);
});
