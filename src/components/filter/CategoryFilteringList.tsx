import { observer } from 'mobx-react-lite';
import { useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { inertWhen } from '@/ui/basic/inertWhen';
import type { ScrollView } from '@/ui/basic/ScrollView';
import { useAnimatedTo } from '@/ui/motion/useAnimatedTo';
import { FilterChips, type FilterChipsProps } from './FilterChips';
import { StoreTabs } from './StoreTabs';
import { useCollapsingRows } from './useCollapsingRows';

type CategoryFilteringListProps = Omit<FilterChipsProps, 'scroller'> & {
  /** If false, the lower rows are hidden to make room for the list. */
  isVisibleCategoryList: boolean;
  /** Called with the height that the list has to leave free. */
  setFilterComponentHeight?: (height: number) => void;
};

/**
 * The filter rows above a list, with the sheets that change them. The filter itself is in the
 * screen's route parameters, the area in the user store.
 */
export const CategoryFilteringList = observer(function CategoryFilteringList({
  isVisibleCategoryList: isShown,
  setFilterComponentHeight,
  ...filter
}: CategoryFilteringListProps) {
  const chips = useRef<ScrollView>(null);
  const away = useAnimatedTo(isShown ? 0 : 1, { duration: 150 });
  const rows = useCollapsingRows(away, setFilterComponentHeight);
  return (
    <View style={styles.frame}>
      {filter.screen === 'product' && (
        <Animated.View
          style={[styles.products, rows.productsMove]}
          onLayout={rows.keepHeight.products}
        >
          <StoreTabs
            productBrand={filter.productBrand}
            activityId={filter.activityId}
            categoryIdList={filter.categoryIdList}
            isTab={filter.type === 'tab'}
            onOpenBrand={() => chips.current?.scrollTo({ x: 0, animated: false })}
            onBrandsLayout={rows.keepHeight.brands}
          />
        </Animated.View>
      )}
      <Animated.View
        {...inertWhen(!isShown)}
        style={[{ pointerEvents: isShown ? 'auto' : 'none' }, rows.chipsMove]}
        onLayout={rows.keepHeight.chips}
      >
        <FilterChips {...filter} scroller={chips} />
      </Animated.View>
    </View>
  );
});

const styles = StyleSheet.create({
  // Clips hidden rows at the upper edge, so that they don't cover the header.
  frame: { overflow: 'hidden', pointerEvents: 'box-none' },
  products: {
    zIndex: 1,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
    backgroundColor: colors.$white,
  },
});
