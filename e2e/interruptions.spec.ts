import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { roomAbout } from '../service/world/rooms';
import { draftOrder, moveOrder } from '../service/world/trade';
import type { Product } from '../service/world/types';
import {
  acceptTerms,
  chooseCard,
  findProductForSale,
  openCheckout,
  openGateway,
  payByTransfer,
  productLink,
} from './lib/buying';
import { bubble, dismissPinHint, messageInput, nameOf, sendMessage } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { allowNotifications, receivePush, shownTitles, tapNotification } from './lib/notifications';
import { chatOfOrder, orderOf } from './lib/orders';
import { byId, found, ME } from './lib/records';
import {
  control,
  expectText,
  field,
  home,
  linkTo,
  moveClock,
  openForm,
  openMenu,
  press,
} from './lib/screen';
import { webPage } from './lib/webPage';

// Push messages, links and remote configuration that arrive in the middle of a task.

const chatOf = ({ world }: Service, product: Product) => String(roomAbout(world, product, ME).id);
const visibleInput = (page: Page) => messageInput(page).locator('visible=true');

let count = 0;
/** Receives a push message of a product's chat. */
async function receiveMessage(page: Page, roomId: string) {
  count += 1;
  // The last message's notification stays until the app replaces it.
  const title = `새 메시지 ${count}`;
  await receivePush(page, String(count), title, {
    type: 'chat_message_product',
    room_id: roomId,
  });
  await expect.poll(() => shownTitles(page)).toEqual([title]);
}
async function openPushedChat(page: Page, roomId: string) {
  await receiveMessage(page, roomId);
  await tapNotification(page);
  await expect(visibleInput(page)).toBeEditable();
}

test('a tapped chat notification opens the chat above the checkout, which keeps its input', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  const roomId = chatOf(service, product);
  await allowNotifications(page);
  await app.openAs(ME, linkTo(`message/${roomId}`));
  await sendMessage(page, '오늘 결제할게요');
  await openCheckout(page);
  await chooseCard(page);
  await press(page, '일시불');
  await press(page, '3개월', 'radio');
  await acceptTerms(page);

  await openPushedChat(page, roomId);
  await expect(bubble(page, '오늘 결제할게요').locator('visible=true')).toBeVisible();
  await app.screenshot('interrupted-checkout-chat');
  await press(page, '뒤로');
  await expectText(page, '가나카드');
  await expectText(page, '3개월');
  await expect(control(page, '아래 내용에 모두 동의합니다', 'checkbox')).toBeChecked();
  await app.screenshot('interrupted-checkout');
  await press(page, '뒤로');
  await press(page, '뒤로');
  await expect(bubble(page, '오늘 결제할게요').locator('visible=true')).toBeVisible();
});

test('a cancellation reason that is being typed is kept when a tapped chat leads to its order', async ({
  app,
  page,
  service,
}) => {
  const roomId = chatOfOrder(service, orderOf(service, 'buyerId', 'paid'));
  await allowNotifications(page);
  await app.openAs(ME, linkTo(`message/${roomId}`));
  await press(page, '주문내역보기');
  await press(page, '거래취소');
  const reason = field(page, '메시지를 남겨주세요');
  await reason.fill('날짜가 안 맞아요');
  await openPushedChat(page, roomId);
  await press(page, '뒤로');
  await expect(reason).toHaveValue('날짜가 안 맞아요');
  await openPushedChat(page, roomId);
  await press(page, '주문내역보기');
  await expectText(page, '주문번호');
  await press(page, '뒤로');
  await press(page, '뒤로');
  await expect(reason).toHaveValue('날짜가 안 맞아요');
  // An empty form has nothing to keep, so it is closed when the chat opens.
  await reason.fill('');
  await openPushedChat(page, roomId);
  await expect(reason).toHaveCount(0);
});

/** Single items that the user sells, and that nobody has ordered yet. */
const ownProducts = ({ world }: Service) =>
  world.products.filter(
    ({ id, sellerId, status, stock }) =>
      sellerId === ME &&
      status === 0 &&
      stock === 1 &&
      !world.orders.some(({ productId }) => productId === id),
  );
/** A member pays for the product. Returns the id of their chat. */
function buy({ world }: Service, product: Product, buyerId: number): string {
  moveOrder(world, draftOrder(world, product, buyerId), 'paid');
  return String(roomAbout(world, product, buyerId).id);
}

test('an item that is bought while its form is open stays sold when the form is saved', async ({
  app,
  page,
  service,
}) => {
  const [product] = ownProducts(service) as [Product];
  await allowNotifications(page);
  await app.openAs(ME, productLink(product));
  await expect(control(page, product.title, 'heading')).toBeVisible();
  await openMenu(page);
  await press(page, '게시물 수정하기');
  await field(page, '설명').fill('손잡이가 튼튼해요');
  // The seller looks at the message about the payment, and at the product.
  await openPushedChat(page, buy(service, product, 61));
  await press(page, product.title, 'link');
  await expect(control(page, product.title, 'heading')).toBeVisible();
  await press(page, '뒤로');
  await press(page, '뒤로');
  await press(page, '완료');
  await expect.poll(() => product.content).toBe('손잡이가 튼튼해요');
  expect(product).toMatchObject({ status: 1, stock: 0 });
});

test('each of two orders leads back to the chat from which it was opened', async ({
  app,
  page,
  service,
}) => {
  const [one, other] = ownProducts(service) as [Product, Product];
  const [first, second] = [buy(service, one, 61), buy(service, other, 62)];
  await allowNotifications(page);
  await app.openAs(ME, linkTo(`message/${first}`));
  await press(page, '주문내역보기');
  await expectText(page, '주문번호');
  await openPushedChat(page, second);
  await press(page, '주문내역보기');
  await expectText(page, '주문번호');
  for (const buyerId of [62, 61]) {
    await press(page, '뒤로');
    await expect(control(page, nameOf(service, buyerId), 'heading')).toBeVisible();
    if (buyerId === 62) await press(page, '뒤로');
  }
});

test('a chat notification that is tapped during a payment opens after the order page is closed', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  await allowNotifications(page);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  await receiveMessage(page, chatOf(service, product));
  await tapNotification(page);
  await webPage(page).getByRole('button', { name: '결제 취소' }).click();
  await press(page, '확인');
  await press(page, '뒤로');
  await expectText(page, '거래방법 선택하기');
  await press(page, '다음');
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);

  await openGateway(page);
  await webPage(page).getByRole('button', { name: '결제하기' }).click();
  await expectText(page, '결제가 완료되었습니다');
  await press(page, '주문상세내역 확인하기');
  await expectText(page, '주문번호');
  await app.screenshot('interrupted-payment');
  await press(page, '뒤로');
  await expect(visibleInput(page)).toBeEditable();
  await press(page, '뒤로');
  await expect(control(page, product.title, 'heading')).toBeVisible();
});

test('the virtual account is shown again after a chat notification was followed', async ({
  app,
  context,
  page,
  service,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  const product = findProductForSale(service);
  await allowNotifications(page);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await payByTransfer(page);

  await openPushedChat(page, chatOf(service, product));
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, '뒤로');
  await press(page, '계좌 복사하기');
  await expectText(page, '계좌가 복사되었습니다');
  await app.screenshot('interrupted-account');
  await press(page, '닫기');
  await expect(control(page, product.title, 'heading')).toBeVisible();
});

test('a buyer who returns from a chat after the seller has cancelled is no longer asked for a transfer', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  await allowNotifications(page);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await payByTransfer(page);
  await openPushedChat(page, chatOf(service, product));
  const { order_number } = found(service.world.orders.at(-1));
  service.moveOrder(order_number, 'cancel_unpaid');
  await press(page, '뒤로');
  await expectText(page, order_number);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await press(page, '뒤로');
  await expect(control(page, product.title, 'heading')).toBeVisible();
});

test('a chat notification that is tapped while a finished purchase closes stays open', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  await allowNotifications(page);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await payByTransfer(page);
  await receiveMessage(page, chatOf(service, product));
  await press(page, '닫기');
  await tapNotification(page);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(visibleInput(page)).toBeEditable();
  await press(page, '뒤로');
  await expect(control(page, product.title, 'heading')).toBeVisible();
});

test('a checkout leads to the order if the same goods were bought from a chat above it', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  await allowNotifications(page);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await acceptTerms(page);
  await openPushedChat(page, chatOf(service, product));
  await openCheckout(page);
  await payByTransfer(page);
  await press(page, '닫기');
  await expect(visibleInput(page)).toBeEditable();
  await press(page, '뒤로');
  await expectText(page, '주문번호');
  await press(page, '뒤로');
  await expect(control(page, product.title, 'heading')).toBeVisible();
});

test('a new crew chat that is being described is kept when chat notifications are tapped', async ({
  app,
  page,
  service,
}) => {
  const roomId = chatOf(service, findProductForSale(service));
  await allowNotifications(page);
  await app.openAs(ME, linkTo(`message/${roomId}`));
  await expect(visibleInput(page)).toBeEditable();
  await app.openLink('crew/1?is_uploadcrewchat=true');
  const title = field(page, '제목을 입력해 주세요');
  await title.fill('토요일 번개');
  for (const _ of [1, 2]) {
    await openPushedChat(page, roomId);
    await expect(page.getByRole('dialog')).toHaveCount(0);
    await press(page, '뒤로');
    await expect(title).toHaveValue('토요일 번개');
  }
  await app.screenshot('interrupted-sheet');
});

test('a move to a tab asks before it discards a half-written message, also from a page above', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  await app.openAs(ME, linkTo(`message/${chatOf(service, product)}`));
  await visibleInput(page).fill('내일 봬요');
  await app.openLink('secondlist');
  await expectText(page, /^화면을 나가시겠나요/);
  await app.screenshot('interrupted-message');
  await press(page, '아니오');
  await press(page, product.title, 'link');
  await expect(control(page, product.title, 'heading')).toBeVisible();
  await press(page, '홈');
  await expectText(page, /^화면을 나가시겠나요/);
  await expect(visibleInput(page)).toHaveValue('내일 봬요');
  await press(page, '네, 나갈게요');
  await expect(control(page, '홈', 'tab')).toHaveAttribute('aria-selected', 'true');
  await expect(messageInput(page)).toHaveCount(0);
});

test('after a purchase the home button asks nothing, although the account to pay to is still open', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  await allowNotifications(page);
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await payByTransfer(page);
  await openPushedChat(page, chatOf(service, product));
  await press(page, product.title, 'link');
  await expect(control(page, product.title, 'heading')).toBeVisible();
  await press(page, '홈');
  await expect(control(page, '홈', 'tab')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a link to a tab opens after the account to pay to was closed', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, productLink(findProductForSale(service)));
  await openCheckout(page);
  await payByTransfer(page);
  await app.openLink('secondlist');
  // Nothing must happen yet.
  await page.waitForTimeout(500);
  await press(page, '닫기');
  await expect(control(page, '스토어', 'tab')).toHaveAttribute('aria-selected', 'true');
  await expect(page.getByRole('dialog')).toHaveCount(0);
});

test('a link opens its page although a bad network delays the new access token', async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME);
  await expect(home(page)).toBeVisible();
  await page.waitForLoadState('networkidle');
  service.next('POST /v3/authentications/tokens/refresh', { hold: true });
  // The token, which is valid for a day, expires in half an hour.
  await moveClock(page, 23.5);
  await app.openLink(`message/${chatOf(service, findProductForSale(service))}`);
  await expect(visibleInput(page)).toBeEditable();
});

/** The app reloads its remote configuration every ten minutes. */
async function changeRemoteConfig(page: Page, service: Service, remote: Record<string, unknown>) {
  service.setRemote(remote);
  const read = page.waitForResponse(/remote-config/);
  await page.clock.fastForward('10:00');
  await read;
}
const start = (page: Page) => page.getByRole('button', { name: '전화번호로 시작하기' });

test('a service shutdown lets a running payment finish, then signs out and gives the reason', async ({
  app,
  page,
  service,
}) => {
  const product = findProductForSale(service);
  await page.clock.install();
  await app.openAs(ME, productLink(product));
  await openCheckout(page);
  await press(page, '카카오페이', 'radio');
  await acceptTerms(page);
  await openGateway(page);
  await changeRemoteConfig(page, service, { isServiceOn: false });
  await webPage(page).getByRole('button', { name: '결제하기' }).click();
  await expectText(page, '결제가 완료되었습니다');
  await press(page, '주문상세내역 확인하기');
  await expectText(page, '주문번호');
  await press(page, '뒤로');
  await expectText(page, /지금은 서비스를 이용할 수 없습니다/);
  await expect(start(page)).toBeVisible();
  await app.screenshot('interrupted-service');
});

const writings = {
  message: (service: Service) => {
    const { id, messages } = roomAbout(service.world, findProductForSale(service), ME);
    return { path: `message/${id}`, placeholder: '메시지를 입력해주세요', written: messages };
  },
  comment: ({ world }: Service) => {
    const { id, comments } = found(world.posts.find(({ crewId }) => !crewId));
    return { path: `feed/${id}`, placeholder: '댓글을 입력해주세요', written: comments };
  },
};
for (const [kind, find] of Object.entries(writings)) {
  test(`a ${kind} that is being sent arrives before a service shutdown signs out`, async ({
    app,
    page,
    service,
  }) => {
    const { path, placeholder, written } = find(service);
    const count = written.length;
    await page.clock.install();
    await app.openAs(ME, linkTo(path));
    await page.getByPlaceholder(placeholder).fill('내일 봬요');
    await expect(control(page, '보내기')).toBeEnabled();
    // The start's last requests may run out of time.
    app.allowErrors();
    await changeRemoteConfig(page, service, { isServiceOn: false });
    await press(page, '보내기');
    await expect(start(page)).toBeVisible();
    expect(written.slice(count)).toMatchObject([{ writerId: ME }]);
  });
}

test('a forced update waits until the post being written is finished or discarded', async ({
  app,
  page,
  service,
}) => {
  await page.clock.install();
  await app.openAs();
  await openForm(page, /^게시글 등록하기/);
  await page.getByRole('textbox', { name: '게시글 내용' }).fill('비 오는 날의 캠핑');
  const minimumAppVersion = JSON.stringify({ version: '99.0.0', build: 9_900 });
  // The start's last requests may run out of time.
  app.allowErrors();
  await changeRemoteConfig(page, service, { minimumAppVersion });
  await press(page, '닫기');
  await press(page, '네, 삭제할게요');
  await expectText(page, /새로운 버전이 출시되었습니다/);
  await expect(start(page)).toBeVisible();
});

test('a link that arrives while a member is being shared opens its page and leaves nothing above it', {
  tag: '@native',
}, async ({ app, page, service }) => {
  const { rooms, crewChats, products } = service.world;
  const chat = byId(crewChats, 1);
  const writerId = rooms
    .find(({ crewChatId }) => crewChatId === 1)
    ?.messages.findLast((message) => message.writerId && message.writerId !== ME)?.writerId;
  const product = products.find(({ sellerId }) => sellerId !== ME);
  await page.addInitScript(() => {
    const share = () =>
      new Promise((_, reject) => {
        addEventListener('cancelShare', () => reject(new DOMException('', 'AbortError')));
      });
    Object.assign(navigator, { share });
  });
  await app.openAs(ME, linkTo(`crew/${chat.crewId}/crewchat/1`));
  await dismissPinHint(page);
  const member = page.getByRole('log').getByRole('button', { name: nameOf(service, writerId) });
  await member.last().click();
  await page.getByRole('dialog').getByRole('button', { name: '공유하기' }).click();
  await app.openLink(`goods/${product?.id}`);
  // Long enough for the profile to close, which iPhones must not do below the share sheet.
  await page.waitForTimeout(1_000);
  await page.evaluate(() => dispatchEvent(new Event('cancelShare')));
  await expect(control(page, product?.title ?? '', 'heading')).toBeVisible();
  await openMenu(page);
  await expect(control(page, '게시물 신고하기')).toBeVisible();
});
