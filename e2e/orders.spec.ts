import { expect, test } from './fixtures';

test('every state of an order can be looked at from both sides', async ({ app, page }) => {
  await app.open('/?gallery=Order');
  for (const side of ['구매자', '판매자']) {
    await page.getByRole('radio', { name: side }).click();
    for (const state of ['ready', 'paid', 'settled', 'cancel_requested', 'refund_pending']) {
      await page.getByRole('radio', { name: state, exact: true }).click();
      await expect(page.getByText('거래정보')).toBeVisible();
      await app.picture(`order-${state}-${side === '구매자' ? 'buyer' : 'seller'}`);
    }
  }
});
