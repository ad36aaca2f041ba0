/*
 * Shows a sheet with one row for the crew and one for each of its chats. The open chat's row
 * merges the list's entry with the open record, and is marked with a check. A press on the first
 * row goes to the crew's page, while a press on a chat hands the crew and that chat's record to
 * `openChat`. The sheet itself only wraps `Rows`, which holds the hook and the content.
 */
import { StyleSheet, View } from 'react-native';
import { useOpenCrewChat } from '@/components/crew/useOpenCrewChat';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { SCREEN_CREW_DETAIL } from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';
import type { CrewChatRoom, CrewData } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';
import { GestureSheet, type GestureSheetProps } from '@/ui/sheet/GestureSheet';

/**
 * The id is required because the link to the crew's page needs it; other fields, such as the
 * title, may be missing.
 */
type Crew = Partial<CrewData> & { id: number };

type BottomSheetCrewChatListProps = Pick<GestureSheetProps, 'onDismiss'> & {
  crewData: Crew;
  /** The open chat. */
  crewChatData: Partial<CrewChatRoom>;
  crewChatList: readonly CrewChatRoom[];
};

/** Links from a crew's chat to the crew and its other chats. */
export const BottomSheetCrewChatList = ({ onDismiss, ...props }: BottomSheetCrewChatListProps) => (
  <GestureSheet onDismiss={onDismiss}>
    <Rows {...props} />
  </GestureSheet>
);

/**
 * The crew's row takes its title from `crewData` but its picture from the open chat, so both
 * records are needed for it.
 */
function Rows({ crewData, crewChatData, crewChatList }: BottomSheetCrewChatListProps) {
  // Called within the sheet, so that its toasts appear above the sheet.
  const openChat = useOpenCrewChat();
  return (
    <View style={styles.rows}>
      <Pressable
        accessibilityRole="link"
        feedback="highlight"
        style={styles.row}
        onPress={() => openOrReturn(SCREEN_CREW_DETAIL, { crewId: crewData.id })}
      >
        <View style={styles.picture}>
          <Image
            source={{ uri: getThumbnailUrl(crewChatData.image?.url, 300) }}
            style={styles.whole}
          />
        </View>
        <CustomText fontWeight="bold" style={styles.text} props={{ numberOfLines: 1 }}>
          {crewData.title}
        </CustomText>
        <Icon name="chevronRight" />
      </Pressable>
      {crewChatList.map((chat) => {
        // If the open chat isn't in the list, no row is marked and it gets no row of its own.
        const isOpen = sameId(chat.id, crewChatData.id);
        // Includes changes since the list was loaded.
        const known = isOpen ? { ...chat, ...crewChatData } : chat;
        // Taken from the merged record: if the list has the title 'A' and the open chat was
        // renamed to 'B', the row shows 'B'. A field absent from the open record keeps the list's
        // value.
        const { title, is_private } = known;
        return (
          <Pressable
            key={chat.id}
            accessibilityRole="link"
            accessibilityLabel={[title, is_private && strings.private_chatting]
              .filter(Boolean)
              .join(', ')}
            aria-selected={isOpen}
            feedback="highlight"
            style={styles.row}
            onPress={() => openChat(crewData, known)}
          >
            <Icon name={is_private ? 'lock' : 'chat'} size={20} />
            <CustomText style={styles.text} props={{ numberOfLines: 1 }}>
              {title}
            </CustomText>
            <View style={styles.mark}>{isOpen && <Icon name="check" size={28} />}</View>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * `mark` keeps its width of 28 without a check, so titles are cut off at the same place in all
 * chat rows.
 */
const styles = StyleSheet.create({
  rows: { paddingBottom: 10 },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
  },
  picture: {
    width: 32,
    height: 32,
    borderWidth: 0.5,
    borderColor: colors.$gray20,
    borderBottomRightRadius: 6,
    overflow: 'hidden',
    backgroundColor: colors.$gray10,
  },
  whole: { width: '100%', height: '100%' },
  text: { ...typeScale.row, flex: 1 },
  mark: { width: 28 },
});
