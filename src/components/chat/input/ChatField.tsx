import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { MAX_LENGTH_MESSAGE_PHOTO } from '@/foundation/config';
import type { RoomId } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenBlur } from '@/navigation/handle';
import type { MediaPick } from '@/platform/media/pick.types';
import type { ChatMessage } from '@/records';
import { useStore } from '@/stores/root';
import { useMediaPicker, withoutTooLarge } from '@/ui/form/media/useMediaPicker';
import type { InputHandle } from '@/ui/input/CustomTextInput';
import { openKeyboardLater } from '@/ui/input/openKeyboard';
import { QuotePreview } from '@/ui/writing/QuotePreview';
import { WritingBar } from '@/ui/writing/WritingBar';
import type { RoomType } from '../chatContext';
import { QuotedMessage } from '../rows/QuotedMessage';
import { sendingChats } from './sendingChats';
import { useSentReports } from './useSentReports';

export type ChatFieldProps = {
  roomId: RoomId;
  roomType: RoomType;
  productId?: number;
  crewId?: number;
  isBlockedUser?: boolean;
  /** The other party has left the service. */
  isDeactivateUser?: boolean;
  isOwner?: boolean;
  isOwnerOnly?: boolean;
  /** The message to which the next one replies. */
  chatReplyData?: ChatMessage;
  setChatReplyData: (message?: ChatMessage) => void;
  /** Called after sending. */
  sendMessage: () => void;
};

/** Milliseconds after a tap in which further taps are ignored (throttle). */
const THROTTLE = 33;

/** The input field of a chat, for texts, replies, photos and videos. */
export const ChatField = observer(function ChatField(props: ChatFieldProps) {
  const { roomId, roomType, chatReplyData, setChatReplyData, sendMessage } = props;
  const { AuthStore, MessageStore } = useStore();
  const [text, setText] = useState('');
  const [chosen, setPicks] = useState<MediaPick[]>([]);
  // Replies can't have media: the picked ones are kept until the reply is sent or cancelled.
  const picks = chatReplyData ? [] : chosen;
  const picker = useMediaPicker({
    kinds: 'media',
    max: MAX_LENGTH_MESSAGE_PHOTO,
    selected: chosen,
    within: withoutTooLarge,
    onPick: setPicks,
  });
  const reportSent = useSentReports(props);
  const input = useRef<InputHandle>(null);
  const busyUntil = useRef(0);
  const obstacle = obstacleOf(props);
  const isEnabled = !obstacle;
  const canSend = text !== '' || picks.length > 0;
  // `Keyboard.dismiss` would take the focus from the next screen's field in browsers.
  useScreenBlur(() => input.current?.blur());

  // The message was chosen in a sheet.
  useEffect(() => (chatReplyData ? openKeyboardLater(input) : undefined), [chatReplyData]);

  const throttled = (act: () => void) => () => {
    if (performance.now() < busyUntil.current) return;
    busyUntil.current = performance.now() + THROTTLE;
    act();
  };
  const send = throttled(() => {
    const user = AuthStore.userInfo;
    if (!isEnabled || !canSend || !user) return;
    const { id, nickname, image } = user;
    const chats = sendingChats(
      { text, picks, quoted: chatReplyData },
      { roomId, roomType, user: { id, nickname, image }, newId: MessageStore.newSendingChatId },
    );
    setText('');
    if (!chatReplyData) setPicks([]);
    setChatReplyData(undefined);
    for (const chat of chats) MessageStore.addSendingChat(chat);
    sendMessage();
    setTimeout(() => reportSent(text), 0);
  });

  return (
    <>
      <WritingBar
        input={input}
        text={isEnabled ? text : ''}
        onChangeText={setText}
        placeholder={
          strings[
            obstacle ?? (chatReplyData ? 'input_reply_placeholder' : 'input_message_placeholder')
          ]
        }
        picks={picks}
        onChangePicks={setPicks}
        isLoadingPicks={picker.isLoading}
        onAttach={chatReplyData ? undefined : throttled(picker.pick)}
        onSend={send}
        canSend={canSend}
        isDisabled={!isEnabled}
      >
        {chatReplyData && (
          <QuotePreview onClose={() => setChatReplyData()}>
            <QuotedMessage
              // Photo messages can have an empty `medias`.
              quoted={
                chatReplyData.medias?.length
                  ? chatReplyData
                  : { ...chatReplyData, medias: undefined }
              }
            />
          </QuotePreview>
        )}
      </WritingBar>
      {picker.question}
    </>
  );
});

/** The placeholder that says why the user can't write; undefined if they can. */
function obstacleOf({ isDeactivateUser, isBlockedUser, isOwnerOnly, isOwner }: ChatFieldProps) {
  if (isDeactivateUser) return 'input_chat_deactivate_placeholder';
  if (isBlockedUser) return 'input_chat_blocked_placeholder';
  if (isOwnerOnly && !isOwner) return 'input_chat_owner_only_placeholder';
}
