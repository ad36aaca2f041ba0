import type {
  CrewData,
  CursorPage,
  FeedData,
  FollowUser,
  OpenedResult,
  Place,
  PopularKeyword,
  ProductData,
  RecommendedKeyword,
  SearchAll,
} from '@/records';
import type { ApiResponse } from './client';
import { get, type Id, post, postEmpty } from './endpoint';
import * as paths from './paths';

export const getSearchesAll = get<SearchAll>(paths.API_PATH_SEARCHES_ALL);
export const getSearchesProducts = get<CursorPage<ProductData>>(paths.API_PATH_SEARCHES_PRODUCTS);
export const getSearchesCrews = get<CursorPage<CrewData>>(paths.API_PATH_SEARCHES_CREWS);
export const getSearchesBoards = get<CursorPage<FeedData>>(paths.API_PATH_SEARCHES_BOARDS);
export const getSearchesUsers = get<CursorPage<FollowUser>>(paths.API_PATH_SEARCHES_USERS);

// Suggestions.

export const getSearchesAutocomplete = get<CursorPage<string>>(
  paths.API_PATH_SEARCHES_AUTOCOMPLETE,
);
export const getSearchesTopKeywords = get<CursorPage<PopularKeyword>>(
  paths.API_PATH_SEARCHES_TOP_KEYWORDS,
);
export const getSearchesTopCrews = get<CursorPage<CrewData>>(paths.API_PATH_SEARCHES_TOP_CREWS);
export const getSearchesQuarelRecommendedKeywords = get<CursorPage<RecommendedKeyword>>(
  paths.API_PATH_SEARCHES_QUAREL_RECOMMENDED_KEYWORDS,
);
export const getSearchesPopularUnusedProducts = get<CursorPage<ProductData>>(
  paths.API_PATH_SEARCHES_POPULAR_UNUSED_PRODUCTS,
);
export const getSearchesLocations = get<CursorPage<Place>>(paths.API_PATH_SEARCHES_LOCATIONS);

// Report which keyword or result was tapped. Nothing waits for the response.

export const postSearchesClick: (body: OpenedResult) => Promise<ApiResponse> = post(
  paths.API_PATH_SEARCHES_CLICK,
);
export const postSearchesTopKeywordsClick = post<{ keyword: string }>(
  paths.API_PATH_SEARCHES_TOP_KEYWORDS_CLICK,
);
export const postSearchesQuarelRecommendedKeywordsKeywordidClick: (
  keywordId: Id,
  body?: undefined,
) => Promise<ApiResponse> = postEmpty<[keywordId: Id]>(
  paths.API_PATH_SEARCHES_QUAREL_RECOMMENDED_KEYWORDS_KEYWORDID_CLICK,
);
