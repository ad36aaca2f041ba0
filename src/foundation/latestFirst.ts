import type { ChatRoom } from '@/records';

/** Rooms with messages, latest message first. */
export function latestFirst(
  rooms: readonly ChatRoom[],
  isMeant: (room: ChatRoom) => boolean = () => true,
): ChatRoom[] {
  const timeOf = ({ last_chat }: ChatRoom) => Date.parse(last_chat?.created_at ?? '') || 0;
  // Times are whole seconds, so messages of the same second are compared by id.
  const numberOf = ({ last_chat }: ChatRoom) => Number(last_chat?.id) || 0;
  return rooms
    .filter((room) => room.last_chat && isMeant(room))
    .sort((one, other) => timeOf(other) - timeOf(one) || numberOf(other) - numberOf(one));
}
