import type { Page } from '@playwright/test';
import type { Service } from '../service/testing';
import { addMessage } from '../service/world/rooms';
import type { Room } from '../service/world/types';
import {
  bubble,
  messageInput,
  messagesTab,
  nameOf,
  openRoom,
  roomRows,
  sendMessage,
} from './lib/chats';
import { expect, otherPhone, test } from './lib/fixtures';
import { waitUntilHeard } from './lib/gestures';
import { byId, found, ME } from './lib/records';
import { control, expectText, linkTo, moveClock, press, setAppVisibility } from './lib/screen';

/** A long chat about another member's product, which is still for sale. */
const ROOM = 1;

const roomOf = (service: Service) => byId(service.world.rooms, ROOM);
const sellerOf = (service: Service, room = roomOf(service)) =>
  [...room.members].find((id) => id !== ME) as number;
/** The other side of a trade writes. */
const receiveMessage = (service: Service, message: string, room = roomOf(service)) =>
  addMessage(service.world, room, {
    type: 'chat_message',
    message,
    writerId: sellerOf(service, room),
  });
const lastTexts = (service: Service, count: number) =>
  roomOf(service)
    .messages.slice(-count)
    .map(({ message }) => message);

/** Those of the given texts that are drawn, from top to bottom. */
const visibleTexts = (page: Page, texts: readonly (string | undefined)[]) =>
  page.evaluate((wanted) => {
    const log = document.querySelector('[role=log]') as Element;
    const walker = document.createTreeWalker(log, NodeFilter.SHOW_TEXT);
    const found: { text: string; top: number }[] = [];
    for (let node = walker.nextNode(); node; node = walker.nextNode()) {
      const text = node.textContent ?? '';
      const frame = node.parentElement?.getBoundingClientRect();
      if (wanted.includes(text) && frame?.height) found.push({ text, top: frame.top });
    }
    return found.sort((one, other) => one.top - other.top).map(({ text }) => text);
  }, texts);

test('a buyer and a seller chat, and the seller marks the product as reserved and sold', async ({
  app,
  browser,
  page,
  service,
}) => {
  const seller = sellerOf(service);
  await app.openAs();
  const other = await otherPhone(browser, service, seller);
  await openRoom(page, nameOf(service, seller));
  await app.screenshot('chat-room');
  await sendMessage(page, '오늘 저녁에 볼 수 있을까요?');

  await messagesTab(other).click();
  const row = roomRows(other, nameOf(service, ME)).first();
  await expect(row).toHaveAccessibleName(/오늘 저녁에 볼 수 있을까요/);
  const { productId } = roomOf(service);
  const { title = '' } = byId(service.world.products, productId);
  await expect(row).toHaveAccessibleName(new RegExp(`, ${title}, `));
  await expect(row).toContainText('1');
  await row.click();
  // The message is shown as soon as the seller opens the chat.
  await expect(bubble(other, '오늘 저녁에 볼 수 있을까요?')).toBeVisible();
  await sendMessage(other, '네, 7시에 봬요');
  await expect(bubble(page, '네, 7시에 봬요')).toBeVisible();
  // An account number that was reported for fraud shows a warning to the recipient only.
  await sendMessage(other, '110-1234-0000');
  await expect(page.getByRole('alert')).toContainText('거래를 중단해주세요');
  await expect(other.getByRole('alert')).toHaveCount(0);

  await other.getByRole('button', { name: '판매중' }).click();
  await other.getByRole('radio', { name: '예약중' }).click();
  await expect(other.getByRole('button', { name: '예약중' })).toBeVisible();
  await expect(bubble(page, '판매자가 이 상품을 예약중으로 바꿨어요')).toBeVisible();
  await app.screenshot('chat-reserved');
  // The next status change is only possible after this one was answered.
  const changes = () => service.requests('POST /v3/stores/products/:id/reservation');
  await expect.poll(() => changes().at(-1)?.status).toBe(200);
  // The new status comes with the response, without waiting for the socket's event.
  service.sockets.hold();
  await other.getByRole('button', { name: '예약중' }).click();
  await other.getByRole('radio', { name: '판매중' }).click();
  await other.getByRole('button', { name: '판매중' }).click();
  service.sockets.release();
  await other.getByRole('radio', { name: '거래 완료' }).click();
  await expect.poll(() => roomOf(service).messages.at(-1)?.type).toContain('sold');
  // The review page has opened above the chat.
  await expect(other.getByRole('log')).toHaveCount(0);
  await sendMessage(page, '잘 쓸게요!');
  await expect.poll(() => lastTexts(service, 1)).toEqual(['잘 쓸게요!']);
  await press(other, '뒤로');
  await expect(bubble(other, '잘 쓸게요!')).toBeInViewport();

  // A new message moves its chat to the top of the list.
  await press(page, '뒤로');
  await messagesTab(page).click();
  const list = page.getByRole('button', { name: / 전$/ });
  await expect(list.first()).toHaveAccessibleName(new RegExp(`^${nameOf(service, seller)}, `));
  const third = service.world.rooms[2] as Room;
  receiveMessage(service, '저도 궁금해요', third);
  await expect(list.first()).toHaveAccessibleName(/저도 궁금해요/);
  await app.screenshot('chat-rooms');
});

test('messages that arrive while the chat is not visible stay unread until it is', async ({
  app,
  page,
  service,
}) => {
  const room = roomOf(service);
  const isThere = () => room.present.has(ME);
  const isRead = () => room.read.get(ME) === room.messages.at(-1)?.id;
  const expectUnread = async (message: string) => {
    await expect.poll(isThere).toBe(false);
    receiveMessage(service, message);
    expect(isRead()).toBe(false);
  };
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  await expect.poll(isThere).toBe(true);

  await setAppVisibility(page, 'hidden');
  await expectUnread('아직 필요하세요?');
  await setAppVisibility(page, 'visible');
  await expect(bubble(page, '아직 필요하세요?')).toBeInViewport();
  await expect.poll(isRead).toBe(true);

  const { title = '' } = byId(service.world.products, room.productId);
  await page.getByRole('link', { name: title }).first().click();
  await expectUnread('보고 계세요?');
  await press(page, '뒤로');
  await expect(bubble(page, '보고 계세요?')).toBeInViewport();
  await expect.poll(isRead).toBe(true);
});

test('after twenty seconds offline no message is lost, doubled or out of order', async ({
  app,
  browser,
  context,
  page,
  service,
}) => {
  app.allowErrors();
  const seller = sellerOf(service);
  await page.clock.install();
  await app.openAs();
  const other = await otherPhone(browser, service, seller);
  await openRoom(page, nameOf(service, seller));
  await openRoom(other, nameOf(service, ME));
  await sendMessage(page, '여보세요');
  await expect(bubble(other, '여보세요')).toBeVisible();

  await context.setOffline(true);
  service.sockets.close();
  await sendMessage(page, '들리세요?');
  await sendMessage(page, '저는 도착했어요');
  await sendMessage(other, '어디 계세요?');
  await sendMessage(other, '3번 출구예요');
  const resend = page.getByRole('button', { name: '다시 보내기' });
  await expect(resend).toHaveCount(2);
  await app.screenshot('chat-failed');
  await page.clock.runFor(20_000);
  await context.setOffline(false);
  await expect(bubble(page, '3번 출구예요')).toBeVisible();
  // The failed messages below the new ones stay visible.
  await expect(bubble(page, '저는 도착했어요')).toBeInViewport({ ratio: 1 });
  for (const left of [1, 0]) {
    await resend.first().click();
    await press(page, '다시 보내기');
    await expect(resend).toHaveCount(left);
  }
  const all = ['여보세요', '어디 계세요?', '3번 출구예요', '들리세요?', '저는 도착했어요'];
  await expect(bubble(other, '저는 도착했어요')).toBeVisible();
  expect(lastTexts(service, 5)).toEqual(all);
  expect(await visibleTexts(page, all)).toEqual(all);
  expect(await visibleTexts(other, all)).toEqual(all);
});

test('after a night the chat gets its messages, although the network has dropped the connection unnoticed', async ({
  app,
  page,
  service,
}) => {
  let isDropped = false;
  await page.routeWebSocket(/\/ws\//, (socket) => {
    const server = socket.connectToServer();
    // Only the connections from before are dead.
    if (isDropped) return;
    socket.onMessage((text) => isDropped || server.send(text));
    server.onMessage((text) => isDropped || socket.send(text));
  });
  await page.clock.install();
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  receiveMessage(service, '여보세요');
  await expect(bubble(page, '여보세요')).toBeVisible();
  // A request that is still running would time out overnight. The app asks for the next page of chats
  // only when it has heard of the last one.
  await expect(async () => {
    for (let turn = 0; turn < 3; turn += 1) {
      const running = service.requests().filter((one) => !one.status && !one.isCancelled);
      expect(running).toEqual([]);
      await waitUntilHeard(page);
    }
  }).toPass();

  await setAppVisibility(page, 'hidden');
  await waitUntilHeard(page);
  isDropped = true;
  receiveMessage(service, '어디 계세요?');
  await page.clock.fastForward('08:00:00');
  await setAppVisibility(page, 'visible');
  await expect(bubble(page, '어디 계세요?')).toBeVisible();
  receiveMessage(service, '저는 도착했어요');
  await expect(bubble(page, '저는 도착했어요')).toBeVisible();
});

test('new messages do not move the list while older messages are read', async ({
  app,
  page,
  service,
}) => {
  const room = roomOf(service);
  const seller = sellerOf(service);
  const quoted = room.messages[4];
  if (quoted) quoted.message = '처음에 드린 말씀이에요';
  const answer = receiveMessage(service, '이 말씀 기억하세요?');
  answer.parentId = quoted?.id;
  await app.openAs();
  await openRoom(page, nameOf(service, seller));
  await page.getByRole('button', { name: /이 말씀 기억하세요/ }).click();
  const target = bubble(page, '처음에 드린 말씀이에요').first();
  await expect(target).toBeInViewport();
  await expect(page.getByRole('log').getByRole('progressbar')).toHaveCount(0);
  // Waits until the list has stopped.
  await target.click({ trial: true });
  await app.screenshot('chat-jump');

  const place = async () => (await target.boundingBox())?.y;
  const before = await place();
  for (let each = 0; each < 5; each += 1) {
    receiveMessage(service, `새 소식 ${each}`);
    await page.waitForTimeout(100);
    expect(await place()).toBe(before);
  }
  await page.getByRole('button', { name: '최근 메시지로 이동' }).click();
  await expect(bubble(page, '새 소식 4')).toBeInViewport();
});

test('a chat that gets hundreds of messages keeps showing the newest', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  for (let count = 1; count <= 650; count += 1) {
    const message = `소식 ${count}`;
    receiveMessage(service, message);
    if (count % 5 === 0) await expect(bubble(page, message)).toBeInViewport();
  }
});

test('after a hundred messages at once, a chat shows the newest, and older ones when scrolled', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  for (let count = 1; count <= 120; count += 1) {
    const message = `소식 ${count}`;
    receiveMessage(service, message);
    // Phones draw some of them together.
    if (count % 4 === 0) await page.waitForTimeout(5);
  }
  const newest = bubble(page, '소식 120');
  await expect(newest).toBeInViewport();
  await newest.hover();
  await page.mouse.wheel(0, -3000);
  await expect(newest).not.toBeInViewport();
  const log = page.getByRole('log');
  const countVisible = () =>
    log.getByText(/./).evaluateAll((texts) => {
      const frames = texts.map((text) => text.getBoundingClientRect());
      return frames.filter(({ top, bottom }) => top > 0 && bottom < innerHeight).length;
    });
  await expect.poll(countVisible).toBeGreaterThan(5);
});

test('near the end of a chat, opening and closing the keyboard keeps the same messages above the field', async ({
  app,
  page,
  service,
}) => {
  for (let line = 1; line <= 30; line += 1) receiveMessage(service, `${line}번째 줄`);
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  await expect(bubble(page, '30번째 줄')).toBeInViewport();
  const room = page.getByRole('log');
  await room.hover();
  // Until the list has measured its rows, it returns to the newest.
  await waitUntilHeard(page);
  await page.mouse.wheel(0, -120);
  await expect(bubble(page, '30번째 줄')).not.toBeInViewport();
  const aboveFoot = async () => {
    const [whole, line] = [await room.boundingBox(), await bubble(page, '26번째 줄').boundingBox()];
    return whole && line && Math.round(whole.y + whole.height - line.y);
  };
  const before = await aboveFoot();
  await page.setViewportSize({ width: 390, height: 500 });
  await expect.poll(aboveFoot).toBe(before);
  await page.setViewportSize({ width: 390, height: 844 });
  await expect.poll(aboveFoot).toBe(before);
});

test('a new message does not move the list of chats unless it is scrolled to the top', async ({
  app,
  page,
  service,
}) => {
  const { rooms: all } = service.world;
  const [old, ...others] = all.filter(
    ({ members, messages }) => members.has(ME) && messages.length > 0,
  ) as [Room, ...Room[]];
  for (const [index, room] of others.slice(0, 15).entries())
    receiveMessage(service, `${index}번째`, room);
  const chat = (text = '') => page.getByRole('button', { name: new RegExp(`, ${text}`) });
  await app.openAs();
  await press(page, /^메시지/, 'tab');
  const place = async (text: string) => (await chat(text).boundingBox())?.y;
  await expect(chat('14번째')).toBeInViewport();
  const top = await place('14번째');
  await chat('2번째').scrollIntoViewIfNeeded();
  // The app learns of the scrolling one frame later: this waits for two frames.
  await chat('2번째').click({ trial: true });
  const before = await place('2번째');

  const tab = control(page, /안 읽은 메시지/, 'tab');
  const unread = async () => (await tab.getAttribute('aria-label')) ?? '';
  const unreadBefore = await unread();
  receiveMessage(service, '아직 있나요?', old);
  await expect.poll(unread).not.toBe(unreadBefore);
  expect(await place('2번째')).toBe(before);

  // At the top of the list new messages appear at once.
  await tab.click();
  await expect.poll(() => place('아직 있나요')).toBe(top);
  receiveMessage(service, '저도 궁금해요', others[3]);
  await expect.poll(() => place('저도 궁금해요')).toBe(top);
});

/** The service needn't send a room again when the user opens or reads it. */
const dropRoomUpdates = (page: Page) =>
  page.routeWebSocket(/\/ws\//, (socket) => {
    socket.connectToServer().onMessage((frame) => {
      if (!String(frame).includes('"room_update"')) socket.send(frame);
    });
  });

test('an old chat shows a price that has changed during an interruption, before the list is up to date', async ({
  app,
  page,
  service,
}) => {
  const { rooms, products } = service.world;
  const room = found(rooms.find(({ members, productId }) => members.has(ME) && productId));
  await dropRoomUpdates(page);
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service, room)));
  await press(page, '뒤로');
  service.next('GET /v3/chats/chatrooms', { hold: true, times: 9 });
  service.sockets.close();
  byId(products, room.productId).price = 12_300;
  await app.openLink(`message/${room.id}`);
  await expectText(page, '12,300원');
  await service.release();
});

test('a status that was changed in a chat stays, although an older record of the chat arrives later', async ({
  app,
  page,
  service,
}) => {
  const { rooms, products } = service.world;
  const isOwnOffer = ({ productId, members }: Room) =>
    members.has(ME) &&
    products.some(({ id, sellerId, status }) => id === productId && sellerId === ME && !status);
  const room = found(rooms.find(isOwnOffer));
  await dropRoomUpdates(page);
  await app.openAs();
  // The count appears once all chats have loaded.
  await expect(messagesTab(page)).toHaveAccessibleName(/안 읽은/);
  const record = 'GET /v3/chats/chatrooms/:roomId';
  service.next(record, { hold: true });
  await app.openLink(`message/${room.id}`);
  await expect.poll(() => service.requests(record)).toHaveLength(1);
  await press(page, '판매중');
  await page.getByRole('radio', { name: '예약중' }).click();
  await expect(control(page, '예약중')).toBeVisible();
  await service.release();
  await sendMessage(page, '예약해 드렸어요');
  await expect.poll(() => room.messages.at(-1)?.message).toBe('예약해 드렸어요');
  await expect(control(page, '예약중')).toBeVisible();
});

test('a chat that was opened no longer counts as unread', async ({ app, page }) => {
  await dropRoomUpdates(page);
  await app.openAs();
  await messagesTab(page).click();
  const unread = page.getByRole('button', { name: /안 읽은 메시지/ });
  await expect(unread.first()).toBeVisible();
  const name = found((await unread.first().getAttribute('aria-label')) ?? undefined);
  const count = (await messagesTab(page).getAttribute('aria-label')) ?? '';
  await unread.first().click();
  await expect(messageInput(page)).toBeEditable();
  await press(page, '뒤로');
  await expect(messagesTab(page)).not.toHaveAccessibleName(count);
  await expect(page.getByRole('button', { name, exact: true })).toHaveCount(0);
});

test('a chat of an unknown kind opens and stays in the list, although its own record holds less than the list', async ({
  app,
  page,
  service,
}) => {
  receiveMessage(service, '아직 있나요?');
  const record = 'GET /v3/chats/chatrooms/:roomId';
  service.next(record, { status: 200, body: { data: { id: ROOM, room_type: 'group' } } });
  await dropRoomUpdates(page);
  await app.openAs();
  await messagesTab(page).click();
  const partner = nameOf(service, sellerOf(service));
  const row = page.getByRole('button', { name: new RegExp(`^${partner}, .*아직 있나요`) });
  await row.click();
  await expect(bubble(page, '아직 있나요?')).toBeVisible();
  await expect.poll(() => service.requests(record)).toHaveLength(1);
  await press(page, '뒤로');
  await expect(row).toBeInViewport();
});

test('the time since the last message of a chat is kept up to date', async ({
  app,
  page,
  service,
}) => {
  const { world } = service;
  const room = world.rooms.findLast(({ members, productId }) => members.has(ME) && productId);
  const last = room?.messages.at(-1);
  if (last)
    Object.assign(last, { type: 'chat_message', message: '곧 갈게요', created_at: world.now() });
  await page.clock.install();
  await app.openAs();
  await press(page, /^메시지/, 'tab');
  const chat = page.getByRole('button', { name: /곧 갈게요/ });
  await expect(chat).toHaveAccessibleName(/1분 전/);
  // Waits for all pages of the list: the faked clock would let a pending request time out.
  await expect(control(page, /안 읽은 메시지/, 'tab')).toBeVisible();
  await page.waitForLoadState('networkidle');
  await page.clock.runFor(5 * 60_000);
  await expect(chat).toHaveAccessibleName(/[56]분 전/);
});

test('text and photos that are being sent while the user leaves the chat arrive', async ({
  app,
  page,
  service,
}) => {
  const pages = 'GET /chats/chatrooms/:roomId/messages';
  service.next(pages, {});
  service.next(pages, { hold: true });
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  // The user scrolls up, which loads older messages, and is back at the end before they arrive.
  const back = page.getByRole('button', { name: '최근 메시지로 이동' });
  await page.getByRole('log').hover();
  await expect(async () => {
    await page.mouse.wheel(0, -1000);
    await expect(back).toBeVisible({ timeout: 300 });
    expect(service.requests(pages)).toHaveLength(2);
  }).toPass();
  await back.click();
  await expect(back).toBeHidden();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: '사진, 동영상 첨부' }).click();
  const files = await chooser;
  await service.release();
  await files.setFiles(['src/assets/app-icon.png', 'src/assets/favicon.png']);
  await expect(page.getByRole('button', { name: /^사진 \d 삭제$/ })).toHaveCount(2);
  // The list scrolls so that the photos do not cover the newest message.
  await expect(bubble(page, lastTexts(service, 1)[0] ?? '').last()).toBeInViewport();
  await app.screenshot('chat-picked');
  service.next('POST /api/v1/chatrooms/:roomId/messages', { delay: 500 });
  await sendMessage(page, '지금 출발해요');
  await press(page, '뒤로');
  await expect(messagesTab(page)).toBeVisible();
  const photos = `${nameOf(service, ME)}님이 사진을 보냈어요`;
  await expect.poll(() => lastTexts(service, 2)).toEqual(['지금 출발해요', photos]);
  expect(roomOf(service).messages.at(-1)?.images).toHaveLength(2);
  await openRoom(page, nameOf(service, sellerOf(service)));
  await expect(bubble(page, '지금 출발해요')).toHaveCount(1);
});

test('messages sent before a chat has loaded stay visible once it has', async ({
  app,
  page,
  service,
}) => {
  await app.openAs();
  service.next('GET /chats/chatrooms/:roomId/messages', { hold: true });
  await openRoom(page, nameOf(service, sellerOf(service)));
  await sendMessage(page, '먼저 적어요');
  await expect.poll(() => lastTexts(service, 1)).toEqual(['먼저 적어요']);
  await sendMessage(page, '하나 더요');
  await expect.poll(() => lastTexts(service, 1)).toEqual(['하나 더요']);
  const before = bubble(page, lastTexts(service, 3)[0] ?? '');
  await expect(before).toHaveCount(0);
  for (const text of ['먼저 적어요', '하나 더요'])
    await expect(bubble(page, text)).toBeInViewport();
  await app.screenshot('chat-not-loaded');
  await service.release();
  await expect(before.last()).toBeInViewport();
  for (const text of ['먼저 적어요', '하나 더요']) await expect(bubble(page, text)).toHaveCount(1);
});

test('messages can still be sent after the clock was set back', async ({ app, page, service }) => {
  await app.openAs();
  await openRoom(page, nameOf(service, sellerOf(service)));
  await sendMessage(page, '여보세요');
  await moveClock(page, -1);
  await sendMessage(page, '들리세요?');
  await expect(bubble(page, '들리세요?')).toBeVisible();
});

test('a seller can leave a chat that no longer names the buyer', async ({ app, page, service }) => {
  const room = roomOf(service);
  const seller = sellerOf(service);
  room.members.delete(ME);
  await app.openAs(seller, linkTo(`message/${ROOM}`));
  await press(page, '더보기');
  await press(page, '채팅방 나가기');
  await press(page, /^네/);
  await expect(messagesTab(page)).toBeVisible();
  expect(room.away.has(seller)).toBe(true);
});

test('a chat with every kind of trade notice shows the date and its warnings', async ({
  app,
  page,
  service,
}) => {
  const room = byId(service.world.rooms, 5_000);
  const seller = [...room.members].find((id) => id !== ME) as number;
  // This message type has no row, and it is the first of the day: the date must still appear.
  addMessage(service.world, room, { type: 'chat_system_message_order_cancelled' });
  addMessage(service.world, room, { type: 'chat_message', message: '또 뵈어요', writerId: seller });
  await app.openAs();
  await messagesTab(page).click();
  await page
    .getByRole('button', { name: /또 뵈어요/ })
    .first()
    .click();
  await expect(bubble(page, '또 뵈어요')).toBeInViewport();
  const today = new Intl.DateTimeFormat('ko', { dateStyle: 'full', timeZone: 'Asia/Seoul' });
  await expect(bubble(page, today.format(service.clock.now()))).toBeInViewport();
  await app.screenshot('chat-trade');
  const warning = page.getByRole('alert').first();
  await page.getByRole('log').hover();
  await expect(async () => {
    await page.mouse.wheel(0, -400);
    await expect(warning).toBeInViewport({ timeout: 100 });
  }).toPass();
  await app.screenshot('chat-warnings');
});
