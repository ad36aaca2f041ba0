import { types } from 'mobx-state-tree';
import type { ApiResponse, RequestConfig } from '@/api/client';
import {
  deleteCrewsCrewid,
  deleteCrewsCrewidBoardsBoardid,
  deleteCrewsCrewidBoardsBoardidInterest,
  deleteCrewsCrewidBoardsBoardidLike,
  deleteCrewsCrewidBoardsBoardidPin,
  getCrewLocations,
  getCrews,
  getCrewsCrewidAlbums,
  getCrewsCrewidBoards,
  postCrewsCrewidBoardsBoardidInterest,
  postCrewsCrewidBoardsBoardidLike,
  postCrewsCrewidBoardsBoardidPin,
  postCrewsCrewidLeave,
} from '@/api/crews';
import type { CrewAlbumItem, CrewData, CrewLocation, CursorPage, FeedData } from '@/api/types';
import { save } from '@/foundation/saved';
import { STORAGE_KEY_JOINED_CREW_CHAT_HISTORY } from '@/foundation/storageKeys';
import { trackEvent } from '@/foundation/tracking/tracking';
import {
  changeWhere,
  counted,
  crewPostId,
  mergeById,
  mergeCrewPost,
  removeById,
  removeWhere,
  sameId,
  withTileImage,
} from './merge';
import { intoList, listOf, pageAt, type Query, withPage } from './paged';
import { type Answer, type RequestFamily, requestFamily } from './requests';
import { eachByItself, sisters } from './sisters';

/** What was loaded of one crew; a list is there once its first page is. */
export type CrewContents = {
  feedList?: readonly FeedData[];
  albumList?: readonly CrewAlbumItem[];
  /** The next page of each, empty after the last. */
  feedNext?: string;
  albumNext?: string;
};

type CrewPostRequest = (
  crewId: number,
  postId: number,
  config?: RequestConfig<undefined>,
) => Promise<ApiResponse>;

type CrewPostChange = {
  family: RequestFamily;
  name: string;
  send: CrewPostRequest;
  change: (post: FeedData) => Partial<FeedData>;
  /** The user's own counter that goes up or down with it. */
  counter?: ['liked_board_count' | 'interested_board_count', by: number];
};

/** Crews, their posts and albums, and what changes a crew everywhere at once. */
export const CrewStore = types
  .model('CrewStore', {
    isLoadingCrew: false,
    isLoadingCrewFiltering: false,
    isLoadingCrewLocation: false,
    isLoadingCrewLocationFiltering: false,
    isLoadingCrewDelete: false,
    isLoadingCrewLeave: false,
    isLoadingCrewFeed: false,
    isLoadingCrewAlbum: false,
    isLoadingCrewFeedDelete: false,
    isLoadingCrewFeedPin: false,
    isLoadingCrewFeedLike: false,
    isLoadingCrewFeedBookmark: false,
    getCrewsNext: '',
    getCrewLocationsNext: '',
    /** Of the crew that was loaded last; each crew's own stands in `crewDetailFeedList`. */
    getCrewsCrewidBoardsNext: '',
    getCrewsCrewidAlbumsNext: '',
    crewList: listOf<CrewData>(),
    /** The markers of the map. */
    crewLocationList: listOf<CrewLocation>(),
    /** Crews whose chat the user has entered before. */
    crewChatHistoryList: listOf<number>(),
    /** By the crew's id. */
    crewDetailFeedList: types.frozen<Readonly<Record<number, CrewContents>>>({}),
  })
  .actions((self) => ({
    changeContents(crewId: number, change: (contents: CrewContents) => CrewContents) {
      const contents = self.crewDetailFeedList[crewId] ?? {};
      self.crewDetailFeedList = { ...self.crewDetailFeedList, [crewId]: change(contents) };
    },
    setJoinedCrewChatHistoryList(crewIds: readonly number[] = []) {
      self.crewChatHistoryList = crewIds;
      save(STORAGE_KEY_JOINED_CREW_CHAT_HISTORY, crewIds);
    },
  }))
  .actions((self) => ({
    addJoinedCrewChatHistory(crewId: number) {
      if (self.crewChatHistoryList.includes(crewId)) return;
      self.setJoinedCrewChatHistoryList([...self.crewChatHistoryList, crewId]);
    },
    removeJoinedCrewChatHistory(crewId: number) {
      self.setJoinedCrewChatHistoryList(self.crewChatHistoryList.filter((id) => id !== crewId));
    },

    /** Lays a change over the crew in every list that holds it, in all stores. */
    updateCrewListItem(crew?: Partial<CrewData>): void {
      if (!crew) return;
      self.crewList = mergeById(self.crewList, crew);
      const { HomeStore, SearchStore, UserStore } = sisters(self);
      eachByItself(
        () => UserStore.updateMyCrewListItem(crew),
        () => SearchStore.updateSearchCrewListItem(crew),
        () => HomeStore.updateHomeCrewListItem(withTileImage(crew)),
      );
    },
    removeCrewList(crewId: number): void {
      self.crewList = removeById(self.crewList, crewId);
      self.crewLocationList = removeWhere(self.crewLocationList, ({ crew_id }) =>
        sameId(crew_id, crewId),
      );
      const { HomeStore, SearchStore, UserStore } = sisters(self);
      eachByItself(
        () => UserStore.removeMyCrewList(crewId),
        () => SearchStore.removeSearchCrewList(crewId),
        () => HomeStore.removeHomeCrewList(crewId),
      );
    },

    /** For the feed store, which tells every list of a changed post, this crew's too. */
    updateCrewFeedListItem(crewId?: number, post?: Partial<FeedData>) {
      if (crewId === undefined || !post || !self.crewDetailFeedList[crewId]) return;
      self.changeContents(crewId, ({ feedList, albumList, ...next }) => ({
        ...next,
        ...(feedList && { feedList: mergeCrewPost(feedList, post) }),
        ...(albumList && {
          albumList: changeWhere(
            albumList,
            ({ id }) => sameId(id, crewPostId(post)),
            (item) => ({
              ...item,
              image: post.images?.[0] ?? item.image,
              is_writer: post.is_writer,
            }),
          ),
        }),
      }));
    },
    removeCrewFeedList(postId: number, crewId: number) {
      if (!self.crewDetailFeedList[crewId]) return;
      self.changeContents(crewId, ({ feedList, albumList, ...next }) => ({
        ...next,
        ...(feedList && { feedList: removeById(feedList, postId) }),
        ...(albumList && { albumList: removeById(albumList, postId) }),
      }));
    },
  }))
  .actions((self) => {
    const crews = requestFamily(self, 'isLoadingCrew');
    const filtering = requestFamily(self, 'isLoadingCrewFiltering');
    const locations = requestFamily(self, 'isLoadingCrewLocation');
    const locationsFiltering = requestFamily(self, 'isLoadingCrewLocationFiltering');
    const deletions = requestFamily(self, 'isLoadingCrewDelete');
    const leaving = requestFamily(self, 'isLoadingCrewLeave');
    const posts = requestFamily(self, 'isLoadingCrewFeed');
    const albums = requestFamily(self, 'isLoadingCrewAlbum');
    const postDeletions = requestFamily(self, 'isLoadingCrewFeedDelete');
    const pins = requestFamily(self, 'isLoadingCrewFeedPin');
    const likes = requestFamily(self, 'isLoadingCrewFeedLike');
    const bookmarks = requestFamily(self, 'isLoadingCrewFeedBookmark');

    /** Pins, likes and bookmarks differ in what they send and in what they change. */
    const changePost =
      ({ family, name, send, change, counter }: CrewPostChange) =>
      (crewId: number, postId: number, post: FeedData, ...more: (() => unknown)[]): Answer => {
        const whole = inCrew(post, crewId, postId);
        const { AuthStore, FeedStore } = sisters(self);
        return family.run((config) => send(crewId, postId, config), {
          name,
          afterwards: [
            ...more,
            () => FeedStore.updateFeedListItem({ ...whole, ...change(post) }),
            () =>
              counter &&
              AuthStore.changeUserInfo((user) => ({
                [counter[0]]: counted(user[counter[0]], counter[1]),
              })),
          ],
        });
      };

    const pin = changePost({
      family: pins,
      name: 'postCrewsCrewidBoardsBoardidPin',
      send: postCrewsCrewidBoardsBoardidPin,
      change: () => ({ is_pinned: true }),
    });
    const unpin = changePost({
      family: pins,
      name: 'deleteCrewsCrewidBoardsBoardidPin',
      send: deleteCrewsCrewidBoardsBoardidPin,
      change: () => ({ is_pinned: false }),
    });
    const like = changePost({
      family: likes,
      name: 'postCrewsCrewidBoardsBoardidLike',
      send: postCrewsCrewidBoardsBoardidLike,
      change: ({ like_count }) => ({ is_like: true, like_count: counted(like_count, 1) }),
      counter: ['liked_board_count', 1],
    });
    const unlike = changePost({
      family: likes,
      name: 'deleteCrewsCrewidBoardsBoardidLike',
      send: deleteCrewsCrewidBoardsBoardidLike,
      change: ({ like_count }) => ({ is_like: false, like_count: counted(like_count, -1) }),
      counter: ['liked_board_count', -1],
    });
    const bookmark = changePost({
      family: bookmarks,
      name: 'postCrewsCrewidBoardsBoardidInterestAsync',
      send: postCrewsCrewidBoardsBoardidInterest,
      change: () => ({ is_interest: true }),
      counter: ['interested_board_count', 1],
    });
    const unbookmark = changePost({
      family: bookmarks,
      name: 'deleteCrewsCrewidBoardsBoardidInterestAsync',
      send: deleteCrewsCrewidBoardsBoardidInterest,
      change: () => ({ is_interest: false }),
      counter: ['interested_board_count', -1],
    });

    return {
      getCrewsAsync: (params?: Query, cursor?: string): Answer<CursorPage<CrewData>> =>
        crews.run(
          pageAt(getCrews, params, cursor),
          intoList(self, { list: 'crewList', next: 'getCrewsNext' }, cursor),
        ),
      /** For a screen that keeps its own list. */
      getCrewsFilteringAsync: (params?: Query, cursor?: string): Answer<CursorPage<CrewData>> =>
        filtering.run(pageAt(getCrews, params, cursor)),
      getCrewLocationsAsync: (params?: Query, cursor?: string): Answer<CursorPage<CrewLocation>> =>
        locations.run(
          pageAt(getCrewLocations, params, cursor),
          intoList(self, { list: 'crewLocationList', next: 'getCrewLocationsNext' }, cursor),
        ),
      getCrewLocationsFilteringAsync: (
        params?: Query,
        cursor?: string,
      ): Answer<CursorPage<CrewLocation>> =>
        locationsFiltering.run(pageAt(getCrewLocations, params, cursor)),

      /** Each crew loads by itself: another one may be open below it. */
      getCrewsCrewidBoardsAsync: (
        crewId: number,
        params?: Query,
        cursor?: string,
      ): Answer<CursorPage<FeedData>> =>
        posts.run(
          pageAt((config) => getCrewsCrewidBoards(crewId, config), params, cursor),
          {
            key: crewId,
            prepare: () => {
              if (cursor) return;
              self.getCrewsCrewidBoardsNext = '';
              self.changeContents(crewId, (contents) => ({ ...contents, feedNext: '' }));
            },
            apply: (page) => {
              const feedNext = page?.next ?? '';
              self.getCrewsCrewidBoardsNext = feedNext;
              self.changeContents(crewId, (contents) => ({
                ...contents,
                feedNext,
                feedList: withPage(contents.feedList ?? [], page, cursor),
              }));
            },
          },
        ),
      getCrewsCrewidAlbumsAsync: (
        crewId: number,
        params?: Query,
        cursor?: string,
      ): Answer<CursorPage<CrewAlbumItem>> =>
        albums.run(
          pageAt((config) => getCrewsCrewidAlbums(crewId, config), params, cursor),
          {
            key: crewId,
            prepare: () => {
              if (cursor) return;
              self.getCrewsCrewidAlbumsNext = '';
              self.changeContents(crewId, (contents) => ({ ...contents, albumNext: '' }));
            },
            apply: (page) => {
              const albumNext = page?.next ?? '';
              self.getCrewsCrewidAlbumsNext = albumNext;
              self.changeContents(crewId, (contents) => ({
                ...contents,
                albumNext,
                albumList: withPage(contents.albumList ?? [], page, cursor),
              }));
            },
          },
        ),

      deleteCrewsCrewidAsync: (crewId: number): Answer =>
        deletions.run((config) => deleteCrewsCrewid(crewId, config), {
          expects: 204,
          afterwards: [
            () => self.removeCrewList(crewId),
            () =>
              sisters(self).AuthStore.changeUserInfo((user) => ({
                create_crew_count: counted(user.create_crew_count, -1),
              })),
          ],
        }),
      postCrewsCrewidLeaveAsync: (crew: CrewData): Answer =>
        leaving.run((config) => postCrewsCrewidLeave(crew.id, config), {
          afterwards: [
            () => sisters(self).UserStore.removeJoinCrewList(crew.id),
            () =>
              self.updateCrewListItem({
                ...crew,
                is_crew_member: false,
                member_count: counted(crew.member_count, -1),
              }),
            () =>
              sisters(self).AuthStore.changeUserInfo((user) => ({
                join_crew_count: counted(user.join_crew_count, -1),
              })),
          ],
        }),
      deleteCrewsCrewidBoardsBoardidAsync: (crewId: number, postId: number): Answer =>
        postDeletions.run((config) => deleteCrewsCrewidBoardsBoardid(crewId, postId, config), {
          expects: 204,
          afterwards: [() => sisters(self).FeedStore.removeFeedList(postId, crewId)],
        }),

      postCrewsCrewidBoardsBoardidPinAsync: (
        crewId: number,
        postId: number,
        post: FeedData,
      ): Answer =>
        pin(crewId, postId, post, () =>
          trackEvent('pintolist_crewfeed', { crew_id: crewId, feed_id: postId }),
        ),
      deleteCrewsCrewidBoardsBoardidPinAsync: (
        crewId: number,
        postId: number,
        post: FeedData,
      ): Answer => unpin(crewId, postId, post),
      postCrewsCrewidBoardsBoardidLikeAsync: (
        crewId: number,
        postId: number,
        post: FeedData,
      ): Answer =>
        like(crewId, postId, post, () =>
          trackEvent('like_crewfeed', { crew_id: crewId, feed_id: postId }),
        ),
      deleteCrewsCrewidBoardsBoardidLikeAsync: (
        crewId: number,
        postId: number,
        post: FeedData,
      ): Answer =>
        unlike(crewId, postId, post, () =>
          sisters(self).UserStore.removeLikeFeedList(postId, crewId),
        ),
      postCrewsCrewidBoardsBoardidInterestAsync: (
        crewId: number,
        postId: number,
        post: FeedData,
      ): Answer =>
        bookmark(
          crewId,
          postId,
          post,
          () => sisters(self).UserStore.addBookmarkFeedList(inCrew(post, crewId, postId)),
          () => trackEvent('pinned_crewfeed', { feed_id: postId }),
        ),
      deleteCrewsCrewidBoardsBoardidInterestAsync: (
        crewId: number,
        postId: number,
        post: FeedData,
      ): Answer =>
        unbookmark(crewId, postId, post, () =>
          sisters(self).UserStore.removeBookmarkFeedList(postId, crewId),
        ),

      getCrewsAsyncCancel: () => crews.cancel(),
      getCrewsFilteringAsyncCancel: () => filtering.cancel(),
      getCrewLocationsAsyncCancel: () => locations.cancel(),
      getCrewLocationsFilteringAsyncCancel: () => locationsFiltering.cancel(),
      deleteCrewsCrewidAsyncCancel: () => deletions.cancel(),
      postCrewsCrewidLeaveAsyncCancel: () => leaving.cancel(),
      /** Of one crew, or of all. */
      getCrewsCrewidBoardsAsyncCancel: (crewId?: number) => posts.cancel(ofCrew(crewId)),
      getCrewsCrewidAlbumsAsyncCancel: (crewId?: number) => albums.cancel(ofCrew(crewId)),
      deleteCrewsCrewidBoardsBoardidAsyncCancel: () => postDeletions.cancel(),
      requestCrewsCrewidBoardsBoardidPinAsyncCancel: () => pins.cancel(),
      requestCrewsCrewidBoardsBoardidLikeAsyncCancel: () => likes.cancel(),
      requestCrewsCrewidBoardsBoardidInterestAsyncCancel: () => bookmarks.cancel(),
      clearAllCrewFeedRequest() {
        for (const family of [crews, locations, deletions, leaving, posts, albums]) family.cancel();
        for (const family of [postDeletions, pins, likes, bookmarks]) family.cancel();
      },
      initializeCrewFilteringScreen() {
        filtering.cancel();
        locationsFiltering.cancel();
      },
    };
  })
  .actions((self) => ({
    initializeCrewStore() {
      self.clearAllCrewFeedRequest();
      self.initializeCrewFilteringScreen();
      self.getCrewsNext = '';
      self.getCrewLocationsNext = '';
      self.getCrewsCrewidBoardsNext = '';
      self.getCrewsCrewidAlbumsNext = '';
      self.crewList = [];
      self.crewLocationList = [];
      self.crewDetailFeedList = {};
    },
  }));

/** A crew's post as the lists of the community know it, wherever it was tapped. */
function inCrew(post: FeedData, crewId: number, postId: number): FeedData {
  return { ...post, type: 2, crew: { ...post.crew, id: crewId }, crew_board_id: postId };
}

const ofCrew = (crewId?: number) => (key: string | number) =>
  crewId === undefined || key === crewId;
