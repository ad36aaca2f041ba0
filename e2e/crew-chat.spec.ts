import type { Browser } from '@playwright/test';
import type { Service } from '../service/testing';
import { addMessage } from '../service/world/rooms';
import {
  bubble,
  dismissPinHint,
  longPress,
  messageInput,
  nameOf,
  sendMessage,
  waitForPinHint,
} from './lib/chats';
import { expect, otherPhone, test } from './lib/fixtures';
import { byId, found, ME } from './lib/records';
import { control, expectNoText, expectText, field, linkTo, openMenu, press } from './lib/screen';
import { webPage, webView } from './lib/webPage';

/**
 * The chats of the user's own crew, of one with 2,000 messages, and of one that the user has not
 * joined.
 */
const [OWN, LONG, FOREIGN] = [1, 100, 103];

const chatOf = ({ world }: Service, id: number) => byId(world.crewChats, id);
const roomOf = ({ world }: Service, id: number) =>
  found(world.rooms.find(({ crewChatId }) => crewChatId === id));
const linkOf = (service: Service, id: number) =>
  linkTo(`crew/${chatOf(service, id).crewId}/crewchat/${id}`);
const last = (service: Service, id: number) => roomOf(service, id).messages.at(-1)?.message ?? '';

/** A member of the chat who is neither the user nor its owner. */
const otherIn = (service: Service, id: number) =>
  [...roomOf(service, id).members].find(
    (each) => each !== 1 && each !== chatOf(service, id).ownerId,
  ) ?? -1;

async function inChat(browser: Browser, service: Service, userId: number, id: number) {
  const page = await otherPhone(browser, service, userId, linkOf(service, id));
  await dismissPinHint(page);
  return page;
}

test('a visitor joins a crew from its chat, is welcomed, and can write', async ({
  app,
  browser,
  build,
  page,
  service,
}) => {
  const room = roomOf(service, FOREIGN);
  const crew = byId(service.world.crews, chatOf(service, FOREIGN).crewId);
  const other = await inChat(browser, service, otherIn(service, FOREIGN), FOREIGN);
  await app.openAs(ME, linkOf(service, FOREIGN));
  await control(page, '크루 가입하기').click({ trial: true });
  await app.screenshot('crew-chat-join');
  if (build === 'web') {
    // The Tab key would reach it.
    await messageInput(page).focus();
    await expect(messageInput(page)).not.toBeFocused();
  }
  app.allowErrors();
  service.next('POST */enter', { status: 500 });
  await press(page, '크루 가입하기');
  await expectText(page, '실패하였습니다');
  expect(crew.members.has(ME)).toBe(false);
  // Until the user has joined, new messages are sent to members only.
  await expect(page.getByText(last(service, FOREIGN)).last()).toBeAttached();
  await sendMessage(other, '토요일 7시, 정문 앞이에요');
  await expect.poll(() => last(service, FOREIGN)).toBe('토요일 7시, 정문 앞이에요');
  await press(page, '크루 가입하기');
  await dismissPinHint(page);
  expect(crew.members.has(ME)).toBe(true);
  await expect.poll(() => room.present.has(ME)).toBe(true);

  const welcome = chatOf(service, FOREIGN).welcome_message ?? '';
  await sendMessage(page, '안녕하세요! 처음 왔어요');
  for (const phone of [page, other]) {
    await expect(bubble(phone, '토요일 7시, 정문 앞이에요')).toBeVisible();
    await expect(bubble(phone, `${nameOf(service, ME)}님이 들어왔어요`)).toBeVisible();
    await expect(bubble(phone, welcome).last()).toBeVisible();
    await expect(bubble(phone, '안녕하세요! 처음 왔어요')).toBeVisible();
  }
  await app.screenshot('crew-chat');
});

test('pinned messages and search results lead to the message in the chat', async ({
  app,
  browser,
  page,
  service,
}) => {
  const { messages } = roomOf(service, LONG);
  const old = messages[40];
  if (old) old.message = '첫 산행은 (비) 때문에 미뤘어요';
  chatOf(service, LONG).ownerId = 1;
  const other = await inChat(browser, service, otherIn(service, LONG), LONG);
  await app.openAs(ME, linkOf(service, LONG));
  await dismissPinHint(page);
  await sendMessage(page, '모임은 토요일 7시, 정문 앞입니다');
  await longPress(page, '모임은 토요일 7시, 정문 앞입니다');
  // The request succeeds but its response is lost; the app still reports success.
  service.next('POST */pin', { status: 504, isDone: true });
  await press(page, '고정하기');
  await press(page, /^네,/);
  await sendMessage(page, '날씨도 좋대요 '.repeat(60));

  await other.getByText(/메시지를 고정했어요/).click();
  const card = other.getByRole('link', { name: /모임은 토요일 7시/ }).locator('visible=true');
  await expect(control(other, '고정 메시지', 'heading')).toBeVisible();
  await sendMessage(page, '장갑을 챙기세요');
  await longPress(page, '장갑을 챙기세요');
  await press(page, '고정하기');
  await press(page, /^네,/);
  const gloves = other.getByRole('link', { name: /장갑/ }).locator('visible=true');
  await expect(gloves).toBeVisible();
  await longPress(page, '장갑을 챙기세요');
  await press(page, '삭제하기');
  await press(page, /^네,/);
  await expect(gloves).toHaveCount(0);
  await other.getByText('모임은 토요일 7시, 정문 앞입니다').locator('visible=true').last().click();
  await expect(card).toHaveCount(0);
  await expect(bubble(other, '모임은 토요일 7시, 정문 앞입니다')).toBeInViewport();

  await press(other, '검색');
  const search = async (word: string) => {
    await field(other, '어떤 아웃도어 정보를 찾으시나요?').fill(word);
    await other.keyboard.press('Enter');
  };
  await search('정문');
  await expect(card).toBeVisible();
  const searchRequest = 'GET /searches/rooms/*/messages';
  service.next(searchRequest, { hold: true });
  await search('(비)');
  // The previous results stay until the new search is answered.
  await expect.poll(() => service.requests(searchRequest).at(-1)?.query.keyword).toBe('(비)');
  await expect(card).toBeVisible();
  await service.release();
  await other.getByRole('link', { name: /첫 산행은/ }).click();
  await expect(bubble(other, old?.message ?? '')).toBeInViewport();
  await press(other, '검색');
  await expect(control(other, '(비)')).toBeVisible();
});

test('a link preview that loads late keeps the newest message in view', async ({
  app,
  page,
  service,
}) => {
  let isReady = false;
  await page.route('https://gear.example/late', async (route) => {
    await expect.poll(() => isReady).toBe(true);
    const headers = { 'access-control-allow-origin': '*' };
    const picture = `${service.origin}/pictures/tent-3.JPEG`;
    const body = `<title>늦은 텐트</title><meta property="og:image" content="${picture}">`;
    await route.fulfill({ headers, contentType: 'text/html', body });
  });
  await app.openAs(ME, linkOf(service, LONG));
  await dismissPinHint(page);
  await sendMessage(page, 'https://gear.example/late');
  await expect(page.getByRole('log').getByText('https://gear.example/late')).toBeInViewport();
  isReady = true;
  const preview = page.getByRole('link', { name: '늦은 텐트, gear.example' });
  await expect(preview).toBeInViewport({ ratio: 1 });
});

test('a shared product shows a preview, and its web page leads back to the product in the app', async ({
  app,
  page,
  service,
}) => {
  const [product] = service.world.products;
  const address = `${service.origin}/web/goods/${product?.id}`;
  await app.openAs(ME, linkOf(service, LONG));
  await dismissPinHint(page);
  await sendMessage(page, address);
  await page.getByRole('link', { name: product?.title }).click();
  const web = webPage(page);
  await expect(web.getByRole('heading')).toHaveText(product?.title ?? '');
  await app.screenshot('shared-page');
  // The app handles taps on the page's links only once the page has loaded.
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await web.getByRole('link', { name: '앱에서 보기' }).click();
  await expect(page.getByRole('heading', { name: product?.title })).toBeInViewport();
  await expect(webView(page)).toHaveCount(0);
});

test('changes by the owner of a crew chat are shown on all phones at once', async ({
  app,
  browser,
  page,
  service,
}) => {
  const member = otherIn(service, OWN);
  const other = await inChat(browser, service, member, OWN);
  await expect(messageInput(other)).toBeEditable();
  addMessage(service.world, roomOf(service, OWN), {
    type: 'chat_welcome_message',
    message: '어서 오세요',
    writerId: 1,
  });
  await app.openAs(ME, linkOf(service, OWN));
  await dismissPinHint(page);
  await press(page, '더보기');
  await expect(page.getByRole('dialog')).toBeVisible();
  await app.screenshot('crew-chat-drawer');
  await page.keyboard.press('Escape');
  await longPress(page, '어서 오세요');
  await press(page, '메시지 수정하기');
  await expect(field(page, '환영 메시지')).toBeFocused();
  await press(page, '운영자만 채팅', 'switch');
  await expect(other.getByPlaceholder('운영자만 채팅할 수 있습니다')).toBeVisible();
  await field(page, '제목').fill('가'.repeat(41));
  // The change is saved although its response is lost.
  app.allowErrors();
  service.next('PUT */crewchats/*', { status: 504, isDone: true });
  await press(page, '완료');
  const title = '가'.repeat(40);
  for (const phone of [page, other]) await expect(control(phone, title, 'link')).toBeVisible();

  // The removed member has the search open, above the chat.
  await press(other, '검색');
  await expect(field(other, '어떤 아웃도어 정보를 찾으시나요?')).toBeFocused();
  await press(page, '더보기');
  const name = nameOf(service, member);
  // A profile that was opened by mistake loads late and must not replace the right one.
  const [, , mistaken = -1] = roomOf(service, OWN).members;
  const profile = `GET /accounts/users/${mistaken}/profile`;
  service.next(profile, { hold: true });
  const drawer = page.getByRole('dialog');
  await drawer
    .getByRole('button', { name: nameOf(service, mistaken) })
    .first()
    .click();
  await expect.poll(() => service.requests(profile)).toHaveLength(1);
  await drawer.getByRole('button', { name }).first().click();
  await expect(control(page, name, 'heading')).toBeVisible();
  await service.release();
  await press(page, '강퇴하기');
  await press(page, /^네,/);
  // The toast covers none of the profile's buttons.
  const toast = page.getByText(`${name}님을 강퇴했어요`);
  await expect(async () => {
    const profileTop = (await control(page, name, 'heading').boundingBox())?.y;
    expect((await toast.boundingBox())?.y).toBeLessThan(profileTop ?? 0);
  }).toPass();
  await expectText(other, `운영자가 ${name}님을 내보냈습니다`);
  await expect(field(other, '어떤 아웃도어 정보를 찾으시나요?')).toHaveCount(0);
  await expect(control(other, title, 'link')).toHaveCount(0);
  await expect(drawer.getByRole('button', { name })).toHaveCount(0);
});

test("a long chat name fills the header, and always leads to the crew's list of chats", async ({
  app,
  page,
  service,
}) => {
  const chat = chatOf(service, OWN);
  chat.title = '주말마다 북한산 둘레길을 천천히 걷는 사람들의 수다방';
  const name = control(page, chat.title, 'link');
  const chats = control(page, '크루채팅', 'tab');
  await app.openAs(ME, linkTo(`crew/${chat.crewId}`));
  await expect(chats).toHaveAttribute('aria-selected', 'false');
  const openFromChat = async () => {
    await app.openLink(`crew/${chat.crewId}/crewchat/${OWN}`);
    await name.click();
    await expect(chats).toHaveAttribute('aria-selected', 'true');
  };
  await openFromChat();
  await press(page, '정보', 'tab');
  await openFromChat();

  await page.getByRole('link', { name: chat.title }).locator('visible=true').last().click();
  await expect(control(page, '고정 메시지')).toBeVisible();
  await app.screenshot('crew-chat-name');
  for (const width of [390, 320]) {
    await page.setViewportSize({ width, height: 640 });
    await expect.poll(async () => (await name.boundingBox())?.width).toBe(width - 192);
  }
});

test('the hint about pinned messages points at their button, also beside a long chat name', async ({
  app,
  page,
  service,
}) => {
  chatOf(service, OWN).title = '주말마다 북한산 둘레길을 천천히 걷는 사람들의 수다방';
  await app.openAs(ME, linkOf(service, OWN));
  const hint = await waitForPinHint(page);
  const pin = await control(page, '고정 메시지').boundingBox();
  const center = (pin?.x ?? 0) + (pin?.width ?? 0) / 2;
  // The arrow's tip is 4 points before the end of the text.
  await expect
    .poll(async () => {
      const text = await hint.boundingBox();
      return Math.abs((text?.x ?? 0) + (text?.width ?? 0) - 4 - center);
    })
    .toBeLessThan(2);
});

test("search and invitation open from the chat's drawer with their field focused", async ({
  app,
  page,
  service,
}) => {
  await app.openAs(ME, linkOf(service, OWN));
  await dismissPinHint(page);
  for (const [entry, hint] of [
    ['검색', '어떤 아웃도어 정보를 찾으시나요?'],
    ['멤버 초대', '팔로잉, 팔로워를 검색해주세요'],
  ] as const) {
    await press(page, '더보기');
    // The chat's header has a search button, too.
    await expect(page.getByRole('dialog')).toBeVisible();
    await press(page, entry);
    await expect(field(page, hint)).toBeFocused();
    await press(page, '뒤로');
  }
});

test('a private chat can be joined by the members invited to it', async ({
  app,
  browser,
  page,
  service,
}) => {
  await app.openAs(ME, linkOf(service, OWN));
  await dismissPinHint(page);
  await expect(bubble(page, last(service, OWN)).last()).toBeVisible();
  await press(page, chatOf(service, OWN).title, 'link');
  await press(page, '채팅 만들기');
  await field(page, '제목을 입력해 주세요').fill('운영진');
  await page.getByRole('switch', { name: '비공개 채팅' }).click();
  await press(page, '완료');
  const boxes = page.getByRole('checkbox').locator('visible=true');
  await expect(boxes.nth(3)).toBeVisible();
  const [, first, second] = await boxes.all();
  const names = await Promise.all(
    [first, second].map(async (box) => (await box?.getAttribute('aria-label')) ?? ''),
  );
  await first?.click();
  await second?.click();
  // The invitations are saved although the response is lost.
  app.allowErrors();
  service.next('POST */members/invite', { status: 504, isDone: true });
  await press(page, '완료');
  // The new chat replaces the old one on the same screen.
  await expect(control(page, /^운영진/, 'link')).toBeVisible();
  await expect(bubble(page, "'운영진' 채팅방이 열렸어요")).toBeVisible();
  await expect(bubble(page, last(service, OWN))).toHaveCount(0);
  await expect.poll(() => roomOf(service, OWN).present.has(ME)).toBe(false);

  const chat = found(service.world.crewChats.find(({ title }) => title === '운영진'));
  const crew = byId(service.world.crews, chat.crewId);
  expect([...chat.invited.keys()].map((id) => nameOf(service, id))).toEqual(names);
  for (const id of chat.invited.keys()) {
    const guest = await otherPhone(browser, service, id, linkOf(service, chat.id));
    if (!crew.members.has(id)) await press(guest, '크루 가입하기');
    await expect(bubble(page, `${nameOf(service, id)}님이 들어왔어요`)).toBeVisible();
  }
  await press(page, '더보기');
  await expectText(page, '3명');
});

test('a private chat that was refused before opens after an invitation', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const chat = chatOf(service, FOREIGN);
  chat.is_private = true;
  await app.openAs(ME, linkTo(`crew/${chat.crewId}`));
  await press(page, '크루채팅', 'tab');
  const row = page.getByRole('link', { name: chat.title }).locator('visible=true').last();
  await row.click();
  await expectText(page, '운영자의 초대를 받아야 참여할 수 있습니다');
  chat.invited.set(1, service.world.now());
  await row.click();
  await expectText(page, /^크루 멤버만 참여할 수 있는 채팅이에요/);
  await press(page, '크루 가입하기');
  await expect(messageInput(page)).toBeEditable();
});

test('a crew member enters a chat automatically, and can leave it although the response is lost', async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const id = 101;
  const room = roomOf(service, id);
  const latest = () => bubble(page, last(service, id)).last();
  expect(room.members.has(ME)).toBe(false);
  service.next('GET /chats/chatrooms/:roomId/messages', { status: 403 });
  service.next('POST */enter', { hold: true });
  await app.openAs(ME, linkOf(service, id));
  await expect.poll(() => service.requests('POST */enter')).toHaveLength(1);
  expect(room.present.has(ME)).toBe(false);
  await service.release();
  await dismissPinHint(page);
  // The messages that were refused before entering are loaded now.
  await expect(latest()).toBeInViewport();
  await expectNoText(page, '실패하였습니다');
  await expect.poll(() => room.present.has(ME)).toBe(true);
  service.sockets.close();
  await expect.poll(() => room.present.has(ME)).toBe(false);
  await expect.poll(() => room.present.has(ME)).toBe(true);

  await press(page, '더보기');
  service.next('DELETE */notification', { status: 504, isDone: true });
  await press(page, '알림 끄기');
  await expectText(page, '크루채팅 알림이 해제되었어요');
  // The last tap wins, also while the request of the first is in flight.
  service.next('POST */notification', { hold: true });
  await press(page, '알림 켜기');
  await press(page, '알림 끄기');
  await expect.poll(() => chatOf(service, id).quiet.has(ME)).toBe(false);
  await service.release();
  await expect.poll(() => chatOf(service, id).quiet.has(ME)).toBe(true);
  service.next('POST */leave', { status: 500 });
  await press(page, '채팅방 나가기');
  await expectText(page, '실패하였습니다');
  service.next('POST */leave', { status: 504, isDone: true });
  await press(page, '채팅방 나가기');
  await expectText(page, '크루채팅에서 나갔습니다');
  await expect(page.getByRole('log')).toHaveCount(0);
  expect(room.members.has(ME)).toBe(false);
});

const NICKNAME = '바위타는토끼와함께걷는느긋한산악회원';

test("a crew's owner can follow, block and unblock a member from the chat", async ({
  app,
  page,
  service,
}) => {
  app.allowErrors();
  const { world } = service;
  const writerId = roomOf(service, OWN).messages.findLast(({ writerId }) => writerId !== ME)
    ?.writerId as number;
  const writer = world.member(writerId);
  writer.info.nickname = NICKNAME;
  writer.info.description = '주말에는 북한산에 있어요. 평일에는 회사에 있고요. '.repeat(3);
  const me = world.member(ME);
  me.follows.delete(writerId);
  const crew = byId(world.crews, chatOf(service, OWN).crewId);

  await app.openAs(ME, linkOf(service, OWN));
  await dismissPinHint(page);
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const name = page.getByRole('dialog').getByRole('heading', { name: NICKNAME });
  const open = () => page.getByRole('log').getByRole('button', { name: NICKNAME }).last().click();
  const toast = (text: string) => expect(page.getByRole('alert').getByText(text)).toBeVisible();

  service.next(`GET /accounts/users/${writerId}/profile`, { status: 404 });
  await open();
  await toast('존재하지 않는 계정입니다');
  await open();
  await expect(name).toBeVisible();
  await button('팔로우').click();
  await expect(button('팔로잉')).toBeVisible();
  await expect.poll(() => me.follows.has(writerId)).toBe(true);
  await app.screenshot('mini-profile');

  const block = async () => {
    await button('크루 차단하기').click();
    await button('네, 차단할게요').click();
  };
  service.next('POST /v3/crews/1/members/block', { status: 500, times: 2 });
  await block();
  await toast('실패하였습니다');
  await expect(name).toBeVisible();
  expect(crew.blocked.has(writerId)).toBe(false);
  await block();
  await expect(name).toBeHidden();
  // The toast stays after the sheet that showed it has closed.
  await toast(`${NICKNAME}님을 크루에서 차단했어요`);
  expect(crew.members.has(writerId)).toBe(false);

  await open();
  await button('크루 차단 해제하기').click();
  await expect(button('크루 차단하기')).toBeVisible();
  await toast(`${NICKNAME}님 차단을 해제했어요`);
  expect(crew.blocked.has(writerId)).toBe(false);
  await button('프로필 더보기').click();
  await expect(name).toBeHidden();
  await expect(control(page, NICKNAME, 'heading')).toBeVisible();
});

test('leaving or deleting a crew also closes the crew chat or post from which it was opened', async ({
  app,
  page,
  service,
}) => {
  const { crews, posts } = service.world;
  const joined = chatOf(service, LONG).crewId;
  const own = crews.find(({ ownerId }) => ownerId === ME)?.id;
  const postIn = (id?: number) =>
    linkTo(`crew/${id}/feed/${posts.find(({ crewId }) => crewId === id)?.crew_board_id}`);
  for (const post of posts) post.is_private = post.crewId === joined;
  const leave = async () => {
    await openMenu(page);
    await press(page, '크루 나가기');
    await press(page, '네, 나갈게요');
  };
  const end = async () => {
    await openMenu(page);
    await press(page, '설정하기');
    await press(page, '크루 삭제');
    await press(page, '네, 삭제할게요');
  };
  const { title } = chatOf(service, LONG);
  for (const [id, from, act, done, name] of [
    [joined, linkOf(service, LONG), leave, '크루 나가기가 처리되었어요', title],
    [joined, postIn(joined), leave, '크루 나가기가 처리되었어요'],
    [own, postIn(own), end, '크루가 삭제되었어요'],
  ] as const) {
    const crew = byId(crews, id);
    crew.members.add(ME);
    await app.openAs(ME, from);
    await press(page, name ?? crew.title, 'link');
    await control(page, crew.title, 'heading').waitFor();
    await act();
    await expect(control(page, '홈', 'tab')).toBeVisible();
    await expectText(page, done);
  }
});

test('a deleted chat closes on all phones, also when the response is lost', async ({
  app,
  browser,
  page,
  service,
}) => {
  app.allowErrors();
  const { title } = chatOf(service, OWN);
  const other = await inChat(browser, service, otherIn(service, OWN), OWN);
  await app.openAs(ME, linkTo(`crew/${chatOf(service, OWN).crewId}`));
  await press(page, '크루채팅', 'tab');
  await page.getByRole('link', { name: title }).locator('visible=true').last().click();
  await dismissPinHint(page);
  await press(page, '더보기');
  await press(page, '크루채팅 설정');
  // Switches change at once (optimistic update). Only the one that the service refuses changes
  // back.
  service.next('PUT */crewchats/*', { status: 400, hold: true });
  for (const name of ['운영자만 채팅', '비공개 채팅']) {
    await press(page, name, 'switch');
    await expect(control(page, name, 'switch')).toBeChecked();
  }
  await service.release();
  await expect.poll(() => chatOf(service, OWN).is_private).toBe(true);
  expect(chatOf(service, OWN).is_owner_only).toBe(false);
  await expect(control(page, '운영자만 채팅', 'switch')).not.toBeChecked();
  await expect(control(page, '비공개 채팅', 'switch')).toBeChecked();
  await press(page, '크루채팅 삭제');
  service.next('DELETE */crewchats/*', { status: 504, isDone: true });
  await press(page, '네, 삭제할게요');
  await expectText(page, '크루채팅이 삭제되었습니다');
  await expectText(other, '존재하지 않는 크루채팅입니다');
  // The crew's page is shown again, without the deleted chat.
  await expect(control(page, '채팅 만들기')).toBeVisible();
  await expect(page.getByRole('link', { name: title })).toHaveCount(0);
});
