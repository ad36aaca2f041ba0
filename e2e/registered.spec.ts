import { expect, test } from './lib/fixtures';
import { orderChatLink, orderOf } from './lib/orders';
import { ME } from './lib/records';
import { control, expectText, field, linkTo, press } from './lib/screen';
import { webPage } from './lib/webPage';

test('a delivery address is found by the address search, edited and removed', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, linkTo('addresssetting'));
  await expect(page.getByText('301호')).toBeVisible();
  await app.screenshot('addresses');
  await press(page, '주소 추가');
  await field(page, '이름').fill('김산들⛺');
  await field(page, '휴대폰번호').fill('+82 10-2345-6789');
  await press(page, '주소');
  const search = webPage(page);
  await search.getByRole('searchbox').fill('망원 한빛');
  await app.screenshot('address-search');
  await search.getByRole('button', { name: /한빛아파트/ }).click();
  await expect(page.getByText(/한빛아파트\)$/)).toBeVisible();
  await expect(page.getByRole('button', { name: '등록하기' })).toBeDisabled();
  await field(page, '상세주소').fill('102동 1204호 ');
  await app.screenshot('address-form');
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
  await press(page, '뒤로');
  service.next('GET *delivery-address', { hold: true });
  await app.openLink('addresssetting');
  await press(page, '김산들 삭제');
  await press(page, '네, 삭제할게요');
  // The row stays until the response arrives; deleting it again sends no second request.
  await press(page, '김산들 삭제');
  await press(page, '네, 삭제할게요');
  await service.release();
  await expect(page.getByText(/관리실/)).toBeHidden();
  await press(page, '뒤로');
  expect(service.requests('DELETE *')).toHaveLength(1);
  expect(service.world.member(ME).addresses).toHaveLength(1);
});

test('an address that was deleted on another phone says so when it is edited', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  await app.openAs(ME, linkTo('addresssetting'));
  await press(page, /수정$/);
  await field(page, '상세주소').fill('101동 202호');
  service.world.member(ME).addresses = [];
  await press(page, '등록하기');
  await expectText(page, '배송지가 삭제되었습니다');
  await expect(field(page, '상세주소')).toHaveValue('101동 202호');
  await press(page, '닫기');
  await expectText(page, '배송지를 등록해주세요');
});

test('an address whose response was lost is saved once, also when its form is closed', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const { addresses } = service.world.member(ME);
  const before = addresses.length;
  const fillIn = async (name: string) => {
    await press(page, '주소 추가');
    await field(page, '이름').fill(name);
    await field(page, '휴대폰번호').fill('01023456789');
    await press(page, '주소');
    // Waits until the search has slid in: clicks in a moving frame miss their target.
    await control(page, '닫기').click({ trial: true });
    const search = webPage(page);
    await search.getByRole('searchbox').fill('망원 한빛');
    await search.getByRole('button', { name: /한빛아파트/ }).click();
    await field(page, '상세주소').fill('1층');
    service.next('POST *delivery-address', { status: 504, isDone: true });
    service.next('GET *delivery-address', { status: 504 });
    await press(page, '등록하기');
    await expect(page.getByText('실패하였습니다')).toBeVisible();
  };
  const expectAdded = () => expect(page.getByText('주소가 추가되었습니다')).toBeVisible();
  await app.openAs(ME, linkTo('addresssetting'));
  await expect(page.getByText('301호')).toBeVisible();
  await fillIn('집');
  await field(page, '상세주소').fill('2층');
  await press(page, '등록하기');
  await expectAdded();
  await expect(page.getByText(/2층/)).toBeVisible();

  await fillIn('회사');
  await press(page, '닫기');
  await expectAdded();
  await expect(page.getByText(/1층/)).toBeVisible();
  expect(addresses.length - before).toBe(2);
});

test('a member whose accounts can not be listed yet can add the first one', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  service.next('GET *bank-accounts', { status: 403, body: { code: 25307 }, times: 2 });
  await app.openAs();
  await press(page, '마이', 'tab');
  await press(page, '설정');
  await press(page, '계좌 관리');
  await press(page, '등록된 계좌가 없습니다');
  await expect(field(page, '계좌번호')).toBeVisible();
});

test('a seller changes the bank account to which a sale is paid out', async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'sellerId', 'paid');
  await app.openAs(ME, orderChatLink(service, order));
  await press(page, '판매 승인/거절하기');
  await press(page, /^정산계좌 신한은행/);
  await press(page, '계좌 추가');
  await field(page, '예금주').fill('고라니');
  await press(page, '은행선택');
  await press(page, '토스뱅크');
  await field(page, '계좌번호').fill('100012345678');
  service.next('POST /v3/payments/bank-accounts', { status: 403, body: { code: 25308 } });
  app.allowErrors();
  await press(page, '등록하기');
  await expect(page.getByText(/다른 계정에서 사용중입니다/)).toBeVisible();
  await press(page, '확인');
  // The account is registered, but the response is lost and reloading the list fails, too. The
  // seller chooses another bank, whose response is lost as well, and returns to the first one.
  service.next('POST *bank-accounts', { status: 504, isDone: true });
  service.next('GET *bank-accounts', { status: 504 });
  await press(page, '등록하기');
  await press(page, '확인');
  service.next('PUT *bank-accounts/*', { status: 504, isDone: true });
  await press(page, /^은행선택/);
  await press(page, '카카오뱅크');
  await press(page, '등록하기');
  await press(page, '확인');
  await press(page, /^은행선택/);
  await press(page, '토스뱅크');
  await press(page, '등록하기');
  await page.getByRole('radio', { name: /^토스뱅크/ }).click();
  await app.screenshot('accounts');
  service.next('POST *default', { hold: true });
  await control(page, '선택한 계좌로 적용하기').dblclick();
  await service.release();
  await expect(page.getByRole('button', { name: /^정산계좌 토스뱅크/ })).toBeVisible();
  expect(service.requests('POST *default')).toHaveLength(1);
});
