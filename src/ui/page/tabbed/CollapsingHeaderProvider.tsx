/*
 * Supplies a tab's list with the shared header's sizes and with functions bound to the tab's name.
 * The list finds both in `CollapsingHeaderContext`; its calls end in the `SharedScroll` and in
 * `onFollow`, which can thus tell the tabs apart.
 */
import { type ReactNode, useMemo } from 'react';
import { Platform, type ScrollViewProps } from 'react-native';
import { type CollapsingHeader, CollapsingHeaderContext } from '../../list/collapsingHeader';
import { CollapsingScrollView } from './CollapsingScrollView';
import type { SharedScroll } from './SharedScroll';

type CollapsingHeaderProviderProps = Pick<
  CollapsingHeader,
  'height' | 'travel' | 'minContentHeight' | 'scrollOffset'
> & {
  name: string;
  scroll: SharedScroll;
  onFollow: (name: string, offset: number) => void;
  children: ReactNode;
};

/** Connects the list of a tab to the shared header. */
export function CollapsingHeaderProvider({
  name,
  scroll,
  onFollow,
  height,
  travel,
  minContentHeight,
  scrollOffset,
  children,
}: CollapsingHeaderProviderProps) {
  // Doesn't depend on sizes or `scrollOffset`, so these functions stay the same when the header's
  // height changes or another tab is shown.
  const link = useMemo<Pick<CollapsingHeader, 'join' | 'scrollToRows' | 'onScroll'>>(
    () => ({
      join: (list) => scroll.join(name, list),
      scrollToRows: () => scroll.scrollToRows(name),
      onScroll: ({ nativeEvent }) => onFollow(name, nativeEvent.contentOffset.y),
    }),
    [name, scroll, onFollow],
  );
  // `scrollOffset` is set only for the shown tab, so a switch of tabs makes a new value here for
  // the tab that is left and the one that is entered.
  const header = useMemo(
    () => ({ ...link, height, travel, minContentHeight, scrollOffset, renderScrollComponent }),
    [link, height, travel, minContentHeight, scrollOffset],
  );
  return (
    <CollapsingHeaderContext.Provider value={header}>{children}</CollapsingHeaderContext.Provider>
  );
}

// In browsers the list has its own scroll view.
const renderScrollComponent =
  Platform.OS === 'web'
    ? undefined
    : (props: ScrollViewProps) => <CollapsingScrollView {...props} />;
