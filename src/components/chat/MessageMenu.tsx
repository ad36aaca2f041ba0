import { observer } from 'mobx-react-lite';
import {
  type RoomId,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING,
  SCREEN_REPORT,
} from '@/foundation/routes';
import { openOrReturn, push } from '@/navigation/moves';
import type { ChatMessage, CrewChatRoom } from '@/records';
import { sameId } from '@/stores/merge';
import { useStore } from '@/stores/root';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { BottomSheetChatLongPress, type MessageAction } from './BottomSheetChatLongPress';
import { useChat } from './chatContext';

type MessageMenuProps = {
  message: ChatMessage;
  roomId: RoomId;
  isOwner?: boolean;
  crewChatData?: Partial<CrewChatRoom>;
  reply: (message: ChatMessage) => void;
  onDismiss: () => void;
};

/** The menu of a message, with its actions. */
export const MessageMenu = observer(function MessageMenu({
  message,
  roomId,
  isOwner,
  crewChatData,
  reply,
  onDismiss,
}: MessageMenuProps) {
  const { AuthStore, MessageStore } = useStore();
  const { roomType } = useChat();
  const toast = useToast();

  async function remove(): Promise<void> {
    const { deleteChatChatroomsRoomidMessagesMessageidAsync } = MessageStore;
    const answer = await deleteChatChatroomsRoomidMessagesMessageidAsync(roomId, message.id);
    if (answer?.status !== 204) return;
    toast.show('deleteMessageSuccess', { data: { bottomOffset: 78 } });
  }
  const togglePin = () =>
    message.is_pinned
      ? MessageStore.deleteRoomsRoomidMessagesMessageidPinAsync(roomId, message.id)
      : MessageStore.postRoomsRoomidMessagesMessageidPinAsync(
          roomId,
          message.id,
          crewChatData?.crew?.id ?? -1,
          crewChatData?.id ?? -1,
        );

  const actions: Record<MessageAction, () => unknown> = {
    0: () => reply(message),
    1: () => undefined,
    2: togglePin,
    3: () =>
      push(SCREEN_REPORT, {
        reportType: 'message',
        reportMessageData: message,
        reportUserData: message.user,
      }),
    4: remove,
    5: () =>
      openOrReturn(SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING, {
        isFocusInputWelcomeMessage: true,
        crewChatData,
      }),
  };
  return (
    <BottomSheetChatLongPress
      chatData={message}
      roomType={roomType}
      isOwner={isOwner}
      isMyMessage={sameId(message.user?.id, AuthStore.userInfo?.id)}
      onCallback={(action) => {
        Promise.resolve(actions[action]()).catch((error) => failureToast(toast, error));
      }}
      onDismiss={onDismiss}
    />
  );
});
