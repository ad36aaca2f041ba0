/*
 * Links one tab's list to the header it shares with other tabs, by way of `SharedHeadContext`.
 * What the list calls there is passed on with the tab's name added: joining and moving to the rows
 * go to `SharedScroll`, scroll positions to `onFollow`.
 */
import { type ReactNode, useMemo } from 'react';
import { Platform, type ScrollViewProps } from 'react-native';
import { type SharedHead, SharedHeadContext } from '../../list/sharedHead';
import { HeadScroller } from './HeadScroller';
import type { SharedScroll } from './SharedScroll';

type BelowHeadProps = Pick<SharedHead, 'above' | 'travel' | 'leastHeight' | 'moves'> & {
  name: string;
  scroll: SharedScroll;
  onFollow: (name: string, offset: number) => void;
  children: ReactNode;
};

/** Connects the list of a tab to the shared header. */
export function BelowHead({
  name,
  scroll,
  onFollow,
  above,
  travel,
  leastHeight,
  moves,
  children,
}: BelowHeadProps) {
  // Memoized apart from the measurements, so a new `travel` or `above` leaves these functions the
  // same.
  const link = useMemo<Pick<SharedHead, 'join' | 'toRows' | 'onScroll'>>(
    () => ({
      join: (list) => scroll.join(name, list),
      toRows: () => scroll.toRows(name),
      onScroll: ({ nativeEvent }) => onFollow(name, nativeEvent.contentOffset.y),
    }),
    [name, scroll, onFollow],
  );
  // Stable while nothing in it changes; a new object on each render would re-render all consumers
  // of the context.
  const head = useMemo(
    () => ({ ...link, above, travel, leastHeight, moves, renderScrollComponent }),
    [link, above, travel, leastHeight, moves],
  );
  return <SharedHeadContext.Provider value={head}>{children}</SharedHeadContext.Provider>;
}

// In browsers the list has its own scroll view.
const renderScrollComponent =
  Platform.OS === 'web' ? undefined : (props: ScrollViewProps) => <HeadScroller {...props} />;
