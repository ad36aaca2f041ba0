import type { ChatRoom } from '@/records';

type Rooms = readonly ChatRoom[];

/** A page of the service's list: what it lacks of a known room stays. */
export function withRoomPage(rooms: Rooms, page: Rooms): Rooms {
  return laidInto(rooms, page, (known, room) => ({ ...known, ...room }));
}

/** A live update brings whole rooms. */
export function withLiveRooms(rooms: Rooms, updated: Rooms): Rooms {
  return laidInto(rooms, updated, (_, room) => room);
}

/** Whether the trade of something that the user talks about has begun, gone on or been given up. */
export function hasTradeNews(rooms: Rooms, updated: Rooms): boolean {
  const known = new Map(rooms.map((room) => [room.id, room]));
  return updated.some((room) => tradeOf(room) !== tradeOf(known.get(room.id)));
}

/** Only the two who trade are told the order's number, and others that the product is taken. */
function tradeOf(room: ChatRoom | undefined): string {
  const { status = 0, order } = room?.product ?? {};
  const { order_number = '', order_status = '' } = order ?? {};
  return [status, order_number && order_status, order_number].join(' ');
}

function laidInto(
  rooms: Rooms,
  incoming: Rooms,
  lay: (known: ChatRoom, room: ChatRoom) => ChatRoom,
): Rooms {
  const byId = new Map(rooms.map((room) => [room.id, room]));
  for (const room of incoming) {
    const known = byId.get(room.id);
    byId.set(room.id, known ? lay(known, room) : room);
  }
  return [...byId.values()];
}

/** Each room once, and none in which nothing was said. */
export function spokenRooms(rooms: Rooms): Rooms {
  const known = new Set<number>();
  return rooms.filter(({ id, last_chat }) => {
    const isNew = !known.has(id);
    known.add(id);
    return isNew && last_chat;
  });
}
