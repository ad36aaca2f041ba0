import type { FilterSheetProps } from '@/foundation/filterState';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import type { UserInfo } from '@/records';
import { areaAt } from '@/stores/user/areas';
import {
  type FilterLists,
  type FilterOption,
  type FilterTab,
  filterKinds,
  optionsOf,
  tabsOf,
  tabTitle,
} from './filterKinds';

export type FilterChip = {
  /** The tab at which the sheet opens. */
  tab: FilterTab;
  title: string;
  text: string;
  isOn: boolean;
};

/** A list's filters as chips, one for each tab of its filter sheet. */
export function chipsOf(
  filter: FilterSheetProps & { locationIndex: number },
  lists: FilterLists,
  user?: Partial<UserInfo>,
): FilterChip[] {
  const { screen, activityId = 0, locationIndex, productBrand } = filter;
  const options = (part: Parameters<typeof optionsOf>[1]) =>
    optionsOf({ screen, activityId }, part, lists);

  const status = filter[filterKinds[screen].statusField] ?? 0;
  const names: Record<FilterTab, string[]> = {
    location: [locationIndex ? (areaAt(locationIndex, user)?.dong ?? '') : strings.all_area],
    category: [
      ...namesOf(filter.feedActivityIdList, options('record')),
      ...namesOf(
        filter.categoryIdList,
        screen === 'crew' ? lists.activityCategoryList : options('category'),
      ),
    ],
    brand: namesOf(filter.brandIdList, lists.brandList),
    status: status > 0 ? namesOf([status], options('status')) : [],
  };
  return tabsOf(screen, productBrand).map((tab) => {
    const title = tabTitle(screen, tab);
    // A link can contain ids that the app doesn't know.
    return { tab, title, text: summary(names[tab]) || title, isOn: names[tab].length > 0 };
  });
}

const namesOf = (ids: readonly number[] = [], options: readonly FilterOption[]) =>
  ids.map((id) => options.find((option) => option.id === id)?.name ?? '');

function summary([first, ...others]: string[]): string | undefined {
  if (first === undefined || others.length === 0) return first;
  return fillText(strings.filtering_selected_category, first, others.length);
}
