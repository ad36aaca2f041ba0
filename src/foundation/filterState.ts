/** Lists that share the filter bar and its sheets. */
export type FilterScreen = 'product' | 'search' | 'feed' | 'crew';

/** "brand" is the brand hall, "second" second-hand goods; without either, all products. */
export type ProductBrand = 'brand' | 'second';

/** The filter sheet's input. */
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

/**
 * The filter sheet's result, with the fields that apply to its list. Ids are sorted ascending; 0
 * means none.
 */
export type FilterResult = {
  /** 0 all areas, 1 the activity area, from 2 on the interest areas. */
  locationIndex: number;
  locationId: number;
  activityId: number;
  /**
   * For products, categories of one activity; for crews, the activity itself; for posts, post
   * categories.
   */
  categoryIdList: number[];
  /** For posts: the sports of activity records. */
  feedActivityIdList?: number[];
  productGradeId?: number;
  brandIdList?: number[];
  /** 0 all, 1 only those that the user has joined, 2 only others. */
  joinStatusQuery?: number;
};
