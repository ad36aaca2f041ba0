/*
 * Lays out the header of a crew's chat from the record in `visit`, and redraws when that record
 * changes. The title and the buttons for pinned messages and search navigate by themselves, while
 * the other chats and the drawer are left to callbacks. Members of the chat see all the buttons;
 * for others, pinned messages and search are left out. The gap between those two is measured and
 * passed up, so that a hint can be placed by it.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import {
  SCREEN_CREW_DETAIL,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { openOrReturn } from '@/navigation/moves';
import { BackButton } from '@/ui/basic/BackButton';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon } from '@/ui/basic/Icon';
import { IconButton } from '@/ui/basic/IconButton';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { HeaderBand } from '@/ui/page/HeaderBand';
import type { CrewVisit } from './CrewVisit';

type CrewChatHeaderProps = {
  visit: CrewVisit;
  openOthers: () => void;
  /**
   * The last button calls this for people outside the chat too, so the receiver decides whether a
   * drawer opens.
   */
  openDrawer: () => void;
  /** Called with the space between the buttons, which a long name reduces. */
  onGapChange: (gap: number) => void;
};

/**
 * Sent as `tabIndex` with the link to the crew's page.
 */
const CHATS_TAB = 3;

/** Width of the header's five buttons, its padding and the title's margin. */
const BESIDE = 192;

/** The space between the buttons beside a short name. */
export const BUTTON_GAP = 12;

/**
 * The chat's title, which links to its crew, and the buttons for other chats, pinned messages,
 * search and drawer.
 */
export const CrewChatHeader = observer(function CrewChatHeader({
  visit,
  openOthers,
  openDrawer,
  onGapChange,
}: CrewChatHeaderProps) {
  const { chat: crewChatData, crew } = visit;
  // Before the record is known, the title is empty and both flags are undefined: no lock, no
  // buttons for members, and 'people' as the last icon.
  const { title = '', is_private, is_crewchat_member } = crewChatData ?? {};
  // Follows rotation and resizing: a width of 360 leaves the title at most 360 - 192 = 168.
  const { width } = useWindowDimensions();
  return (
    <HeaderBand>
      <BackButton />
      <Pressable
        accessibilityRole="link"
        accessibilityLabel={[title, is_private && strings.private_chatting]
          .filter(Boolean)
          .join(', ')}
        style={[styles.title, { maxWidth: width - BESIDE }]}
        onPress={() => openOrReturn(SCREEN_CREW_DETAIL, { crewId: crew.id, tabIndex: CHATS_TAB })}
      >
        {is_private && <Icon name="lock" size={20} />}
        <CustomText fontWeight="bold" style={styles.name} props={{ numberOfLines: 1 }}>
          {title}
        </CustomText>
      </Pressable>
      <View style={styles.space} />
      <IconButton name="chevronDown" size={24} label={strings.chat_list} onPress={openOthers} />
      <View style={[styles.space, styles.middle]} />
      {is_crewchat_member && (
        <>
          <IconButton
            name="pin"
            size={32}
            label={strings.pinned_message}
            onPress={() => openOrReturn(SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED, { crewChatData })}
          />
          <View
            style={styles.space}
            onLayout={({ nativeEvent }) => onGapChange(nativeEvent.layout.width)}
          />
          <IconButton
            name="search"
            size={32}
            label={strings.search}
            onPress={() => openOrReturn(SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH, { crewChatData })}
          />
          <View style={styles.space} />
        </>
      )}
      <IconButton
        name={is_crewchat_member ? 'menu' : 'people'}
        size={32}
        label={labels.more}
        onPress={openDrawer}
      />
    </HeaderBand>
  );
});

/**
 * `middle` is applied after `space`, so it replaces the basis of 12 with 16 but still shrinks. It
 * alone grows, which pushes the buttons after it to the end of the header.
 */
const styles = StyleSheet.create({
  title: { minHeight: 44, marginLeft: 12, flexDirection: 'row', alignItems: 'center', gap: 4 },
  name: { ...typeScale.title, flexShrink: 1 },
  // Space between the buttons, which shrinks for a long name.
  space: { flexBasis: BUTTON_GAP, flexShrink: 1 },
  middle: { flexBasis: 16, flexGrow: 1 },
});
