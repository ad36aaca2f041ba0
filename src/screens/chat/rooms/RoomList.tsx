import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ChatRoom } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { Drawing } from '@/components/basic/Drawing';
import { typeScale } from '@/components/basic/typeScale';
import { Refreshable } from '@/components/list/Refreshable';
import { useListTop } from '@/components/list/useListTop';
import { colors } from '@/foundation/colors';
import type { useRooms } from './useRooms';

type RoomListProps = ReturnType<typeof useRooms> & {
  emptyText: string;
  renderRoom: (room: ChatRoom) => ReactElement;
  onScroll?: (offset: number) => void;
  paddingBottom?: number;
};

/** Chat rooms, which a pull reads anew. */
export function RoomList({
  rooms,
  isRefreshing,
  refresh,
  emptyText,
  renderRoom,
  onScroll,
  paddingBottom,
}: RoomListProps) {
  const { list, keepOffset } = useListTop<LegendListRef>();
  return (
    <View style={styles.list}>
      <Refreshable isRefreshing={isRefreshing} onRefresh={refresh}>
        {(refreshControl) => (
          <LegendList
            ref={list}
            data={rooms}
            keyExtractor={({ id }) => String(id)}
            renderItem={({ item }) => renderRoom(item)}
            estimatedItemSize={84}
            recycleItems
            refreshControl={refreshControl}
            scrollEventThrottle={16}
            onScroll={(event) => {
              keepOffset(event);
              onScroll?.(event.nativeEvent.contentOffset.y);
            }}
            style={styles.list}
            contentContainerStyle={{ paddingBottom }}
          />
        )}
      </Refreshable>
      {rooms.length === 0 && (
        <View style={styles.empty}>
          <Drawing name="signpost" />
          <CustomText style={styles.text}>{emptyText}</CustomText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  empty: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 40,
    pointerEvents: 'none',
  },
  text: { ...typeScale.title, marginTop: 20, textAlign: 'center', color: colors.$txt_secondary },
});
