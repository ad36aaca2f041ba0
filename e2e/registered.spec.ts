import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const addresses = 'duzuvarirared://addresssetting';
const press = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).locator('visible=true').last().click();
const field = (page: Page, name: string) =>
  page.getByRole('textbox', { name, exact: true }).locator('visible=true').last();

test('an address is found by its postal code, edited and removed', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(1, `/?link=${addresses}`);
  await expect(page.getByText('301호')).toBeVisible();
  await app.picture('addresses');
  await press(page, '주소 추가');
  await field(page, '이름').fill('김산들⛺');
  await field(page, '휴대폰번호').fill('010-2345-6789');
  await press(page, '주소');
  const search = page.frameLocator('iframe');
  await search.getByRole('searchbox').fill('망원 한빛');
  await app.picture('address-search');
  await search.getByRole('button', { name: /한빛아파트/ }).click();
  await expect(page.getByText(/한빛아파트\)$/)).toBeVisible();
  await expect(page.getByRole('button', { name: '등록하기' })).toBeDisabled();
  await field(page, '상세주소').fill('102동 1204호 ');
  await app.picture('address-form');
  await press(page, '등록하기');
  await expect(page.getByText('주소가 추가되었습니다')).toBeVisible();
  const [sent] = service.requests('POST /v3/accounts/users/1/delivery-address');
  expect(sent?.body).toMatchObject({
    name: '김산들',
    phone_number: '01023456789',
    detailed_address: '102동 1204호',
  });

  await press(page, '김산들 수정');
  await field(page, '상세주소').fill('관리실');
  await press(page, '등록하기');
  await expect(page.getByText(/관리실/)).toBeVisible();
  await press(page, '김산들 삭제');
  await press(page, '네, 삭제할게요');
  await expect(page.getByText(/관리실/)).toBeHidden();
  expect(service.world.member(1).addresses).toHaveLength(1);
});
