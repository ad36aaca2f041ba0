/*
 * Lays out four actions for a chat: share, search, switch notifications, and either settings or
 * leaving. The last one depends on ownership, so an owner gets no entry for leaving here.
 * Notifications and leaving are handled by their own hooks, which report back through `onChange`
 * and `onLeft`, so the parent that holds the chat has to apply the changes. The entries stand in
 * one row, or two by two where the labels lack the room.
 */
import { observer } from 'mobx-react-lite';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { WEB_SERVICE_ORIGIN } from '@/foundation/config';
import {
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING,
} from '@/foundation/routes';
import { share } from '@/foundation/share';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { openOrReturn } from '@/navigation/moves';
import type { CrewChatRoom } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { useHasRoom } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { useChatNotification } from './useChatNotification';
import { useLeaveChat } from './useLeaveChat';

export type CrewChatMenuProps = {
  chat: Partial<CrewChatRoom>;
  /** Called with the changed fields only. */
  onChange: (changes: Partial<CrewChatRoom>) => void;
  onLeft: () => void;
};

/** The actions for a crew's chat as a whole. */
export const CrewChatMenu = observer(function CrewChatMenu({
  chat,
  onChange,
  onLeft,
}: CrewChatMenuProps) {
  const { id = -1, title, crew, is_owner } = chat;
  // The hook reports a plain boolean, which is wrapped here into a change of a single field. The
  // parent must merge it into its chat rather than replace the chat with it.
  const notification = useChatNotification(chat, (is_notification) =>
    onChange({ is_notification }),
  );
  const leaveChat = useLeaveChat(chat, onLeft);
  // Search and settings receive the chat as this component has it now, including fields that are
  // missing.
  const params = { crewChatData: chat };
  return (
    <View style={styles.menu}>
      <Entry
        icon="share"
        text={strings.share_crew_chat}
        onPress={() =>
          share(
            fillText(strings.share_message_crewchat, title),
            `${WEB_SERVICE_ORIGIN}/crew/${crew?.id ?? -1}/crewchat/${id}`,
            'crewchat',
            { ...chat, id },
          )
        }
      />
      <Entry
        icon="search"
        text={strings.search}
        onPress={() => openOrReturn(SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH, params)}
      />
      <Entry
        icon={notification.isOn ? 'bell' : 'bellOff'}
        text={notification.isOn ? strings.notification_on : strings.notification_off}
        onPress={notification.toggle}
      />
      {is_owner ? (
        <Entry
          icon="settings"
          text={strings.crew_chat_setting}
          onPress={() => openOrReturn(SCREEN_MESSAGE_DETAIL_CREW_CHAT_SETTING, params)}
        />
      ) : (
        <Entry icon="leave" text={strings.crew_chat_leave} onPress={leaveChat} />
      )}
    </View>
  );
});

/** Width of the longest label, which Android would break within a word. */
const LABEL = 70;
/** Width of the window beside the menu, and of the menu's margins. */
const AROUND = 60 + 2 * 8;

type EntryProps = { icon: IconName; text: string; onPress: () => void };

function Entry({ icon, text, onPress }: EntryProps) {
  // Four labels of 70 need 280, beside 76 that the labels can't use: 60 of chat next to the drawer
  // and a margin of 8 on both sides. The 60 equals `BESIDE` in CrewChatMore and the 8 equals the
  // menu's `paddingHorizontal`, so these numbers must change together.
  const isInOneRow = useHasRoom(4 * LABEL, AROUND);
  return (
    <Pressable
      accessibilityRole="button"
      style={[styles.entry, !isInOneRow && styles.half]}
      onPress={onPress}
    >
      <Icon name={icon} size={32} />
      <CustomText style={styles.text}>{text}</CustomText>
    </Pressable>
  );
}

/**
 * In one row, `flex: 1` gives the four entries equal widths. With `half`, a basis of 40% lets two
 * entries fit in a row (80%) while a third would need 120% and wraps; the entries then grow to
 * fill their row.
 */
const styles = StyleSheet.create({
  menu: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 12,
    paddingHorizontal: 8,
    paddingVertical: 16,
    borderBottomWidth: 3,
    borderBottomColor: colors.$black,
  },
  entry: { flex: 1, alignItems: 'center', gap: 4 },
  // Two beside each other.
  half: { flexBasis: '40%' },
  text: { ...typeScale.detail, textAlign: 'center' },
});
