import type { RouteParams, SCREEN_COMMUNITY } from '@/foundation/routes';
import type { FeedData } from '@/records';
import type { Query } from '@/stores/paged';

type CommunityParams = NonNullable<RouteParams[typeof SCREEN_COMMUNITY]>;

type Around = {
  /** 0 for everywhere. */
  areaId: number;
  crewDistance: number;
};

/** Sorted, so that the order of selection doesn't change the query. */
const listed = (ids: readonly number[] = []) => [...ids].sort((one, other) => one - other).join();

/** The request parameters of lists and map markers, which reload whenever their own change. */
export function communityQueries(params: CommunityParams, { areaId, crewDistance }: Around) {
  const { joinStatusQuery = 0, sortingQuery = 'latest' } = params;
  const takesPart = joinStatusQuery === 0 ? undefined : joinStatusQuery === 1;
  const common = { area_id: areaId || '', sort: sortingQuery };
  return {
    posts: {
      ...common,
      category_ids: listed(params.feedCategoryIdList),
      sport_type_ids: listed(params.feedActivityIdList),
      is_interacted: takesPart,
    },
    crews: {
      ...common,
      activity_id: params.crewActivityId || '',
      is_member: takesPart,
      ...(areaId !== 0 && { distance: crewDistance }),
    },
  };
}

/** Whether a changed post still matches a list's filter, as far as the change tells. */
export function matchesFilter(
  { category, activity_stats }: Partial<FeedData>,
  query: Query,
): boolean {
  const { category_ids = '', sport_type_ids = '' } = query ?? {};
  if (!category || (!category_ids && !sport_type_ids)) return true;
  const names = (ids: unknown, id?: number) => String(ids).split(',').includes(String(id));
  return names(category_ids, category.id) || names(sport_type_ids, activity_stats?.sport_type_id);
}
