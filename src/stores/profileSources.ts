import type { ApiResponse, RequestConfig } from '@/api/client';
import type { Id } from '@/api/endpoint';
import type {
  CrewData,
  CursorPage,
  FeedData,
  FollowUser,
  OrderSummary,
  ProductData,
  Review,
  UserInfo,
} from '@/records';
import type { Query } from './paged';
import type { RecordKind } from './recordEvents';
import type { FieldOf } from './requests';
import type { RootStore } from './root';
import { type ListSource, type PagedList, type StoredSource, usePagedList } from './usePagedList';
import type { ProductChip } from './user/ownListRequests';
import { postListOf, profileLists } from './user/profileLists';

type UserStore = RootStore['UserStore'];

/** An entry of `profileLists`. */
type ProfileList<Item> = {
  read: (userId: Id, config?: RequestConfig) => Promise<ApiResponse<CursorPage<Item>>>;
  holds?: RecordKind;
  list: FieldOf<UserStore, readonly Item[]>;
  total?: FieldOf<UserStore, number>;
  counter?: FieldOf<UserInfo, number | undefined>;
  status?: string | number;
};

type ListOwner<Item> = {
  store: RootStore;
  /** Set for another member's profile. */
  userId?: number;
  /** Name for the log, on another member's profile. */
  name: string;
  label?: string;
  /** Loads the user's own list. */
  load: StoredSource<Item>['load'];
  /** Additional parameters of the first page. */
  more?: () => Query;
};

function sourceOf<Item>(
  { read, holds, list, total, counter, status }: ProfileList<Item>,
  { store: { AuthStore, UserStore }, userId, name, label, load, more }: ListOwner<Item>,
): ListSource<Item> {
  const withFilter = (query: Query): Query => ({ ...query, status, ...more?.() });
  if (userId !== undefined) {
    return {
      name,
      label,
      holds,
      read: (config) => read(userId, { ...config, params: withFilter(config.params) }),
    };
  }
  return {
    items: () => UserStore[list] as readonly Item[],
    total: () => {
      if (total) return UserStore[total];
      return counter && (AuthStore.userInfo?.[counter] ?? 0);
    },
    load: (query, cursor) => load(withFilter(query), cursor),
  };
}

/** A random parameter that bypasses caches between app and service. */
const newKey = () => ({ query_key: Math.random().toFixed(16).slice(2) });

/**
 * Sources of a profile's lists for `usePagedList`. With a `userId`, the list belongs to the screen
 * and loads from its endpoint. The user's own lists are in the store and survive the screen.
 */
export const profileSources = {
  products: (store: RootStore, kind: 'sell' | 'buy' | 'like', chip: ProductChip, userId?: number) =>
    sourceOf<ProductData | OrderSummary>(
      kind === 'like' ? profileLists.like : profileLists[kind][chip],
      {
        store,
        userId,
        name: 'requestGetProductList',
        load: (query, cursor) => store.UserStore.getMyProductAsync(kind, chip, query, cursor),
      },
    ),
  reviews: (store: RootStore, status: 0 | 1 | 2, userId?: number) =>
    sourceOf<Review>(profileLists.reviews[status], {
      store,
      userId,
      name: 'requestGetReviewList',
      load: (query, cursor) =>
        store.UserStore.getAccountsUsersUseridReceivedReviewsAsync(
          -1,
          { ...query, status },
          cursor,
        ),
    }),
  crews: (store: RootStore, kind: 'create' | 'join', userId?: number) =>
    sourceOf<CrewData>(profileLists.crews[kind], {
      store,
      userId,
      name: 'getAccountsUsersUseridCrewsAsmember',
      label: `getAccountsUsersUseridCrewsAsmember Error ${kind}`,
      load: (query, cursor) => store.UserStore.getMyCrewAsync(kind, query, cursor),
    }),
  posts: (store: RootStore, kind: 'create' | 'join' | 'like', userId?: number) =>
    sourceOf<FeedData>(postListOf(kind), {
      store,
      userId,
      name: 'getFeedList',
      load: (query, cursor) => store.UserStore.getMyFeedAsync(kind, query, cursor),
    }),
  /** 0 followers, 1 followings. */
  follows: (store: RootStore, kind: 0 | 1, userId?: number) =>
    sourceOf<FollowUser>(profileLists.follows[kind], {
      store,
      userId,
      name: 'getOtherProfileFollowList',
      load: (query, cursor) => store.UserStore.getMyFollowAsync(kind, query, cursor),
      more: newKey,
    }),
};

type Previewed<Item> = ProfileList<Item> & { name: string; preview: number };

/**
 * The first rows of a list, as shown on the profile itself: `profileLists.crews.join`. Nothing is
 * loaded until the member is known.
 */
export function useProfilePreview<Item>(
  { name, read, holds, status, preview }: Previewed<Item>,
  userId?: number,
): PagedList<Item> {
  return usePagedList<Item>(
    {
      name,
      holds,
      read: (config) => read(userId ?? -1, config),
      // A preview that fails to load is left out silently.
      onFailure: () => undefined,
    },
    userId === undefined ? null : { page_size: preview, status },
  );
}
