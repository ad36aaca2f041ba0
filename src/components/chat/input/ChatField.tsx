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
  /** The message that the next one answers. */
  chatReplyData?: ChatMessage;
  setChatReplyData: (message?: ChatMessage) => void;
  /** Something was sent. */
  sendMessage: () => void;
};

/** A second press or a late letter within this time belongs to what was just sent. */
const THROTTLE = 33;
/** Android opens no keyboard before the window of the sheet that has just closed is gone. */
const AFTER_SHEET = 200;

/** Where messages are written: texts, answers, photos and videos. */
export const ChatField = observer(function ChatField(props: ChatFieldProps) {
  const { roomId, roomType, chatReplyData, setChatReplyData, sendMessage } = props;
  const { AuthStore, MessageStore } = useStore();
  const [text, setText] = useState('');
  const [chosen, setPicks] = useState<MediaPick[]>([]);
  // An answer carries none. They wait until it is sent or dropped.
  const picks = chatReplyData ? [] : chosen;
  const picker = useMediaPicker({
    kinds: 'media',
    max: MAX_LENGTH_MESSAGE_PHOTO,
    within: withoutTooLarge,
    onPick: setPicks,
  });
  const reportSent = useSentReports(props);
  const input = useRef<InputHandle>(null);
  const busyUntil = useRef(0);
  const isBusy = () => Date.now() < busyUntil.current;
  const obstacle = obstacleOf(props);
  const isEnabled = !obstacle;
  const canSend = text !== '' || picks.length > 0;
  // Not by `Keyboard`, which in a browser would take the focus from the next screen's field.
  useScreenBlur(() => input.current?.blur());

  useEffect(() => {
    if (!chatReplyData) return;
    const timer = setTimeout(() => input.current?.focus(), AFTER_SHEET);
    return () => clearTimeout(timer);
  }, [chatReplyData]);

  const once = (act: () => void) => () => {
    if (isBusy()) return;
    busyUntil.current = Date.now() + THROTTLE;
    act();
  };
  const send = once(() => {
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
        onChangeText={(typed) => {
          if (!isBusy()) setText(typed);
        }}
        placeholder={
          strings[
            obstacle ?? (chatReplyData ? 'input_reply_placeholder' : 'input_message_placeholder')
          ]
        }
        picks={picks}
        onChangePicks={setPicks}
        onAttach={chatReplyData ? undefined : once(() => picker.pick(picks))}
        onSend={send}
        canSend={canSend}
        isDisabled={!isEnabled}
      >
        {chatReplyData && (
          <QuotePreview onClose={() => setChatReplyData()}>
            <QuotedMessage
              // Photos may come with an empty list of media.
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

/** Why nothing can be written. */
function obstacleOf({ isDeactivateUser, isBlockedUser, isOwnerOnly, isOwner }: ChatFieldProps) {
  if (isDeactivateUser) return 'input_chat_deactivate_placeholder';
  if (isBlockedUser) return 'input_chat_blocked_placeholder';
  if (isOwnerOnly && !isOwner) return 'input_chat_owner_only_placeholder';
}
