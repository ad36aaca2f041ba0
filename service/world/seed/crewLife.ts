/*
 * Fills the crews with social life: more members, invitations, blocks, and the chats listed in
 * `plans`, each with a room and its messages. Everything is written into the given crews, rooms
 * and chats. Members are added first, because each chat copies its people from the crew as it is
 * at that moment. Pinned messages come last, when all rooms exist.
 */
import { koreanTime } from '../../core/clock';
import { byId } from '../records';
import type { Crew, CrewChat, Member, Message, Room } from '../types';
import { type Chance, DAY } from './chance';
import { DEMO_ID } from './members';
import {
  createMessageWriter,
  type MessageDraft,
  type NextConversation,
  takeTurns,
} from './messages';

const HOUR = 3_600_000;
/** Higher than the ids of all other chats, rooms and messages, and lower than those of new ones. */
const FIRST = { chat: 100, room: 1_100, message: 60_000 };
const LONGEST_TALK = 2_000;
const GUIDE = 'https://example.com/outdoor';

/**
 * A crew with everybody in it, one without photos, posts and chats, and two without the demo
 * member.
 */
const [LARGE, BARE, FOREIGN, OTHER] = [2, 45, 33, 34];

/** `inside` selects the members of the chat; without it, the whole crew is in it. */
type Plan = {
  crewId: number;
  title: string;
  isPrivate?: boolean;
  /**
   * The demo member gets an invitation to the chat, dated two hours ago.
   */
  isInvited?: boolean;
  inside?: (id: number) => boolean;
  length?: number;
  daysAgo: number;
};

const notDemo = (id: number) => id !== DEMO_ID;
const plans: Plan[] = [
  { crewId: LARGE, title: '모두의 수다방', length: LONGEST_TALK, daysAgo: 75 },
  { crewId: LARGE, title: '장비 공동구매', inside: notDemo, daysAgo: 3 },
  { crewId: 3, title: '운영진 회의', isPrivate: true, inside: notDemo, daysAgo: 4 },
  { crewId: FOREIGN, title: '임도 수다방', daysAgo: 1 },
  { crewId: FOREIGN, title: '다음 코스 답사', isPrivate: true, isInvited: true, daysAgo: 2 },
  { crewId: FOREIGN, title: '운영진 회의', isPrivate: true, daysAgo: 5 },
  { crewId: OTHER, title: '물때 알림방', daysAgo: 2 },
];

/** Gives crews people to invite, blocked members, and chats of every kind. */
export function seedCrewLife(
  chance: Chance,
  crews: Crew[],
  newcomers: Member[],
  { rooms, crewChats }: { rooms: Room[]; crewChats: CrewChat[] },
  nextConversation: NextConversation,
  origin: string,
): void {
  const { now } = chance;
  const ids = newcomers.map(({ id }) => id);
  // These 90 places in the list join before the chats are made, so they are in the large crew's
  // chats too.
  for (const id of ids.slice(60, 150)) byId(crews, LARGE).members.add(id);
  byId(crews, BARE).images = [];

  const own = byId(crews, 1);
  for (const { follows } of newcomers.slice(0, 9)) follows.set(DEMO_ID, koreanTime(now - 30 * DAY));
  const chat = crewChats.find(({ crewId }) => crewId === 1);
  // Newcomers are split by position: 0 to 2 were invited an hour ago, 3 to 8 a week ago, and 9 to
  // 13 are blocked. The ranges don't overlap, so nobody is both invited and blocked.
  const lastWeek = ids.slice(3, 9).map((id) => [id, koreanTime(now - 7 * DAY)] as const);
  const anHourAgo = ids.slice(0, 3).map((id) => [id, koreanTime(now - HOUR)] as const);
  // A map keeps the order of insertion, so the older invitations go in first. Crew and chat each
  // keep their own record of them.
  for (const [id, time] of [...lastWeek, ...anHourAgo]) {
    own.invited.set(id, time);
    chat?.invited.set(id, time);
  }
  for (const id of ids.slice(9, 14)) own.blocked.add(id);

  const writeMessages = createMessageWriter(FIRST.message, 6);
  for (const [index, plan] of plans.entries()) {
    const { crewId, title, isPrivate = false, isInvited, inside = () => true, daysAgo } = plan;
    // `byId` refuses an unknown id, so every crew named in `plans` has to exist.
    const { members, ownerId, activity } = byId(crews, crewId);
    const people = [...members].filter(inside);
    const texts = nextConversation(activity?.name, plan.length);
    // Only the first 30 people write, however many are in the chat.
    const words = takeTurns(texts, people.slice(0, 30));
    const messages = writeMessages([opening(title), ...words], now - daysAgo * DAY);
    // Ids follow the position in `plans`: the first plan gets chat 100 and room 1,100. Reordering
    // the plans changes them.
    const [id, roomId] = [FIRST.chat + index, FIRST.room + index];
    // The room gets a set of its own. Everybody has read up to the last message, so nothing is
    // unread.
    rooms.push({
      id: roomId,
      crewChatId: id,
      members: new Set(people),
      away: new Set(),
      present: new Set(),
      read: new Map(people.map((each) => [each, messages.at(-1)?.id ?? 0])),
      messages,
    });
    crewChats.push({
      id,
      roomId,
      crewId,
      ownerId,
      title,
      welcome_message: '반가워요! 편하게 인사해 주세요.',
      is_owner_only: false,
      is_private: isPrivate,
      invited: new Map(isInvited ? [[DEMO_ID, koreanTime(now - 2 * HOUR)]] : []),
      quiet: new Set(),
    });
  }
  // `rooms` now includes those added above. `FIRST.chat` is the chat of the first plan, the
  // longest one, so that plan has to stay first.
  for (const { messages, crewChatId } of rooms) {
    if (crewChatId === 1 || crewChatId === FIRST.chat) pinSome(messages, chance, origin);
  }
}

const opening = (title: string): MessageDraft => ({
  type: 'chat_system_message_crewchat_new',
  message: `'${title}' 채팅방이 열렸어요`,
});

/** Replaces some old messages by pinned ones: a text, photos, a video and a link. */
function pinSome(messages: Message[], chance: Chance, origin: string): void {
  // The video's still has picture number 120, like the first of the three photos below, which are
  // numbered 120, 120 and 121.
  const [still] = chance.photos(['riverrun'], 1, 12);
  const pinned: Partial<Message>[] = [
    { message: '처음 오신 분은 공지부터 읽어 주세요. 모임은 화요일과 목요일 저녁 8시입니다.' },
    {
      type: 'chat_image',
      message: '사진을 보냈어요',
      images: chance.photos(['riverrun', 'watch'], 3, 12),
    },
    {
      type: 'chat_video',
      message: '동영상을 보냈습니다',
      medias: still && [
        {
          media_type: 1,
          image: still,
          video: { id: 9_002, url: `${origin}/files/walk.mp4`, width: 360, height: 640 },
        },
      ],
    },
    { message: `이번 달 코스 지도는 여기 있어요 ${GUIDE}` },
  ];
  for (const [index, fields] of pinned.entries()) {
    // Messages 5, 9, 13 and 17, counted from 0, are changed; a shorter chat gets fewer pins. Only
    // the given fields are replaced, so id, writer and date remain and the order holds.
    const message = messages[5 + index * 4];
    if (message) Object.assign(message, fields, { is_pinned: true });
  }
}
