import { useState } from 'react';
import { sameId } from '@/foundation/sameId';
import type { CrewChatRoom } from '@/records';
import { useStore } from '@/stores/root';

type Chat = Partial<CrewChatRoom>;

/** A crew's chat from the route parameters, updated by the live socket. */
export function useLiveChat(given: Chat = {}): [chat: Chat, applyChange: (change: Chat) => void] {
  const { MessageStore } = useStore();
  const room = MessageStore.messageRoomList.find(({ id }) => sameId(id, given.room_id));
  const [{ chat, last }, set] = useState({ chat: given, last: room?.crewchat });
  if (room?.crewchat !== last) set({ chat: { ...chat, ...room?.crewchat }, last: room?.crewchat });
  return [chat, (change) => set((now) => ({ ...now, chat: { ...now.chat, ...change } }))];
}
