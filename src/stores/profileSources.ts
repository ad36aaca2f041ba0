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
import { profileLists } from './user/profileLists';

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

type Whose<Item> = {
  store: RootStore;
  /** Somebody else's. */
  userId?: number;
  /** For the log, when it is somebody else's. */
  name: string;
  label?: string;
  /** Loads one's own. */
  load: StoredSource<Item>['load'];
  /** What else the first page is asked for. */
  more?: () => Query;
};

function sourceOf<Item>(
  { read, holds, list, total, counter, status }: ProfileList<Item>,
  { store: { AuthStore, UserStore }, userId, name, label, load, more }: Whose<Item>,
): ListSource<Item> {
  const asked = (query: Query): Query => ({ ...query, status, ...more?.() });
  if (userId !== undefined) {
    return {
      name,
      label,
      holds,
      read: (config) => read(userId, { ...config, params: asked(config.params) }),
    };
  }
  return {
    items: () => UserStore[list] as readonly Item[],
    total: () => {
      if (total) return UserStore[total];
      return counter && (AuthStore.userInfo?.[counter] ?? 0);
    },
    load: (query, cursor) => load(asked(query), cursor),
  };
}

/** Nothing that stands between may answer with an old list. */
const newKey = () => ({ query_key: Math.random().toFixed(16).slice(2) });

/**
 * The lists of a profile for `usePagedList`. Somebody else's, by a `userId`, belongs to the screen
 * and comes from its endpoint. One's own stands in the stores, where the last visit left it.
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
    sourceOf<FeedData>(profileLists.posts[kind], {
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
 * The first rows of a list, as they stand on the profile itself: `profileLists.crews.join`. Nothing
 * is asked for until the member is known.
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
      // A profile without them is a profile all the same.
      onFailure: () => undefined,
    },
    userId === undefined ? null : { page_size: preview, status },
  );
}
