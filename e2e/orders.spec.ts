import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { draftOrder, moveOrder } from '../service/world/trade';
import type { StoredOrder } from '../service/world/types';
import { expect, otherPhone, test } from './lib/fixtures';
import { tapTwice } from './lib/gestures';
import { chatOfOrder, openOrder, orderChatLink, orderOf } from './lib/orders';
import { byId, found, ME } from './lib/records';
import {
  control,
  expectNoText,
  expectText,
  field,
  moveClock,
  press,
  setAppVisibility,
} from './lib/screen';

const paymentsOf = (service: Service, step: string) =>
  service
    .requests(`POST /v3/payments/orders/*/${step}`)
    .filter(({ status }) => status === 200)
    .map(({ body }) => body);

/** Goes from a chat to its order, and fills in a request to cancel it. */
async function fillCancellation(page: Page) {
  await press(page, '주문내역보기');
  await press(page, '거래취소');
  await press(page, /^취소사유/);
  await page.getByRole('radio', { name: '마음이 바뀌었어요' }).click();
  await field(page, '메시지를 남겨주세요').fill('날짜가 안 맞아요');
  await press(page, '거래 취소하기');
}

test('a seller without a bank account is asked to add one, and the sale is approved once', async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'sellerId', 'paid');
  const me = service.world.member(ME);
  const [home] = me.addresses;
  order.delivery_address = { ...home, is_used: true } as typeof home;
  me.accounts = [];
  // The service may send the phone number as a JSON number.
  Object.assign(me.info, { is_verified: false, mobile: Number(me.info.mobile) });
  await app.openAs(ME, orderChatLink(service, order));
  await press(page, '판매 승인/거절하기');
  await press(page, '판매 승인하기');
  await app.screenshot('order-approve');
  // The notice that follows the question needs a tap of its own.
  await tapTwice(page, control(page, '네, 거래할게요'));
  await press(page, '확인');

  await field(page, '이름').fill('고라니');
  // A tap on a filled field selects its text, so typing replaces it.
  // The last digit comes before the app has moved the focus.
  await field(page, '생년월일 6자리').fill('8001012');
  const gender = field(page, '주민등록번호 뒷자리 첫 숫자');
  await expect(gender).toBeFocused();
  await expect(gender).toHaveValue('2');
  await field(page, '생년월일 6자리').click();
  await page.keyboard.type('9001011', { delay: 100 });
  await expect(field(page, '생년월일 6자리')).toHaveValue('900101');
  await expect(gender).toHaveValue('1');
  await press(page, /^통신사/);
  await press(page, 'KT 알뜰폰');
  await page.setViewportSize({ width: 320, height: 568 });
  await press(page, '인증번호 요청');
  await expect(control(page, '인증번호 확인')).toBeInViewport({ ratio: 1 });
  app.allowErrors();
  await field(page, '인증번호').fill('000000');
  await press(page, '인증번호 확인');
  await expect(page.getByText('인증번호를 다시 입력해주세요')).toBeVisible();
  await expect(page.getByText('인증번호를 문자로 보냈어요')).toBeHidden();
  await app.screenshot('identity');
  // A response about the previous code must not affect the code typed since.
  await page.keyboard.type('111111');
  await expect(field(page, '인증번호')).toHaveValue('111111');
  service.next('POST */confirm', { hold: true });
  await press(page, '인증번호 확인');
  await field(page, '인증번호').fill(service.code(1012345678) ?? '');
  const refusal = page.waitForResponse(/\/confirm$/);
  await service.release();
  await refusal;
  service.next('POST */confirm', { isDone: true });
  await press(page, '인증번호 확인');

  await field(page, '예금주').fill('고라니');
  await press(page, '은행선택');
  await app.screenshot('banks');
  await press(page, '카카오뱅크');
  await field(page, '계좌번호').fill('3333-01-2345678');
  await app.screenshot('account-form');
  await press(page, '등록하기');
  // The app returns to the chat from which the order was opened.
  await expect(page.getByPlaceholder('메시지를 입력해주세요')).toBeVisible();
  expect(paymentsOf(service, 'approve')).toEqual([{ payment_id: order.payment_id }]);
  expect(order.order_status).toBe('approved');
  await app.screenshot('order-approved-chat');
  await press(page, '주문내역보기');
  await expectText(page, new RegExp(order.delivery_address?.detailed_address ?? ' '));
  await expect(page.getByText('최근', { exact: true })).toBeHidden();
});

test('a cancellation that was accepted before the app noticed the lost response is not reported as failed', async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'buyerId', 'paid');
  await app.openAs(ME, orderChatLink(service, order));
  await fillCancellation(page);
  app.allowErrors();
  service.next('POST */cancel/request', { hold: true, drop: true });
  await press(page, '네, 취소할게요');
  await expect.poll(() => order.order_status).toBe('cancel_requested');
  service.moveOrder(order.order_number, 'refund_pending');
  await service.release();
  await expect(page.getByText('환불정보')).toBeVisible();
  // The browser has sent the request again, which the service refuses.
  await expectNoText(page, '접근할 수 없습니다');
});

test('a step that comes too late says that the other party wants to cancel', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  /** The other party asks while the user's page isn't told of it. */
  const requestFrom = (order: StoredOrder, id: number) => {
    order.cancel = { cancel_user_id: id, cancel_reason_id: 1, cancel_reason_text: '' };
    order.order_status = 'cancel_requested';
    return `${service.world.member(id).info.nickname}님이 거래취소요청을 하였습니다`;
  };
  const bought = orderOf(service, 'buyerId', 'paid');
  await app.openAs(ME, orderChatLink(service, bought));
  await fillCancellation(page);
  const sellersRequest = requestFrom(bought, bought.sellerId);
  await press(page, '네, 취소할게요');
  await expectText(page, sellersRequest);
  await expect(control(page, '거래 취소 수락')).toBeVisible();

  const sold = orderOf(service, 'sellerId', 'paid');
  await app.openLink(`message/${chatOfOrder(service, sold)}`);
  await press(page, '판매 승인/거절하기');
  await press(page, '판매 승인하기');
  const buyersRequest = requestFrom(sold, sold.buyerId);
  await press(page, '네, 거래할게요');
  await expectText(page, buyersRequest);
  await expect(control(page, '거래 취소 수락')).toBeVisible();
});

test('a cancellation request is declined, sent again and accepted', async ({
  app,
  browser,
  page,
  service,
}) => {
  const order = orderOf(service, 'buyerId', 'paid');
  // Some orders have no payment id.
  order.payment_id = '';
  const chat = orderChatLink(service, order);
  await app.openAs(ME, chat);
  const seller = await otherPhone(browser, service, order.sellerId, chat);
  const requestCancellation = async () => {
    await press(page, '주문내역보기');
    await control(page, '거래취소').dblclick();
    await press(page, '거래 취소하기');
    await expect(page.getByText('모든 정보를 입력해주세요')).toBeVisible();
    await press(page, /^취소사유/);
    await page.getByRole('radio', { name: '마음이 바뀌었어요' }).click();
    await field(page, '메시지를 남겨주세요').fill('날짜가\n\n\n\n안 맞아요  ');
    await app.screenshot('order-cancel');
    await press(page, '거래 취소하기');
    await press(page, '네, 취소할게요');
    // The order shows the request at once.
    await expect(page.getByText('거래 취소 요청 수락 시 거래가 취소됩니다')).toBeVisible();
    await press(page, '뒤로');
  };
  await requestCancellation();
  expect(order.cancel?.cancel_reason_text).toBe('날짜가\n\n안 맞아요');
  await press(seller, '주문내역보기');
  await press(seller, '거래 취소 요청 거절');
  await expect.poll(() => order.order_status).toBe('paid');

  await requestCancellation();
  await press(seller, '주문내역보기');
  await press(seller, '거래 취소 수락');
  await expect(seller.getByPlaceholder('메시지를 입력해주세요')).toBeVisible();
  expect(order.order_status).toBe('refund_pending');
  await press(page, '주문 확인하기');
  await expect(page.getByText('환불정보')).toBeVisible();
});

test('the whole product row above an order opens the product', async ({ app, page, service }) => {
  const order = orderOf(service, 'buyerId', 'paid');
  await app.openAs(ME, orderChatLink(service, order));
  await press(page, '주문내역보기');
  await expectText(page, '거래정보');
  // A forced click, since the row's link covers the text.
  const state = page.getByText('결제완료', { exact: true }).locator('visible=true').first();
  await state.click({ force: true });
  await expect(page.getByRole('button', { name: '공유하기' })).toBeVisible();
});

test('the delivery address can be changed until the seller approves', async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'buyerId', 'paid');
  const [known] = service.world.member(ME).addresses;
  const other = { ...known, id: 77, name: '회사', detailed_address: '7층', is_used: false };
  service.world.member(ME).addresses.push(other as never);
  await app.openAs(ME, orderChatLink(service, order));
  await press(page, '주문내역보기');
  await press(page, /변경$/);
  // A stale response with the old address arrives after the change.
  service.next('GET /v3/payments/orders/*', { hold: true });
  await press(page, '뒤로');
  await press(page, /변경$/);
  await page.getByRole('radio', { name: /^회사/ }).click();
  await expectText(page, '거래정보');
  await service.release();
  await page.waitForTimeout(300);
  await expect(page.getByText(/7층/).locator('visible=true')).toBeVisible();
  await expect(page.getByText('거래정보')).toBeVisible();
  expect(order.delivery_address?.name).toBe('회사');

  // A wrong choice can be corrected while its request is in flight.
  await press(page, /변경$/);
  service.next('PUT *delivery-address', { hold: true });
  await page.getByRole('radio', { name: /^고라니/ }).click();
  await expect.poll(() => order.delivery_address?.name).toBe('고라니');
  await page.getByRole('radio', { name: /^회사/ }).click();
  await service.release();
  await expectText(page, '거래정보');
  expect(order.delivery_address?.name).toBe('회사');

  // Editing the chosen address also updates the order.
  await press(page, /변경$/);
  await expect(page.getByRole('radio', { name: /^회사/ })).toBeChecked();
  await press(page, '회사 변경');
  await field(page, '상세주소').fill('8층 왼쪽');
  await press(page, '등록하기');
  await expect(page.getByText(/8층 왼쪽/).locator('visible=true')).toBeVisible();
  await expectText(page, '거래정보');
  expect(order.delivery_address?.detailed_address).toBe('8층 왼쪽');

  // The seller approves before the buyer's next change.
  await press(page, /변경$/);
  service.moveOrder(order.order_number, 'approved');
  app.allowErrors();
  await page.getByRole('radio', { name: /^고라니/ }).click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await expect(page.getByRole('button', { name: '구매 확정하기' })).toBeVisible();
  await expect(page.getByRole('button', { name: /변경$/ })).toBeHidden();
  expect(order.delivery_address?.name).toBe('회사');
});

test('a purchase is confirmed once although the response is lost and another phone confirms it, too', async ({
  app,
  browser,
  page,
  service,
}) => {
  const order = orderOf(service, 'buyerId', 'approved');
  const chat = orderChatLink(service, order);
  await app.openAs(ME, chat);
  const second = await otherPhone(browser, service, ME, chat);
  for (const phone of [page, second]) {
    await openOrder(phone);
    await press(phone, '구매 확정하기');
  }
  app.allowErrors();
  service.next('POST /v3/payments/orders/*/confirm', { drop: true, times: 3 });
  await press(page, '네, 수령했어요');
  await expect(page.getByPlaceholder('메시지를 입력해주세요')).toBeVisible();
  await expectNoText(page, '실패하였습니다');
  await press(second, '네, 수령했어요');
  await expect(second.getByPlaceholder('메시지를 입력해주세요')).toBeVisible();
  const confirmations = service.world.rooms
    .flatMap(({ messages }) => messages)
    .filter(
      ({ type, args }) =>
        type === 'chat_system_message_order_confirmed' &&
        args?.order?.order_number === order.order_number,
    );
  expect(confirmations).toHaveLength(1);
});

test('a purchase whose confirmation got no response counts as confirmed, also after a look at another app', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, orderChatLink(service, orderOf(service, 'buyerId', 'approved')));
  await openOrder(page);
  await press(page, '구매 확정하기');
  app.allowErrors();
  // Chromium repeats it on each connection that it has used before, which are up to six.
  service.next('POST /v3/payments/orders/*/confirm', { drop: true, times: 7 });
  // The order is still being checked when the app returns to the foreground.
  service.next('GET /v3/payments/orders/*', { hold: true, times: 3 });
  const lost = page.waitForEvent('requestfailed', (request) => /confirm$/.test(request.url()));
  await press(page, '네, 수령했어요');
  await lost;
  await setAppVisibility(page, 'hidden');
  await setAppVisibility(page, 'visible');
  await service.release();
  await expect(page.getByPlaceholder('메시지를 입력해주세요')).toBeVisible();
  await expectNoText(page, '실패하였습니다');
});

test('an order stays open when a step fails and reloading the order fails as well', async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'buyerId', 'approved');
  await app.openAs(ME, orderChatLink(service, order));
  await openOrder(page);
  app.allowErrors();
  const confirm = async () => {
    await press(page, '구매 확정하기');
    await press(page, '네, 수령했어요');
  };
  service.next('POST *confirm', { status: 500 });
  service.next('GET /v3/payments/orders/*', { status: 500 });
  await confirm();
  await expectText(page, '실패하였습니다');
  await expect(page.getByText('거래정보')).toBeVisible();

  // The error of the last attempt is hidden during the next one.
  service.next('POST *confirm', { hold: true });
  await confirm();
  await expect(page.getByRole('progressbar').locator('visible=true')).toBeVisible();
  await expectNoText(page, '실패하였습니다');
  await app.screenshot('order-confirming');
  await service.release();
  await expect(page.getByPlaceholder('메시지를 입력해주세요')).toBeVisible();
  expect(paymentsOf(service, 'confirm')).toHaveLength(1);
});

test('an open order updates when the seller approves, and when it is confirmed automatically', async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'buyerId', 'paid');
  await page.clock.install();
  await app.openAs(ME, orderChatLink(service, order));
  await press(page, '주문내역보기');
  await expect(page.getByText('결제금액')).toBeVisible();
  service.moveOrder(order.order_number, 'approved');
  await expect(control(page, '구매 확정하기')).toBeVisible();
  // After a week without an answer the purchase is confirmed automatically.
  const week = 7 * 86_400_000;
  await page.clock.setSystemTime(Date.now() + week);
  service.clock.move(week);
  await expectText(page, '거래 완료');
  await expect(control(page, '구매 확정하기')).toBeHidden();
});

test('an open reservation is replaced by the order once the buyer pays', async ({
  app,
  page,
  service,
}) => {
  const { world } = service;
  const order = found(
    world.orders.find(
      ({ sellerId, order_status }) => sellerId === ME && order_status === 'reserved',
    ),
  );
  const product = byId(world.products, order.productId);
  await app.openAs(ME, orderChatLink(service, order));
  await press(page, '주문내역보기');
  await expectText(page, '주문일시');
  app.allowErrors();
  moveOrder(world, draftOrder(world, product, order.buyerId), 'paid');
  await press(page, '판매 승인/거절하기');
  await expect(control(page, '판매 승인하기')).toBeVisible();
});

test("an order that was paid in the bank's app stops asking for the payment", async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'buyerId', 'ready');
  await app.openAs(ME, orderChatLink(service, order));
  await press(page, '주문내역보기');
  await expect(page.getByText('입금정보')).toBeVisible();
  await setAppVisibility(page, 'hidden');
  service.moveOrder(order.order_number, 'paid');
  // The access token has expired meanwhile, and its refresh takes long.
  service.next('POST /v3/authentications/tokens/refresh', { hold: true });
  await moveClock(page, 365 * 24);
  await setAppVisibility(page, 'visible');
  await expect(page.getByText('입금정보')).toBeHidden();
  await expect(page.getByText('결제금액')).toBeVisible();
});

test('an order shows a step that the other party takes while its page is opening', async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'buyerId', 'paid');
  const opened = page.waitForEvent('websocket');
  await app.openAs(ME, orderChatLink(service, order));
  const socket = await opened;
  service.next('GET /v3/payments/orders/*', { hold: true });
  await press(page, '주문내역보기');
  await expect.poll(() => service.requests('GET /v3/payments/orders/*')).toHaveLength(1);
  const isTold = socket.waitForEvent('framereceived', ({ payload }) =>
    String(payload).includes('"order_status":"approved"'),
  );
  service.moveOrder(order.order_number, 'approved');
  await isTold;
  await service.release();
  await expect(control(page, '구매 확정하기')).toBeVisible();
});

test('an order shows a step that the other party takes before the app has loaded its chats', async ({
  app,
  page,
  service,
}) => {
  const order = orderOf(service, 'buyerId', 'paid');
  const isApproved = () => expect.poll(() => order.order_status).toBe('approved');
  await page.routeWebSocket('**/ws/**', async (socket) => {
    await isApproved();
    socket.connectToServer();
  });
  await page.route('**/v3/chats/chatrooms?*', async (route) => {
    await isApproved();
    await route.continue();
  });
  await app.openAs(ME, orderChatLink(service, order));
  await openOrder(page);
  service.moveOrder(order.order_number, 'approved');
  await expect(control(page, '구매 확정하기')).toBeVisible();
});
