import { computed } from 'mobx';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomText } from '@/components/basic/CustomText';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';
import { useStore } from '@/stores/root';

const MOST = 99;

/** How many messages wait in all rooms together; an observer is drawn anew when that changes. */
export function useUnread(): number {
  const { MessageStore } = useStore();
  const [count] = useState(() =>
    computed(() => {
      const counts = MessageStore.messageRoomList.map((room) => room.unread_message_count ?? 0);
      return Math.min(
        Math.max(
          0,
          counts.reduce((sum, each) => sum + each, 0),
        ),
        MOST,
      );
    }),
  );
  return count.get();
}

export function UnreadBadge({ count }: { count: number }) {
  const [width, setWidth] = useState(0);
  if (count === 0) return null;
  return (
    <View
      style={[styles.badge, { transform: [{ translateX: width / 2 }] }]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <CustomText style={styles.count} fontWeight="bold">
        {count}
      </CustomText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 1,
    right: 4,
    minWidth: 18,
    borderRadius: 9,
    paddingVertical: 1,
    paddingHorizontal: 6,
    alignItems: 'center',
    backgroundColor: colors.$sunrise_orange_60,
  },
  count: { ...typeScale.detail, color: colors.$txt_primary_2 },
});
