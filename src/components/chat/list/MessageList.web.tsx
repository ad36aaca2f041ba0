import {
  LegendList,
  type LegendListRef,
  type OnViewableItemsChangedInfo,
} from '@legendapp/list/react-native';
import { useEffect, useImperativeHandle, useMemo, useRef } from 'react';
import { useEvent } from '@/foundation/useEvent';
import type { ChatRow } from './chatRows';
import type { MessageListProps, ReadingPlace } from './MessageList.types';

/** The messages of a room. An upside-down list runs the wheel backwards in a browser. */
export function MessageList({
  ref,
  rows,
  goesOn,
  renderRow,
  onNearOldest,
  onNearNewest,
  onMove,
  onMiddle,
  onDrag,
}: MessageListProps) {
  const list = useRef<LegendListRef>(null);
  const fromOldest = useMemo(() => [...rows].reverse(), [rows]);
  const toRow = (key: string, viewPosition: number) => {
    const index = fromOldest.findIndex((row) => row.key === key);
    if (index > -1) list.current?.scrollToIndex({ index, viewPosition, animated: false });
  };
  useImperativeHandle(ref, () => ({
    toNewest: () => list.current?.scrollToEnd({ animated: false }),
    toRow: (key) => toRow(key, 0.5),
    toRowAndOn: (key) => toRow(key, 0),
  }));
  const tellMiddle = useEvent(({ viewableItems }: OnViewableItemsChangedInfo<ChatRow>) => {
    const middle = viewableItems[Math.floor(viewableItems.length / 2)];
    if (middle) onMiddle(middle.key);
  });
  // By the list's own length: while it adds rows above, what it scrolls is far too high for a moment.
  const readPlace = (): ReadingPlace => ({
    distance: list.current?.getState().distanceFromEnd ?? 0,
    height: list.current?.getScrollableNode()?.clientHeight ?? 0,
  });
  // Rows that are measured late may bring the end near without another event. Those that take it away
  // are new, and whoever stood there follows them.
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(settling.current), []);
  const tellRest = useEvent(() => {
    const place = readPlace();
    if (place.distance < place.height / 2) onMove(place);
  });
  // As in an upside-down list, what is read goes up with the foot when the keyboard opens, and down again.
  useEffect(() => {
    const node: HTMLElement = list.current?.getScrollableNode();
    let { clientHeight: height, scrollTop: top } = node;
    const remember = () => {
      // The browser itself scrolls up where a list that grows would show what lies below its end.
      if (node.clientHeight === height) top = node.scrollTop;
    };
    const resized = new ResizeObserver(() => {
      // Covered, it has none.
      if (!node.clientHeight) return;
      node.scrollTop = top + height - node.clientHeight;
      height = node.clientHeight;
      remember();
    });
    resized.observe(node);
    node.addEventListener('scroll', remember);
    return () => {
      resized.disconnect();
      node.removeEventListener('scroll', remember);
    };
  }, []);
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
      maintainVisibleContentPosition={holdsPlace}
      maintainScrollAtEnd={!goesOn && followsGrowth}
      maintainScrollAtEndThreshold={0}
      onStartReached={onNearOldest}
      onStartReachedThreshold={0.5}
      onEndReached={onNearNewest}
      onEndReachedThreshold={0.5}
      viewabilityConfig={halfSeen}
      onViewableItemsChanged={tellMiddle}
      scrollEventThrottle={16}
      onUserScroll={onDrag}
      onScroll={({ nativeEvent: { contentOffset } }) => {
        const place = readPlace();
        const { distance, height } = place;
        onMove(place);
        clearTimeout(settling.current);
        settling.current = setTimeout(tellRest, SETTLING_TIME);
        // After a leap from one end to the other the list itself tells nothing.
        if (contentOffset.y < height / 2) onNearOldest();
        if (distance < height / 2) onNearNewest();
      }}
      style={{ flex: 1 }}
      contentContainerStyle={{ paddingBottom: 12 }}
    />
  );
}

const SETTLING_TIME = 300;
const holdsPlace = { data: true, size: true };
// Whoever stands at the newest message stays there when it gets higher, as by the preview of a link.
const followsGrowth = { animated: false, on: { itemLayout: true } };
const halfSeen = { itemVisiblePercentThreshold: 50 };
