import { observer } from 'mobx-react-lite';
import { useCallback, useState } from 'react';
import {
  type LayoutChangeEvent,
  Platform,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { SCREEN_PRODUCT_FILTERING, SCREEN_PRODUCT_RECENT_VIEWED } from '@/foundation/routes';
import { openOrReturn } from '@/navigation/moves';
import type { HomeModule, ProductData } from '@/records';
import { type RootStore, useStore } from '@/stores/root';
import { DottedPages } from '@/ui/basic/DottedPages';
import { useColumns } from '@/ui/basic/largeTexts';
import { SectionHeading } from '@/ui/page/SectionHeading';
import { HomeProductListItem } from './HomeProductListItem';

type Section = {
  list: (store: RootStore['HomeStore'], activityId: number) => readonly ProductData[] | undefined;
  openAll: (activityId: number) => void;
};

const openSorted = (activityId: number, sortingQuery: string) =>
  openOrReturn(SCREEN_PRODUCT_FILTERING, { activityId, sortingQuery });

/** The product sections, with the screens that show their complete lists. */
export const productSections: Readonly<Record<string, Section>> = {
  recent_viewed_products: {
    list: (store) => store.homeRecentViewedProductList,
    openAll: () => openOrReturn(SCREEN_PRODUCT_RECENT_VIEWED, { type: 'viewed' }),
  },
  products_related_to_recent_viewed_products: {
    list: (store) => store.homeRecentViewedProductSimilarList,
    openAll: () => openOrReturn(SCREEN_PRODUCT_RECENT_VIEWED, { type: 'similar' }),
  },
  popular_products: {
    list: (store) => store.homePopularProductList,
    openAll: () => openSorted(0, 'popular'),
  },
  products: {
    list: (store) => store.homeNewProductList,
    openAll: () => openSorted(0, 'latest'),
  },
  products_by_activity: {
    list: (store, activityId) => store.homeActivityProductList[activityId],
    openAll: (activityId) => openSorted(activityId, 'latest'),
  },
};

const isWeb = Platform.OS === 'web';
const PER_SLIDE = 6;
const PAGE_PADDING = 20;
const COLUMN_GAP = 2;

/** Products in a pager with two rows, or three with large texts. */
export const HomeSectionProduct = observer(function HomeSectionProduct({
  isRefreshing,
  data,
}: {
  isRefreshing: boolean;
  data: HomeModule;
}) {
  const { HomeStore } = useStore();
  const width = Math.ceil(useWindowDimensions().width);
  const perSlide = Math.max(1, data.per_slide ?? PER_SLIDE);
  const columns = useColumns(Math.ceil(perSlide / 2));
  // Titles have different heights: all tiles get that of the tallest, so that the rows align. In
  // browsers a CSS grid does that. Tiles are larger while a foldable phone is open.
  const [tallest, setTallest] = useState<Readonly<Record<number, number>>>({});
  const measure = useCallback(({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // Phones round sizes to their pixels.
    const tileWidth = Math.round(layout.width);
    setTallest((known) =>
      layout.height > (known[tileWidth] ?? 0) ? { ...known, [tileWidth]: layout.height } : known,
    );
  }, []);
  const section = productSections[data.type];
  const activityId = data.activity?.id ?? -1;
  const products = section?.list(HomeStore, activityId) ?? [];
  if (!section || products.length === 0) return null;

  const tileWidth = Math.floor((width - 2 * (PAGE_PADDING + COLUMN_GAP)) / columns);
  const tile = { width: tileWidth, minHeight: tallest[tileWidth] };
  const grid = { gridTemplateColumns: `repeat(${columns}, max-content)` } as object;
  return (
    <View style={styles.section}>
      <SectionHeading title={data.title} onPress={() => section.openAll(activityId)} />
      <DottedPages
        count={Math.ceil(products.length / perSlide)}
        pageWidth={width}
        isRefreshing={isRefreshing}
        dotsGap={20}
        renderPage={(page) => (
          <View style={[styles.page, isWeb && grid]}>
            {products.slice(page * perSlide, (page + 1) * perSlide).map((product, slot) => (
              <View
                key={product.id}
                style={[tile, slot % columns === 1 && styles.second]}
                onLayout={isWeb ? undefined : measure}
              >
                <HomeProductListItem data={product} sectionTitle={data.title ?? ''} />
              </View>
            ))}
          </View>
        )}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  section: { marginBottom: 50 },
  page: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 16,
    paddingHorizontal: PAGE_PADDING,
    ...Platform.select<object>({ web: { display: 'grid', gridAutoRows: '1fr', flexGrow: 1 } }),
  },
  second: { marginHorizontal: COLUMN_GAP },
});
