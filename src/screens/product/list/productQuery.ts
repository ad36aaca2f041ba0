import { PAGE_SIZE } from '@/api/paging';
import type { RouteParams, SCREEN_PRODUCT } from '@/foundation/routes';
import type { Activity, ProductData } from '@/records';
import { isOutsideFilter } from '@/ui/list/useReloadOutdatedRows';

export type ProductFilter = NonNullable<RouteParams[typeof SCREEN_PRODUCT]>;

type QueryContext = {
  activities: readonly Activity[];
  locationId: number;
  locationDistance: number;
  /** The default order. */
  defaultSort: string;
};

/** The chosen categories, or all those of the activity if none are chosen. */
function categoryParam(
  { categoryIdList = [], activityId }: ProductFilter,
  activities: readonly Activity[],
) {
  const ofActivity = activities.find(({ id }) => id === activityId)?.categories ?? [];
  const ids = categoryIdList.length > 0 ? categoryIdList : ofActivity.map(({ id }) => id);
  return [...ids].sort((one, other) => one - other).join(',');
}

/** The request parameters of a list, which reloads whenever they change. */
export function productQuery(filter: ProductFilter, context: QueryContext) {
  const { productBrand, activityId, productGradeId, sortingQuery, brandIdList = [] } = filter;
  const { locationId } = context;
  const isBrandHall = productBrand === 'brand';
  return {
    page_size: PAGE_SIZE,
    area_id: isBrandHall || locationId === 0 ? '' : locationId,
    activity_id: activityId || '',
    category_ids: categoryParam(filter, context.activities),
    // The service expects it; only `area_id` narrows the area.
    is_all_area: true,
    sort: sortingQuery || context.defaultSort,
    brand_ids: brandIdList.join(','),
    ...(!isBrandHall && { grade_id: productGradeId || '' }),
    ...(productBrand && { is_vendor: isBrandHall }),
    ...(locationId !== 0 && { distance: context.locationDistance }),
  };
}

/**
 * Whether an edited product no longer matches the filter. Events about other changes contain no
 * categories.
 */
export const isFilteredOut = (
  { categories: [category] = [], brand, grade }: Partial<ProductData>,
  { category_ids, brand_ids, grade_id }: ReturnType<typeof productQuery>,
) =>
  category !== undefined &&
  (isOutsideFilter(category.id, category_ids) ||
    isOutsideFilter(brand?.id ?? 0, brand_ids) ||
    isOutsideFilter(grade?.id ?? 0, grade_id));
