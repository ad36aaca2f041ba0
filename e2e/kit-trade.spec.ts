import { expect, test } from './lib/fixtures';

test('a long review can be expanded, and its pictures open full screen', async ({ app, page }) => {
  await app.open('/?gallery=Trade');
  const unfold = page.getByRole('button', { name: '더보기' });
  await expect(unfold).toHaveCount(1);
  await app.screenshot('trade');
  await unfold.click();
  await expect(page.getByRole('button', { name: '접기' })).toBeVisible();
  await app.screenshot('trade-review');
  await page.getByText('+5').click();
  await expect(page.getByRole('img', { name: '사진 4', exact: true })).toBeInViewport();
});

test('choosing another trade status reports the change', async ({ app, page }) => {
  await app.open('/?gallery=Trade');
  await page.getByRole('button', { name: '거래 상태 0' }).click();
  const now = page.getByRole('radio', { name: '판매중' });
  await expect(now).toBeChecked();
  await now.click();
  await app.screenshot('trade-status');
  await page.getByRole('radio', { name: '예약중' }).click();
  await expect(page.getByRole('button', { name: '거래 상태 1' })).toBeVisible();
  await expect(now).toBeHidden();

  await page.getByRole('button', { name: '안전결제 가이드' }).click();
  await expect(page.getByText('무엇인가요?')).toBeInViewport();
  await app.screenshot('trade-guide');
  await page.getByText('안전결제 시 참고해주세요!').scrollIntoViewIfNeeded();
  await app.screenshot('trade-guide-end');
  // The first button with this name is the sheet's backdrop.
  await page.getByRole('button', { name: '닫기' }).last().click();
  await expect(page.getByText('무엇인가요?')).toHaveCount(0);
});
