import type { FollowUser } from './account';
import type { CrewData } from './crew';
import type { FeedData } from './post';
import type { ProductData } from './product';

/** The response of a search over everything: four short lists. */
export type SearchAll = {
  products?: ProductData[];
  crews?: CrewData[];
  boards?: FeedData[];
  users?: FollowUser[];
};

export type RecommendedKeyword = { id?: number; keyword: string };
export type PopularKeyword = { term: string };
/** Histories and suggestions are plain strings. */
export type SearchKeyword = string | RecommendedKeyword | PopularKeyword;

/** Tells the service which result of a search was opened. */
export type OpenedResult = { id: number; type: 'product' | 'crew' | 'user'; keyword: string };
