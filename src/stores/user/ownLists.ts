import { types } from 'mobx-state-tree';
import type { CrewData, FeedData, FollowUser, OrderSummary, ProductData, Review } from '@/records';
import { followInList } from '../following';
import {
  changeWhere,
  counted,
  crewPostId,
  isCrewPost,
  isSamePost,
  mergeById,
  mergePost,
  removeById,
  removeCounted,
  removePost,
  removeWhere,
  sameId,
} from '../merge';
import { listOf } from '../paged';
import { subscribeStore } from '../recordEvents';
import { rootOf } from '../rootOf';
import { profileLists } from './profileLists';

const crewLists = ['createCrewList', 'joinCrewList'] as const;
const postLists = ['createFeedList', 'joinFeedList', 'likeFeedList', 'bookmarkFeedList'] as const;

/** A product, or a trade with its product. Trades have their own ids. */
type ProductRow = { id: number; product?: { id: number } };
const isAbout = (productId?: number) => (row: ProductRow) =>
  sameId(row.product ? row.product.id : row.id, productId);

type CountedList =
  (typeof profileLists)['like'] | (typeof profileLists)['posts']['join' | 'bookmarked'];
type TradeLists = (typeof profileLists)['sell' | 'buy'][number];

/** Removes a product from lists and subtracts it from their totals. */
function dropProduct(
  self: Record<TradeLists['list'], readonly ProductRow[]> & Record<TradeLists['total'], number>,
  lists: readonly TradeLists[],
  productId: number,
): void {
  for (const { list, total } of lists) {
    [self[list], self[total]] = removeCounted(self[list], self[total], isAbout(productId));
  }
}

const orderLists = [
  'mySellProgressingProductList',
  'mySellCompleteProductList',
  'mySellCancelProductList',
  'myBuyTotalProductList',
  'myBuyProgressingProductList',
  'myBuyCompleteProductList',
  'myBuyCancelProductList',
] as const;

/** The lists of the user's own profile. */
export const OwnLists = types
  .model({
    isLoadingMyProfileList: false,
    isLoadingMyReviewList: false,
    isLoadingMyFollowList: false,
    mySellTotalProductList: listOf<ProductData>(),
    mySellProgressingProductList: listOf<OrderSummary>(),
    mySellCompleteProductList: listOf<OrderSummary>(),
    mySellCancelProductList: listOf<OrderSummary>(),
    myBuyTotalProductList: listOf<OrderSummary>(),
    myBuyProgressingProductList: listOf<OrderSummary>(),
    myBuyCompleteProductList: listOf<OrderSummary>(),
    myBuyCancelProductList: listOf<OrderSummary>(),
    mySellTotalProductListTotalCount: 0,
    mySellProgressingProductListTotalCount: 0,
    mySellCompleteProductListTotalCount: 0,
    mySellCancelProductListTotalCount: 0,
    myBuyTotalProductListTotalCount: 0,
    myBuyProgressingProductListTotalCount: 0,
    myBuyCompleteProductListTotalCount: 0,
    myBuyCancelProductListTotalCount: 0,
    likeProductList: listOf<ProductData>(),
    createCrewList: listOf<CrewData>(),
    joinCrewList: listOf<CrewData>(),
    createFeedList: listOf<FeedData>(),
    joinFeedList: listOf<FeedData>(),
    bookmarkFeedList: listOf<FeedData>(),
    likeFeedList: listOf<FeedData>(),
    totalReviewList: listOf<Review>(),
    sellReviewList: listOf<Review>(),
    purchaseReviewList: listOf<Review>(),
    followerList: listOf<FollowUser>(),
    followingList: listOf<FollowUser>(),
  })
  .actions((self) => ({
    updateMyProductListItem(product?: Partial<ProductData>): void {
      if (!product) return;
      const { id: productId, ...fields } = product;
      const sellerId = fields.user?.id;
      const isOwn = !sellerId || sameId(sellerId, rootOf(self).AuthStore.userInfo?.id);
      // One pull-up a day is allowed for all products together, so the others have to wait too.
      const isPulledUp = isOwn && fields.is_daily_pull_up_available === false;
      const merged = <Row extends ProductRow>(list: readonly Row[]) => {
        const changed = changeWhere(list, isAbout(productId), (row) => ({ ...row, ...fields }));
        return isPulledUp
          ? changed.map((row) => ({ ...row, is_daily_pull_up_available: false }))
          : changed;
      };
      self.mySellTotalProductList = merged(self.mySellTotalProductList);
      self.mySellProgressingProductList = merged(self.mySellProgressingProductList);
      self.likeProductList = merged(self.likeProductList);
      // A page that was loading during the unlike may still contain the product; the same goes for
      // posts below.
      if (fields.is_like === false) {
        self.likeProductList = removeById(self.likeProductList, productId);
      }
    },
    removeMySellProductList(productId: number) {
      dropProduct(self, profileLists.sell.slice(0, 2), productId);
    },
    removeMyBuyProductList(goodsId: number) {
      dropProduct(self, profileLists.buy.slice(0, 2), goodsId);
    },
    /** Clears the results of a search, so that the next visit starts with the whole list. */
    clearMySellProductLists() {
      for (const { list, total } of profileLists.sell) {
        self[list] = [];
        self[total] = 0;
      }
    },
    /** Stops asking for a review of this order. */
    markReviewed(orderNumber: string) {
      for (const list of orderLists) {
        self[list] = changeWhere(
          self[list],
          (order) => order.order_number === orderNumber,
          (order) => ({ ...order, review_status: 2 }),
        );
      }
    },
    addLikeProductList(product: ProductData) {
      // The list may have been loaded during the like, and contain the product already.
      self.likeProductList = [product, ...removeById(self.likeProductList, product.id)];
    },
    removeLikeProductList(productId: number) {
      self.likeProductList = removeById(self.likeProductList, productId);
    },

    updateMyCrewListItem(crew?: Partial<CrewData>) {
      for (const list of crewLists) self[list] = mergeById(self[list], crew);
    },
    removeMyCrewList(crewId: number) {
      for (const list of crewLists) self[list] = removeById(self[list], crewId);
    },
    removeJoinCrewList(crewId: number) {
      self.joinCrewList = removeById(self.joinCrewList, crewId);
    },

    updateMyFeedListItem(post?: Partial<FeedData>) {
      if (!post) return;
      for (const list of postLists) self[list] = mergePost(self[list], post);
      const matches = isSamePost(post);
      if (post.is_like === false) self.likeFeedList = removeWhere(self.likeFeedList, matches);
      if (post.is_interest === false) {
        self.bookmarkFeedList = removeWhere(self.bookmarkFeedList, matches);
      }
    },
    /** Removes a post. With a `crewId`, `postId` is its number within that crew. */
    removeMyFeedList(postId: number, crewId?: number) {
      for (const list of postLists) self[list] = removePost(self[list], postId, crewId);
    },
    removeLikeFeedList(postId: number, crewId?: number) {
      self.likeFeedList = removePost(self.likeFeedList, postId, crewId);
    },
    addBookmarkFeedList(post: FeedData) {
      const added = isCrewPost(post)
        ? { ...post, type: 2, crew_board_id: Number(crewPostId(post)) }
        : post;
      self.bookmarkFeedList = [added, ...removeWhere(self.bookmarkFeedList, isSamePost(added))];
    },
    removeBookmarkFeedList(postId: number, crewId?: number) {
      self.bookmarkFeedList = removePost(self.bookmarkFeedList, postId, crewId);
    },

    changeFollowStatus(userId: number, isOn: boolean) {
      self.followerList = followInList(self.followerList, userId, isOn);
      self.followingList = followInList(self.followingList, userId, isOn);
    },
  }))
  .actions((self) => {
    /** Subtracts the rows that `remove` takes out of these lists from the user's counters. */
    const counting = (lists: readonly CountedList[], remove: () => void): void => {
      const counts = lists.map(({ list }) => self[list].length);
      remove();
      lists.forEach(({ list, counter }, index) => {
        const by = self[list].length - (counts[index] ?? 0);
        if (by === 0) return;
        rootOf(self).AuthStore.changeUserInfo((user) => ({
          [counter]: counted(user[counter], by),
        }));
      });
    };
    return {
      afterAttach: () =>
        subscribeStore(
          self,
          {
            product: self.updateMyProductListItem,
            productRemoved: (id) => {
              self.removeMySellProductList(id);
              counting([profileLists.like], () => self.removeLikeProductList(id));
            },
            post: self.updateMyFeedListItem,
            postRemoved: (id, crewId) =>
              counting([profileLists.posts.join, profileLists.posts.bookmarked], () =>
                self.removeMyFeedList(id, crewId),
              ),
            crew: self.updateMyCrewListItem,
            crewRemoved: self.removeMyCrewList,
            followed: self.changeFollowStatus,
            liked: self.addLikeProductList,
            bookmarked: self.addBookmarkFeedList,
          },
          [...postLists, 'likeProductList', 'followerList', 'followingList'],
        ),
    };
  });
