/*
 * Draws a chat room as a row with its icon, title, number of people and the age of its latest
 * message. A press is tracked and then passed to `useOpenCrewChat` with the crew and the room. The
 * row is read out as one label, put together from the same values that it shows.
 */
import { StyleSheet, View } from 'react-native';
import { useOpenCrewChat } from '@/components/crew/useOpenCrewChat';
import { colors } from '@/foundation/colors';
import { getComma } from '@/foundation/format/number';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import type { CrewChatRoom, CrewData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

/**
 * The crew is needed as well as the room, both for tracking and for opening the chat.
 */
type CrewChatRoomListItemProps = { data: CrewChatRoom; crewData: CrewData };

/** A chat room of the crew. */
export function CrewChatRoomListItem({ data, crewData }: CrewChatRoomListItemProps) {
  const openChat = useOpenCrewChat();
  // A room without a title falls back to an empty string, which the label then skips.
  const { id, title = '', is_private, member_count, latest_message_created_at } = data;
  const people = fillText(strings.people, getComma(member_count));
  // An empty string means that there is no age to show. The divider goes with it, and
  // `filter(Boolean)` drops it from the label, so no stray comma is left.
  const age = useTimeAgo(latest_message_created_at);
  // Tracked first, so that the event is sent whatever opening the chat leads to.
  const open = () => {
    trackEvent('click_crewchat', { crew_id: crewData.id, room_id: id, crewchat_title: title });
    openChat(crewData, data);
  };
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={[title, is_private && strings.private_chatting, people, age]
        .filter(Boolean)
        .join(', ')}
      feedback="highlight"
      style={styles.row}
      onPress={open}
    >
      <Icon name={is_private ? 'lock' : 'chat'} size={20} />
      <View style={styles.texts}>
        <CustomText fontWeight="bold" style={typeScale.title} props={{ numberOfLines: 2 }}>
          {title}
        </CustomText>
        <View style={styles.details}>
          <CustomText style={styles.detail}>{people}</CustomText>
          {age !== '' && (
            <>
              <View style={styles.divider} />
              <CustomText style={styles.detail}>{age}</CustomText>
            </>
          )}
        </View>
      </View>
    </Pressable>
  );
}

/**
 * `flex: 1` on the texts keeps a long title beside the icon, where it wraps to at most two lines.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, paddingHorizontal: 20, paddingVertical: 12 },
  texts: { flex: 1, gap: 4 },
  details: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  detail: { ...typeScale.detail, color: colors.$txt_secondary },
  divider: { width: 1, height: 12, backgroundColor: colors.$gray30 },
});
