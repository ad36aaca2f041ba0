/*
 * Draws a warning as a bordered box with an icon beside its title and the text below. Both come
 * from `cardOf`, built for the signed-in user, and the alert role marks the box for screen
 * readers. Like the other system rows, it draws the day's date itself.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import type { TextPart } from '@/foundation/text';
import type { ChatMessage } from '@/records';
import { cardOf } from '@/stores/message/messageText';
import { useStore } from '@/stores/root';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { typeScale } from '@/ui/basic/typeScale';
import type { ChatRow } from '../list/chatRows';
import { DayDivider } from './DayDivider';

/** A warning that only this user sees. */
export const MessageChatWarningSystemListItem = observer(function MessageChatWarningSystemListItem({
  row,
}: {
  row: ChatRow;
}) {
  const { AuthStore } = useStore();
  // Only title and text are taken from the card; its other fields, such as the target of a press,
  // have no effect here.
  const { title, text } = cardOf(row.message as ChatMessage, AuthStore.userInfo);
  return (
    <>
      <DayDivider row={row} />
      <View accessibilityRole="alert" style={styles.box}>
        <View style={styles.line}>
          <Icon name="warning" size={16} color={colors.$sunrise_orange_60} />
          <Words parts={title} />
        </View>
        <Words parts={text} />
      </View>
    </>
  );
});

/**
 * Joins the parts into one string, so any styling of single parts is dropped and the whole warning
 * keeps one weight and colour. An empty list gives an empty text.
 */
const Words = ({ parts }: { parts: TextPart[] }) => (
  <CustomText fontWeight="medium" style={styles.text}>
    {parts.map((part) => part.text).join('')}
  </CustomText>
);

const styles = StyleSheet.create({
  box: {
    gap: 8,
    marginTop: 16,
    marginHorizontal: 20,
    padding: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$sunrise_orange_60,
    backgroundColor: colors.$sunrise_orange_05,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { ...typeScale.body, color: colors.$sunrise_orange_60 },
});
