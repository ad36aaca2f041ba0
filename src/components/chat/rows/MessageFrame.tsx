import { memo, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import { useEvent } from '@/foundation/useEvent';
import { CustomText } from '@/ui/basic/CustomText';
import { useTextScale } from '@/ui/basic/largeTexts';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { ProfileThumbnail } from '../../user/ProfileThumbnail';
import { useChat } from '../chatContext';
import { type ChatRow, continuesGroup } from '../list/chatRows';
import { DayDivider } from './DayDivider';
import { MessageAside } from './MessageAside';

/** The width beside the widest bubble, and in it that of the time, which is a text. */
const BESIDE = 77;
const TIME = 54;

/** The maximum width of a bubble, which photos and videos always have. */
export function useBubbleWidth(): number {
  const scale = useTextScale();
  return Math.ceil(useWindowDimensions().width) - BESIDE - Math.ceil(TIME * scale);
}

/**
 * The frame of a message, with sender and time. The user's own messages are on the right, others on
 * the left.
 */
export function MessageFrame({ row, children }: { row: ChatRow; children: ReactNode }) {
  const { openProfile } = useChat();
  const { isMine } = row;
  const isContinued = continuesGroup(row);
  const { user, type } = row.message;
  const open = useEvent(() => user && openProfile(user));
  return (
    <>
      <DayDivider row={row} />
      <View
        style={[
          styles.line,
          isContinued && styles.continued,
          !row.older && styles.oldest,
          isMine && styles.mine,
        ]}
      >
        {!isMine && (
          <Avatar
            nickname={user?.nickname}
            url={user?.image?.url}
            isVisible={!isContinued}
            isDisabled={type === 'chat_welcome_message'}
            onPress={open}
          />
        )}
        <View style={[styles.column, isMine && styles.atRight]}>
          {!isMine && !isContinued && (
            // Screen readers already get the name from the picture and the message.
            <CustomText style={styles.name} props={{ numberOfLines: 1, 'aria-hidden': true }}>
              {user?.nickname}
            </CustomText>
          )}
          <View style={[styles.content, isMine && styles.reversed]}>
            {children}
            <MessageAside row={row} isMine={isMine} />
          </View>
        </View>
      </View>
    </>
  );
}

type AvatarProps = {
  nickname?: string;
  url?: string;
  /** If false, only its space is kept. */
  isVisible: boolean;
  isDisabled: boolean;
  onPress: () => void;
};

/** Memoised, because the list often reuses a row for another message of the same sender. */
const Avatar = memo(function Avatar({
  nickname,
  url,
  isVisible,
  isDisabled,
  onPress,
}: AvatarProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={nickname}
      disabled={!isVisible || isDisabled}
      aria-hidden={!isVisible}
      style={[styles.avatar, !isVisible && styles.unseen]}
      onPress={onPress}
    >
      {isVisible && <ProfileThumbnail uri={getThumbnailUrl(url, 100)} defaultThumbnailSize={20} />}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  // Leaves room for the time beside the widest bubble.
  line: { flexDirection: 'row', gap: 8, paddingLeft: 20, paddingRight: 8, paddingTop: 16 },
  continued: { paddingTop: 8 },
  oldest: { paddingTop: 20 },
  mine: { flexDirection: 'row-reverse', paddingLeft: 8, paddingRight: 20 },
  reversed: { flexDirection: 'row-reverse' },
  avatar: { width: 36, height: 36, borderRadius: 18, overflow: 'hidden' },
  unseen: { opacity: 0 },
  column: { flex: 1, alignItems: 'flex-start' },
  atRight: { alignItems: 'flex-end' },
  name: { ...typeScale.detail, marginBottom: 4, color: colors.$txt_secondary },
  content: { flexDirection: 'row', alignItems: 'flex-end', gap: 6 },
});
