/** The lists that share the filter bar and its sheets. */
export type FilterScreen = 'product' | 'search' | 'feed' | 'crew';

/** "brand" is the brand hall, "second" used goods; neither means all products. */
export type ProductBrand = 'brand' | 'second';

/** What the filter sheet is opened with. */
export type FilterSheetProps = {
  screen: FilterScreen;
  locationId?: number;
  tabIndex?: number;
  productBrand?: ProductBrand;
  activityId?: number;
  categoryIdList?: readonly number[];
  feedActivityIdList?: readonly number[];
  productGradeId?: number;
  joinStatusQuery?: number;
  brandIdList?: readonly number[];
};

/** What it answers: the fields that its list has. Ids stand in ascending order, and 0 is none. */
export type FilterResult = {
  /** 0 all areas, 1 the activity area, from 2 on the interest areas. */
  locationIndex: number;
  locationId: number;
  activityId: number;
  /** Of products: categories of one activity. Of crews: the activity itself. Of posts: their own. */
  categoryIdList: number[];
  /** Of posts: the sports of activity records. */
  feedActivityIdList?: number[];
  productGradeId?: number;
  brandIdList?: number[];
  /** 0 all, 1 only what the user takes part in, 2 only the rest. */
  joinStatusQuery?: number;
};
