/** The lists that share the filter bar and its sheets. */
export type FilterScreen = 'product' | 'search' | 'feed' | 'crew';

/** "brand" is the brand hall, "second" used goods; neither means all products. */
export type ProductBrand = 'brand' | 'second';

/** 0 all, 1 only what the user takes part in, 2 only the rest. */
export type JoinStatus = 0 | 1 | 2;

export type SortingQuery = 'recommendation' | 'latest' | 'popular' | 'lower_price' | 'higher_price';

/** The filter of one list. Ids stand in ascending order, and 0 is none. */
export type FilterState = {
  /** 0 all areas, 1 the activity area, from 2 on the interest areas. */
  locationIndex: number;
  locationId: number;
  activityId: number;
  /** Of products: categories of one activity. Of crews: the activity itself. Of posts: their own. */
  categoryIdList: number[];
  feedActivityIdList: number[];
  productGradeId: number;
  brandIdList: number[];
  joinStatusQuery: JoinStatus;
  sortingQuery: SortingQuery;
};

/** What the filter sheet is opened with; it answers the fields that its list has. */
export type FilterSheetProps = Partial<Omit<FilterState, 'locationIndex' | 'sortingQuery'>> & {
  screen: FilterScreen;
  tabIndex?: number;
  productBrand?: ProductBrand;
};
export type FilterResult = Partial<Omit<FilterState, 'sortingQuery'>>;
