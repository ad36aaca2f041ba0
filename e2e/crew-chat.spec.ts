import type { Crew, Room } from '../service/world/types';
import { bubble } from './chats';
import { expect, test } from './fixtures';

/** The first member's own crew, and its first chat. */
const ROOM = 1000;
const NICKNAME = '바위타는토끼와함께걷는느긋한산악회원';

test('the owner of a crew follows a member from the chat, and blocks and unblocks them', async ({
  app,
  page,
  service,
}) => {
  app.mayFail();
  const { world } = service;
  const writerId = world.rooms
    .find(({ id }) => id === ROOM)
    ?.messages.findLast((message) => message.writerId !== 1)?.writerId as number;
  const writer = world.member(writerId);
  writer.info.nickname = NICKNAME;
  writer.info.description = '주말에는 북한산에 있어요. 평일에는 회사에 있고요. '.repeat(3);
  const me = world.member(1);
  me.follows.delete(writerId);
  const { blocked, members } = world.crews.find(({ id }) => id === 1) as Crew;

  await app.openAs(1, '/?gallery=CrewChat&crewId=1&crewChatId=1');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const name = page.getByRole('heading', { name: NICKNAME });
  const open = () => page.getByRole('log').getByRole('button', { name: NICKNAME }).last().click();
  const toast = (text: string) => expect(page.getByRole('alert').getByText(text)).toBeVisible();

  service.next(`GET /accounts/users/${writerId}/profile`, { status: 404 });
  await open();
  await toast('존재하지 않는 계정입니다');
  await open();
  await expect(name).toBeVisible();
  await button('팔로우').click();
  await expect(button('팔로잉')).toBeVisible();
  expect(me.follows.has(writerId)).toBe(true);
  await app.picture('mini-profile');

  const block = async () => {
    await button('크루 차단하기').click();
    await button('네, 차단할게요').click();
  };
  service.next('POST /v3/crews/1/members/block', { status: 500 });
  await block();
  await toast('실패하였습니다');
  await expect(name).toBeVisible();
  expect(blocked.has(writerId)).toBe(false);
  await block();
  await expect(name).toBeHidden();
  // It outlives the sheet that it came from.
  await toast(`${NICKNAME}님을 크루에서 차단했어요`);
  expect(members.has(writerId)).toBe(false);

  await open();
  await button('크루 차단 해제하기').click();
  await expect(button('크루 차단하기')).toBeVisible();
  await toast(`${NICKNAME}님 차단을 해제했어요`);
  expect(blocked.has(writerId)).toBe(false);
  await button('프로필 더보기').click();
  await expect(name).toBeHidden();
  await expect(page).toHaveTitle(/Profile/);
});

test("whoever enters a crew's room is told as present, and then reads what was refused before", async ({
  app,
  page,
  service,
}) => {
  app.mayFail();
  const room = service.world.rooms.find(({ crewChatId }) => crewChatId === 101) as Room;
  const last = () => bubble(page, room.messages.at(-1)?.message ?? '').last();
  const messages = 'GET /chats/chatrooms/:roomId/messages';
  expect(room.members.has(1)).toBe(false);

  service.next(messages, { status: 403 });
  service.next('POST */enter', { hold: true });
  await app.openAs(1, '/?gallery=CrewChat&crewId=2&crewChatId=101');
  await expect.poll(() => service.requests('POST */enter')).toHaveLength(1);
  expect(room.present.has(1)).toBe(false);
  await service.release();
  await expect(last()).toBeInViewport();
  await expect(page.getByText('실패하였습니다')).toHaveCount(0);
  await expect.poll(() => room.present.has(1)).toBe(true);

  service.sockets.close();
  await expect.poll(() => room.present.has(1)).toBe(false);
  await expect.poll(() => room.present.has(1)).toBe(true);

  // Whoever may enter may read: here the entry fails.
  room.members.delete(1);
  service.next('POST */enter', { status: 500 });
  await page.reload();
  await expect(last()).toBeInViewport();
  expect(room.members.has(1)).toBe(false);
});
