import type { Message, Product, Room } from './types';
import { createViews } from './views/createViews';
import { isFor } from './visibility';
import type { World } from './world';

type MessageDraft = Omit<Message, 'id' | 'created_at'>;

/**
 * Adds a message to a room and sends it to everybody in it. It is unread for all but its writer.
 */
export function addMessage(world: World, room: Room, words: MessageDraft): Message {
  const message: Message = { ...words, id: world.newId(), created_at: world.now() };
  room.messages.push(message);
  room.away.clear();
  for (const id of room.present) room.read.set(id, message.id);
  // Writing implies having read all earlier messages, unless the message is sent in the member's
  // name.
  if (words.by === undefined && words.writerId !== undefined) {
    room.read.set(words.writerId, message.id);
  }
  for (const id of room.members) {
    if (!isFor(id)(message)) continue;
    world.push(id, createViews(world, world.member(id)).message(room, message));
  }
  showRoom(world, room);
  return message;
}

export const isInRoom = ({ members, away }: Room, id: number): boolean =>
  members.has(id) && !away.has(id);

/** Sends the room's current state to its members. */
export function showRoom(world: World, room: Room, members: Iterable<number> = room.members): void {
  for (const id of members) {
    if (room.away.has(id)) continue;
    const views = createViews(world, world.member(id));
    world.push(id, { type: 'room_update', rooms: [views.room(room)] });
  }
}

/** Updates all rooms about a product after it has changed. */
export function showRoomsAbout(world: World, { id }: Product): void {
  for (const room of world.rooms) if (room.productId === id) showRoom(world, room);
}

export function openRoom(world: World, about: Partial<Room>, members: Iterable<number>): Room {
  const room: Room = {
    id: world.newId(),
    members: new Set(members),
    away: new Set(),
    present: new Set(),
    read: new Map(),
    messages: [],
    ...about,
  };
  world.rooms.push(room);
  return room;
}

/** The room between a product's seller and an interested buyer, created if needed. */
export function roomAbout(world: World, product: Product, buyerId: number): Room {
  const known = world.rooms.find(
    ({ productId, members }) => productId === product.id && members.has(buyerId),
  );
  if (known) {
    known.away.delete(buyerId);
    return known;
  }
  product.room_count += 1;
  return openRoom(world, { productId: product.id }, [buyerId, product.sellerId]);
}

export function leaveRoom(world: World, room: Room, memberId: number): void {
  // In a trade's room, the other party still sees who has left.
  if (room.productId === undefined) room.members.delete(memberId);
  else room.away.add(memberId);
  room.present.delete(memberId);
  world.push(memberId, { type: 'room_remove', chatroom_ids: [room.id] });
}
