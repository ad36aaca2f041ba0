import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { observer } from 'mobx-react-lite';
import { type Ref, useEffect, useState } from 'react';
import type { ScrollView } from 'react-native';
import type { FilterResult, FilterSheetProps } from '@/foundation/filterState';
import { strings } from '@/foundation/strings';
import { useEvent } from '@/foundation/useEvent';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { BottnomSheet } from '@/ui/sheet/BottnomSheet';
import { BottomSheetSortingOption } from './BottomSheetSortingOption';
import { ChipRow } from './ChipRow';
import { filterChips } from './filterChips';
import { filterKinds } from './filterKinds';

export type FilterChipsProps = Omit<FilterSheetProps, 'tabIndex' | 'locationId'> & {
  /** "tab" in the root of a tab, "detail" in a pushed screen. */
  type?: 'tab' | 'detail';
  /** 0 all areas, 1 the activity area, from 2 on the interest areas. */
  locationIndex: number;
  /** Left out, the list's usual order. */
  sortingQuery?: string;
  scroller: Ref<ScrollView>;
};

/** The filter of a list in chips, with the sheets where it and the order are changed. */
export const FilterChips = observer(function FilterChips({
  type,
  sortingQuery,
  scroller,
  ...filter
}: FilterChipsProps) {
  const { screen } = filter;
  const { AuthStore, DataStore, UserStore } = useStore();
  const [, setParams] = useScreenParams(filterKinds[screen].route);
  const [sheet, setSheet] = useState({ isVisible: false, tabIndex: 0 });
  const [isSorting, setIsSorting] = useState(false);

  const closeSheet = () => setSheet((last) => ({ ...last, isVisible: false }));
  useTabChange(type === 'tab', closeSheet);

  const isCommunity = screen === 'crew' || screen === 'feed';
  const applyFilter = (result: FilterResult) => {
    closeSheet();
    UserStore.setSelectedLocationIndex(result.locationIndex, isCommunity);
    UserStore.setSelectedLocationId(result.locationId, isCommunity);
    setParams(filterKinds[screen].params(result));
  };

  const { sortingOptionList } = DataStore;
  const usualSort = (screen === 'product' && sortingOptionList[0]?.query) || 'latest';
  const sort = sortingQuery || usualSort;
  const sortName = sortingOptionList.find(({ query }) => query === sort)?.name;
  const canSort = screen !== 'search' && sortName !== undefined;

  return (
    <>
      <ChipRow
        ref={scroller}
        chips={filterChips(filter, DataStore, AuthStore.userInfo)}
        onPressChip={(tabIndex) => setSheet({ isVisible: true, tabIndex })}
        sorting={
          canSort
            ? {
                title: strings[sortName],
                isUsual: sort === usualSort,
                onPress: () => setIsSorting(true),
              }
            : undefined
        }
      />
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
    </>
  );
});

/** For what must not stay open when another tab or screen comes. */
function useTabChange(isTab: boolean, onChange: () => void) {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const change = useEvent(onChange);
  useEffect(() => {
    if (isTab) return navigation.addListener('state', change);
  }, [navigation, isTab]);
}
