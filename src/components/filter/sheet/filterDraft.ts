import type { FilterResult, FilterSheetProps } from '@/foundation/filterState';
import type { UserInfo } from '@/records';
import { areaAt, keptChoice } from '@/stores/user/areas';
import { chosenIds, type FilterChoice, type FilterDraft, type FilterPart } from '../filterChoices';
import {
  type FilterLists,
  type FilterSection,
  filterKinds,
  isSectionAvailable,
  optionsOf,
  tabsOf,
} from '../filterKinds';

type UserAreas = Pick<UserInfo, 'area' | 'interest_area'>;

export type FilterAction =
  | { type: 'area'; index: number; id: number }
  /** The user's areas were changed while the sheet was open. */
  | { type: 'areasChanged'; user: UserAreas }
  | { type: 'option'; section: FilterSection; id: number }
  | { type: 'allOptions'; section: FilterSection }
  | { type: 'brand'; id: number }
  | { type: 'status'; id: number }
  | { type: 'remove'; choice: FilterChoice }
  | { type: 'reset' };

/**
 * State changes of the filter sheet, for every list. The differences between lists are in
 * `filterKinds`.
 */
export function filterReducer(draft: FilterDraft, action: FilterAction): FilterDraft {
  switch (action.type) {
    case 'area':
      return { ...draft, locationIndex: action.index, areaId: action.id };
    case 'areasChanged':
      return withAreasOf(action.user, draft);
    case 'option':
      return withOption(draft, action.section, action.id);
    case 'allOptions':
      return isFull(draft, action.section)
        ? withOnly({ ...draft, activityId: 0 }, action.section.part, [])
        : withAll(draft, action.section);
    case 'brand':
      return toggled(draft, { part: 'brand', id: action.id });
    case 'status':
      if (chosenIds(draft, 'status').includes(action.id)) return draft;
      return withOnly(draft, 'status', action.id > 0 ? [action.id] : []);
    case 'remove':
      return removed(draft, action.choice);
    case 'reset':
      return { ...draft, locationIndex: 0, areaId: 0, activityId: 0, choices: [] };
  }
}

/** The initial draft: the active filter. */
export function openedDraft(
  props: FilterSheetProps,
  locationIndex: number,
  lists: FilterLists,
): FilterDraft {
  const { screen, locationId = 0, activityId = 0 } = props;
  const status = props[filterKinds[screen].statusField] ?? 0;
  const given: Record<FilterPart, readonly number[]> = {
    category: props.categoryIdList ?? [],
    record: props.feedActivityIdList ?? [],
    brand: props.brandIdList ?? [],
    status: status > 0 ? [status] : [],
  };
  const choices = (Object.keys(given) as FilterPart[]).flatMap((part) => {
    const offered = optionsOf({ screen, activityId }, part, lists).map(({ id }) => id);
    const known = offered.filter((id) => given[part].includes(id));
    const unknown = given[part].filter((id) => !offered.includes(id));
    return [...known, ...unknown].map((id) => ({ part, id }));
  });
  return { screen, locationIndex, areaId: locationId, activityId, choices };
}

/** The result for the list, with the area that is now at the chosen index. */
export function toFilterState(draft: FilterDraft, user?: Partial<UserInfo>): FilterResult {
  const { screen, locationIndex } = draft;
  return {
    locationIndex,
    locationId: areaAt(locationIndex, user)?.id ?? 0,
    ...filterKinds[screen].result(draft),
  };
}

export type AddedFilter = FilterChoice & { name: string };

/**
 * The chosen options to show as chips. Options that the service no longer offers stay chosen but
 * have no chip.
 */
export function addedFilters(
  draft: FilterDraft,
  lists: FilterLists,
  productBrand?: FilterSheetProps['productBrand'],
): AddedFilter[] {
  const hasStatus = tabsOf(draft.screen, productBrand).includes('status');
  return draft.choices.flatMap((choice) => {
    const option = optionsOf(draft, choice.part, lists).find(({ id }) => id === choice.id);
    if (choice.part === 'status') return hasStatus ? [{ ...choice, name: option?.name ?? '' }] : [];
    return option ? [{ ...choice, name: option.name }] : [];
  });
}

/** Compares counts only, so options that are no longer offered count too. */
export function isFull(draft: FilterDraft, section: FilterSection): boolean {
  return (
    isSectionAvailable(section, draft.activityId) &&
    chosenIds(draft, section.part).length >= section.options.length
  );
}

function withOption(draft: FilterDraft, { part, activityId }: FilterSection, id: number) {
  if (filterKinds[draft.screen].hasOneActivity) {
    const chosen = id === draft.activityId ? [] : [id];
    return withOnly({ ...draft, activityId: chosen[0] ?? 0 }, part, chosen);
  }
  const isOther = activityId !== undefined && activityId !== draft.activityId;
  return isOther ? withOnly({ ...draft, activityId }, part, [id]) : toggled(draft, { part, id });
}

function removed(draft: FilterDraft, choice: FilterChoice): FilterDraft {
  const isActivity = choice.part === 'category' && filterKinds[draft.screen].hasOneActivity;
  return without(isActivity ? { ...draft, activityId: 0 } : draft, choice);
}

function withAll(draft: FilterDraft, { part, activityId, options }: FilterSection): FilterDraft {
  const ids = options.map(({ id }) => id);
  const kept = draft.choices.filter((choice) => choice.part !== part || ids.includes(choice.id));
  const chosen = chosenIds(draft, part);
  const added = ids.filter((id) => !chosen.includes(id)).map((id) => ({ part, id }));
  return { ...draft, activityId: activityId ?? draft.activityId, choices: [...kept, ...added] };
}

function withOnly(draft: FilterDraft, part: FilterPart, ids: readonly number[]): FilterDraft {
  const others = draft.choices.filter((choice) => choice.part !== part);
  return { ...draft, choices: [...others, ...ids.map((id) => ({ part, id }))] };
}

function toggled(draft: FilterDraft, choice: FilterChoice): FilterDraft {
  const less = without(draft, choice);
  const isNew = less.choices.length === draft.choices.length;
  return isNew ? { ...draft, choices: [...draft.choices, choice] } : less;
}

function without(draft: FilterDraft, { part, id }: FilterChoice): FilterDraft {
  return {
    ...draft,
    choices: draft.choices.filter((choice) => choice.part !== part || choice.id !== id),
  };
}

/** Keeps an interest area chosen at its new index; if it is gone, all areas are chosen. */
function withAreasOf(user: UserAreas, draft: FilterDraft): FilterDraft {
  const { locationIndex, areaId } = draft;
  // The activity area is resolved when the filter is applied.
  if (locationIndex < 2) return draft;
  const { index, id } = keptChoice({ index: locationIndex, id: areaId }, user);
  return { ...draft, locationIndex: index, areaId: id };
}
