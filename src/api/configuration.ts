import type {
  AppConfig,
  Area,
  Banner,
  Brand,
  CursorPage,
  HomeModule,
  Notice,
  ProductDetailModule,
  ProductUnit,
  Wrapped,
} from '@/records';
import { publicApiClient } from './client';
import { get, post } from './endpoint';
import * as paths from './paths';

export const getAppConfig = get<AppConfig>(paths.API_PATH_APP_CONFIG, publicApiClient);
export const getActivities = get<unknown>(paths.API_PATH_ACTIVITIES, publicApiClient);
export const getUnits = get<CursorPage<ProductUnit>>(paths.API_PATH_UNITS, publicApiClient);
export const getBrands = get<CursorPage<Brand>>(paths.API_PATH_BRANDS, publicApiClient);
export const getReportTemplates = get<unknown>(paths.API_PATH_REPORT_TEMPLATES, publicApiClient);
export const getwithdrawalTemplates = get<unknown>(
  paths.API_PATH_WITHDRAWAL_TEMPLATES,
  publicApiClient,
);
export const getBanners = get<CursorPage<Banner>>(paths.API_PATH_BANNERS, publicApiClient);
export const getHomeModules = get<CursorPage<HomeModule>>(
  paths.API_PATH_HOME_MODULES,
  publicApiClient,
);
export const getProductDetailModules = get<CursorPage<ProductDetailModule>>(
  paths.API_PATH_PRODUCT_DETAIL_MODULES,
  publicApiClient,
);

// Areas and notices.

export const getArea = get<Wrapped<CursorPage<Area>>>(paths.API_PATH_AREA);
export const postAreaVerifyCloseArea = post<unknown>(paths.API_PATH_AREA_VERIFY_CLOSE_AREA);
export const getNotices = get<Wrapped<CursorPage<Notice>>>(paths.API_PATH_NOTICES);
export const postUtilsHtmlParser = post<unknown>(paths.API_PATH_UTILS_HTML_PARSER);
