import { expect, test } from './fixtures';
import { control, linkTo, press, said } from './screen';

test('a report of a product becomes one of its seller, and back', async ({
  app,
  page,
  service,
}) => {
  const product = service.world.products.find(({ sellerId }) => sellerId !== 1);
  const seller = service.world.member(product?.sellerId ?? -1).info.nickname ?? '';
  await app.openAs(1, linkTo(`goods/${product?.id}`));
  const openReport = async () => {
    await press(page, '더보기');
    await press(page, '게시물 신고하기');
    await said(page, `${seller}님의`);
  };
  await openReport();
  await expect(control(page, '제출하기')).toBeDisabled();
  await page.getByRole('radio').first().click();
  await press(page, '계정 신고');
  await said(page, /계정을 신고하는 이유/);
  await expect(control(page, '제출하기')).toBeDisabled();
  await press(page, '뒤로');
  await said(page, /게시물을 신고하는 이유/);

  await page.getByRole('radio').first().click();
  await press(page, '뒤로');
  await said(page, /신고를 취소하시겠나요/);
  await press(page, '아니오');
  service.next('POST /accounts/users/report-goods', { status: 500 });
  app.mayFail();
  await press(page, '제출하기');
  await said(page, '실패하였습니다');
  await press(page, '제출하기');
  await said(page, new RegExp(`^${seller}.*신고`));
  await expect(control(page, '제출하기')).toHaveCount(0);
  const sent = service.requests('POST /accounts/users/report-goods').map(({ body }) => body);
  expect(sent.at(-1)).toEqual({ target_goods_id: product?.id, template_id: expect.any(Number) });
});
