import type { Page } from '@playwright/test';
import type { StoredReview } from '../service/world/types';
import { pickFiles, shortVideo } from './lib/files';
import { expect, otherPhone, test } from './lib/fixtures';
import { chatOfOrder, openOrder, orderChatLink, orderOf } from './lib/orders';
import { ME } from './lib/records';
import { control, expectText, linkTo, press } from './lib/screen';

const written = (page: Page) => page.getByRole('textbox', { name: '거래 후기를 작성해주세요' });
const media = (page: Page) => page.getByRole('button', { name: /^(사진|동영상) \d$/ });

async function pickTwoPhotosAndAVideo(page: Page) {
  const photo = (x: number) =>
    page.screenshot({ type: 'jpeg', clip: { x, y: 0, width: 200, height: 300 } });
  const files = [
    { name: '1.jpg', mimeType: 'image/jpeg', buffer: await photo(0) },
    shortVideo,
    { name: '3.jpg', mimeType: 'image/jpeg', buffer: await photo(150) },
  ];
  await pickFiles(page, /^사진, 동영상 첨부/, files);
  await expect(media(page)).toHaveCount(3);
}

test('a buyer writes and edits a review with half stars, photos and a video, and the seller reads it', async ({
  app,
  browser,
  build,
  page,
  service,
}) => {
  const { world } = service;
  const order = orderOf(service, 'buyerId', 'approved');
  service.moveOrder(order.order_number, 'confirmed');
  const chat = `message/${chatOfOrder(service, order)}`;
  const review = () => world.reviews.find(({ orderNumber }) => orderNumber === order.order_number);

  // Requesting the review fails, since it is not written yet.
  app.allowErrors();
  await app.openAs(ME, linkTo(`goods/${order.productId}`));
  await expectText(page, '판매자 정보');
  await app.openLink(chat);
  await openOrder(page);
  await press(page, '후기 작성하기');
  await expectText(page, /거래는 어떠셨나요/);
  await press(page, '별 4개', 'radio');
  await press(page, '별 4개', 'radio');
  await expect(control(page, '별 3.5개', 'radio')).toBeChecked();
  await pickTwoPhotosAndAVideo(page);
  await written(page).fill('텐트가 새것 같아요.\n\n\n\n덕분에 첫 야영을 잘 다녀왔습니다.  ');
  await app.screenshot('review-write');
  await press(page, '뒤로');
  await expectText(page, /등록을 취소하시겠나요/);
  await press(page, '아니오');
  service.next('POST /reviews', { status: 500 });
  await press(page, '후기 보내기');
  await expectText(page, '실패하였습니다');
  service.next('POST /reviews', { isDone: true });
  await press(page, '후기 보내기');
  await expectText(page, '후기가 전달됐습니다');
  expect(review()).toMatchObject({
    rating: 3.5,
    content: '텐트가 새것 같아요.\n\n덕분에 첫 야영을 잘 다녀왔습니다.',
    revieweeId: order.sellerId,
    medias: [{ media_type: 0 }, { media_type: 1 }, { media_type: 0 }],
  });

  // A review by the seller must not replace the buyer's.
  world.reviews.push({
    ...(review() as StoredReview),
    id: world.newId(),
    rating: 1,
    content: '연락이 늦었어요',
    reviewerId: order.sellerId,
    revieweeId: ME,
  });
  const seller = await otherPhone(browser, service, order.sellerId, linkTo(chat));
  const read = async (stars: string, count: number) => {
    await press(seller, '후기 확인하기');
    await expectText(seller, /후기가 도착했어요/);
    await expect(seller.getByLabel(`별점 ${stars}`)).toBeVisible();
    await expectText(seller, /첫 야영/);
    await expect(media(seller)).toHaveCount(count);
    await expect(seller.getByRole('button', { name: '후기 보내기' })).toBeHidden();
  };
  await read('3.5', 3);
  await seller.screenshot({ path: 'dist/pictures/review-read.png' });
  await press(seller, '뒤로');

  // The chat still offers to write a review. Input from before the existing one has loaded is
  // discarded.
  await press(page, '뒤로');
  service.next('GET /v3/payments/orders/*/review-as-reviewer', { hold: true });
  await press(page, '후기 작성하기');
  await press(page, '별 2개', 'radio');
  await service.release();
  await expectText(page, /후기가 전달됐어요/);
  await press(page, '더보기');
  await press(page, '수정하기');
  await expect(written(page)).toBeFocused();
  if (build !== 'web') await expect(page.locator('#keyboard')).toBeVisible();
  const save = page.getByRole('button', { name: '후기 수정하기' });
  await expect(save).toBeDisabled();
  await press(page, '별 3.5개', 'radio');
  await press(page, '사진 1 삭제');
  await app.screenshot('review-edit');
  await save.dblclick();
  await expectText(page, '후기가 전달됐습니다');
  expect(review()).toMatchObject({ rating: 4, medias: [{ media_type: 1 }, { media_type: 0 }] });
  expect(service.requests('PUT /reviews/*')).toHaveLength(1);
  await read('4.0', 2);
  // The product page, open since the start, shows the review, too.
  await press(page, '뒤로');
  await expectText(page, '판매자 정보');
  await expectText(page, /첫 야영/);
});

test('a review whose response was lost is saved once, as the buyer has changed it since', async ({
  app,
  page,
  service,
}) => {
  const { reviews } = service.world;
  const order = orderOf(service, 'buyerId', 'approved');
  service.moveOrder(order.order_number, 'confirmed');
  app.allowErrors();
  await app.openAs(ME, orderChatLink(service, order));
  await openOrder(page);
  await press(page, '후기 작성하기');
  await press(page, '별 4개', 'radio');
  await written(page).fill('좋은 텐트예요');
  service.next('POST /reviews', { status: 504, isDone: true });
  service.next('GET *review-as-reviewer', { status: 504 });
  await press(page, '후기 보내기');
  await expectText(page, '실패하였습니다');
  await written(page).fill('좋은 텐트예요. 배송도 빨랐어요');
  await press(page, '후기 보내기');
  await expectText(page, '후기가 전달됐습니다');
  expect(reviews.filter(({ orderNumber }) => orderNumber === order.order_number)).toMatchObject([
    { rating: 4, content: '좋은 텐트예요. 배송도 빨랐어요' },
  ]);
});

test('a review that failed to load can be retried', async ({ app, page, service }) => {
  const review = service.world.reviews.find(({ revieweeId }) => revieweeId === ME);
  const message = `push_message_review_product_created&review_id=${review?.id}&product_id=${review?.productId}`;
  app.allowErrors();
  await page.route(`**/reviews/${review?.id}`, (route) => route.abort(), { times: 1 });
  await app.openAs(ME, `/?push=${message}`);
  await press(page, /다시 시도/);
  await expectText(page, review?.content ?? '');
  await expectText(page, /후기가 도착했어요/);
});
