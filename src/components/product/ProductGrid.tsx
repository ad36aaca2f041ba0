import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { useCallback, useMemo } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, View } from 'react-native';
import type { ProductData } from '@/api/types';
import { Refreshable } from '../refresh/Refreshable';
import type { useListTop } from '../useListTop';
import { ProductListItem } from './ProductListItem';

type ProductGridProps = {
  id: string;
  products: readonly ProductData[];
  listTop: ReturnType<typeof useListTop<LegendListRef>>;
  isRefreshing: boolean;
  onRefresh: () => void;
  onEndReached: () => void;
  toggleLike?: (productId: number, isLiked: boolean) => void;
  /** Space for what lies over the list. */
  above?: number;
  padding?: { paddingTop?: number; paddingBottom?: number };
  onScroll?: (event: NativeSyntheticEvent<NativeScrollEvent>) => void;
  onTouchStart?: () => void;
};

/** Products in two columns, which come page by page. */
export function ProductGrid({
  id,
  products,
  listTop,
  isRefreshing,
  onRefresh,
  onEndReached,
  toggleLike,
  above = 0,
  padding,
  onScroll,
  onTouchStart,
}: ProductGridProps) {
  // When the order changes between two pages, a product comes again.
  const rows = useMemo(
    () => [...new Map(products.map((product) => [keyOf(product), product])).values()],
    [products],
  );
  const renderProduct = useCallback(
    ({ item }: { item: ProductData }) => (
      <ProductListItem
        data={item}
        entryPoint={item.is_pinned ? 'pinned' : 'second_list'}
        toggleLike={toggleLike}
      />
    ),
    [toggleLike],
  );
  return (
    <Refreshable isRefreshing={isRefreshing} onRefresh={onRefresh} offset={above}>
      {(refreshControl) => (
        <LegendList
          ref={listTop.list}
          id={id}
          data={rows}
          keyExtractor={keyOf}
          renderItem={renderProduct}
          // Not padding: an iPhone would scroll on by as much as that grows.
          ListHeaderComponent={<View style={{ height: above }} />}
          numColumns={2}
          estimatedItemSize={200}
          recycleItems
          refreshControl={refreshControl}
          onEndReached={onEndReached}
          onEndReachedThreshold={1}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          scrollEventThrottle={16}
          onScroll={(event) => {
            listTop.keepOffset(event);
            onScroll?.(event);
          }}
          onTouchStart={onTouchStart}
          contentContainerStyle={{ paddingLeft: 15, paddingRight: 15, ...padding }}
        />
      )}
    </Refreshable>
  );
}

const keyOf = ({ id }: ProductData) => String(id);
