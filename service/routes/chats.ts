import { gone, refuse } from '../core/answers';
import type { Call, Routes } from '../core/call';
import type { Member, Message, Room } from '../world/types';
import type { World } from '../world/world';
import { mediaOf } from './boards';

export function chats(world: World): Routes {
  const isMine = (room: Room, me: Member) => room.members.has(me.info.id);
  const find = ({ params, me }: Call): Room => {
    const room = world.find(world.rooms, params.roomId);
    return isMine(room, me) ? room : refuse(403);
  };
  const message = (call: Call): Message => world.find(find(call).messages, call.params.messageId);
  const lastSaid = ({ messages }: Room) => messages.at(-1)?.created_at ?? '';
  const mine = (me: Member) =>
    world.rooms
      .filter((room) => isMine(room, me))
      .sort((one, other) => lastSaid(other).localeCompare(lastSaid(one)));
  /** The room in which somebody asks about a product; a new one when there is none yet. */
  const roomFor = (productId: number, me: Member): Room => {
    const product = world.find(world.products, productId);
    const known = world.rooms.find((room) => room.productId === product.id && isMine(room, me));
    if (known) return known;
    const room: Room = {
      id: world.newId(),
      room_type: 'store',
      productId: product.id,
      members: new Set([me.info.id, product.ownerId]),
      read: new Map(),
      messages: [],
    };
    world.rooms.push(room);
    return room;
  };
  const pin = (call: Call, isPinned: boolean) => {
    message(call).is_pinned = isPinned;
    return {};
  };

  return {
    'GET /v3/chats/chatrooms': ({ me, page }) => page(mine(me), (room) => world.showRoom(room, me)),
    'GET /v3/chats/chatrooms/:roomId': (call) => ({ data: world.showRoom(find(call), call.me) }),
    'POST /v3/chats/chatrooms/:roomId/leave': (call) => {
      const room = find(call);
      room.members.delete(call.me.info.id);
      world.push(call.me.info.id, { type: 'room_remove', chatroom_ids: [room.id] });
      return {};
    },
    'POST /v1/goods/:goodsId/join-room': ({ me, params }) => ({
      data: { id: roomFor(Number(params.goodsId), me).id },
    }),
    'POST /v3/stores/products/:productId/quick-message/:quickmessageId': ({ me, params }) => {
      const room = roomFor(Number(params.productId), me);
      const user = world.summary(me.info.id);
      world.say(room, { type: 'chat_message', message: '아직 판매 중인가요?', user });
      return { room_id: room.id };
    },

    /** Newest first; `sort` 1 gives what came after a message, oldest first. */
    'GET /chats/chatrooms/:roomId/messages': (call) => {
      const room = find(call);
      const around = Number(call.query.message_id) || 0;
      const isForward = call.query.sort === '1';
      const list = room.messages.filter(
        ({ id }) => !around || (isForward ? id > around : id <= around),
      );
      room.read.set(call.me.info.id, room.messages.at(-1)?.id ?? 0);
      return call.page(isForward ? list : [...list].reverse(), world.showMessage);
    },
    'GET /chats/chatrooms/:roomId/messages/:messageId': (call) => world.showMessage(message(call)),
    'DELETE /chats/chatrooms/:roomId/messages/:messageId': (call) => {
      const room = find(call);
      const deleted = message(call);
      world.remove(room.messages, deleted);
      for (const id of room.members) {
        world.push(id, { type: 'chat_message_delete', room_id: room.id, message_id: deleted.id });
      }
      return gone();
    },
    'POST /api/v1/chatrooms/:roomId/messages': (call) => {
      const { body, me } = call;
      const room = find(call);
      const quoted = room.messages.find(({ id }) => id === body.parent_message_id);
      return world.say(room, {
        type: body.message_type,
        message: body.message,
        user: world.summary(me.info.id),
        parent_message: quoted && world.showMessage(quoted),
        images: (body.images ?? []).flatMap(
          ({ id }: { id: number }) => world.uploads.get(id) ?? [],
        ),
        medias: mediaOf(world, body.medias),
      });
    },
    'GET /v1/rooms/:roomId/pinned-messages': (call) =>
      call.page(
        find(call).messages.filter(({ is_pinned }) => is_pinned),
        world.showMessage,
      ),
    'POST /v1/rooms/:roomId/messages/:messageId/pin': (call) => pin(call, true),
    'DELETE /v1/rooms/:roomId/messages/:messageId/pin': (call) => pin(call, false),
    'GET /searches/rooms/:roomId/messages': (call) =>
      call.page(
        find(call)
          .messages.filter(({ message: text }) => text?.includes(call.query.keyword ?? ''))
          .reverse(),
        world.showMessage,
      ),
    'POST /v3/fraud/search': ({ body }) => ({ is_fraud: String(body.keyword).endsWith('0000') }),
  };
}
