import { View } from 'react-native';
import type { FilterScreen, ProductBrand } from './filterState';

export type CategoryFilteringListProps = {
  screen: FilterScreen;
  /** "tab" in the root of a tab, "detail" in a pushed screen. */
  type?: 'tab' | 'detail';
  /** 0 all areas, 1 the activity area, from 2 on the interest areas. */
  locationIndex: number;
  /** Left out, all products. */
  productBrand?: ProductBrand;
  activityId?: number;
  /** Of crews: activities. */
  categoryIdList?: readonly number[];
  feedActivityIdList?: readonly number[];
  productGradeId?: number;
  joinStatusQuery?: number;
  /** Left out, the list's usual order. */
  sortingQuery?: string;
  brandIdList?: readonly number[];
  /** Off: the lower rows give way to the list. */
  isVisibleCategoryList: boolean;
  /** Gets the height that the list has to leave free. */
  setFilterComponentHeight?: (height: number) => void;
};

/** Tells what a list shows, and opens the sheets that change it. */
export function CategoryFilteringList({ setFilterComponentHeight }: CategoryFilteringListProps) {
  return (
    <View
      style={{ height: 44 }}
      onLayout={({ nativeEvent }) => setFilterComponentHeight?.(nativeEvent.layout.height)}
    />
  );
}
