import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { draftOrder, moveOrder } from '../service/world/trade';
import type { Product } from '../service/world/types';
import { type PickedFile, pickFiles, tentPhotos } from './lib/files';
import { expect, test } from './lib/fixtures';
import { centerOf, swipe } from './lib/gestures';
import { found, ME } from './lib/records';
import { control, field, linkTo, openMenu, press } from './lib/screen';
import { mockVideoSite } from './lib/videoSite';
import { webPage } from './lib/webPage';

/** Clicks first: focusing a number field removes its separators, which would undo the selection. */
async function enter(page: Page, name: string, text: string) {
  await field(page, name).click();
  await field(page, name).fill(text);
}

async function pick(page: Page, files: PickedFile[]) {
  await pickFiles(page, /^사진 추가/, files);
  await expect(page.getByRole('button', { name: /^사진 추가 [1-9]/ })).toBeVisible();
}

const expectForm = (page: Page) =>
  expect(page.getByRole('heading', { name: '상품 거래' })).toBeVisible();

const TITLE = '숲길 2인용 텐트';
const listed = ({ world }: Service) => world.products.filter(({ title }) => title === TITLE);

test('a photo that is picked again is not added a second time', { tag: '@native' }, async ({
  app,
  page,
  service,
}) => {
  const files = await tentPhotos(page, service, 3);
  await app.openAs(ME, linkTo('secondupload'));
  await expectForm(page);
  await pick(page, files.slice(0, 2));
  await pickFiles(page, /^사진 추가/, files.slice(1));
  await expect(control(page, /^사진 추가 [^2]/)).toHaveAccessibleName('사진 추가 3/10');
});

/** Fills in all required fields. */
async function fillIn(page: Page, service: Service, count = 2) {
  await expectForm(page);
  await pick(page, await tentPhotos(page, service, count));
  await field(page, '상품명').fill(TITLE);
  await press(page, '캠핑 > 텐트');
  await field(page, '설명').fill('작년에 사서 세 번 썼어요.');
  await enter(page, '판매가격', '120000');
}

const expectPublished = (page: Page) =>
  expect(page.getByText("'성수동1가'로 상품 등록이 완료되었습니다")).toBeVisible();

test('a new product appears in the store, with the chosen one of five photos as its cover', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await press(page, '스토어', 'tab');
  await press(page, '글쓰기');
  await expectForm(page);
  await press(page, '등록하기');
  await expect(page.getByText('필수항목을 입력해주세요')).toBeVisible();
  await app.screenshot('selling-missing');
  await fillIn(page, service, 5);
  await control(page, '사진 3').dblclick();
  await app.screenshot('selling-filled');
  await press(page, '등록하기');
  await expectPublished(page);
  await app.screenshot('selling-done');

  const [product, ...others] = listed(service);
  expect(others).toEqual([]);
  const heights = await page.evaluate(
    async (addresses) => {
      const heightOf = async (address: string) =>
        (await createImageBitmap(await (await fetch(address)).blob())).height;
      return Promise.all(addresses.map(heightOf));
    },
    product?.images.map(({ url }) => url) ?? [],
  );
  expect(heights).toEqual([380, 400, 390, 370, 360]);
  await press(page, '뒤로');
  await expect(page.getByRole('button', { name: new RegExp(TITLE) }).first()).toBeVisible();
});

test('Korean typed into the middle of a title keeps its place, also when submitted at once', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, linkTo('secondupload'));
  await fillIn(page, service);
  const title = field(page, '상품명');
  await title.fill('숲길 텐트');
  await title.press('Home');
  for (const _ of '숲길 ') await title.press('ArrowRight');
  const keyboard = await page.context().newCDPSession(page);
  for (const text of ['ㄷ', '도', '돔', '돔ㅎ', '돔혀', '돔형']) {
    await keyboard.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    });
    // Long enough for the form to process the input.
    await page.waitForTimeout(150);
  }
  await keyboard.send('Input.insertText', { text: '돔형' });
  await page.keyboard.type(' 4인');
  await press(page, '등록하기');
  await expectPublished(page);
  expect(service.world.products.map(({ title }) => title)).toContain('숲길 돔형 4인텐트');
});

// Only phones have a keyboard, which moves the button into the scrolled form.
test('a swipe that begins on the button below the form only scrolls it', {
  tag: ['@android', '@ios'],
}, async ({ app, page, service }) => {
  await app.openAs(ME, linkTo('secondupload'));
  await fillIn(page, service);
  const button = control(page, '등록하기');
  await button.click({ trial: true });
  const [x, y] = await centerOf(button);
  await swipe(page, [[x, y]], [[x, y + 100]]);
  await enter(page, '판매가격', '130000');
  await press(page, '등록하기');
  await expectPublished(page);
  expect(listed(service).map(({ price }) => price)).toEqual([130_000]);
});

/** Opens the form for editing from the page of the user's own product. */
async function openEdit(page: Page, product: Product) {
  await expect(page.getByRole('heading', { name: product.title }).last()).toBeVisible();
  await openMenu(page);
  await press(page, '게시물 수정하기');
  await expect(field(page, '상품명')).toHaveValue(product.title);
}

test('a suggested category appears without moving the fields below it', async ({
  app,
  page,
  service,
}) => {
  const proposal = 'POST /v3/recommendations/categories';
  service.next(proposal, { hold: true });
  await app.openAs(ME, linkTo('secondupload'));
  await expectForm(page);
  await field(page, '상품명').fill(TITLE);
  await expect.poll(() => service.requests(proposal)).toHaveLength(1);
  const grade = page.getByText('상품상태').locator('visible=true').last();
  const place = await grade.boundingBox();
  await service.release();
  await expect(control(page, '캠핑 > 텐트')).toBeVisible();
  expect(await grade.boundingBox()).toEqual(place);
});

test('editing one photo and the price leaves everything else unchanged', async ({
  app,
  page,
  service,
}) => {
  const product = found(
    service.world.products.find(
      ({ sellerId, images, location, delivery_fee }) =>
        sellerId === ME && images.length > 1 && location?.road_address && delivery_fee,
    ),
  );
  const before = structuredClone(product);
  await app.openAs(ME, linkTo(`goods/${product.id}`));
  await openEdit(page, product);
  // Grey until something has changed.
  await expect(control(page, '등록하기')).toHaveCSS('background-color', 'rgb(225, 225, 225)');
  await app.screenshot('editing');
  await press(page, '사진 1 삭제');
  await page.getByText(/^판매가격/).click();
  await expect(field(page, '판매가격')).toBeFocused();
  await enter(page, '판매가격', '₩ 55,000');
  // The change is saved although the response is lost.
  service.next('PUT /v3/stores/products/*', { status: 504, isDone: true });
  await press(page, '완료');
  await expect(page.getByText('55,000원').locator('visible=true').first()).toBeVisible();

  const { images, price, previous_price, view_count, options, ...rest } = before;
  expect(product).toMatchObject({ ...rest, price: 55_000, images: images.slice(1) });
});

test("a product disappears from a category's list when its category is changed", async ({
  app,
  page,
  service,
}) => {
  const product = found(
    service.world.products.findLast(
      ({ sellerId, categories }) => sellerId === ME && categories?.[0]?.name === '스노보드',
    ),
  );
  Object.assign(product, { title: '스노보드 고글', registered_at: service.world.now() });
  const { activity, categories } = product;
  await app.openAs(
    ME,
    linkTo(`secondlist?activity=${activity?.id}&category=${categories?.[0]?.id}`),
  );
  const row = page.locator('#store').getByRole('link', { name: /^스노보드 고글, / });
  await row.click();
  await openEdit(page, product);
  await press(page, /^카테고리/);
  await press(page, '고글/보호대', 'radio');
  await press(page, '완료');
  await expect(page.getByText('스키/보드 > 고글/보호대').locator('visible=true')).toBeVisible();
  await press(page, '뒤로');
  await expect(page.locator('#store').getByRole('link').first()).toBeVisible();
  await expect(row).toHaveCount(0);
});

test('a business edits the title of a sold-out product, whose options are kept', async ({
  app,
  page,
  service,
}) => {
  const { products, members } = service.world;
  const seller = members.find(({ info }) => info.vendor);
  const product = found(
    products.find(({ sellerId, options = [] }) => sellerId === seller?.id && options.length > 2),
  );
  const options = product.options?.map((option) => ({ ...option, stock: 0 }));
  Object.assign(product, { options, stock: 0 });
  await app.openAs(seller?.id, linkTo(`goods/${product.id}`));
  await openEdit(page, product);
  await field(page, '상품명').fill('고친 이름');
  await press(page, '개별 수량 입력');
  await expect(page.getByRole('textbox', { name: / 수량$/ })).toHaveCount(0);
  await app.screenshot('editing-business');
  await press(page, '완료');
  await expect(page.getByRole('heading', { name: '고친 이름' }).last()).toBeVisible();
  const titles = (held: Product['options']) => held?.map(({ unit }) => unit?.options?.[0]?.title);
  expect(titles(product.options)).toEqual(titles(options));
});

test('after a network error the seller submits again, and the product is created once', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs(ME, linkTo('secondupload'));
  await fillIn(page, service);
  await page.route('**/v1/images', (route) => route.abort(), { times: 1 });
  await press(page, '등록하기');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(field(page, '상품명')).toHaveValue(TITLE);

  // The product is created, but the response is lost and the check after it fails.
  let isOffline = false;
  await page.route('**/v3/stores/products', async (route) => {
    await route.fetch();
    isOffline = true;
    await route.abort();
  });
  await page.route('**/all-products*', (route) => (isOffline ? route.abort() : route.continue()));
  await expect(page.getByText('실패하였습니다')).toBeHidden();
  await press(page, '등록하기');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  const [product, ...others] = listed(service) as [Product, ...Product[]];
  expect(others).toEqual([]);

  // Somebody buys it before the seller tries again.
  moveOrder(service.world, draftOrder(service.world, product, 61), 'paid');
  isOffline = false;
  await enter(page, '판매가격', '110000');
  await press(page, '등록하기');
  await expectPublished(page);
  expect(listed(service)).toMatchObject([{ price: 110_000, stock: 0 }]);
});

test('a gateway timeout creates one product, also when the form is closed', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs(ME, linkTo('secondupload'));
  await fillIn(page, service);
  service.next('POST /v3/stores/products', { status: 504, isDone: true });
  service.next('GET *all-products', { status: 504 });
  await press(page, '등록하기');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await press(page, '닫기');
  await press(page, '네, 삭제할게요');
  // The product exists nevertheless, so the seller is told.
  await expectPublished(page);
  await expect(field(page, '상품명')).toBeHidden();
  expect(listed(service)).toHaveLength(1);
});

test('closing the form cancels a product until its request is sent; later it is created anyway', async ({
  app,
  page,
  service,
}) => {
  const hold = async (path: string) => {
    service.next(path, { hold: true });
    await press(page, '등록하기');
    await expect.poll(() => service.requests(path).length).toBe(1);
  };
  await app.openAs(ME, linkTo('secondupload'));
  await fillIn(page, service);
  await hold('POST /v1/images');
  await app.screenshot('selling-sending');
  await press(page, '닫기');
  await expect(page.getByRole('button', { name: '네, 삭제할게요' })).toBeVisible();
  // The photos are uploaded while the confirmation is still open, so the product must wait.
  await service.release();
  await press(page, '네, 삭제할게요');
  await expect(field(page, '상품명')).toBeHidden();
  expect(service.requests('POST /v3/stores/products')).toEqual([]);

  await app.openLink('secondupload');
  await fillIn(page, service);
  await hold('POST /v3/stores/products');
  await press(page, '닫기');
  await press(page, '네, 삭제할게요');
  await expect(field(page, '상품명')).toBeHidden();
  await service.release();
  await expectPublished(page);
  expect(listed(service)).toHaveLength(1);
});

test('a page opened while a product is being created stays open, and the form closes', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, linkTo('secondupload'));
  await fillIn(page, service);
  service.next('POST /v3/stores/products', { hold: true });
  await press(page, '등록하기');
  await expect.poll(() => service.requests('POST /v3/stores/products').length).toBe(1);
  const { id, title } = service.world.products.at(-1) as Product;
  await app.openLink(`goods/${id}`);
  const other = page.getByRole('heading', { name: title });
  await expect(other).toBeVisible();
  await service.release();
  await expectPublished(page);
  await expect(other).toBeVisible();
  await press(page, '뒤로');
  await expect(page.getByRole('tab', { name: '홈' })).toBeInViewport();
  await expect(field(page, '상품명')).toHaveCount(0);
});

test('invalid input is reported, and after its correction the product is created once', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  // On a small phone most fields are outside the visible part of the form.
  await page.setViewportSize({ width: 320, height: 568 });
  await app.openAs(ME, linkTo('secondupload'));
  await fillIn(page, service);
  const broken = { name: 'a.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('no photo') };
  // A desktop browser allows choosing files that are not images.
  const receipt = { name: 'receipt.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF') };
  const [, , third] = (await tentPhotos(page, service, 3)) as [PickedFile, PickedFile, PickedFile];
  await pick(page, [broken, receipt, third]);
  await expect(page.getByText('열 수 없는 사진은 담지 못했습니다')).toBeVisible();
  await app.screenshot('selling-broken');
  await press(page, '확인');
  await expect(page.getByRole('button', { name: '사진 추가 3/10' })).toBeVisible();

  const stock = field(page, '판매수량');
  await enter(page, '판매수량', '0');
  await enter(page, '상품명', TITLE);
  await expect(stock).not.toBeInViewport();
  await press(page, '등록하기');
  await expect(page.getByText('필수항목을 입력해주세요')).toBeVisible();
  await expect(stock).toBeInViewport({ ratio: 1 });
  await enter(page, '판매수량', '1');

  const one = { data: { result: [{ image_id: 1 }] } };
  service.next('POST /v1/images', { status: 201, body: one });
  await press(page, '등록하기');
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  expect(service.requests('POST /v3/stores/products')).toEqual([]);

  // The form has become longer since its positions were first measured.
  await enter(page, '영상공유', 'example.com');
  await enter(page, '상품명', TITLE);
  await expect(field(page, '영상공유')).not.toBeInViewport();
  await press(page, '등록하기');
  await expect(page.getByText('정확한 YouTube URL 주소를 입력해주세요')).toBeVisible();
  await expect(field(page, '영상공유')).toBeInViewport({ ratio: 1 });

  await mockVideoSite(page);
  await enter(page, '영상공유', 'https://youtu.be/tent');
  await expect(webPage(page).getByText('tent muted')).toBeVisible();
  await enter(page, '영상공유', '텐트 치는 법 https://youtu.be/tent?t=30');
  await page.getByRole('button', { name: '완료', exact: true }).dblclick();
  await expectPublished(page);
  expect(listed(service)).toHaveLength(1);
});

test('the guide of the form for a product can be swiped, and opens again', {
  tag: '@native',
}, async ({ app, page }) => {
  await app.openAs(ME, linkTo('secondupload'));
  await expectForm(page);
  await press(page, '등록 가이드');
  // Until the guide has slid in, a swipe would miss it.
  await page.getByText('명심해 주세요').click({ trial: true });
  for (const tip of ['명심해 주세요', '포함해 주세요', '도움이 돼요', '피해주세요']) {
    await expect(page.getByText(tip)).toBeInViewport({ ratio: 1 });
    await app.screenshot(`guide-${tip}`);
    await swipe(page, [[340, 420]], [[40, 420]]);
  }
  await page.keyboard.press('Escape');
  await press(page, '등록 가이드');
});

test('category, size, delivery fee and place open from the form for a product', {
  tag: '@native',
}, async ({ app, page, service }) => {
  // On a slow machine the app gives the first request up, and repeats it.
  app.allowErrors();
  service.next('GET /v3/brands', { hold: true, times: 2 });
  await app.openAs(ME, linkTo('secondupload'));
  await expectForm(page);
  await press(page, /^카테고리/);
  await press(page, '등산');
  await app.screenshot('selling-category');
  await press(page, '의류', 'radio');
  await press(page, /^브랜드/);
  await expect(page.getByRole('progressbar').locator('visible=true')).toBeVisible();
  await service.release();
  await app.screenshot('selling-brand');
  await press(page, '솔기어', 'radio');
  await press(page, 'M', 'checkbox');
  await app.screenshot('selling-size');
  // This sheet has no button: it closes by dragging it down.
  await swipe(page, [[195, 600]], [[195, 800]]);
  await expect(page.getByRole('button', { name: '사이즈 M' })).toBeVisible();
  // Simulates an open keyboard, which makes the browser's window smaller.
  const whole = page.viewportSize() ?? { width: 0, height: 0 };
  await page.setViewportSize({ ...whole, height: 360 });
  await press(page, '배송비별도', 'radio');
  await page.getByText(/편의점택배/).click({ trial: true });
  await page.setViewportSize(whole);
  await enter(page, '배송비', '3500');
  await app.screenshot('selling-fee');
  await press(page, '적용하기');
  await expect(page.getByText('3,500원')).toBeVisible();
  await press(page, '배송비포함', 'radio');
  await press(page, '배송비 수정');
  await press(page, '적용하기');
  await expect(control(page, '배송비별도', 'radio')).toBeChecked();
  await press(page, /^거래\/체험장소/);
  await page.getByPlaceholder('게시글의 위치를 검색해주세요').fill('한강공원');
  await press(page, /뚝섬한강공원/);
  await expect(page.getByText('뚝섬한강공원')).toBeVisible();
  await app.screenshot('selling-options');
  await press(page, '활동지역 바꾸기');
  await page.context().grantPermissions(['geolocation']);
  await page.context().setGeolocation({ latitude: 37.556, longitude: 126.901 });
  await press(page, '네, 변경할게요');
  await press(page, /망원동$/, 'radio');
  await expect(page.getByText('망원동', { exact: true })).toBeVisible();
  await app.screenshot('selling-area');

  const [photo] = (await tentPhotos(page, service, 1)) as [PickedFile];
  const broken = { name: 'broken.jpg', mimeType: 'image/jpeg', buffer: Buffer.from('broken') };
  await pick(page, [broken, photo]);
  // iPhones show no alert while their photo picker slides away.
  await expect(page.getByText('열 수 없는 사진은 담지 못했습니다')).toBeVisible();
  await press(page, '확인');
  await pick(
    page,
    Array.from({ length: 9 }, (_, place) => ({ ...photo, name: `${place}.jpg` })),
  );
  await press(page, '사진 추가 10/10');
  await expect(page.getByText('이미지는 최대 10장까지 선택할 수 있어요')).toBeVisible();
  expect(service.requests('POST /v3/stores/products')).toEqual([]);
});
