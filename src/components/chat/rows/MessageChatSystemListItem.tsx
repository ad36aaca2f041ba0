/*
 * Draws a service message as a coloured box across the list, with the day's date above it if
 * needed. The message type selects the colours and alignment from a table. A notice about a pinned
 * message also has an icon and can be pressed to open the pinned message; the others are plain
 * views.
 */
import { StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { useChat } from '../chatContext';
import type { ChatRow } from '../list/chatRows';
import { DayDivider } from './DayDivider';

const accent = colors.$sunrise_orange_60;

type Look = { box: ViewStyle; text: TextStyle };
const notice: Look = {
  box: { backgroundColor: colors.$sunrise_orange_05 },
  text: { color: accent },
};
/**
 * Types without an entry use `notice`. An entry replaces that look as a whole: the one for joining
 * members sets only alignment, so its box has no background colour.
 */
const looks: Partial<Record<string, Look>> = {
  chat_system_message_crewchat_new: {
    box: { backgroundColor: colors.$nature_green10 },
    text: { color: colors.$nature_green100 },
  },
  chat_system_message_crewchat_join_member: {
    box: { justifyContent: 'center' },
    text: { textAlign: 'center' },
  },
};

/** A notice of the service to the whole room. */
export function MessageChatSystemListItem({ row }: { row: ChatRow }) {
  const { openPinned } = useChat();
  const { message } = row;
  const { box, text } = looks[message.type] ?? notice;
  // This type has no entry in `looks`, so it keeps the orange of `notice`, which `accent` matches
  // in the icon.
  const isPin = message.type === 'chat_system_message_pin_message';
  const content = (
    <>
      {isPin && <Icon name="pin" size={20} color={accent} />}
      <CustomText fontWeight="medium" style={[typeScale.body, text]}>
        {message.message}
      </CustomText>
    </>
  );
  // The divider is rendered here because these rows do not use `MessageFrame`, which draws it for
  // ordinary messages.
  return (
    <>
      <DayDivider row={row} />
      {isPin ? (
        <Pressable accessibilityRole="button" style={[styles.box, box]} onPress={openPinned}>
          {content}
        </Pressable>
      ) : (
        <View style={[styles.box, box]}>{content}</View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 16,
    marginHorizontal: 20,
    padding: 12,
    borderRadius: 8,
  },
});
