import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, Platform, ScrollView, StyleSheet, type TextStyle, View } from 'react-native';
import type { ChatMessage } from '@/api/types';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_MESSAGE_CHAT, MAX_LENGTH_MESSAGE_PHOTO } from '@/foundation/config';
import type { RoomId } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useScreenBlur } from '@/navigation/handle';
import type { MediaPick } from '@/platform/pick.types';
import { useStore } from '@/stores/root';
import { CustomTextInput, type InputHandle } from '../../basic/CustomTextInput';
import { IconButton } from '../../basic/IconButton';
import { labels } from '../../basic/labels';
import { typeScale } from '../../basic/typeScale';
import { useMediaPicker, withoutTooLarge } from '../../form/useMediaPicker';
import { MessageSelectedMediaListItem } from '../../upload/MessageSelectedMediaListItem';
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

/** Where messages are written: texts, answers, photos and videos. */
export const ChatField = observer(function ChatField(props: ChatFieldProps) {
  const { roomId, roomType, chatReplyData, setChatReplyData, sendMessage } = props;
  const { AuthStore, MessageStore } = useStore();
  const [text, setText] = useState('');
  const [picks, setPicks] = useState<MediaPick[]>([]);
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
  useScreenBlur(Keyboard.dismiss);

  const hasReply = chatReplyData !== undefined;
  useEffect(() => {
    if (!hasReply) return;
    setPicks([]);
    input.current?.focus();
  }, [hasReply]);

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
    setPicks([]);
    setChatReplyData(undefined);
    for (const chat of chats) MessageStore.addSendingChat(chat);
    sendMessage();
    reportSent(text);
  });

  return (
    <View style={styles.bar}>
      {chatReplyData && (
        <View style={styles.reply}>
          <View style={styles.quoted}>
            <QuotedMessage quoted={chatReplyData} />
          </View>
          <IconButton name="close" label={labels.close} onPress={() => setChatReplyData()} />
        </View>
      )}
      {picks.length > 0 && (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.picks}
        >
          {picks.map((pick) => (
            <MessageSelectedMediaListItem
              key={pick.id}
              data={pick}
              handlePressBtnThumbnail={() => undefined}
              handlePressBtnDelete={({ id }) => setPicks(picks.filter((each) => each.id !== id))}
            />
          ))}
        </ScrollView>
      )}
      <View style={styles.line}>
        {!chatReplyData && (
          <IconButton
            name="photo"
            size={28}
            label={labels.attach}
            color={isEnabled ? colors.$black : colors.$disabled_1}
            isDisabled={!isEnabled}
            style={styles.button}
            onPress={once(() => picker.pick(picks))}
          />
        )}
        <CustomTextInput
          style={[styles.input, growing]}
          props={{
            ref: input,
            multiline: true,
            scrollEnabled: true,
            maxLength: MAX_LENGTH_MESSAGE_CHAT,
            enablesReturnKeyAutomatically: false,
            editable: isEnabled,
            value: isEnabled ? text : '',
            placeholder:
              strings[
                obstacle ?? (hasReply ? 'input_reply_placeholder' : 'input_message_placeholder')
              ],
            onChangeText: (typed) => {
              if (!isBusy()) setText(typed);
            },
          }}
        />
        {isEnabled && (
          <IconButton
            name="send"
            size={28}
            label={labels.send}
            color={canSend ? colors.$sunrise_orange_60 : colors.$disabled_1}
            isDisabled={!canSend}
            style={styles.button}
            onPress={send}
          />
        )}
      </View>
      {picker.question}
    </View>
  );
});

/** Why nothing can be written. */
function obstacleOf({ isDeactivateUser, isBlockedUser, isOwnerOnly, isOwner }: ChatFieldProps) {
  if (isDeactivateUser) return 'input_chat_deactivate_placeholder';
  if (isBlockedUser) return 'input_chat_blocked_placeholder';
  if (isOwnerOnly && !isOwner) return 'input_chat_owner_only_placeholder';
}

/** Phones do it by themselves. */
const growing = Platform.select<object>({ web: { fieldSizing: 'content' } }) as TextStyle;

const styles = StyleSheet.create({
  bar: {
    borderTopWidth: 1,
    borderTopColor: colors.$border_2,
    backgroundColor: colors.$white,
  },
  reply: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 8,
    backgroundColor: colors.$gray10,
  },
  quoted: { flex: 1 },
  picks: { gap: 12, paddingHorizontal: 20, paddingTop: 12 },
  line: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 8,
  },
  button: { marginBottom: 6 },
  input: {
    ...typeScale.body,
    flex: 1,
    minHeight: 40,
    maxHeight: 114,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: 20,
    backgroundColor: colors.$gray10,
  },
});
