import { Observer, observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CategoryFilteringList } from '@/components/filter/CategoryFilteringList';
import { CHIP_ROW_HEIGHT } from '@/components/filter/ChipRow';
import { useFilterRows } from '@/components/filter/useFilterRows';
import { ProductGrid } from '@/components/product/ProductGrid';
import { ProductListItem } from '@/components/product/ProductListItem';
import { SCREEN_SEARCH } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import type { ProductData } from '@/records';
import { useStore } from '@/stores/root';
import { readFirst } from '@/ui/basic/readFirst';
import { PopularProducts } from './PopularProducts';
import { useClickReport } from './reportClick';
import type { ResultsProps } from './resultTabs';
import { useResultList } from './useResultList';

/** The products that match the keyword, below the filter chips. */
export const ProductResults = observer(function ProductResults({
  keyword,
  isCurrent,
}: ResultsProps) {
  const { DataStore, SearchStore, UserStore } = useStore();
  const [params] = useScreenParams(SCREEN_SEARCH);
  const { categoryIdList = [], brandIdList = [], productGradeId = 0 } = params;
  // An activity without categories filters nothing.
  const activityId = categoryIdList.length > 0 ? (params.activityId ?? 0) : 0;
  const sortingQuery = params.sortingQuery || (DataStore.sortingOptionList[0]?.query ?? '');
  const products = useResultList<ProductData>(
    { items: () => SearchStore.searchProductList, load: SearchStore.getSearchesProductsAsync },
    {
      keyword,
      area_id: UserStore.selectedLocationId || '',
      activity_id: activityId || '',
      category_ids: [...categoryIdList].sort((one, other) => one - other).join(','),
      sort: sortingQuery,
      brand_ids: brandIdList.join(','),
      grade_id: productGradeId || '',
    },
    isCurrent,
  );

  const [filterHeight, setFilterHeight] = useState(CHIP_ROW_HEIGHT);
  const rows = useFilterRows(filterHeight);
  const report = useClickReport(keyword);
  const renderItem = useEvent(({ item }: { item: ProductData }) => (
    <ProductListItem data={item} entryPoint="search" onPress={({ id }) => report('product', id)} />
  ));
  return (
    <View style={styles.tab}>
      <View style={readFirst}>
        <Observer>
          {() => (
            <CategoryFilteringList
              screen="search"
              type="detail"
              locationIndex={UserStore.selectedLocationIndex}
              activityId={activityId}
              categoryIdList={categoryIdList}
              productGradeId={productGradeId}
              sortingQuery={sortingQuery}
              brandIdList={brandIdList}
              isVisibleCategoryList={rows.areShown}
              setFilterComponentHeight={setFilterHeight}
            />
          )}
        </Observer>
      </View>
      <ProductGrid
        {...products}
        id="found-products"
        emptyText={strings.product_search_list_empty}
        emptyContent={<PopularProducts />}
        topInset={filterHeight}
        onScroll={rows.onScroll}
        onTouchStart={() => rows.setScrollStart(products.listTop.offset.current)}
        renderItem={renderItem}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  tab: { flex: 1 },
});
