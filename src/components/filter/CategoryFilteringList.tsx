import { type ParamListBase, useIsFocused, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import { useEffect, useRef, useState } from 'react';
import { Animated, type LayoutChangeEvent, type ScrollView, StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { useAway } from '../basic/useAway';
import { BottnomSheet } from '../sheet/BottnomSheet';
import { BottomSheetSortingOption } from './BottomSheetSortingOption';
import { ChipRow } from './ChipRow';
import { filterChips } from './filterChips';
import { type FilterOption, filterKinds } from './filterKinds';
import { reportCategory } from './filterReports';
import type { FilterResult, FilterScreen, ProductBrand } from './filterState';
import { ActivityTabs, ProductBrandTabs } from './ProductRows';
import { type TabStrip, useTabStrip } from './useTabStrip';

type Navigation = NativeStackNavigationProp<ParamListBase>;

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

/**
 * Tells what a list shows, and opens the sheets that change it. The filter itself lives in the
 * parameters of the screen, and the area in the user store.
 */
export const CategoryFilteringList = observer(function CategoryFilteringList({
  type,
  isVisibleCategoryList: isShown,
  setFilterComponentHeight,
  sortingQuery,
  ...filter
}: CategoryFilteringListProps) {
  const { screen, productBrand, activityId = 0 } = filter;
  const { AuthStore, DataStore, UserStore } = useStore();
  const navigation = useNavigation<Navigation>();
  const [, setParams] = useScreenParams(filterKinds[screen].route);
  const [sheet, setSheet] = useState({ isVisible: false, tabIndex: 0 });
  const [isSorting, setIsSorting] = useState(false);
  const chipRow = useRef<ScrollView>(null);
  const rows = useRows(useAway(!isShown), setFilterComponentHeight);

  const activities = [{ id: 0, name: strings.all_en }, ...DataStore.activityCategoryList];
  const strip = useTabStrip(
    activities.map(({ id }) => id),
    activityId,
  );
  useStripPlace(strip, activityId, type === 'tab');

  const closeSheet = () => setSheet((last) => ({ ...last, isVisible: false }));
  const onTabsChange = useEvent(closeSheet);
  useEffect(() => {
    if (type === 'tab') return navigation.addListener('state', onTabsChange);
  }, [navigation, type]);

  const isCommunity = screen === 'crew' || screen === 'feed';
  const applyFilter = (result: FilterResult) => {
    closeSheet();
    UserStore.setSelectedLocationIndex(result.locationIndex, isCommunity);
    UserStore.setSelectedLocationId(result.locationId, isCommunity);
    strip.reveal(result.activityId);
    setParams(filterKinds[screen].params(result));
  };
  const openBrand = (value?: ProductBrand) => {
    chipRow.current?.scrollTo({ x: 0, animated: false });
    setParams({ productBrand: value });
    trackEvent('filter_goods_type', { type: value ?? 'all' });
  };
  const openActivity = ({ id, name }: FilterOption) => {
    setParams({ activityId: id, categoryIdList: [] });
    strip.reveal(id);
    const activity_product = `${id === 0 ? 'all' : name}_all`;
    reportCategory(
      { place: 'store', content: 'store', activity_product },
      AuthStore.userInfo?.area?.address,
    );
  };

  const { sortingOptionList } = DataStore;
  const usualSort = (screen === 'product' && sortingOptionList[0]?.query) || 'latest';
  const sort = sortingQuery || usualSort;
  const sortName = sortingOptionList.find(({ query }) => query === sort)?.name;

  return (
    <View style={styles.frame}>
      {screen === 'product' && (
        <Animated.View
          style={[styles.products, rows.productsMove]}
          onLayout={rows.keepHeight.products}
        >
          <ProductBrandTabs
            productBrand={productBrand}
            onPress={openBrand}
            onLayout={rows.keepHeight.brands}
          />
          <ActivityTabs
            strip={strip}
            activities={activities}
            activityId={activityId}
            onPress={openActivity}
          />
        </Animated.View>
      )}
      <Animated.View
        aria-hidden={!isShown}
        style={[{ pointerEvents: isShown ? 'auto' : 'none' }, rows.chipsMove]}
        onLayout={rows.keepHeight.chips}
      >
        <ChipRow
          ref={chipRow}
          chips={filterChips(filter, DataStore, AuthStore.userInfo)}
          onPressChip={(tabIndex) => setSheet({ isVisible: true, tabIndex })}
          sorting={
            screen !== 'search' && sortName
              ? {
                  title: strings[sortName],
                  isUsual: sort === usualSort,
                  onPress: () => setIsSorting(true),
                }
              : undefined
          }
        />
      </Animated.View>
      <BottnomSheet
        isVisible={sheet.isVisible}
        isSwipeableHeader
        sheetType="filteringOption"
        props={{
          ...filter,
          tabIndex: sheet.tabIndex,
          locationId: isCommunity
            ? UserStore.selectedLocationIdCommunity
            : UserStore.selectedLocationId,
        }}
        onCallback={applyFilter}
        onRequestClose={closeSheet}
      />
      {isSorting && (
        <BottomSheetSortingOption
          screen={screen}
          sortingQuery={sort}
          onCallback={(query) => setParams({ sortingQuery: query })}
          onDismiss={() => setIsSorting(false)}
        />
      )}
    </View>
  );
});

/** How far each row gives way, and what the list leaves free; measuring them draws none anew. */
function useRows(away: Animated.Value, tellList?: (height: number) => void) {
  const tell = useEvent((height: number) => tellList?.(height));
  const [rows] = useState(() => {
    const heights = { brands: 0, products: 0, chips: 0 };
    const productsUp = new Animated.Value(0);
    const chipsUp = new Animated.Value(0);
    const keep =
      (row: keyof typeof heights) =>
      ({ nativeEvent }: LayoutChangeEvent) => {
        heights[row] = nativeEvent.layout.height;
        productsUp.setValue(-heights.brands);
        chipsUp.setValue(-heights.brands - heights.chips);
        tell(heights.products + heights.chips);
      };
    const move = (up: Animated.Value) => ({
      transform: [{ translateY: Animated.multiply(away, up) }],
    });
    return {
      keepHeight: { brands: keep('brands'), products: keep('products'), chips: keep('chips') },
      productsMove: move(productsUp),
      chipsMove: move(chipsUp),
    };
  });
  return rows;
}

/** Begins the strip with the chosen activity whenever the screen comes, also a newcomer's own. */
function useStripPlace(strip: TabStrip, activityId: number, isTab: boolean) {
  const { abTestTypeActivity, activityCategoryList, onboardingActivityId } = useStore().DataStore;
  const navigation = useNavigation<Navigation>();
  const isFocused = useIsFocused();
  const place = useEvent((id = activityId) => strip.startWith(id));
  useEffect(() => navigation.addListener('transitionEnd', () => place()), [navigation]);
  const show = useEvent(strip.reveal);
  // A link changes the activity of the open screen too.
  useEffect(() => show(activityId), [activityId]);

  const isNewcomer = isTab && isFocused && abTestTypeActivity === 1 && onboardingActivityId > -1;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: new activities move the tabs
  useEffect(() => {
    if (!isNewcomer) return;
    // The list takes the activity over at once, which must not stop the way there.
    clearTimeout(timer.current);
    timer.current = setTimeout(() => place(onboardingActivityId), ONBOARDING_DELAY);
  }, [isNewcomer, onboardingActivityId, activityCategoryList]);
  useEffect(() => () => clearTimeout(timer.current), []);
}

const ONBOARDING_DELAY = 500;

const styles = StyleSheet.create({
  // What gives way leaves at the upper edge, not over the header.
  frame: { overflow: 'hidden', pointerEvents: 'box-none' },
  products: {
    zIndex: 1,
    borderBottomWidth: 1,
    borderBottomColor: colors.$gray90_dark,
    backgroundColor: colors.$white,
  },
});
