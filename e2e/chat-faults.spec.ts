import type { Page, Response } from '@playwright/test';
import type { Service } from '../service/testing';
import { quickMessages } from '../service/world/configuration';
import { addMessage, roomAbout } from '../service/world/rooms';
import type { Product } from '../service/world/types';
import { bubble, dismissPinHint, longPress, nameOf, openRoom, sendMessage } from './lib/chats';
import { expect, test } from './lib/fixtures';
import { byId, found, ME } from './lib/records';
import { control, expectNoText, expectText, home, linkTo, press } from './lib/screen';

const MESSAGES = 'GET /chats/chatrooms/:roomId/messages';

/** Jumps as the Home and End keys or the scroll bar do. */
const jumpTo = (page: Page, to: 'top' | 'foot') =>
  page
    .locator('#chat')
    .evaluate((list, place) => list.scrollTo(0, place === 'top' ? 0 : list.scrollHeight), to);

/** Makes the last of 2,000 messages a reply to a very old one. */
function quoteOldMessage({ world }: Service) {
  const room = byId(world.rooms, 5001);
  const quoted = room.messages[1_000];
  if (quoted) quoted.message = '예전에 드린 말씀이에요';
  const writerId = [...room.members].find((id) => id !== ME);
  const words = { type: 'chat_message', message: '이 말씀 기억하세요?', writerId } as const;
  addMessage(world, room, { ...words, parentId: quoted?.id });
}

// A finger can't jump: on phones the list loads while it is scrolled.
test('jumping to either end of a chat loads the next page there', { tag: '@browser' }, async ({
  app,
  page,
  service,
}) => {
  quoteOldMessage(service);
  const loaded = () => service.requests(MESSAGES).length;
  const jumpLoads = async (to: 'top' | 'foot') => {
    const before = loaded();
    // While the list is still positioning itself, it can undo the first jump.
    await expect(async () => {
      await jumpTo(page, to);
      await expect.poll(loaded, { timeout: 1_000 }).toBeGreaterThan(before);
    }).toPass();
    await expect(page.getByRole('log').getByRole('progressbar')).toHaveCount(0);
    // Loading newer messages keeps the scroll position, so it does not trigger further loads.
    if (to === 'foot') expect(loaded()).toBe(before + 1);
  };

  await app.openAs(ME, linkTo('message/5001?room_type=store'));
  const answer = page.getByRole('button', { name: /이 말씀 기억하세요/ });
  await expect(answer).toBeInViewport();
  await jumpLoads('top');
  await jumpLoads('top');
  await page.getByRole('button', { name: '최근 메시지로 이동' }).click();
  await answer.click();
  await expect(bubble(page, '예전에 드린 말씀이에요').first()).toBeInViewport();
  await jumpLoads('top');
  await jumpLoads('foot');
  await jumpLoads('top');
});

test('a message that is resent while old messages are shown appears among the newest', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  quoteOldMessage(service);
  await app.openAs(ME, linkTo('message/5001?room_type=store'));
  await page.getByRole('button', { name: /이 말씀 기억하세요/ }).click();
  await expect(bubble(page, '예전에 드린 말씀이에요').first()).toBeInViewport();
  service.next('* /api/v1/chatrooms/:roomId/messages', { status: 500 });
  service.next(MESSAGES, { status: 500 });
  await sendMessage(page, '네, 기억해요');
  await control(page, '다시 보내기').click();
  await press(page, '다시 보내기');
  await expect(page.getByRole('button', { name: /이 말씀 기억하세요/ })).toBeInViewport();
  await expect(bubble(page, '네, 기억해요')).toBeInViewport();
});

test('a message written after an interruption stays in sight while the newest ones load and fail to', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const room = byId(service.world.rooms, 1);
  await app.openAs(ME, linkTo('message/1?room_type=store'));
  await expect(bubble(page, room.messages.at(-1)?.message ?? '').last()).toBeInViewport();
  await page.getByRole('log').hover();
  await page.mouse.wheel(0, -700);
  await expect(page.getByRole('button', { name: '최근 메시지로 이동' })).toBeVisible();
  const loaded = service.requests(MESSAGES).length;
  service.sockets.close();
  await expect.poll(() => service.requests(MESSAGES).length).toBeGreaterThan(loaded);

  const own = bubble(page, '지금 출발해요');
  service.next(MESSAGES, { hold: true, status: 500, isDone: true });
  await sendMessage(page, '지금 출발해요');
  await expect.poll(() => room.messages.at(-1)?.message).toBe('지금 출발해요');
  await expect(own).toBeInViewport();
  await service.release();
  const again = page.getByRole('button', { name: /다시 시도하기/ });
  await expect(again).toBeVisible();
  await expect(own).toBeInViewport();
  await again.click();
  await expect(again).toHaveCount(0);
  await expect(own).toBeInViewport();
});

test('a chat opens at its newest message after the user has left it with messages on their way', async ({
  app,
  page,
  service,
}) => {
  const room = byId(service.world.rooms, 1);
  const writerId = [...room.members].find((id) => id !== ME);
  const open = () => openRoom(page, nameOf(service, writerId) ?? '');
  await app.openAs();
  await open();
  // Several times: whether the list is still positioning the sent messages when the others load is up
  // to chance.
  for (const round of [1, 2, 3, 4, 5, 6]) {
    service.next('POST /api/v1/chatrooms/:roomId/messages', { delay: 300, times: 2 });
    for (const text of ['출발했어요', '곧 도착해요']) await sendMessage(page, `${text} ${round}`);
    await press(page, '뒤로');
    await expect.poll(() => room.messages.at(-1)?.message).toBe(`곧 도착해요 ${round}`);
    for (const text of ['네', '기다릴게요'])
      addMessage(service.world, room, {
        type: 'chat_message',
        message: `${text} ${round}`,
        writerId,
      });
    await open();
    await expect(bubble(page, `기다릴게요 ${round}`)).toBeInViewport({ ratio: 1 });
  }
});

test('after a gateway timeout the app checks whether the message was saved before it resends it', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const room = byId(service.world.rooms, 1);
  await app.openAs(ME, linkTo('message/1?room_type=store'));
  await expect(bubble(page, room.messages.at(-1)?.message ?? '').last()).toBeInViewport();
  const savedMessages = (text: string) => room.messages.filter(({ message }) => message === text);
  const resend = page.getByRole('button', { name: '다시 보내기' });
  service.sockets.hold();
  for (const isDone of [true, false]) {
    const text = isDone ? '도착했어요' : '3번 출구예요';
    service.next('POST /api/v1/chatrooms/:roomId/messages', { status: 504, isDone });
    await sendMessage(page, text);
    await expect(resend).toHaveCount(1);
    expect(savedMessages(text)).toHaveLength(isDone ? 1 : 0);
    await resend.click();
    await press(page, '다시 보내기');
    await expect(resend).toHaveCount(0);
    await expect(bubble(page, text)).toHaveCount(1);
    await expect.poll(() => savedMessages(text).length).toBe(1);
  }
  service.sockets.release();
});

test('an empty chat still shows the partner and the product after the socket reconnects', async ({
  app,
  page,
  service,
}) => {
  const { world } = service;
  const isNew = (id: number) => !world.rooms.some(({ productId }) => productId === id);
  const product = found(world.products.find(({ id, sellerId }) => sellerId !== ME && isNew(id)));
  const { nickname = '' } = world.member(product.sellerId).info;
  const link = `message/${roomAbout(world, product, ME).id}`;
  const header = page.getByText(nickname, { exact: true }).locator('visible=true').first();
  const banner = control(page, product.title, 'link');
  await app.openAs(ME, linkTo(link));
  await expect(banner).toBeVisible();
  await press(page, '뒤로');
  await app.openLink(link);
  await expect(banner).toBeVisible();

  const isLastPage = async (answer: Response) =>
    answer.url().includes('/chats/chatrooms?') && !(await answer.json()).next;
  const read = page.waitForResponse(isLastPage);
  service.sockets.close();
  await (await read).finished();
  await press(page, '더보기');
  await page.keyboard.press('Escape');
  await expect(header).toBeVisible();
  await expect(banner).toBeVisible();
});

test('messages that failed to load can be reloaded, also when a new message has arrived since', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const room = byId(service.world.rooms, 1);
  const writerId = [...room.members].find((id) => id !== ME);
  const last = bubble(page, '마지막으로 드린 말씀이에요');
  const again = page.getByRole('button', { name: /다시 시도하기/ });
  Object.assign(room.messages.at(-1) ?? {}, { message: '마지막으로 드린 말씀이에요' });
  service.next(MESSAGES, { status: 500 });
  await app.openAs(ME, linkTo('message/1?room_type=store'));
  await expect(again).toBeVisible();
  addMessage(service.world, room, { type: 'chat_message', message: '계세요?', writerId });
  await expect(bubble(page, '계세요?')).toBeVisible();
  await expect(page.getByText('실패하였습니다')).toBeHidden();
  await app.screenshot('chat-not-loaded');
  await again.click();
  await expect(last).toBeInViewport();
  await expect(again).toHaveCount(0);

  // Without a network the error is shown in the list only, not in a toast.
  await page.route(/\/chats\/chatrooms\/3\/messages/, (route) => route.abort());
  await app.openLink('message/3?room_type=store');
  await expect(again).toBeVisible();
  await expectNoText(page, '실패하였습니다');
});

test('a chat that was deleted, or left on another phone, shows one notice and closes', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const { rooms } = service.world;
  byId(rooms, 2).members.delete(ME);
  const refusal = page.getByText('접근할 수 없습니다');
  await app.openAs();
  await expect(home(page)).toBeVisible();
  for (const id of [2, 999_999]) {
    await app.openLink(`message/${id}`);
    await expect(refusal).toBeVisible();
    await expect(home(page)).toBeVisible();
    await expect(refusal).toBeHidden();
  }

  // If only the room's record is missing but its messages load, the chat stays usable.
  service.next('GET /v3/chats/chatrooms/:roomId', { status: 404 });
  const product = service.world.products.find(
    ({ id, sellerId }) => sellerId !== ME && !rooms.some(({ productId }) => productId === id),
  );
  await app.openLink(`message/${roomAbout(service.world, product as Product, ME).id}`);
  await sendMessage(page, '안녕하세요');
  await expect(bubble(page, '안녕하세요')).toBeVisible();
});

test('an open chat closes when the user leaves it on another phone', async ({
  app,
  page,
  service,
}) => {
  const leaveElsewhere = async (path: string, notice?: string) => {
    // A toast may disappear before a slow test looks for it.
    const noticeShown = notice && page.getByText(notice).waitFor();
    const headers = { authorization: `Bearer ${service.signIn(ME).access}` };
    const answer = await page.request.post(`${service.origin}/${path}/leave`, { headers });
    expect(answer.ok()).toBe(true);
    await noticeShown;
  };
  const log = page.getByRole('log').locator('visible=true');
  await app.openAs(ME, linkTo('message/2'));
  const { rooms, crewChats } = service.world;
  await expect.poll(() => byId(rooms, 2).present.has(ME)).toBe(true);
  await leaveElsewhere('v3/chats/chatrooms/2', '접근할 수 없습니다');
  await expect(log).toHaveCount(0);

  const { id, crewId } = byId(crewChats, 100);
  const openCrewChat = () => app.openLink(`crew/${crewId}/crewchat/${id}`);
  await openCrewChat();
  await dismissPinHint(page);
  await leaveElsewhere(`crews/${crewId}/crewchats/${id}`, '크루채팅에서 나갔습니다');
  await expect(log).toHaveCount(0);

  // Below another page, it closes when the user returns to it.
  await openCrewChat();
  const room = rooms.find(({ crewChatId }) => crewChatId === id);
  await expect.poll(() => room?.present.has(ME)).toBe(true);
  await app.openLink('profile/2');
  await expect(log).toHaveCount(0);
  await leaveElsewhere(`crews/${crewId}/crewchats/${id}`);
  const noticeShown = page.getByText(/접근할 수 없습니다|크루채팅에서 나갔습니다/).waitFor();
  await press(page, '뒤로');
  await noticeShown;
  await expect(log).toHaveCount(0);
});

test('a quick question whose response was lost is sent only once', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const { products, rooms, member } = service.world;
  // Products of businesses have no quick questions.
  const product = products.find(
    ({ id, sellerId, status }) =>
      sellerId !== ME &&
      status === 0 &&
      !member(sellerId).info.vendor &&
      !rooms.some(({ productId }) => productId === id),
  );
  const [question] = quickMessages;
  await app.openAs(ME, linkTo(`goods/${product?.id}`));
  const balloon = page.getByRole('button', { name: question?.message });
  service.next('POST /v3/stores/products/*', { status: 504, isDone: true });
  // The check whether the message was saved fails at first, too.
  service.next(MESSAGES, { status: 503 });
  await balloon.click();
  await expect(page.getByText('실패하였습니다')).toBeVisible();
  await balloon.click();
  await expect(bubble(page, question?.message ?? '')).toBeVisible();
  const asked = rooms.find(({ productId }) => productId === product?.id);
  expect(asked?.messages.map(({ message }) => message)).toEqual([question?.message]);
});

test('an incomplete or invalid chat does not break the other rows of the list', async ({
  app,
  page,
  service,
}) => {
  const chat = (id: number, nickname: string, last_chat: object) => ({
    id,
    users: [{ id: 2, nickname }],
    last_chat: { id, created_at: service.world.now(), ...last_chat },
  });
  const results = [
    chat(9_001, '첫째', { type: 'chat_message', message: '안녕하세요' }),
    chat(9_002, '둘째', { message: '종류 없음' }),
    chat(9_003, '셋째', { type: 'chat_message', message: 5 }),
    chat(9_004, '넷째', {}),
  ];
  service.next('GET /v3/chats/chatrooms', { status: 200, body: { results }, times: 9 });
  app.allowErrors();
  await app.openAs();
  await press(page, /^메시지/, 'tab');
  for (const text of ['안녕하세요', '종류 없음', '넷째']) await expectText(page, text);
  await expect(page.getByText('셋째')).toHaveCount(0);
});

test('the menu of a long-pressed message stays open when the finger is lifted', async ({
  app,
  page,
  service,
}) => {
  const room = byId(service.world.rooms, 1);
  await app.openAs(ME, linkTo('message/1?room_type=store'));
  const last = bubble(page, room.messages.at(-1)?.message ?? '').last();
  await last.click({ trial: true });
  const { x = 0, y = 0 } = (await last.boundingBox()) ?? {};
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: object[] = []) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints } as never);
  await touch('touchStart', [{ x: x + 9, y: y + 9 }]);
  const copy = control(page, '복사하기');
  // Waits until the menu has slid in below the finger, so that lifting it could hit an entry.
  await copy.click({ trial: true });
  await touch('touchEnd');
  await app.screenshot('chat-long-touch');
  await copy.click();
  await expect(copy).toHaveCount(0);
});

test('screen readers name the sender of each message, and an answer names them, too', async ({
  app,
  page,
  service,
}) => {
  const { world } = service;
  const room = byId(world.rooms, 1);
  const other = [...room.members].find((id) => id !== ME);
  await app.openAs(ME, linkTo('message/1?room_type=store'));
  await sendMessage(page, '몇 시가 좋으세요?');
  await expect.poll(() => room.messages.at(-1)?.message).toBe('몇 시가 좋으세요?');
  // The second message of a group shows no name on the screen.
  for (const message of ['일곱 시요', '아니면 여덟 시요']) {
    addMessage(world, room, { type: 'chat_message', message, writerId: other });
  }
  const name = nameOf(service, other);
  for (const words of ['나 몇 시가 좋으세요?', `${name} 일곱 시요`, `${name} 아니면 여덟 시요`]) {
    await expect.poll(() => page.getByRole('log').ariaSnapshot()).toContain(words);
  }
  await longPress(page, '아니면 여덟 시요');
  await press(page, '답장하기');
  await expect(page.getByText(`${name}에게 답장`)).toBeVisible();
});
