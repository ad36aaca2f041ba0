import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '@/foundation/colors';
import { useTimeAgo } from '@/foundation/format/useTimeAgo';
import type { ChatRoom } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { labels } from '@/ui/basic/labels';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

type RoomRowProps = {
  roomData: ChatRoom;
  picture: ReactNode;
  pictureLabel: string;
  pictureStyle: ViewStyle;
  /** An icon before the name, and its accessibility label. */
  mark?: ReactNode;
  markLabel?: string;
  name: string;
  /** Accessibility label for what only the picture shows. */
  topic?: string;
  preview: string;
  /** Content at the end of the row. */
  children?: ReactNode;
  onPress: () => void;
  onPressPicture: () => void;
};

const MAX_COUNT = 99;

/** A chat room in a list, with its last message. */
export function RoomRow({
  roomData,
  picture,
  pictureLabel,
  pictureStyle,
  mark,
  markLabel,
  name,
  topic,
  preview,
  children,
  onPress,
  onPressPicture,
}: RoomRowProps) {
  const { last_chat, unread_message_count: unread = 0 } = roomData;
  const age = useTimeAgo(last_chat?.created_at);
  const label = [name, topic, markLabel, preview, unread > 0 && labels.unread(unread), age];
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label.filter(Boolean).join(', ')}
        feedback="highlight"
        style={styles.row}
        onPress={onPress}
      >
        <View style={[styles.picture, pictureStyle]}>{picture}</View>
        <View style={styles.texts}>
          <View style={styles.line}>
            {mark}
            <CustomText fontWeight="bold" style={typeScale.card} props={{ numberOfLines: 1 }}>
              {name}
            </CustomText>
          </View>
          <View style={styles.line}>
            <CustomText style={typeScale.body} props={{ numberOfLines: 1 }}>
              {preview}
            </CustomText>
            {unread > 0 && (
              <View style={styles.badge}>
                <CustomText fontWeight="bold" style={styles.count}>
                  {unread > MAX_COUNT ? `${MAX_COUNT}+` : unread}
                </CustomText>
              </View>
            )}
          </View>
          <CustomText style={styles.age}>{age}</CustomText>
        </View>
        {children}
      </Pressable>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={pictureLabel}
        style={styles.overPicture}
        onPress={onPressPicture}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 84,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 10,
  },
  picture: { width: 52, height: 52, overflow: 'hidden', backgroundColor: colors.$gray10 },
  overPicture: { position: 'absolute', left: 20, top: 0, bottom: 0, width: 52 },
  texts: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  badge: {
    paddingHorizontal: 7,
    paddingVertical: 2,
    borderRadius: 99,
    backgroundColor: colors.$sunrise_orange_60,
  },
  count: { ...typeScale.detail, color: colors.$white },
  age: { ...typeScale.detail, color: colors.$txt_secondary },
});
