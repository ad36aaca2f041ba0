import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffect, useImperativeHandle, useMemo, useRef } from 'react';
import type { LayoutChangeEvent, NativeScrollEvent } from 'react-native';
import { afterPaint } from '@/foundation/schedule';
import { useEvent } from '@/foundation/useEvent';
import type { MessageListProps, ScrollPosition } from './MessageList.types';
import { useMiddleReport } from './useMiddleReport';

type OldestFirstListProps = MessageListProps & {
  list: RefObject<LegendListRef | null>;
  /** The height of the visible area. */
  measureHeight: () => number;
  onLayout?: (event: LayoutChangeEvent) => void;
  onScroll?: (event: NativeScrollEvent) => void;
};

/** The messages of a room as a list that isn't inverted. */
export function OldestFirstList({
  ref,
  list,
  measureHeight,
  onLayout,
  onScroll,
  rows,
  hasNewer,
  renderRow,
  onNearOldest,
  onNearNewest,
  onMeasured,
  onMove,
  onMiddle,
  onDrag,
}: OldestFirstListProps) {
  const fromOldest = useMemo(() => [...rows].reverse(), [rows]);
  /** The list scrolls to its end from far away, and hasn't reported that it is there. */
  const isReturning = useRef(false);
  const toRow = (key: string, viewPosition: number) => {
    const index = fromOldest.findIndex((row) => row.key === key);
    isReturning.current = false;
    if (index > -1) list.current?.scrollToIndex({ index, viewPosition, animated: false });
  };
  const toNewest = () => {
    isReturning.current = isFarFromEnd(readPosition());
    list.current?.scrollToEnd({ animated: false });
  };
  useImperativeHandle(ref, () => ({
    toNewest,
    toRow: (key) => toRow(key, 0.5),
    toRowAtTop: (key) => toRow(key, 0),
  }));
  // By then the rows are measured.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only new rows count
  useEffect(() => afterPaint(onMeasured), [rows]);
  const middleReport = useMiddleReport(onMiddle);
  // Uses the list's own length: while it adds rows above, the scrolled element is far too high for
  // a moment.
  const readPosition = (): ScrollPosition => ({
    distance: list.current?.getState().distanceFromEnd ?? 0,
    height: measureHeight(),
  });
  // Rows that are measured late can bring the end near without another scroll event, so the
  // position is reported again. Not if the end is far away: then there are new rows, to which the
  // list scrolls by itself. When many arrive at once, it can take its own corrections for the user's
  // scrolling and stop on the way, so it is sent there again.
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(settling.current), []);
  const reportAtRest = useEvent(() => {
    const position = readPosition();
    if (!isFarFromEnd(position)) onMove(position);
    else if (isReturning.current) toNewest();
  });
  return (
    <LegendList
      id="chat"
      ref={list}
      data={fromOldest}
      keyExtractor={({ key }) => key}
      renderItem={({ item }) => renderRow(item)}
      estimatedItemSize={56}
      recycleItems
      getItemType={({ shape }) => shape}
      alignItemsAtEnd
      initialScrollAtEnd
      maintainVisibleContentPosition={keepsPosition}
      maintainScrollAtEnd={!hasNewer && followsGrowth}
      maintainScrollAtEndThreshold={0}
      onStartReached={onNearOldest}
      onStartReachedThreshold={0.5}
      onEndReached={onNearNewest}
      onEndReachedThreshold={0.5}
      {...middleReport}
      onLayout={onLayout}
      keyboardShouldPersistTaps="handled"
      scrollEventThrottle={16}
      onUserScroll={() => {
        isReturning.current = false;
        onDrag();
      }}
      onScroll={({ nativeEvent }) => {
        onScroll?.(nativeEvent);
        const position = readPosition();
        onMove(position);
        clearTimeout(settling.current);
        settling.current = setTimeout(reportAtRest, SETTLING_TIME);
        // After a jump from one end to the other, the list doesn't report that it is near an end.
        if (nativeEvent.contentOffset.y < position.height / 2) onNearOldest();
        if (isFarFromEnd(position)) return;
        isReturning.current = false;
        onNearNewest();
      }}
      style={{ flex: 1 }}
      contentContainerStyle={{ paddingBottom: 12 }}
    />
  );
}

const isFarFromEnd = ({ distance, height }: ScrollPosition) => distance >= height / 2;

const SETTLING_TIME = 300;
const keepsPosition = { data: true, size: true };
// Keeps the newest message visible when it grows, as when its link preview appears.
const followsGrowth = { animated: false, on: { itemLayout: true } };
