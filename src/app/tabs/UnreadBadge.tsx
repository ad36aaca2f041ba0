import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CustomText } from '@/components/basic/CustomText';
import { typeScale } from '@/components/basic/typeScale';
import { colors } from '@/foundation/colors';
import { useStore } from '@/stores/root';

const MOST = 99;

/** How many messages wait in all rooms together. */
export const UnreadBadge = observer(function UnreadBadge() {
  const { MessageStore } = useStore();
  const [width, setWidth] = useState(0);
  const unread = MessageStore.messageRoomList.reduce(
    (sum, room) => sum + (room.unread_message_count ?? 0),
    0,
  );
  const count = Math.min(unread, MOST);
  if (count <= 0) return null;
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
});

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
