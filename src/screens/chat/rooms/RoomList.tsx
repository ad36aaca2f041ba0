import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import type { ChatRoom } from '@/records';
import { asHighAsList, ListState } from '@/ui/list/ListState';
import { Refreshable } from '@/ui/list/Refreshable';
import { RowBoundary } from '@/ui/list/RowBoundary';
import { useKeptScrollPosition } from '@/ui/list/useKeptScrollPosition';
import { useListTop } from '@/ui/list/useListTop';
import type { useRooms } from './useRooms';

type RoomListProps = ReturnType<typeof useRooms> & {
  emptyText: string;
  renderRoom: (room: ChatRoom) => ReactElement;
  onScroll?: (offset: number) => void;
  paddingBottom?: number;
};

/** A list of chat rooms with pull to refresh. */
export function RoomList({
  rooms,
  state,
  isRefreshing,
  refresh,
  emptyText,
  renderRoom,
  onScroll,
  paddingBottom,
}: RoomListProps) {
  const { list, offset, keepOffset } = useListTop<LegendListRef>();
  const place = useKeptScrollPosition(offset);
  return (
    <Refreshable isRefreshing={isRefreshing} onRefresh={refresh}>
      {(refreshControl) => (
        <LegendList
          ref={list}
          data={rooms}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => <RowBoundary item={item}>{renderRoom(item)}</RowBoundary>}
          estimatedItemSize={84}
          recycleItems
          maintainVisibleContentPosition={place}
          refreshControl={refreshControl}
          scrollEventThrottle={16}
          onScroll={(event) => {
            keepOffset(event);
            onScroll?.(event.nativeEvent.contentOffset.y);
          }}
          ListEmptyComponent={<ListState list={state} emptyText={emptyText} drawing="balloons" />}
          style={styles.list}
          contentContainerStyle={[{ paddingBottom }, rooms.length === 0 && asHighAsList]}
        />
      )}
    </Refreshable>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
});
