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
import { intoList, pageAt, type Query } from '../paged';
import {
  type Answer,
  type FieldOf,
  type RequestFamily,
  type RequestOptions,
  requestFamily,
} from '../requests';
import { rootOf } from '../rootOf';
import { OwnLists } from './ownLists';
import { postListOf, profileLists } from './profileLists';
import { signedInId } from './signedIn';

/**
 * The index of one of the user's lists of trades: 0 all, 1 in progress, 2 complete, 3 cancelled.
 * The profile has a chip for each, the page of all trades a tab.
 */
export type ProductChip = 0 | 1 | 2 | 3;

/** An endpoint with the user's id in its path. */
type OwnReader<Item> = (
  userId: Id,
  config?: RequestConfig,
) => Promise<ApiResponse<CursorPage<Item>>>;

type OwnCounter = FieldOf<UserInfo, number | undefined>;

/** Requests for the lists of the user's own profile. */
export const OwnListRequests = OwnLists.actions((self) => {
  const profile = requestFamily(self, 'isLoadingMyProfileList');
  const reviews = requestFamily(self, 'isLoadingMyReviewList');
  const follows = requestFamily(self, 'isLoadingMyFollowList');

  type Target<Item> = {
    list: FieldOf<typeof self, readonly Item[]>;
    total?: FieldOf<typeof self, number>;
    /** The counter in the user's record that the first page's total updates. */
    counter?: OwnCounter;
  };
  type More = Pick<RequestOptions<unknown>, 'key' | 'isForced' | 'name'>;

  const load = <Item>(
    family: RequestFamily,
    read: OwnReader<Item>,
    { counter, ...target }: Target<Item>,
    [params, cursor]: [params?: Query, cursor?: string],
    more?: More,
  ): Promise<Answer<CursorPage<Item>>> => {
    const { AuthStore } = rootOf(self);
    const countBefore = counter && AuthStore.userInfo?.[counter];
    return family.run(
      pageAt((config) => read(signedInId(self), config), params, cursor),
      {
        ...more,
        ...intoList<typeof self, Item>(self, target, cursor),
        afterwards: [
          (page) => {
            // A running load of the user brings the counter, and may know more than this page.
            if (!counter || cursor || AuthStore.isLoadingUser) return undefined;
            // The page may be older than a change made during the request.
            if (AuthStore.userInfo?.[counter] !== countBefore) return AuthStore.renewUserInfo();
            return AuthStore.changeUserInfo(() => ({ [counter]: page?.total_count ?? 0 }));
          },
        ],
      },
    );
  };

  // Each resolves with undefined for an unknown kind, without sending a request.
  return {
    async getMyProductAsync(
      kind: 'sell' | 'buy' | 'like',
      chip: ProductChip,
      ...page: [params?: Query, cursor?: string]
    ): Promise<Answer<CursorPage<ProductData> | CursorPage<OrderSummary>>> {
      const more = { key: chip };
      if (kind === 'like') {
        const { read, list } = profileLists.like;
        return load<ProductData>(profile, read, { list }, page, more);
      }
      const trade = profileLists[kind]?.[chip];
      if (!trade) return undefined;
      const { list, total } = trade;
      return list === 'mySellTotalProductList'
        ? load<ProductData>(profile, trade.read, { list, total }, page, more)
        : load<OrderSummary>(profile, trade.read, { list, total }, page, more);
    },
    async getMyCrewAsync(
      kind: 'create' | 'join',
      ...page: [params?: Query, cursor?: string]
    ): Promise<Answer<CursorPage<CrewData>>> {
      const source = profileLists.crews[kind];
      return source && load<CrewData>(profile, source.read, source, page, { key: 0 });
    },
    async getMyFeedAsync(
      kind: 'create' | 'join' | 'like',
      ...page: [params?: Query, cursor?: string]
    ): Promise<Answer<CursorPage<FeedData>>> {
      const source = postListOf(kind);
      return source && load<FeedData>(profile, source.read, source, page, { key: 0 });
    },
    /** `params.status`: 0 all reviews, 1 those as a seller, 2 those as a buyer. */
    getAccountsUsersUseridReceivedReviewsAsync(
      _userId: Id,
      params: { status: 0 | 1 | 2; page_size?: number },
      cursor?: string,
    ): Promise<Answer<CursorPage<Review>>> {
      const { read, list } = profileLists.reviews[params.status];
      const readOwn = (config: RequestConfig) => read(signedInId(self), config);
      return reviews.run(pageAt(readOwn, params, cursor), {
        name: 'getAccountsUsersUseridReceivedReviews',
        ...intoList<typeof self, Review>(self, { list }, cursor),
        afterwards: [
          (page) => {
            const total = page?.total_count;
            if (params.status !== 0 || cursor || total === undefined) return;
            rootOf(self).AuthStore.changeUserInfo(() => ({ received_review_count: total }));
          },
        ],
      });
    },
    /** 0 followers, 1 followings. */
    async getMyFollowAsync(
      kind: 0 | 1,
      params?: Query,
      cursor?: string,
      isForced = false,
    ): Promise<Answer<CursorPage<FollowUser>>> {
      const source = profileLists.follows[kind];
      return (
        source && load<FollowUser>(follows, source.read, source, [params, cursor], { isForced })
      );
    },

    requestMyProfileListAsyncCancel: () => profile.cancel(),
    getAccountsUsersUseridReceivedReviewsAsyncCancel: () => reviews.cancel(),
    requestMyFollowListAsyncCancel: () => follows.cancel(),
  };
});
