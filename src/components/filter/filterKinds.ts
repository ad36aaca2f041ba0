import type { FilterResult, FilterScreen, ProductBrand } from '@/foundation/filterState';
import {
  type RouteParams,
  SCREEN_COMMUNITY_FILTERING,
  SCREEN_FEED_FILTERING,
  SCREEN_PRODUCT_FILTERING,
  SCREEN_SEARCH,
} from '@/foundation/routes';
import { type StringKey, strings } from '@/foundation/strings';
import type { Activity, Brand, FeedCategory, ProductGrade, SportType } from '@/records';
import { chosenIds, type FilterDraft, type FilterPart } from './filterChoices';

export type FilterOption = { id: number; name: string };

/** The available filter options, from the data store. */
export type FilterLists = {
  readonly activityCategoryList: readonly Activity[];
  readonly feedCategoryList: readonly FeedCategory[];
  readonly sportTypeList: readonly SportType[];
  readonly brandList: readonly Brand[];
  readonly productGradeList: readonly ProductGrade[];
};

type CategoryLists = Omit<FilterLists, 'brandList' | 'productGradeList'>;

/** Options under one heading, which can all be chosen at once. */
export type FilterSection = {
  part: 'category' | 'record';
  title: string;
  options: readonly FilterOption[];
  /** Only options of a single activity can be chosen together. */
  activityId?: number;
};

export type FilterTab = 'location' | 'category' | 'brand' | 'status';

type FilterRoute =
  | typeof SCREEN_PRODUCT_FILTERING
  | typeof SCREEN_SEARCH
  | typeof SCREEN_FEED_FILTERING
  | typeof SCREEN_COMMUNITY_FILTERING;

type FilterKind = {
  /** The screen with the list; its route parameters hold the filter. */
  route: FilterRoute;
  /** Names of the list and of its content in the statistics. */
  place: string;
  content: string;
  tabs: readonly FilterTab[];
  /** The last tab: the condition of products, or whether the user has joined the crew. */
  statusTitle: StringKey;
  statusField: 'productGradeId' | 'joinStatusQuery';
  statuses: (lists: FilterLists) => FilterOption[];
  sections: (lists: CategoryLists) => FilterSection[];
  /** Only a single activity can be chosen. */
  hasOneActivity?: true;
  /** The sheet's result, without the area. */
  result: (draft: FilterDraft) => Omit<FilterResult, 'locationIndex' | 'locationId'>;
  /** The result as route parameters of the screen. */
  params: (result: FilterResult) => NonNullable<RouteParams[FilterRoute]>;
};

const all: FilterOption = { id: 0, name: strings.total };

const ascending = (draft: FilterDraft, part: FilterPart) =>
  chosenIds(draft, part).sort((one, other) => one - other);
const statusOf = (draft: FilterDraft) => chosenIds(draft, 'status')[0] ?? 0;

const products = {
  tabs: ['location', 'category', 'brand', 'status'],
  statusTitle: 'product_status',
  statusField: 'productGradeId',
  statuses: ({ productGradeList }) => [all, ...productGradeList],
  sections: ({ activityCategoryList }) =>
    activityCategoryList.map(({ id, name, categories = [] }) => ({
      part: 'category',
      title: name,
      options: categories,
      activityId: id,
    })),
  result: (draft) => ({
    activityId: draft.activityId,
    categoryIdList: ascending(draft, 'category'),
    productGradeId: statusOf(draft),
    brandIdList: ascending(draft, 'brand'),
  }),
  params: ({ activityId, categoryIdList, productGradeId, brandIdList }) => ({
    activityId,
    categoryIdList,
    productGradeId,
    brandIdList,
  }),
} satisfies Partial<FilterKind>;

const community = {
  tabs: ['location', 'category', 'status'],
  statusTitle: 'join_status',
  statusField: 'joinStatusQuery',
  statuses: () => [all, { id: 1, name: strings.join }, { id: 2, name: strings.not_join }],
} satisfies Partial<FilterKind>;

export const filterKinds: Record<FilterScreen, FilterKind> = {
  product: { ...products, route: SCREEN_PRODUCT_FILTERING, place: 'store', content: 'store' },
  search: { ...products, route: SCREEN_SEARCH, place: 'search', content: 'search' },
  feed: {
    ...community,
    route: SCREEN_FEED_FILTERING,
    place: 'find',
    content: 'feed',
    sections: ({ sportTypeList, feedCategoryList }) => [
      { part: 'record', title: strings.activity_record, options: sportTypeList },
      {
        part: 'category',
        title: strings.post,
        options: feedCategoryList.filter(({ is_activity_stats }) => !is_activity_stats),
      },
    ],
    result: (draft) => ({
      activityId: 0,
      categoryIdList: ascending(draft, 'category'),
      feedActivityIdList: ascending(draft, 'record'),
      joinStatusQuery: statusOf(draft),
    }),
    params: ({ activityId, categoryIdList, feedActivityIdList, joinStatusQuery }) => ({
      feedActivityId: activityId,
      feedCategoryIdList: categoryIdList,
      feedActivityIdList,
      joinStatusQuery,
    }),
  },
  crew: {
    ...community,
    route: SCREEN_COMMUNITY_FILTERING,
    place: 'crew',
    content: 'crew',
    hasOneActivity: true,
    sections: ({ activityCategoryList }) => [
      {
        part: 'category',
        title: strings.activity,
        options: activityCategoryList.filter(({ list_only }) => !list_only),
      },
    ],
    result: (draft) => ({
      activityId: draft.activityId,
      categoryIdList: draft.activityId > 0 ? [draft.activityId] : [],
      joinStatusQuery: statusOf(draft),
    }),
    params: ({ activityId, categoryIdList, joinStatusQuery }) => ({
      crewActivityId: activityId,
      crewCategoryIdList: categoryIdList,
      joinStatusQuery,
    }),
  },
};

/** The brand hall has no filters for area and condition. */
const brandHallTabs: readonly FilterTab[] = ['category', 'brand'];

export const tabsOf = (screen: FilterScreen, productBrand?: ProductBrand): readonly FilterTab[] =>
  screen === 'product' && productBrand === 'brand' ? brandHallTabs : filterKinds[screen].tabs;

export function tabTitle(screen: FilterScreen, tab: FilterTab): string {
  return strings[tab === 'status' ? filterKinds[screen].statusTitle : tab];
}

/** The options of one part of the filter while this activity is chosen. */
export function optionsOf(
  { screen, activityId }: Pick<FilterDraft, 'screen' | 'activityId'>,
  part: FilterPart,
  lists: FilterLists,
): readonly FilterOption[] {
  const kind = filterKinds[screen];
  if (part === 'brand') return lists.brandList;
  if (part === 'status') return kind.statuses(lists);
  return kind
    .sections(lists)
    .filter((section) => section.part === part && isSectionAvailable(section, activityId))
    .flatMap(({ options }) => options);
}

/** Whether options of the section can be chosen together with the activity. */
export const isSectionAvailable = (section: FilterSection, activityId: number): boolean =>
  section.activityId === undefined || section.activityId === activityId;
