import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native';
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactElement, useCallback, useEffect, useMemo } from 'react';
import { Platform, type ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { keyOfRow } from '@/stores/merge';
import type { PagedList } from '@/stores/usePagedList';
import { Loader } from '../basic/Loader';
import { PageHeading, usePageScroll } from '../page/PageContent';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';
import { asHighAsList, ListState, type ListStateProps } from './ListState';
import { useLines } from './lines';
import { Refreshable } from './Refreshable';
import type { RefreshableProps } from './Refreshable.types';
import { useSharedHead } from './sharedHead';
import { useEmptyPlace } from './useEmptyPlace';
import { useKeptScrollPosition } from './useKeptScrollPosition';
import { useListTop } from './useListTop';
import { useValueWhenFocused } from './useValueWhenFocused';

export type PagedListViewProps<Item> = Omit<ListStateProps, 'list'> &
  Pick<
    LegendListProps<Item>,
    | 'id'
    | 'extraData'
    | 'onScroll'
    | 'onTouchStart'
    | 'onViewableItemsChanged'
    | 'recycleItems'
    | 'viewabilityConfig'
  > & {
    list: PagedList<Item>;
    /** How high a row usually is. Taken too low, far more of them are drawn at first than are seen. */
    estimatedItemSize: number;
    /** What else a pull loads anew. */
    onRefresh?: () => void;
    /** For a page that is more than this list: what a pull does there. */
    refresh?: Pick<RefreshableProps, 'isRefreshing' | 'onRefresh'>;
    renderItem: (row: { item: Item; index: number }) => ReactElement;
    /** For rows without an `id`. */
    keyOf?: (item: Item) => string;
    /** Three may become one, and back. */
    columns?: 1 | 2 | 3;
    /** Three columns over the whole width, whose rows bring their own size and space. */
    areTiles?: boolean;
    /** Scrolls with the rows. */
    header?: ReactElement;
    /** Stands below the last row. */
    footer?: ReactElement;
    /** Of its content, where what lies behind the list is seen only when that is pulled too far. */
    ground?: string;
    /** Height of bars that lie over the list: 0 until it is known, and nothing is seen there. */
    above?: number;
    /** The lower end leaves room for the phone's own bar, if nothing else is said. */
    padding?: Pick<ViewStyle, 'paddingTop' | 'paddingBottom'>;
    /** Rows may come above the first while somebody reads further down. */
    holdsPlace?: boolean;
    /** For a screen that moves the list itself. */
    listTop?: ReturnType<typeof useListTop<LegendListRef>>;
  };

/** Draws a paged list: rows, pull, further pages, and what it says without rows. */
export const PagedListView = observer(function PagedListView<Item>({
  list,
  onRefresh,
  refresh,
  renderItem,
  keyOf = keyOfItem,
  areTiles = false,
  columns = areTiles ? 3 : 1,
  header,
  footer,
  ground,
  above: ownAbove,
  padding,
  holdsPlace = false,
  listTop,
  emptyText,
  drawing,
  instead,
  onScroll,
  ...props
}: PagedListViewProps<Item>) {
  const { bottom } = useSafeAreaInsets();
  const ownTop = useListTop<LegendListRef>();
  const { list: ref, keepOffset, offset } = listTop ?? ownTop;
  const place = useKeptScrollPosition(offset);
  const scrollTo = useCallback(
    (y: number) => {
      // The list's own way knows only of its rows.
      const view = ref.current?.getNativeScrollRef() as unknown as ScrollView | undefined;
      view?.scrollTo({ y, animated: false });
    },
    [ref],
  );
  const pull = refresh ?? {
    isRefreshing: list.isRefreshing,
    onRefresh: () => {
      list.refresh();
      onRefresh?.();
    },
  };
  const head = useSharedHead({ scrollTo, refresh: pull.onRefresh });
  const above = head?.above ?? ownAbove ?? 0;
  const page = usePageScroll();
  const items = useValueWhenFocused(list.items);
  useFailureToast(list);
  // When the order changes between two pages, a row comes again.
  const rows = useMemo(
    () => [...new Map(items.map((item) => [keyOf(item), item])).values()],
    [items, keyOf],
  );
  const lines = useLines(rows, columns === 3, areTiles, keyOf, renderItem);
  const isEmpty = rows.length === 0;
  const isMoreComing = list.waitsFor === 'more';
  const { room, measureHeader } = useEmptyPlace(isEmpty, {
    list: ref,
    offset,
    scrollTo,
    toRows: head?.toRows,
  });
  return (
    <Refreshable {...pull} offset={above}>
      {(refreshControl) => (
        <LegendList
          {...props}
          ref={ref}
          {...lines}
          maintainVisibleContentPosition={holdsPlace ? place : undefined}
          numColumns={columns === 2 ? 2 : 1}
          refreshControl={refreshControl}
          onEndReached={list.loadMore}
          onEndReachedThreshold={1}
          onTouchEnd={() => {
            if (ref.current?.getState().isAtEnd) list.retryNextPage();
          }}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          scrollEventThrottle={16}
          renderScrollComponent={head?.renderScrollComponent}
          onScroll={(event) => {
            keepOffset(event);
            head?.onScroll(event);
            page.onScroll(event);
            onScroll?.(event);
          }}
          ListHeaderComponent={
            <>
              {!isWeb && <View style={{ height: above }} />}
              <View onLayout={measureHeader}>
                <PageHeading />
                {header}
              </View>
            </>
          }
          ListEmptyComponent={
            <>
              {ownAbove !== 0 && <ListState {...{ list, emptyText, drawing, instead }} />}
              <View style={{ height: head?.travel }} />
            </>
          }
          ListFooterComponent={
            <>
              {isMoreComing && (
                <View style={styles.more}>
                  <Loader />
                </View>
              )}
              {footer}
            </>
          }
          style={[
            styles.list,
            ownAbove === 0 && styles.unseen,
            // A browser scrolls to what gets the focus, but not to below the bars.
            isWeb && ({ scrollPaddingTop: above - (head?.travel ?? 0) } as object),
          ]}
          contentContainerStyle={[
            { paddingTop: isWeb ? above : 0, paddingBottom: page.hasFoot ? 12 : bottom },
            columns === 2 && !isEmpty && styles.columns,
            { backgroundColor: ground },
            isEmpty && asHighAsList,
            room,
            head && { minHeight: head.leastHeight },
            padding,
          ]}
        />
      )}
    </Refreshable>
  );
}) as <Item>(props: PagedListViewProps<Item>) => ReactElement;

function useFailureToast(list: PagedList<unknown>) {
  const toast = useToast();
  useEffect(
    () =>
      reaction(
        () => list.failure,
        (failure) => {
          if (list.source.onFailure) return;
          if (failure) failureToast(toast, failure);
          // It is tried again: the last failure must not stand over a success.
          else toast.hideAll();
        },
      ),
    [list, toast],
  );
}

// What lies over the list is measured late. When the room for it grows, an iPhone scrolls on by as
// much if it is padding, a browser if it is a header.
const isWeb = Platform.OS === 'web';

const keyOfItem = (item: unknown) => keyOfRow(item as { id: number });

const styles = StyleSheet.create({
  list: { flex: 1 },
  unseen: { opacity: 0 },
  // A browser gets these as they are written, without React Native's short forms.
  columns: { paddingLeft: 15, paddingRight: 15 },
  more: { alignItems: 'center', paddingVertical: 20 },
});
