import type { LegendListRef } from '@legendapp/list/react-native';
import { useIsFocused } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CategoryFilteringList } from '@/components/filter/CategoryFilteringList';
import { ListLayer } from '@/components/list/ListLayer';
import { useListTop } from '@/components/list/useListTop';
import { ProductGrid } from '@/components/product/ProductGrid';
import { UploadBtn } from '@/components/upload/UploadBtn';
import { colors } from '@/foundation/colors';
import { SCREEN_PRODUCT_FILTERING } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { loadBrands } from '@/stores/loadBrands';
import { useStore } from '@/stores/root';
import { showsRows } from './filterRows';
import { KeywordButton } from './KeywordButton';
import { ProductHeader } from './ProductHeader';
import { productQuery } from './productQuery';
import { useProducts } from './useProducts';

/** Gear for sale: in the store's tab, and in screens that are opened with a filter. */
export const Product = observer(function Product({ type }: { type: 'tab' | 'detail' }) {
  const store = useStore();
  const { DataStore, UserStore } = store;
  const [params] = useScreenParams(SCREEN_PRODUCT_FILTERING);
  const { bottom } = useSafeAreaInsets();
  const listTop = useListTop<LegendListRef>();
  const [headerHeight, setHeaderHeight] = useState(0);
  const [filterHeight, setFilterHeight] = useState(0);
  const rows = useFilterRows(filterHeight);

  const defaultSort = DataStore.sortingOptionList[0]?.query ?? '';
  const query = productQuery(params, {
    activities: DataStore.activityCategoryList,
    locationId: UserStore.selectedLocationId,
    locationDistance: DataStore.locationDistance,
    defaultSort,
  });
  const products = useProducts(type, query);
  const loadLater = useLoadOnChange(JSON.stringify(query), async (isFirst) => {
    if (!isFirst) listTop.scrollToTop();
    return products.restart();
  });

  const { items, next, isLoaded, isLoading, isRefreshing, toggleLike } = products;
  const top = headerHeight + filterHeight;
  const isMeasured = headerHeight > 0 && filterHeight > 0;
  const isEmpty = items.length === 0;

  return (
    <View style={styles.screen}>
      <ProductGrid
        id={type === 'tab' ? 'store' : 'products'}
        products={items}
        listTop={listTop}
        isRefreshing={isRefreshing}
        onRefresh={async () => {
          if (isRefreshing) return;
          loadBrands(store);
          if (await products.refresh()) loadLater();
        }}
        onEndReached={products.loadMore}
        toggleLike={type === 'detail' ? toggleLike : undefined}
        above={top}
        padding={{ paddingBottom: type === 'detail' && !isEmpty ? bottom : 0 }}
        onScroll={rows.follow}
        onTouchStart={() => rows.begin(listTop.offset.current)}
      />
      {isMeasured && (
        <ListLayer
          top={top}
          isLoading={isLoading && !isRefreshing}
          hasMore={next !== ''}
          emptyText={isEmpty && isLoaded ? strings.product_list_area_empty : undefined}
        />
      )}
      <View style={styles.bars}>
        <ProductHeader
          hasBack={type === 'detail'}
          onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}
        />
        <CategoryFilteringList
          screen="product"
          type={type}
          locationIndex={UserStore.selectedLocationIndex}
          productBrand={params.productBrand}
          activityId={params.activityId}
          categoryIdList={params.categoryIdList}
          productGradeId={params.productGradeId}
          sortingQuery={params.sortingQuery || defaultSort}
          brandIdList={params.brandIdList}
          isVisibleCategoryList={rows.areShown}
          setFilterComponentHeight={setFilterHeight}
        />
      </View>
      {type === 'tab' ? <UploadBtn screen="product" /> : <KeywordButton isShown={rows.areShown} />}
    </View>
  );
});

/**
 * Loads what the filter asks for: at first, and when it has changed, as soon as the screen is seen.
 * A newcomer's own activity comes first, once. Gives a function that has the same loaded again when
 * the screen is seen next.
 */
function useLoadOnChange(query: string, load: (isFirst: boolean) => Promise<boolean>) {
  const { DataStore } = useStore();
  const [, setParams] = useScreenParams(SCREEN_PRODUCT_FILTERING);
  const isFocused = useIsFocused();
  const loaded = useRef<string>(undefined);
  const follow = useEvent(async () => {
    if (!isFocused || loaded.current === query) return;
    const isFirst = loaded.current === undefined;
    loaded.current = query;
    const activityId = DataStore.onboardingActivityId;
    if (isFirst && activityId > -1) {
      DataStore.setOnboardingActivityId(-1);
      if (activityId > 0) return setParams({ activityId });
    }
    const isStillToCome = await load(isFirst);
    if (isStillToCome && loaded.current === query) loaded.current = '';
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of either may call for a load
  useEffect(() => {
    follow();
  }, [query, isFocused]);
  return () => {
    loaded.current = '';
  };
}

/** The lower rows of filters give way while one scrolls down. */
function useFilterRows(blockHeight: number) {
  const [areShown, setAreShown] = useState(true);
  const decidedAt = useRef(0);
  return {
    areShown,
    begin: (y: number) => {
      decidedAt.current = y;
    },
    follow: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
      const { y } = contentOffset;
      const end = contentSize.height - layoutMeasurement.height;
      const shows = showsRows({ y, end, decidedAt: decidedAt.current, blockHeight });
      if (shows === undefined) return;
      decidedAt.current = y;
      setAreShown(shows);
    },
  };
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
  bars: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
});
