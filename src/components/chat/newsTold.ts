import { reaction } from 'mobx';
import type { RoomId } from '@/foundation/routes';
import { announceOnPhones } from '@/platform/announce';
import { sameId } from '@/stores/merge';
import { chatPreviewText } from '@/stores/message/messageText';
import type { RootStore } from '@/stores/root';
import { labels } from '@/ui/basic/labels';

type Stores = Pick<RootStore, 'AuthStore' | 'MessageStore'>;

/** Has a screen reader say that a message of the user's wasn't sent. Gives the function that ends it. */
export function tellFailures({ MessageStore }: Stores, roomId: RoomId): () => void {
  const sending = () => MessageStore.messageDetailSendingChatList[String(roomId)] ?? [];
  return reaction(
    () => sending().filter(({ state }) => state === 'failed').length,
    (count, before) => count > before && announceOnPhones(labels.messageNotSent),
  );
}

/**
 * Has a screen reader say what others write in a room from now on, wherever in it the user reads. Gives
 * the function that ends it.
 */
export function tellNews({ AuthStore, MessageStore }: Stores, roomId: RoomId): () => void {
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
