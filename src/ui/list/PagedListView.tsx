import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native';
import { reaction } from 'mobx';
import { observer } from 'mobx-react-lite';
import { type ReactElement, useCallback, useEffect, useMemo } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { keyOfRow } from '@/stores/merge';
import type { PagedList } from '@/stores/usePagedList';
import { Loader } from '../basic/Loader';
import type { ScrollView } from '../basic/ScrollView';
import { PageHeading, usePageScroll } from '../page/PageContent';
import { failureToast } from '../toast/failureToast';
import { useToast } from '../toast/ToastMessage';
import { useCollapsingHeader } from './collapsingHeader';
import { asHighAsList, ListState, type ListStateProps } from './ListState';
import { Refreshable } from './Refreshable';
import type { RefreshableProps } from './Refreshable.types';
import { useGridRows } from './useGridRows';
import { useKeptScrollPosition } from './useKeptScrollPosition';
import { useListTop } from './useListTop';
import { useScrollWhenEmptied } from './useScrollWhenEmptied';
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
    | 'renderScrollComponent'
    | 'viewabilityConfig'
  > & {
    list: PagedList<Item>;
    /**
     * The usual height of a row in points. If it is too low, far more rows than visible are
     * rendered at first.
     */
    estimatedItemSize: number;
    /** Called on pull-to-refresh, in addition to the list's own refresh. */
    onRefresh?: () => void;
    /** Replaces the list's own pull-to-refresh, for pages with more than this list. */
    refresh?: Pick<RefreshableProps, 'isRefreshing' | 'onRefresh'>;
    renderItem: (row: { item: Item; index: number }) => ReactElement;
    /** For rows without an `id`. */
    keyOf?: (item: Item) => string;
    /** Can change between 3 and 1. */
    columns?: 1 | 2 | 3;
    /** Three columns over the whole width; the rows define their own size and spacing. */
    areTiles?: boolean;
    /** Scrolls with the rows. */
    header?: ReactElement;
    /** Below the last row. */
    footer?: ReactElement;
    /**
     * The content's background, if another colour shows behind it when the list is overscrolled.
     */
    backgroundColor?: string;
    /**
     * Height of the bars over the list. 0 means that they aren't measured yet: the list is
     * invisible until then.
     */
    topInset?: number;
    /** Replaces the default padding, which keeps the last row above the bottom safe area. */
    padding?: Pick<ViewStyle, 'paddingTop' | 'paddingBottom'>;
    /** Keeps the scroll position when rows are inserted above. */
    keepsScrollPosition?: boolean;
    /** For screens that scroll the list themselves. */
    listTop?: ReturnType<typeof useListTop<LegendListRef>>;
  };

/**
 * Renders a paged list: rows, pull-to-refresh, infinite scrolling, and the loading, empty and
 * failed states.
 */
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
  backgroundColor,
  topInset,
  padding,
  keepsScrollPosition = false,
  listTop,
  emptyText,
  drawing,
  emptyContent,
  onScroll,
  renderScrollComponent,
  ...props
}: PagedListViewProps<Item>) {
  const { bottom } = useSafeAreaInsets();
  const ownTop = useListTop<LegendListRef>();
  const { list: ref, keepOffset, offset } = listTop ?? ownTop;
  const place = useKeptScrollPosition(offset);
  const scrollTo = useCallback(
    (y: number) => {
      // The list's own method can only scroll to rows.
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
  const sharedHeader = useCollapsingHeader({ scrollTo, refresh: pull.onRefresh });
  const above = sharedHeader?.height ?? topInset ?? 0;
  const page = usePageScroll();
  const items = useValueWhenFocused(list.items);
  useFailureToast(list);
  // Removes duplicates: if the order changes between two pages, a row is loaded twice.
  const rows = useMemo(
    () => [...new Map(items.map((item) => [keyOf(item), item])).values()],
    [items, keyOf],
  );
  const lines = useGridRows(rows, columns === 3, areTiles, keyOf, renderItem);
  const isEmpty = rows.length === 0;
  const isMoreComing = list.waitsFor === 'more';
  const { heightStyle, measureHeader } = useScrollWhenEmptied(isEmpty, {
    list: ref,
    offset,
    scrollTo,
    scrollToRows: sharedHeader?.scrollToRows,
  });
  // The list reports its end only once, also if the next page has failed to load.
  const retryAtEnd = () => {
    if (ref.current?.getState().isAtEnd) list.loadMore();
  };

  return (
    <Refreshable {...pull} offset={above}>
      {(refreshControl) => (
        <LegendList
          {...props}
          ref={ref}
          {...lines}
          maintainVisibleContentPosition={keepsScrollPosition ? place : undefined}
          numColumns={columns === 2 ? 2 : 1}
          refreshControl={refreshControl}
          onEndReached={list.loadMore}
          onEndReachedThreshold={1}
          onTouchEnd={retryAtEnd}
          // Android ends the app's touches as soon as the list scrolls.
          onScrollEndDrag={retryAtEnd}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          scrollEventThrottle={16}
          renderScrollComponent={renderScrollComponent ?? sharedHeader?.renderScrollComponent}
          onScroll={(event) => {
            keepOffset(event);
            sharedHeader?.onScroll(event);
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
              {topInset !== 0 && <ListState {...{ list, emptyText, drawing, emptyContent }} />}
              <View style={{ height: sharedHeader?.travel }} />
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
            topInset === 0 && styles.unseen,
            // Browsers scroll to a focused element: this keeps it from ending up below the bars.
            isWeb && ({ scrollPaddingTop: above - (sharedHeader?.travel ?? 0) } as object),
          ]}
          contentContainerStyle={[
            { paddingTop: isWeb ? above : 0, paddingBottom: page.hasFoot ? 12 : bottom },
            columns === 2 && !isEmpty && styles.columns,
            { backgroundColor },
            isEmpty && asHighAsList,
            heightStyle,
            sharedHeader && { minHeight: sharedHeader.minContentHeight },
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
          // A retry has started: the toast of the last failure would outlast its success.
          else toast.hideAll();
        },
      ),
    [list, toast],
  );
}

// The space for the bars over the list grows once they are measured. iOS would scroll along with
// growing padding, and browsers with a growing header, so phones use a header and browsers padding.
const isWeb = Platform.OS === 'web';

const keyOfItem = (item: unknown) => keyOfRow(item as { id: number });

const styles = StyleSheet.create({
  list: { flex: 1 },
  unseen: { opacity: 0 },
  // In browsers this becomes plain CSS, which has no `paddingHorizontal`.
  columns: { paddingLeft: 15, paddingRight: 15 },
  more: { alignItems: 'center', paddingVertical: 20 },
});
