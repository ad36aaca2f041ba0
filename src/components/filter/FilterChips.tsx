import { observer } from 'mobx-react-lite';
import { type Ref, useState } from 'react';
import type { FilterResult, FilterSheetProps } from '@/foundation/filterState';
import { strings } from '@/foundation/strings';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import type { ScrollView } from '@/ui/basic/ScrollView';
import { BottomSheetSortingOption } from './BottomSheetSortingOption';
import { ChipRow } from './ChipRow';
import { chipsOf } from './chipsOf';
import { filterKinds } from './filterKinds';
import { FilteringOption } from './sheet/FilteringOption';

export type FilterChipsProps = Omit<FilterSheetProps, 'tabIndex' | 'locationId'> & {
  /** "tab" in the root of a tab, "detail" in a pushed screen. */
  type?: 'tab' | 'detail';
  /** 0 all areas, 1 the activity area, from 2 on the interest areas. */
  locationIndex: number;
  /** The list's default order if undefined. */
  sortingQuery?: string;
  scroller: Ref<ScrollView>;
};

/** A list's filters as chips, with the sheets that change the filter and the sort order. */
export const FilterChips = observer(function FilterChips({
  type,
  sortingQuery,
  scroller,
  ...filter
}: FilterChipsProps) {
  const { screen } = filter;
  const { AuthStore, DataStore, UserStore } = useStore();
  const [, setParams] = useScreenParams(filterKinds[screen].route);
  /** The tab at which the filter sheet is open; undefined while it is closed. */
  const [tabIndex, setTabIndex] = useState<number>();
  const [isSorting, setIsSorting] = useState(false);

  const isCommunity = screen === 'crew' || screen === 'feed';
  const applyFilter = (result: FilterResult) => {
    UserStore.setSelectedLocationIndex(result.locationIndex, isCommunity);
    UserStore.setSelectedLocationId(result.locationId, isCommunity);
    setParams(filterKinds[screen].params(result));
  };

  const { sortingOptionList } = DataStore;
  const defaultSort = (screen === 'product' && sortingOptionList[0]?.query) || 'latest';
  const sort = sortingQuery || defaultSort;
  const sortName = sortingOptionList.find(({ query }) => query === sort)?.name;
  const canSort = screen !== 'search' && sortName !== undefined;

  return (
    <>
      <ChipRow
        ref={scroller}
        chips={chipsOf(filter, DataStore, AuthStore.userInfo)}
        onPressChip={setTabIndex}
        sorting={
          canSort
            ? {
                title: strings[sortName],
                isDefault: sort === defaultSort,
                onPress: () => setIsSorting(true),
              }
            : undefined
        }
      />
      {tabIndex !== undefined && (
        <FilteringOption
          {...filter}
          tabIndex={tabIndex}
          locationId={
            isCommunity ? UserStore.selectedLocationIdCommunity : UserStore.selectedLocationId
          }
          isInTab={type === 'tab'}
          onApply={applyFilter}
          onDismiss={() => setTabIndex(undefined)}
        />
      )}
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
