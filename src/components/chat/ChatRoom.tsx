import { observer } from 'mobx-react-lite';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import {
  type RoomId,
  SCREEN_MESSAGE_DETAIL_CREW,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED,
  SCREEN_PROFILE,
} from '@/foundation/routes';
import { useEvent } from '@/foundation/useEvent';
import { push } from '@/navigation/moves';
import { useParamsOnce } from '@/navigation/useParamsOnce';
import type { ChatMessage, CrewChatRoom, ChatRoom as Room, UserProfile } from '@/records';
import { useRecordEvent } from '@/stores/useRecordEvent';
import { useToast } from '@/ui/toast/ToastMessage';
import { ModalWebView } from '@/ui/webview/ModalWebView';
import { AboveKeyboard } from '@/ui/window/AboveKeyboard';
import { type ChatActions, ChatProvider, RoomRecordContext, type RoomType } from './chatContext';
import { ChatField, type ChatFieldProps } from './input/ChatField';
import { ChattingList } from './list/ChattingList';
import { GuideBar } from './list/GuideBar';
import { useReading } from './list/useReading';
import { MessageMenu } from './MessageMenu';
import { BottomSheetMiniProfile } from './profile/BottomSheetMiniProfile';
import { useMemberProfile } from './profile/useMemberProfile';
import { RoomPresence } from './RoomPresence';
import { useMediaViewer } from './rows/useMediaViewer';

type ChatRoomProps = Pick<
  ChatFieldProps,
  'productId' | 'crewId' | 'isBlockedUser' | 'isDeactivateUser' | 'isOwner' | 'isOwnerOnly'
> & {
  /** Pass it as `key` too, since the component doesn't support switching rooms. */
  roomId: RoomId;
  roomType: RoomType;
  roomData?: Room;
  crewTitle?: string;
  crewChatData?: Partial<CrewChatRoom>;
  /** False until the user has entered a crew's chat, whose messages can be visible before. */
  isInRoom?: boolean;
  /** The user is joining the chat, so the socket hasn't sent them its messages so far. */
  isNewcomer?: boolean;
  /** Called once the service has responded to the first request for messages. */
  onFirstAnswer?: () => void;
  /** Called if the room no longer exists or isn't open to this user. */
  onRefused?: (error: unknown) => void;
};

const openPage: ChatActions['openProfile'] = ({ id }) => push(SCREEN_PROFILE, { profileId: id });

/** A chat room with its messages and the input field, for trades and crews. */
export const ChatRoom = observer(function ChatRoom({
  roomData,
  crewTitle,
  crewChatData,
  isInRoom = true,
  isNewcomer = false,
  onFirstAnswer,
  onRefused,
  ...field
}: ChatRoomProps) {
  const { roomId, roomType, isOwner } = field;
  const toast = useToast();
  const reading = useReading(roomId, { isInRoom, isNewcomer, onRefused });
  const [quoted, setQuoted] = useState<ChatMessage>();
  useRecordEvent('messageRemoved', (id) =>
    setQuoted((last) => (last?.id === id ? undefined : last)),
  );
  const [chosen, setChosen] = useState<ChatMessage>();
  const [link, setLink] = useState('');
  const { open: openMedia, viewer } = useMediaViewer();
  const [member, setMember] = useState<UserProfile>();
  const openMiniProfile = useMemberProfile(crewChatData?.crew?.id, setMember);
  const { hasAnswer } = reading.reader;
  const reportFirstAnswer = useEvent(() => onFirstAnswer?.());
  useEffect(() => {
    if (hasAnswer) reportFirstAnswer();
  }, [hasAnswer]);

  useParamsOnce(SCREEN_MESSAGE_DETAIL_CREW, ['goToMessageId'], ({ goToMessageId }) => {
    if (goToMessageId !== undefined) reading.show(goToMessageId);
  });
  const showQuoted = useEvent<ChatActions['showQuoted']>(({ id, parent_message }) => {
    if (parent_message?.is_deleted) toast.show('notFoundOriginalMessage');
    else if (parent_message) reading.show(parent_message.id, id);
  });
  const openSender = useEvent(roomType === 'crew' ? openMiniProfile : openPage);
  const openPinned = useEvent(() => push(SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED, { crewChatData }));
  const toNewest = useEvent(reading.toNewest);
  const actions = useMemo<ChatActions>(
    () => ({
      roomType,
      showQuoted,
      openMenu: setChosen,
      openPinned,
      openProfile: openSender,
      openLink: setLink,
      openMedia,
      toNewest,
    }),
    [roomType, openMedia],
  );

  return (
    <ChatProvider value={actions}>
      <RoomPresence {...{ roomType, roomId }} isInRoom={isInRoom && hasAnswer} />
      <AboveKeyboard style={styles.room}>
        <GuideBar roomId={roomId} productId={field.productId} crewTitle={crewTitle} />
        <RoomRecordContext value={roomData}>
          <ChattingList reading={reading} />
        </RoomRecordContext>
        <ChatField
          {...field}
          chatReplyData={quoted}
          setChatReplyData={setQuoted}
          sendMessage={toNewest}
        />
      </AboveKeyboard>
      {chosen && (
        <MessageMenu
          message={chosen}
          {...{ roomId, isOwner, crewChatData }}
          // A copy, so that choosing the same message again focuses the input again.
          reply={(message) => setQuoted({ ...message })}
          onDismiss={() => setChosen(undefined)}
        />
      )}
      {member && (
        <BottomSheetMiniProfile
          isOwner={isOwner === true}
          profileData={member}
          crewChatData={crewChatData}
          onDismiss={() => setMember(undefined)}
        />
      )}
      {viewer}
      {link !== '' && <ModalWebView uri={link} onRequestClose={() => setLink('')} />}
    </ChatProvider>
  );
});

const styles = StyleSheet.create({ room: { flex: 1 } });
