import type { LegendListRef } from '@legendapp/list/react-native';
import { Observer, observer } from 'mobx-react-lite';
import { useCallback, useEffect, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { getStoresProducts } from '@/api/products';
import { CategoryFilteringList } from '@/components/filter/CategoryFilteringList';
import { useFilterRows } from '@/components/filter/useFilterRows';
import { ProductGrid } from '@/components/product/ProductGrid';
import { SearchHeader } from '@/components/search/SearchHeader';
import { createButtonPadding } from '@/components/upload/CreateButton';
import { UploadBtn } from '@/components/upload/UploadBtn';
import { colors } from '@/foundation/colors';
import { SCREEN_MY_PROFILE_PRODUCT, SCREEN_PRODUCT_FILTERING } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { push } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import type { ProductData } from '@/records';
import { loadBrands } from '@/stores/data/loadBrands';
import type { Query } from '@/stores/paged';
import { useStore } from '@/stores/root';
import { usePagedList } from '@/stores/usePagedList';
import { readFirst } from '@/ui/basic/readFirst';
import { useListTop } from '@/ui/list/useListTop';
import { useQueryWhenFocused } from '@/ui/list/useQueryWhenFocused';
import { useReloadAfterCreate } from '@/ui/list/useReloadAfterCreate';
import { useReloadOutdatedRows } from '@/ui/list/useReloadOutdatedRows';
import { KeywordButton, useKeywordButtonPadding } from './KeywordButton';
import { isFilteredOut, productQuery } from './productQuery';

/** The root of the store tab. */
export const ProductScreen = () => <Product type="tab" />;

/** Products with a filter from another screen. */
export const ProductFilteringScreen = () => <Product type="detail" />;

const PRODUCT_RESULTS = 1;
const bookmarks = {
  label: strings.like_product,
  onPress: () => push(SCREEN_MY_PROFILE_PRODUCT, { listType: 'like' }),
};

/** Products for sale, in the store tab and in pushed screens with a filter. */
const Product = observer(function Product({ type }: { type: 'tab' | 'detail' }) {
  const store = useStore();
  const { DataStore, UserStore } = store;
  const [params] = useScreenParams(SCREEN_PRODUCT_FILTERING);
  const listTop = useListTop<LegendListRef>();
  const [headerHeight, setHeaderHeight] = useState(0);
  const measureHeader = useCallback(
    ({ nativeEvent }: LayoutChangeEvent) => setHeaderHeight(nativeEvent.layout.height),
    [],
  );
  const [filterHeight, setFilterHeight] = useState(0);
  const rows = useFilterRows(filterHeight);

  const defaultSort = DataStore.sortingOptionList[0]?.query ?? '';
  const query = productQuery(params, {
    activities: DataStore.activityCategoryList,
    locationId: UserStore.selectedLocationId,
    locationDistance: DataStore.locationDistance,
    defaultSort,
  });
  const isReady = useOnboardingActivity();
  const products = useProducts(type, isReady ? query : null);
  useReloadAfterCreate('product', products, listTop.scrollToTop);
  useReloadOutdatedRows('product', products, (product) => isFilteredOut(product, query));
  const isTab = type === 'tab';
  const keywordButtonPadding = useKeywordButtonPadding();

  return (
    <View style={styles.screen}>
      <View style={readFirst}>
        <SearchHeader
          hasBack={!isTab}
          searchTab={PRODUCT_RESULTS}
          bookmarks={bookmarks}
          onLayout={measureHeader}
        />
        <Observer>
          {() => (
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
          )}
        </Observer>
      </View>
      <ProductGrid
        id={isTab ? 'store' : 'products'}
        list={products}
        emptyText={strings.product_list_area_empty}
        listTop={listTop}
        onRefresh={() => loadBrands(store)}
        topInset={headerHeight && filterHeight && headerHeight + filterHeight}
        padding={isTab ? createButtonPadding : keywordButtonPadding}
        onScroll={rows.onScroll}
        onTouchStart={() => rows.setScrollStart(listTop.offset.current)}
      />
      {isTab ? (
        <UploadBtn screen="product" />
      ) : (
        <Observer>{() => <KeywordButton isShown={rows.areShown} />}</Observer>
      )}
    </View>
  );
});

/** The tab's list is in the store, that of a pushed screen is its own. */
function useProducts(type: 'tab' | 'detail', query: Query | null) {
  const { ProductStore } = useStore();
  return usePagedList<ProductData>(
    type === 'tab'
      ? {
          items: () => ProductStore.productList,
          load: ProductStore.getStoresProductsAsync,
        }
      : { name: 'getStoresProductsFiltering', read: getStoresProducts, holds: 'product' },
    useQueryWhenFocused(query),
  );
}

/**
 * Preselects the activity that a new user chose while signing up, once. Returns whether the filter
 * is ready.
 */
function useOnboardingActivity(): boolean {
  const { DataStore } = useStore();
  const [, setParams] = useScreenParams(SCREEN_PRODUCT_FILTERING);
  const activityId = DataStore.onboardingActivityId;
  useEffect(() => {
    if (activityId > 0) setParams({ activityId });
    if (activityId > -1) DataStore.setOnboardingActivityId(-1);
  }, [activityId, setParams, DataStore]);
  return activityId === -1;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colors.$white },
});
