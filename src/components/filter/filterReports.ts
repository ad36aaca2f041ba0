/*
 * Compares the filter the sheet opened with to the applied draft and turns the differences into
 * statistics events. `filterReports` only builds the payloads and sends nothing; `reportFilter`
 * later sends the ones that exist. A category change goes through `reportCategory`, which also
 * passes it to the push service. Both drafts are needed, so the opened one must stay unmodified
 * while the sheet is edited.
 */
import type { EventParams } from '@/foundation/tracking/events';
import { oneSignalAddTrigger, oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import type { UserInfo } from '@/records';
import { areaAt } from '@/stores/user/areas';
import { chosenIds, type FilterDraft, type FilterPart } from './filterChoices';
import { type FilterLists, type FilterOption, filterKinds, optionsOf } from './filterKinds';

type Reports = Partial<
  Pick<EventParams, 'filter_location' | 'filter_category' | 'filter_condition'>
>;

const ALL = 'all';

/** The statistics events for the changes between the old and the applied filter. */
export function filterReports(
  opened: FilterDraft,
  draft: FilterDraft,
  lists: FilterLists,
  user?: Partial<UserInfo>,
): Reports {
  const { place, content } = filterKinds[draft.screen];
  const hasChanged = (part: FilterPart) => keyOf(opened, part) !== keyOf(draft, part);
  // Spreading `false` adds no key, so an unchanged part is absent from the result. Changed brands,
  // and sports in the feed, produce no event.
  return {
    ...(draft.areaId !== opened.areaId && {
      filter_location: {
        place,
        content,
        type: (['all', 'current'] as const)[draft.locationIndex] ?? 'interest',
        location: areaAt(draft.locationIndex, user)?.address ?? ALL,
      },
    }),
    ...(hasChanged('category') && {
      filter_category: { place, content, activity_product: activityProduct(draft, lists) },
    }),
    ...(hasChanged('status') && { filter_condition: { place, status: statusName(draft) } }),
  };
}

export function reportFilter(reports: Reports, address = ALL): void {
  const { filter_location, filter_category, filter_condition } = reports;
  if (filter_location) trackEvent('filter_location', filter_location);
  if (filter_category) reportCategory(filter_category, address);
  if (filter_condition) trackEvent('filter_condition', filter_condition);
}

/** Also tells the marketing push which category and area the user looks for. */
export function reportCategory(params: EventParams['filter_category'], address = ALL): void {
  trackEvent('filter_category', params);
  // Gives for example "캠핑_텐트/서울 5동", or ".../all" without an address.
  oneSignalSendTag('filter', `${params.activity_product}/${address}`);
  oneSignalAddTrigger('filter', params.activity_product);
}

/** The names of the chosen options; "all" if none or all are chosen. */
function namesOrAll(chosen: readonly number[], offered: readonly FilterOption[]): string {
  if (chosen.length === 0 || chosen.length === offered.length) return ALL;
  // Names follow the order of the offered list, not of the taps: 11 chosen before 9 still gives
  // "텐트,랜턴".
  return offered
    .filter(({ id }) => chosen.includes(id))
    .map(({ name }) => name)
    .join(',');
}

function activityProduct(draft: FilterDraft, lists: FilterLists): string {
  const { screen, activityId } = draft;
  const categories = () =>
    namesOrAll(chosenIds(draft, 'category'), optionsOf(draft, 'category', lists));
  if (screen === 'feed' || screen === 'search') return categories();
  // For crews the category options are the activities themselves.
  const activities =
    screen === 'crew' ? optionsOf(draft, 'category', lists) : lists.activityCategoryList;
  // Activity 0 matches no entry and becomes "all".
  const activity = activities.find(({ id }) => id === activityId)?.name ?? ALL;
  return screen === 'crew' ? activity : `${activity}_${categories()}`;
}

const statusNames = {
  productGradeId: ['all', 'used', 'new'],
  joinStatusQuery: ['all', 'joined', 'notjoined'],
} as const;

function statusName(draft: FilterDraft) {
  const names = statusNames[filterKinds[draft.screen].statusField];
  // The status id serves as the index, with 0 for no choice; ids above 2 use the last name.
  return names[Math.min(chosenIds(draft, 'status')[0] ?? 0, 2)] ?? ALL;
}

/**
 * Sorting makes the order of taps irrelevant: [11, 9] and [9, 11] both give "9,11". `chosenIds`
 * returns a new array, so sorting in place leaves the draft alone.
 */
const keyOf = (draft: FilterDraft, part: FilterPart) =>
  chosenIds(draft, part)
    .sort((one, other) => one - other)
    .join();
