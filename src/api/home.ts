import type { CrewData, CursorPage, FeedData, ProductData } from '@/records';
import { get } from './endpoint';
import * as paths from './paths';

export const getHomeModulesBanners = get<unknown>(paths.API_PATH_HOME_MODULES_BANNERS);
export const getHomeModulesBoards = get<CursorPage<FeedData>>(paths.API_PATH_HOME_MODULES_BOARDS);
export const getHomeModulesProducts = get<CursorPage<ProductData>>(
  paths.API_PATH_HOME_MODULES_PRODUCTS,
);
export const getHomeModulesRecentViewedProducts = get<CursorPage<ProductData>>(
  paths.API_PATH_HOME_MODULES_RECENT_VIEWED_PRODUCTS,
);
export const getHomeModulesProductsRelatedToRecentViewedProducts = get<CursorPage<ProductData>>(
  paths.API_PATH_HOME_MODULES_PRODUCTS_RELATED_TO_RECENT_VIEWED_PRODUCTS,
);
export const getHomeModulesCrews = get<CursorPage<CrewData>>(paths.API_PATH_HOME_MODULES_CREWS);
