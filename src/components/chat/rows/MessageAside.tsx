/*
 * Chooses what stands next to a bubble. A message that failed to send gets a button that opens a
 * sheet for resending or removing it, and the store carries out the choice. Other messages show
 * the unread count if it applies, and the time if the row ends its group. Both are observers'
 * work: a change of the message's state in the store swaps one for the other.
 */
import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getAmPmTime } from '@/foundation/format/date';
import { strings } from '@/foundation/strings';
import type { SendingChat } from '@/stores/message/messages';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { BottomSheetChatResend } from '../BottomSheetChatResend';
import { useChat } from '../chatContext';
import { type ChatRow, endsGroup, isSending, unreadCount } from '../list/chatRows';

/**
 * The texts beside a bubble: number of unread members and time, or a resend button for a failed
 * message.
 */
export const MessageAside = observer(function MessageAside({
  row,
  isMine,
}: {
  row: ChatRow;
  isMine: boolean;
}) {
  const { DataStore } = useStore();
  const { roomType } = useChat();
  const { message } = row;
  if (isSending(message) && message.state === 'failed') {
    // The key ties the button's state to this message. If the row is reused for another failed
    // message, a new button is mounted and an open sheet does not carry over.
    return <ResendButton key={message.id} chat={message} />;
  }
  // Crew chats have too many members for the count; only test builds show it there.
  const isCounted = roomType === 'store' || !DataStore.isProduction;
  // A count of 0 hides the number, so rooms without a count and messages read by everyone look the
  // same here.
  const unread = isCounted ? unreadCount(row) : 0;
  return (
    <View style={isMine && styles.atRight}>
      {unread > 0 && (
        <CustomText
          fontWeight="bold"
          style={styles.unread}
          props={{ accessibilityRole: 'image', accessibilityLabel: labels.unreadBy(unread) }}
        >
          {unread}
        </CustomText>
      )}
      {endsGroup(row) && (
        <CustomText style={styles.time}>{getAmPmTime(message.created_at)}</CustomText>
      )}
    </View>
  );
});

/**
 * Holds only whether the sheet is open. The message itself stays in `MessageStore`, which finds it
 * by room id and message id.
 */
function ResendButton({ chat }: { chat: SendingChat }) {
  const { MessageStore } = useStore();
  const { toNewest } = useChat();
  const [isAsking, setIsAsking] = useState(false);
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={strings.resend}
        hitSlop={12}
        style={styles.plate}
        onPress={() => setIsAsking(true)}
      >
        <Icon name="reset" size={12} color={colors.$white} />
        <View style={styles.line} />
        <Icon name="close" size={12} color={colors.$white} />
      </Pressable>
      {isAsking && (
        <BottomSheetChatResend
          onCallback={(code) => {
            // Code 0 means resend; every other code removes the message, so a new choice in the
            // sheet needs its own branch before this line. After a resend the list moves to its
            // newest end. Closing the sheet is left to `onDismiss`.
            if (code !== 0) return MessageStore.removeSendingChat(chat.room_id, chat.id);
            MessageStore.resendChat(chat.room_id, chat.id);
            toNewest();
          }}
          onDismiss={() => setIsAsking(false)}
        />
      )}
    </>
  );
}

/**
 * `atRight` lines up count and time at the right edge for the user's own messages.
 */
const styles = StyleSheet.create({
  atRight: { alignItems: 'flex-end' },
  unread: { ...typeScale.detail, color: colors.$sunrise_orange_60 },
  time: { ...typeScale.detail, color: colors.$txt_secondary },
  plate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    height: 24,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: colors.$sunrise_orange_60,
  },
  line: { width: 1, height: 12, backgroundColor: colors.$white_a50 },
});
