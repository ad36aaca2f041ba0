import type { ChatMessageBody, FraudSearch } from '../../src/records';
import { noContent, refuse } from '../core/answers';
import type { Call, Routes } from '../core/call';
import { matchesKeyword } from '../core/text';
import { isVaried } from '../core/varied';
import { mediasOf } from '../world/media';
import { mayEnter } from '../world/membership';
import { byId, remove } from '../world/records';
import { addMessage, isInRoom, leaveRoom, showRoom } from '../world/rooms';
import { simulateAnswer } from '../world/simulatedPartner';
import type { Message, Room } from '../world/types';
import { isFor } from '../world/visibility';

/** A room that the requesting member is in. */
function roomOf({ world, params, me }: Call): Room {
  const room = byId(world.rooms, params.roomId);
  return isInRoom(room, me.id) ? room : refuse(403);
}
/** A crew's chat can be read by everybody who may join it. */
function readableRoom(call: Call): Room {
  const { world, params, me } = call;
  const chat = world.crewChats.find(({ roomId }) => roomId === Number(params.roomId));
  return chat && mayEnter(world, chat, me.id) ? byId(world.rooms, chat.roomId) : roomOf(call);
}
const messageOf = (call: Call): Message => byId(readableRoom(call).messages, call.params.messageId);

const show = (call: Call) => {
  const room = readableRoom(call);
  return (message: Message) => call.views.message(room, message);
};

/** The member's rooms, last message first. */
function roomsOf({ world, me }: Call): Room[] {
  const lastSaid = ({ messages }: Room) => messages.at(-1)?.created_at ?? '';
  return world.rooms
    .filter((room) => isInRoom(room, me.id))
    .sort((one, other) =>
      isVaried() ? other.id - one.id : lastSaid(other).localeCompare(lastSaid(one)),
    );
}

/** In a crew's chat, only its owner can pin messages. */
function setPinned(call: Call, isPinned: boolean): void {
  const chat = call.world.crewChats.find(({ roomId }) => roomId === roomOf(call).id);
  if (chat && chat.ownerId !== call.me.id) refuse(403);
  messageOf(call).is_pinned = isPinned;
}

/** Numbers that the fraud look-up reports as known frauds. */
const isReported = (digits: string) => digits.endsWith('0000');

const MAX_LOOK_UPS = 10;

/** Limits a member's own look-ups per day; the automatic ones in chats don't count. */
function countLookUp({ world, me }: Call): void {
  const now = world.clock.now();
  const { lookUps = [] } = me;
  me.lookUps = lookUps.filter((time) => now - time < 24 * 3_600_000);
  if (me.lookUps.length >= MAX_LOOK_UPS) refuse(403, 50001);
  me.lookUps.push(now);
}

export const chats: Routes = {
  'GET /v3/chats/chatrooms': (call) => call.page(roomsOf(call), call.views.room),
  'GET /v3/chats/chatrooms/:roomId': (call) => ({ data: call.views.room(roomOf(call)) }),
  'POST /v3/chats/chatrooms/:roomId/leave': (call) => {
    leaveRoom(call.world, roomOf(call), call.me.id);
    return {};
  },

  /**
   * Newest first, or oldest first with `sort` 1. With `message_id`, the page starts at that
   * message.
   */
  'GET /chats/chatrooms/:roomId/messages': (call) => {
    const messages = readableRoom(call).messages.filter(isFor(call.me.id));
    const { message_id, sort } = call.query;
    const isForward = sort === '1';
    const from = Number(message_id) || (isForward ? 0 : Number.POSITIVE_INFINITY);
    const found = messages.filter(({ id }) => (isForward ? id >= from : id <= from));
    return call.page(isForward ? found : found.reverse(), show(call));
  },
  'GET /chats/chatrooms/:roomId/messages/:messageId': (call) => show(call)(messageOf(call)),
  'DELETE /chats/chatrooms/:roomId/messages/:messageId': (call) => {
    const { world, me } = call;
    const room = roomOf(call);
    const message = messageOf(call);
    if (message.writerId !== me.id) refuse(403);
    remove(room.messages, message);
    for (const id of room.members) {
      world.push(id, { type: 'chat_message_delete', room_id: room.id, message_id: message.id });
    }
    showRoom(world, room);
    return noContent();
  },
  'POST /api/v1/chatrooms/:roomId/messages': (call) => {
    const { world, me, readBody } = call;
    const room = roomOf(call);
    const body = readBody<ChatMessageBody>('message_type');
    const { block_status = 0, crewchat } = call.views.room(room);
    if (block_status > 0 || (crewchat?.is_owner_only && !crewchat.is_owner)) refuse(403);
    const message = addMessage(world, room, {
      type: body.message_type,
      message: body.message,
      writerId: me.id,
      parentId: body.parent_message_id,
      images: body.images?.map(({ id }) => {
        const picture = world.uploads.get(id) ?? refuse(400);
        return isVaried() ? { ...picture, id: world.newId() } : picture;
      }),
      medias: mediasOf(world, body.medias),
    });
    if (world.hasPartners) simulateAnswer(world, room, me.id);
    return show(call)(message);
  },

  'GET /v1/rooms/:roomId/pinned-messages': (call) => {
    const pinned = readableRoom(call).messages.filter(({ is_pinned }) => is_pinned);
    return call.page(pinned.reverse(), show(call));
  },
  'POST /v1/rooms/:roomId/messages/:messageId/pin': (call) => {
    setPinned(call, true);
    addMessage(call.world, roomOf(call), {
      type: 'chat_system_message_pin_message',
      message: `${call.me.info.nickname}님이 메시지를 고정했어요`,
      by: call.me.id,
    });
    return {};
  },
  'DELETE /v1/rooms/:roomId/messages/:messageId/pin': (call) => {
    setPinned(call, false);
    return {};
  },
  'GET /searches/rooms/:roomId/messages': (call) => {
    const { keyword = '' } = call.query;
    const found = readableRoom(call).messages.filter(
      ({ type, message }) => type === 'chat_message' && matchesKeyword(message, keyword),
    );
    return call.page(found.reverse(), show(call));
  },

  /** Warns the member who receives a reported number in a chat. */
  'POST /v3/fraud/search': (call) => {
    const { world, me, readBody } = call;
    const search = readBody<FraudSearch>('keyword');
    const is_fraud = isReported(search.keyword);
    if (!('room_id' in search)) countLookUp(call);
    else if (is_fraud) {
      const room = byId(world.rooms, search.room_id);
      const partnerId = [...room.members].find((id) => id !== me.id);
      addMessage(world, room, { type: 'chat_system_message_fraud_detection', onlyFor: partnerId });
    }
    return { is_fraud };
  },
};
