import { strings } from '@/foundation/strings';
import { copyText } from '@/platform/clipboard';
import { log } from '@/platform/log';
import type { ChatMessage } from '@/records';
import { isFromUser } from '@/stores/message/messages';
import { OptionSheet, type OptionSheetProps } from '@/ui/sheet/OptionSheet';
import type { RoomType } from './chatContext';

/** 0 reply, 1 copied, 2 pin or unpin, 3 report, 4 delete, 5 edit the welcome text. */
export type MessageAction = 0 | 1 | 2 | 3 | 4 | 5;

type BottomSheetChatLongPressProps = Omit<OptionSheetProps, 'options'> & {
  chatData: Pick<ChatMessage, 'type' | 'message' | 'is_pinned'>;
  roomType: RoomType;
  /** The user owns the crew's chat. */
  isOwner?: boolean;
  isMyMessage?: boolean;
  isPinnedMessageScreen?: boolean;
  onCallback: (action: MessageAction) => void;
};

/** The menu of a message. */
export function BottomSheetChatLongPress({
  chatData,
  roomType,
  isOwner = false,
  isMyMessage = false,
  isPinnedMessageScreen = false,
  onCallback,
  ...props
}: BottomSheetChatLongPressProps) {
  const { type, message = '', is_pinned } = chatData;
  const isWelcome = type === 'chat_welcome_message';
  const isPinned = isPinnedMessageScreen || is_pinned;
  const copy = () => copyText(message).catch((error) => log('Nothing was copied', error));
  return (
    <OptionSheet
      {...props}
      options={[
        !isPinnedMessageScreen &&
          isFromUser(chatData) && {
            text: strings.reply_to,
            // The reply is typed next, so the sheet has to close first.
            isAfterClosing: true,
            onPress: () => {
              // On purpose: the answer can then repeat parts of the message.
              copy();
              onCallback(0);
            },
          },
        (type === 'chat_message' || isWelcome) && {
          text: strings.copy_long,
          onPress: () => {
            copy();
            onCallback(1);
          },
        },
        isOwner &&
          !isWelcome && {
            text: isPinned ? strings.unpin : strings.pin,
            question: { alertType: isPinned ? 'unpinMessage' : 'pinMessage', closesOnNo: true },
            onPress: () => onCallback(2),
          },
        !isMyMessage &&
          !isWelcome && { text: strings.report_message_long, onPress: () => onCallback(3) },
        !isPinnedMessageScreen &&
          isMyMessage &&
          roomType === 'crew' && {
            text: strings.to_delete,
            question: { alertType: 'deleteMessage' },
            onPress: () => onCallback(4),
          },
        !isPinnedMessageScreen &&
          isOwner &&
          roomType === 'crew' &&
          isWelcome && {
            text: strings.edit_message,
            // Otherwise the closing sheet would take the focus from the text to edit.
            isAfterClosing: true,
            onPress: () => onCallback(5),
          },
      ]}
    />
  );
}
