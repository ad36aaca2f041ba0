import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { useCallback, useMemo } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, Platform, View } from 'react-native';
import type { ProductData } from '@/api/types';
import { Refreshable } from '../list/Refreshable';
import type { useListTop } from '../list/useListTop';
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
          ListHeaderComponent={isWeb ? null : <View style={{ height: above }} />}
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
          contentContainerStyle={{
            paddingTop: isWeb ? above : 0,
            paddingLeft: 15,
            paddingRight: 15,
            ...padding,
          }}
        />
      )}
    </Refreshable>
  );
}

// What lies over the list is measured late. When the room for it grows, an iPhone scrolls on by as
// much if it is padding, a browser if it is a header.
const isWeb = Platform.OS === 'web';

const keyOf = ({ id }: ProductData) => String(id);
