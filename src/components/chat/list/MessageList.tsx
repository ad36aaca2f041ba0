import { useImperativeHandle, useRef } from 'react';
import { FlatList, type ViewToken } from 'react-native';
import { PAGE_SIZE } from '@/api/paging';
import { useEvent } from '@/foundation/useEvent';
import type { ChatRow } from './chatRows';
import type { MessageListProps } from './MessageList.types';

/** The messages of a room, upside down: older ones are added at the far end and move nothing. */
export function MessageList({
  ref,
  rows,
  renderRow,
  onNearOldest,
  onNearNewest,
  onMove,
  onMiddle,
  onDrag,
}: MessageListProps) {
  const list = useRef<FlatList<ChatRow>>(null);
  const viewPosition = useRef(0.5);
  const toIndex = (index: number) => {
    if (index < 0) return;
    list.current?.scrollToIndex({ index, viewPosition: viewPosition.current, animated: false });
  };
  const toRow = (key: string, position: number) => {
    viewPosition.current = position;
    toIndex(rows.findIndex((row) => row.key === key));
  };
  useImperativeHandle(ref, () => ({
    toNewest: () => list.current?.scrollToOffset({ offset: 0, animated: false }),
    toRow: (key) => toRow(key, 0.5),
    // Upside down, the far end of the window is its top.
    toRowAndOn: (key) => toRow(key, 1),
  }));
  const tellMiddle = useEvent(({ viewableItems }: { viewableItems: ViewToken<ChatRow>[] }) => {
    const middle = viewableItems[Math.floor(viewableItems.length / 2)];
    if (middle) onMiddle(middle.key);
  });
  return (
    <FlatList
      ref={list}
      inverted
      data={rows}
      keyExtractor={({ key }) => key}
      renderItem={({ item }) => renderRow(item)}
      initialNumToRender={PAGE_SIZE}
      maxToRenderPerBatch={PAGE_SIZE}
      windowSize={5}
      maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
      onEndReached={onNearOldest}
      onEndReachedThreshold={0.5}
      onStartReached={onNearNewest}
      onStartReachedThreshold={0.5}
      // A row that is far away has no place yet: what lies before it is drawn first.
      onScrollToIndexFailed={({ index, averageItemLength }) => {
        list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false });
        setTimeout(() => toIndex(index), 50);
      }}
      viewabilityConfig={halfSeen}
      onViewableItemsChanged={tellMiddle}
      // Upside down, this is its foot.
      contentContainerStyle={{ paddingTop: 12 }}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onScrollBeginDrag={onDrag}
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
        onMove({ distance: contentOffset.y, height: layoutMeasurement.height })
      }
    />
  );
}

const halfSeen = { itemVisiblePercentThreshold: 50 };
