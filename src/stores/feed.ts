/*
 * Keeps a paged list of community posts and a list of map markers, and runs the requests that
 * load, delete, like, bookmark and block posts. Loaded pages reach the lists through `intoList`.
 * Edits take another path: an action publishes a record event, and the subscription made in
 * `afterAttach` passes it to the actions that rewrite this store's own lists, as it does for other
 * subscribed stores such as the home. Each block of actions uses the ones declared before it, so
 * their order matters.
 */
import { types } from 'mobx-state-tree';
import {
  deleteBoardsBoardid,
  deleteBoardsBoardidBlock,
  deleteBoardsBoardidInterest,
  deleteBoardsBoardidLike,
  getBoardLocations,
  getBoards,
  postBoardsBoardidBlock,
  postBoardsBoardidInterest,
  postBoardsBoardidLike,
} from '@/api/boards';
import { acceptMissing } from '@/api/retry';
import { addTrackUserProps } from '@/foundation/tracking/identity';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import type { CursorPage, FeedData, FeedLocation } from '@/records';
import { counted, mergePost, removePost, removeWhere, sameId } from './merge';
import { intoList, listOf, pageAt, type Query } from './paged';
import { markPost, type PostMark } from './postMarks';
import { publish, subscribeStore } from './recordEvents';
import { type Answer, requestFamily } from './requests';
import { rootOf } from './rootOf';

/** Community posts. Changes to a post reach every list that holds it. */
export const FeedStore = types
  .model('FeedStore', {
    isLoadingFeed: false,
    isLoadingFeedFiltering: false,
    isLoadingFeedLocation: false,
    isLoadingFeedLocationFiltering: false,
    isLoadingFeedDelete: false,
    isLoadingFeedLike: false,
    isLoadingFeedBookmark: false,
    isLoadingFeedBlock: false,
    getBoardsNext: '',
    getBoardLocationsNext: '',
    feedList: listOf<FeedData>(),
    /** Markers of the map. */
    feedLocationList: listOf<FeedLocation>(),
  })
  .actions((self) => ({
    // Handles the `post` event for this store alone. Calling it directly would leave the copies in
    // other stores unchanged; `updateFeedListItem` reaches them all.
    changeOwnPost(change: Partial<FeedData>): void {
      self.feedList = mergePost(self.feedList, change);
    },
    // With a `crewId`, `id` is not the community id, so the markers to drop are found by comparing
    // the list before and after. If the post with community id 120 is number 7 in crew 3, the call
    // (7, 3) drops that row, the difference gives [120], and the marker whose `board_id` is 120
    // goes too.
    removeOwnPost(id: number, crewId = -1): void {
      // The comparison below goes by object identity, so it relies on `removePost` handing back
      // the posts it keeps as the same objects.
      const left = removePost(self.feedList, id, crewId);
      // Markers identify a crew's post by its community id.
      const markers =
        crewId > -1
          ? self.feedList.filter((post) => !left.includes(post)).map((post) => post.id)
          : [id];
      self.feedLocationList = removeWhere(self.feedLocationList, ({ board_id }) =>
        markers.some((marker) => sameId(marker, board_id)),
      );
      // Assigned last, because the markers are worked out from the list that still holds the
      // removed post.
      self.feedList = left;
    },
  }))
  .actions((self) => ({
    // MobX-state-tree calls this when the store becomes part of a parent tree, so a store created
    // on its own does not subscribe.
    afterAttach: () =>
      subscribeStore(self, { post: self.changeOwnPost, postRemoved: self.removeOwnPost }, [
        'feedList',
      ]),
    /** Merges a change into the post in every list that holds it. */
    updateFeedListItem(change?: Partial<FeedData>): void {
      // An undefined change publishes nothing, and subscribers without a `post` handler are
      // skipped.
      if (change) publish(self, ({ post }) => post?.(change));
    },
    /** With a `crewId`, `id` is the post's number within that crew. */
    removeFeedList(id: number, crewId = -1): void {
      // A `crewId` of -1 means that `id` is the community id.
      publish(self, ({ postRemoved }) => postRemoved?.(id, crewId));
    },
  }))
  .actions((self) => {
    // Each family is created once per store and tied to one loading flag. Lists and their
    // filtering variants call the same endpoint but have families of their own, so one can load or
    // be cancelled without touching the other.
    const boards = requestFamily(self, 'isLoadingFeed');
    const filtering = requestFamily(self, 'isLoadingFeedFiltering');
    const locations = requestFamily(self, 'isLoadingFeedLocation');
    const locationsFiltering = requestFamily(self, 'isLoadingFeedLocationFiltering');
    const deletions = requestFamily(self, 'isLoadingFeedDelete');
    const likes = requestFamily(self, 'isLoadingFeedLike');
    const bookmarks = requestFamily(self, 'isLoadingFeedBookmark');
    const blocks = requestFamily(self, 'isLoadingFeedBlock');

    // Builds the four like and bookmark actions. Setting and clearing a mark share a family, so
    // they also share its loading flag and its cancel action.
    const mark =
      (
        kind: PostMark,
        isOn: boolean,
        send: typeof deleteBoardsBoardidLike,
        event?: 'like_feed' | 'pinned_feed',
      ) =>
      (post: FeedData): Promise<Answer> =>
        markPost(self, {
          family: kind === 'like' ? likes : bookmarks,
          mark: kind,
          isOn,
          post,
          send: (config) => send(post.id, config),
          expects: isOn ? 201 : 204,
          // Clearing a mark passes no event name, so only setting one is tracked.
          track: () => event && trackEvent(event, { feed_id: post.id }),
        });

    return {
      // The cursor goes to both the reader and `intoList`, so that the request and the storing of
      // its answer agree on which page it is.
      getBoardsAsync: (params?: Query, cursor?: string): Promise<Answer<CursorPage<FeedData>>> =>
        boards.run(
          pageAt(getBoards, params, cursor),
          intoList(self, { list: 'feedList', next: 'getBoardsNext' }, cursor),
        ),
      /** For screens that keep their own list. */
      getBoardsFilteringAsync: (
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<FeedData>>> => filtering.run(pageAt(getBoards, params, cursor)),
      getBoardLocationsAsync: (
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<FeedLocation>>> =>
        locations.run(
          pageAt(getBoardLocations, params, cursor),
          intoList(self, { list: 'feedLocationList', next: 'getBoardLocationsNext' }, cursor),
        ),
      // Nothing is stored here: the caller takes the page from the answer, and `feedLocationList`
      // and its cursor stay as they are.
      getBoardLocationsFilteringAsync: (
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<FeedLocation>>> =>
        locationsFiltering.run(pageAt(getBoardLocations, params, cursor)),

      // The key lets deletions of different posts run side by side. The order of the follow-up
      // steps matters: the user's `board_count` is lowered before the last step reads it for the
      // tag, so a user with 5 posts is tagged with 4.
      deleteBoardsBoardidAsync: (post: FeedData): Promise<Answer> =>
        deletions.run((config) => acceptMissing(deleteBoardsBoardid(post.id, config)), {
          key: post.id,
          expects: 204,
          afterwards: [
            () => self.removeFeedList(post.id),
            () =>
              rootOf(self).AuthStore.changeUserInfo(({ board_count }) => ({
                board_count: counted(board_count, -1),
              })),
            () => addTrackUserProps('delete_count', 1),
            () =>
              trackEvent('delete_second', {
                product_id: post.id ?? -1,
                title: post.title ?? '',
                price: 0,
                location: post.area?.address ?? '',
              }),
            () =>
              oneSignalSendTag('upload_second', rootOf(self).AuthStore.userInfo?.board_count ?? 0),
          ],
        }),
      postBoardsBoardidLikeAsync: mark('like', true, postBoardsBoardidLike, 'like_feed'),
      deleteBoardsBoardidLikeAsync: mark('like', false, deleteBoardsBoardidLike),
      postBoardsBoardidInterestAsync: mark(
        'bookmark',
        true,
        postBoardsBoardidInterest,
        'pinned_feed',
      ),
      deleteBoardsBoardidInterestAsync: mark('bookmark', false, deleteBoardsBoardidInterest),
      /** Hides a post for this user. */
      postBoardsBoardidBlockAsync: (boardId: number): Promise<Answer> =>
        blocks.run((config) => postBoardsBoardidBlock(boardId, config), {
          key: boardId,
          expects: 201,
          afterwards: [() => self.removeFeedList(boardId)],
        }),
      // Unlike blocking, this has no follow-up step: the post returns to a list with a later load
      // that includes it.
      deleteBoardsBoardidBlockAsync: (boardId: number): Promise<Answer> =>
        blocks.run((config) => deleteBoardsBoardidBlock(boardId, config)),

      getBoardsAsyncCancel: () => boards.cancel(),
      getBoardsFilteringAsyncCancel: () => filtering.cancel(),
      getBoardLocationsAsyncCancel: () => locations.cancel(),
      getBoardLocationsFilteringAsyncCancel: () => locationsFiltering.cancel(),
      deleteBoardsBoardidAsyncCancel: () => deletions.cancel(),
      // Stops likes and unlikes alike, as both run in this family.
      requestFeedLikeAsyncCancel: () => likes.cancel(),
      requestFeedBookmarkAsyncCancel: () => bookmarks.cancel(),
      // Covers blocking and unblocking.
      feedBlockAsyncCancel: () => blocks.cancel(),
      clearAllFeedRequest() {
        for (const family of [boards, filtering, locations, locationsFiltering]) family.cancel();
        for (const family of [deletions, likes, bookmarks, blocks]) family.cancel();
      },
      // Leaves the main lists and their requests alone, so a filtering screen can start afresh
      // while the feed behind it goes on loading.
      initializeFeedFilteringScreen() {
        filtering.cancel();
        locationsFiltering.cancel();
      },
    };
  })
  .actions((self) => ({
    initializeFeedStore() {
      // Cancelled first, so that a late answer cannot refill the lists emptied below.
      self.clearAllFeedRequest();
      // The cursors go together with the lists, as they would otherwise point into pages that are
      // no longer held.
      self.getBoardsNext = '';
      self.getBoardLocationsNext = '';
      self.feedList = [];
      self.feedLocationList = [];
    },
  }));
