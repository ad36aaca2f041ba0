import type { LegendListRef } from '@legendapp/list/react-native';
import { useEffect, useImperativeHandle, useRef } from 'react';
import {
  FlatList,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  Platform,
  View,
} from 'react-native';
import { PAGE_SIZE } from '@/api/paging';
import { useEvent } from '@/foundation/useEvent';
import { useScreenReader } from '@/platform/window/screenReader';
import type { ChatRow } from './chatRows';
import { newestSent } from './listPosition';
import type { MessageListProps } from './MessageList.types';
import { OldestFirstList } from './OldestFirstList';
import { useMiddleReport } from './useMiddleReport';

export function MessageList(props: MessageListProps) {
  // Android's screen reader goes through the rows of an inverted list from the newest to the oldest.
  const isReadOut = useScreenReader() && Platform.OS === 'android';
  return isReadOut ? <ReadOutList {...props} /> : <InvertedList {...props} />;
}

function ReadOutList(props: MessageListProps) {
  const list = useRef<LegendListRef>(null);
  const height = useRef(0);
  /** The lowest visible place within the content; at first its end. */
  const foot = useRef(Number.POSITIVE_INFINITY);
  const noteFoot = ({ contentOffset, layoutMeasurement }: NativeScrollEvent) => {
    // When the list grows at its end, the phone changes the position itself, which is ignored. The
    // heights can differ by a rounding error.
    if (Math.abs(layoutMeasurement.height - height.current) < 1)
      foot.current = contentOffset.y + height.current;
  };
  // Keeps the lowest visible message in place when the keyboard opens or closes, as an inverted list
  // does.
  const keepFoot = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height === height.current) return;
    height.current = layout.height;
    // Without an anchor the list is still on its way to its end.
    if (!list.current?.anchorVisibleContent({ hold: false })) return;
    const isAtEnd = foot.current > list.current.getState().contentLength - 1;
    if (isAtEnd) list.current.scrollToEnd({ animated: false });
    else list.current.scrollToOffset({ offset: foot.current - layout.height, animated: false });
  };
  return (
    <OldestFirstList
      {...props}
      list={list}
      measureHeight={() => list.current?.getState().scrollLength ?? 0}
      onLayout={keepFoot}
      onScroll={noteFoot}
    />
  );
}

/** Loading older messages doesn't move the visible rows of an inverted list. */
function InvertedList({
  ref,
  rows,
  renderRow,
  onNearOldest,
  onNearNewest,
  onMeasured,
  onMove,
  onMiddle,
  onDrag,
}: MessageListProps) {
  const list = useRef<FlatList<ChatRow>>(null);
  /** The keys of rows that have had a height. */
  const measured = useRef(new Set<string>());
  const reportNewest = useEvent(() => {
    const newest = [rows[0]?.key ?? '', newestSent(rows)];
    if (newest.every((key) => !key || measured.current.has(key))) onMeasured();
  });
  // After the effects of the new rows. A message keeps its row, and its height, when it is sent.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only new rows count
  useEffect(() => queueMicrotask(reportNewest), [rows]);
  /** By its key, since other rows may load before it is measured. */
  const target = useRef({ key: '', viewPosition: 0.5 });
  const showTarget = useEvent(() => {
    const { key, viewPosition } = target.current;
    const index = rows.findIndex((row) => row.key === key);
    if (index >= 0) list.current?.scrollToIndex({ index, viewPosition, animated: false });
  });
  const toRow = (key: string, viewPosition: number) => {
    target.current = { key, viewPosition };
    showTarget();
  };
  useImperativeHandle(ref, () => ({
    toNewest: () => list.current?.scrollToOffset({ offset: 0, animated: false }),
    toRow: (key) => toRow(key, 0.5),
    // In an inverted list, 1 is the top of the visible area.
    toRowAtTop: (key) => toRow(key, 1),
  }));
  const noteHeight = (key: string) => {
    measured.current.add(key);
    // All rows tell their new places in one turn, which the list has to hear first.
    queueMicrotask(reportNewest);
  };
  const middleReport = useMiddleReport(onMiddle);
  return (
    <FlatList
      ref={list}
      inverted
      data={rows}
      keyExtractor={({ key }) => key}
      // An inverted list reverses the parts of a row, such as date and message, unless a view holds
      // them together.
      renderItem={({ item }) => (
        <View onLayout={() => noteHeight(item.key)}>{renderRow(item)}</View>
      )}
      initialNumToRender={PAGE_SIZE}
      maxToRenderPerBatch={PAGE_SIZE}
      windowSize={5}
      maintainVisibleContentPosition={{ minIndexForVisible: 0 }}
      onEndReached={onNearOldest}
      onEndReachedThreshold={0.5}
      onStartReached={onNearNewest}
      onStartReachedThreshold={0.5}
      // Distant rows aren't measured yet: scrolls near the row, and tries again until it is.
      onScrollToIndexFailed={({ index, averageItemLength }) => {
        list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false });
        setTimeout(showTarget, 50);
      }}
      {...middleReport}
      // The bottom, because the list is inverted.
      contentContainerStyle={{ paddingTop: 12 }}
      keyboardShouldPersistTaps="handled"
      // iPhones have no key that closes it.
      keyboardDismissMode={Platform.OS === 'ios' ? 'on-drag' : 'none'}
      scrollEventThrottle={16}
      onScrollBeginDrag={onDrag}
      onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) =>
        onMove({ distance: contentOffset.y, height: layoutMeasurement.height })
      }
    />
  );
}
