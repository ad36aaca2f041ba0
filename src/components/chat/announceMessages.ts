import { reaction } from 'mobx';
import type { RoomId } from '@/foundation/routes';
import { announceOnPhones } from '@/platform/announce';
import { sameId } from '@/stores/merge';
import { chatPreviewText } from '@/stores/message/messageText';
import type { RootStore } from '@/stores/root';
import { labels } from '@/ui/basic/labels';

type Stores = Pick<RootStore, 'AuthStore' | 'MessageStore'>;

/**
 * Announces to screen readers when a message of the user couldn't be sent. Returns a function that
 * stops it.
 */
export function announceFailures({ MessageStore }: Stores, roomId: RoomId): () => void {
  const sending = () => MessageStore.messageDetailSendingChatList[String(roomId)] ?? [];
  return reaction(
    () => sending().filter(({ state }) => state === 'failed').length,
    (count, before) => count > before && announceOnPhones(labels.messageNotSent),
  );
}

/**
 * Announces new messages of other members to screen readers, wherever in the room the user is
 * reading. Returns a function that stops it.
 */
export function announceNewMessages(
  { AuthStore, MessageStore }: Stores,
  roomId: RoomId,
): () => void {
  const room = () => MessageStore.messageRoomList.find(({ id }) => sameId(id, roomId));
  return reaction(
    () => room()?.last_chat,
    (message, before) => {
      const me = AuthStore.userInfo;
      const isNew = message && before && message.id > before.id;
      if (!isNew || sameId(message.user?.id, me?.id)) return;
      const text = chatPreviewText(message, 0, me);
      const isSpoken = message.type === 'chat_message';
      announceOnPhones(isSpoken ? `${message.user?.nickname}, ${text}` : text);
    },
  );
}
