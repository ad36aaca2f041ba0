/*
 * Shows the long-press sheet for a pinned message and carries out two of its choices. Unpinning
 * asks the server and then tells the parent through `onUnpinned`; reporting opens the report
 * screen with the message and its writer. Other action numbers have no effect here.
 */
import { observer } from 'mobx-react-lite';
import { BottomSheetChatLongPress } from '@/components/chat/BottomSheetChatLongPress';
import { type RoomId, SCREEN_REPORT } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { push } from '@/navigation/moves';
import type { ChatMessage } from '@/records';
import { useStore } from '@/stores/root';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

type PinnedMessageMenuProps = {
  message: ChatMessage;
  roomId: RoomId;
  isOwner: boolean;
  onUnpinned: () => void;
  onDismiss: () => void;
};

/** The menu of a pinned message. */
export const PinnedMessageMenu = observer(function PinnedMessageMenu({
  message,
  roomId,
  isOwner,
  onUnpinned,
  onDismiss,
}: PinnedMessageMenuProps) {
  const { AuthStore, MessageStore } = useStore();
  const toast = useToast();

  async function unpin(): Promise<void> {
    try {
      const { deleteRoomsRoomidMessagesMessageidPinAsync } = MessageStore;
      const answer = await deleteRoomsRoomidMessagesMessageidPinAsync(roomId, message.id);
      // Only status 200 counts as unpinned. A thrown error skips this line and ends in the toast,
      // so the parent keeps the message in that case.
      if (answer?.status === 200) onUnpinned();
    } catch (error) {
      failureToast(toast, error);
    }
  }
  return (
    <BottomSheetChatLongPress
      isPinnedMessageScreen
      isOwner={isOwner}
      isMyMessage={sameId(message.user?.id, AuthStore.userInfo?.id)}
      roomType="crew"
      chatData={message}
      onDismiss={onDismiss}
      onCallback={(action) => {
        if (action === 2) unpin();
        // Action 2 has started its request by now and stops here without waiting for it; only 3
        // goes on to the report.
        if (action !== 3) return;
        push(SCREEN_REPORT, {
          reportType: 'message',
          reportMessageData: message,
          reportUserData: message.user,
        });
      }}
    />
  );
});
