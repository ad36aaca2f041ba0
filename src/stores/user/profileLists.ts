import {
  getAccountsUsersUseridAllProducts,
  getAccountsUsersUseridBoards,
  getAccountsUsersUseridCrewsAsmember,
  getAccountsUsersUseridCrewsAsowner,
  getAccountsUsersUseridFollowers,
  getAccountsUsersUseridFollowings,
  getAccountsUsersUseridInteractedBoards,
  getAccountsUsersUseridInterestedBoards,
  getAccountsUsersUseridLikedProducts,
  getAccountsUsersUseridOrderProductsAsBuyer,
  getAccountsUsersUseridOrderProductsAsSeller,
  getAccountsUsersUseridReceivedReviews,
} from '@/api/accounts';

const inProgress = 'paid,approved,reserved,cancel_requested';
const complete = 'confirmed,settled,settle_pending,settle_error,completed';
const cancelled = 'cancel_unpaid,cancel_timeout,refunded,refund_pending,cancelled';

/**
 * The lists of a profile. `read` loads any member's. The user's own list is in the user store under
 * `list`, with its total under `total`, or under `counter` in the user's record. `status` filters
 * the list; `preview` is the number of rows shown on the profile itself.
 */
export const profileLists = {
  /** By chip: all, in progress, complete, cancelled. */
  sell: [
    {
      name: 'getAccountsUsersUseridAllProducts',
      read: getAccountsUsersUseridAllProducts,
      holds: 'product',
      list: 'mySellTotalProductList',
      total: 'mySellTotalProductListTotalCount',
      preview: 10,
    },
    {
      read: getAccountsUsersUseridOrderProductsAsSeller,
      list: 'mySellProgressingProductList',
      total: 'mySellProgressingProductListTotalCount',
      status: inProgress,
    },
    {
      read: getAccountsUsersUseridOrderProductsAsSeller,
      list: 'mySellCompleteProductList',
      total: 'mySellCompleteProductListTotalCount',
      status: complete,
    },
    {
      read: getAccountsUsersUseridOrderProductsAsSeller,
      list: 'mySellCancelProductList',
      total: 'mySellCancelProductListTotalCount',
      status: cancelled,
    },
  ],
  buy: [
    {
      name: 'getAccountsUsersUseridOrderProductsAsBuyer',
      read: getAccountsUsersUseridOrderProductsAsBuyer,
      list: 'myBuyTotalProductList',
      total: 'myBuyTotalProductListTotalCount',
      preview: 10,
    },
    {
      read: getAccountsUsersUseridOrderProductsAsBuyer,
      list: 'myBuyProgressingProductList',
      total: 'myBuyProgressingProductListTotalCount',
      status: inProgress,
    },
    {
      read: getAccountsUsersUseridOrderProductsAsBuyer,
      list: 'myBuyCompleteProductList',
      total: 'myBuyCompleteProductListTotalCount',
      status: complete,
    },
    {
      read: getAccountsUsersUseridOrderProductsAsBuyer,
      list: 'myBuyCancelProductList',
      total: 'myBuyCancelProductListTotalCount',
      status: cancelled,
    },
  ],
  like: {
    name: 'getAccountsUsersUseridLikedProducts',
    read: getAccountsUsersUseridLikedProducts,
    holds: 'product',
    list: 'likeProductList',
    counter: 'like_products_count',
    preview: 10,
  },
  crews: {
    create: {
      name: 'getAccountsUsersUseridCrewsAsowner',
      read: getAccountsUsersUseridCrewsAsowner,
      holds: 'crew',
      list: 'createCrewList',
      counter: 'create_crew_count',
      preview: 10,
    },
    join: {
      name: 'getAccountsUsersUseridCrewsAsmember',
      read: getAccountsUsersUseridCrewsAsmember,
      holds: 'crew',
      list: 'joinCrewList',
      counter: 'join_crew_count',
      preview: 10,
    },
  },
  posts: {
    create: {
      name: 'getAccountsUsersUseridBoards',
      read: getAccountsUsersUseridBoards,
      holds: 'post',
      list: 'createFeedList',
      counter: 'board_count',
      preview: 3,
    },
    join: {
      name: 'getAccountsUsersUseridInteractedBoards',
      read: getAccountsUsersUseridInteractedBoards,
      holds: 'post',
      list: 'joinFeedList',
      counter: 'interacted_board_count',
      preview: 3,
    },
    bookmarked: {
      name: 'getAccountsUsersUseridInterestedBoards',
      read: getAccountsUsersUseridInterestedBoards,
      holds: 'post',
      list: 'bookmarkFeedList',
      counter: 'interested_board_count',
      preview: 3,
    },
  },
  /** All, as a seller, as a buyer. */
  reviews: [
    {
      name: 'getAccountsUsersUseridReceivedReviews',
      read: getAccountsUsersUseridReceivedReviews,
      list: 'totalReviewList',
      status: 0,
      preview: 3,
    },
    { read: getAccountsUsersUseridReceivedReviews, list: 'sellReviewList', status: 1 },
    { read: getAccountsUsersUseridReceivedReviews, list: 'purchaseReviewList', status: 2 },
  ],
  /** Followers, followings. */
  follows: [
    {
      read: getAccountsUsersUseridFollowers,
      holds: 'person',
      list: 'followerList',
      counter: 'followers_count',
    },
    {
      read: getAccountsUsersUseridFollowings,
      holds: 'person',
      list: 'followingList',
      counter: 'followings_count',
    },
  ],
} as const;

/** Routes and `getMyFeedAsync` call the bookmarked posts "like". */
export const postListOf = (kind: 'create' | 'join' | 'like') =>
  profileLists.posts[kind === 'like' ? 'bookmarked' : kind];
