import { types } from 'mobx-state-tree';
import type { ApiResponse, RequestConfig } from '@/api/client';
import {
  deleteCrewsCrewidBoardsBoardid,
  deleteCrewsCrewidBoardsBoardidInterest,
  deleteCrewsCrewidBoardsBoardidLike,
  deleteCrewsCrewidBoardsBoardidPin,
  getCrewsCrewidAlbums,
  getCrewsCrewidBoards,
  postCrewsCrewidBoardsBoardidInterest,
  postCrewsCrewidBoardsBoardidLike,
  postCrewsCrewidBoardsBoardidPin,
} from '@/api/crews';
import { orGone } from '@/api/lostAnswer';
import { trackEvent } from '@/foundation/tracking/tracking';
import { log } from '@/platform/log';
import type { CrewAlbumItem, CursorPage, FeedData } from '@/records';
import { listenInStore } from '../changes';
import {
  changeWhere,
  counted,
  crewPostId,
  inCrew,
  mergeCrewPost,
  namesOf,
  removeById,
  sameId,
} from '../merge';
import { pageAt, type Query, withPage } from '../paged';
import { type Answer, type RequestFamily, type RequestOptions, requestFamily } from '../requests';
import { sisters } from '../sisters';

/** What was loaded of one crew; a list is there once its first page is. */
type CrewContents = {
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

/** Pins, likes and bookmarks differ in what they send and in what follows, in this order. */
type CrewPostChange = {
  family: RequestFamily;
  name?: string;
  send: CrewPostRequest;
  before?: (post: FeedData) => void;
  change: (post: FeedData) => Partial<FeedData>;
  after?: (postId: number, crewId: number) => void;
  /** The user's own counter that goes up or down with it. */
  counter?: ['liked_board_count' | 'interested_board_count', by: number];
  track?: (crewId: number, postId: number) => void;
};

/** The lists of a crew, each with the places of its next page. */
const contentLists = {
  feedList: ['feedNext', 'getCrewsCrewidBoardsNext'],
  albumList: ['albumNext', 'getCrewsCrewidAlbumsNext'],
} as const;

/** The posts and albums of crews, and what the user does with a crew's post. */
export const CrewPosts = types
  .model('CrewPosts', {
    isLoadingCrewFeed: false,
    isLoadingCrewAlbum: false,
    isLoadingCrewFeedDelete: false,
    isLoadingCrewFeedPin: false,
    isLoadingCrewFeedLike: false,
    isLoadingCrewFeedBookmark: false,
    /** Of the crew that was loaded last; each crew's own stands in `crewDetailFeedList`. */
    getCrewsCrewidBoardsNext: '',
    getCrewsCrewidAlbumsNext: '',
    /** By the crew's id. */
    crewDetailFeedList: types.frozen<Readonly<Record<number, CrewContents>>>({}),
  })
  .actions((self) => ({
    changeContents(crewId: number, change: CrewContents) {
      const contents = { ...self.crewDetailFeedList[crewId], ...change };
      self.crewDetailFeedList = { ...self.crewDetailFeedList, [crewId]: contents };
    },
  }))
  .actions((self) => ({
    updateCrewFeedListItem(crewId?: number, post?: Partial<FeedData>) {
      log('updateCrewFeedListItem', crewId, post?.id);
      const contents = crewId !== undefined && self.crewDetailFeedList[crewId];
      if (!contents || !post) return;
      const { feedList, albumList } = contents;
      self.changeContents(crewId, {
        ...(feedList && { feedList: mergeCrewPost(feedList, post) }),
        ...(albumList && {
          albumList: changeWhere(
            albumList,
            ({ id }) => sameId(id, crewPostId(post)),
            (item) => asTile(item, post),
          ),
        }),
      });
    },
    removeCrewFeedList(postId: number, crewId: number) {
      log('removeCrewFeedList', postId, crewId);
      const contents = self.crewDetailFeedList[crewId];
      if (!contents) return;
      const { feedList, albumList } = contents;
      self.changeContents(crewId, {
        ...(feedList && { feedList: removeById(feedList, postId) }),
        ...(albumList && { albumList: removeById(albumList, postId) }),
      });
    },
  }))
  .actions((self) => ({
    afterAttach: () =>
      listenInStore(
        self,
        {
          post: (post) => post.type === 2 && self.updateCrewFeedListItem(post.crew?.id, post),
          postGone: (id, crewId = -1) => self.removeCrewFeedList(id, crewId),
        },
        ['crewDetailFeedList'],
      ),
  }))
  .actions((self) => {
    const posts = requestFamily(self, 'isLoadingCrewFeed');
    const albums = requestFamily(self, 'isLoadingCrewAlbum');
    const postDeletions = requestFamily(self, 'isLoadingCrewFeedDelete');
    const pins = requestFamily(self, 'isLoadingCrewFeedPin');
    const likes = requestFamily(self, 'isLoadingCrewFeedLike');
    const bookmarks = requestFamily(self, 'isLoadingCrewFeedBookmark');

    const changePost =
      ({ family, name, send, before, change, after, counter, track }: CrewPostChange) =>
      (crewId: number, postId: number, post: FeedData): Answer => {
        const whole = inCrew(post, crewId, postId);
        const { AuthStore, FeedStore } = sisters(self);
        return family.run((config) => send(crewId, postId, config), {
          name,
          afterwards: [
            () => before?.(whole),
            () => FeedStore.updateFeedListItem({ ...namesOf(whole), ...change(post) }),
            () => after?.(postId, crewId),
            () =>
              counter &&
              AuthStore.changeUserInfo((user) => ({
                [counter[0]]: counted(user[counter[0]], counter[1]),
              })),
            () => track?.(crewId, postId),
          ],
        });
      };

    /** Puts a page into a list of its crew: another crew may be open above or below it. */
    const intoCrew = <Item>(
      crewId: number,
      list: keyof typeof contentLists,
      cursor?: string,
    ): RequestOptions<CursorPage<Item>> => {
      const [next, lastNext] = contentLists[list];
      const setNext = (address: string) => {
        self[lastNext] = address;
        if (self.crewDetailFeedList[crewId]) self.changeContents(crewId, { [next]: address });
      };
      return {
        key: crewId,
        prepare: () => {
          if (!cursor) setNext('');
        },
        apply: (page) => {
          const loaded = (self.crewDetailFeedList[crewId]?.[list] ?? []) as readonly Item[];
          self.changeContents(crewId, { [list]: withPage(loaded, page, cursor) });
          setNext(page?.next ?? '');
        },
      };
    };

    return {
      /** Each crew loads by itself: another one may be open below it. */
      getCrewsCrewidBoardsAsync: (
        crewId: number,
        params?: Query,
        cursor?: string,
      ): Answer<CursorPage<FeedData>> =>
        posts.run(
          pageAt((config) => getCrewsCrewidBoards(crewId, config), params, cursor),
          intoCrew(crewId, 'feedList', cursor),
        ),
      getCrewsCrewidAlbumsAsync: (
        crewId: number,
        params?: Query,
        cursor?: string,
      ): Answer<CursorPage<CrewAlbumItem>> =>
        albums.run(
          pageAt((config) => getCrewsCrewidAlbums(crewId, config), params, cursor),
          intoCrew(crewId, 'albumList', cursor),
        ),

      deleteCrewsCrewidBoardsBoardidAsync: (crewId: number, postId: number): Answer =>
        postDeletions.run(
          (config) => orGone(deleteCrewsCrewidBoardsBoardid(crewId, postId, config)),
          {
            expects: 204,
            afterwards: [() => sisters(self).FeedStore.removeFeedList(postId, crewId)],
          },
        ),

      postCrewsCrewidBoardsBoardidPinAsync: changePost({
        family: pins,
        name: 'postCrewsCrewidBoardsBoardidPin',
        send: postCrewsCrewidBoardsBoardidPin,
        change: () => ({ is_pinned: true }),
        track: (crew_id, feed_id) => trackEvent('pintolist_crewfeed', { crew_id, feed_id }),
      }),
      deleteCrewsCrewidBoardsBoardidPinAsync: changePost({
        family: pins,
        name: 'deleteCrewsCrewidBoardsBoardidPin',
        send: deleteCrewsCrewidBoardsBoardidPin,
        change: () => ({ is_pinned: false }),
      }),
      postCrewsCrewidBoardsBoardidLikeAsync: changePost({
        family: likes,
        name: 'postCrewsCrewidBoardsBoardidLike',
        send: postCrewsCrewidBoardsBoardidLike,
        change: ({ like_count }) => ({ is_like: true, like_count: counted(like_count, 1) }),
        counter: ['liked_board_count', 1],
        track: (crew_id, feed_id) => trackEvent('like_crewfeed', { crew_id, feed_id }),
      }),
      deleteCrewsCrewidBoardsBoardidLikeAsync: changePost({
        family: likes,
        name: 'deleteCrewsCrewidBoardsBoardidLike',
        send: deleteCrewsCrewidBoardsBoardidLike,
        change: ({ like_count }) => ({ is_like: false, like_count: counted(like_count, -1) }),
        after: (...ids) => sisters(self).UserStore.removeLikeFeedList(...ids),
        counter: ['liked_board_count', -1],
      }),
      postCrewsCrewidBoardsBoardidInterestAsync: changePost({
        family: bookmarks,
        send: postCrewsCrewidBoardsBoardidInterest,
        before: (post) => sisters(self).UserStore.addBookmarkFeedList(post),
        change: () => ({ is_interest: true }),
        counter: ['interested_board_count', 1],
        track: (_, feed_id) => trackEvent('pinned_crewfeed', { feed_id }),
      }),
      deleteCrewsCrewidBoardsBoardidInterestAsync: changePost({
        family: bookmarks,
        send: deleteCrewsCrewidBoardsBoardidInterest,
        change: () => ({ is_interest: false }),
        after: (...ids) => sisters(self).UserStore.removeBookmarkFeedList(...ids),
        counter: ['interested_board_count', -1],
      }),

      /** Of one crew, or of all. */
      getCrewsCrewidBoardsAsyncCancel: (crewId?: number) => posts.cancel(ofCrew(crewId)),
      getCrewsCrewidAlbumsAsyncCancel: (crewId?: number) => albums.cancel(ofCrew(crewId)),
      deleteCrewsCrewidBoardsBoardidAsyncCancel: () => postDeletions.cancel(),
      requestCrewsCrewidBoardsBoardidPinAsyncCancel: () => pins.cancel(),
      requestCrewsCrewidBoardsBoardidLikeAsyncCancel: () => likes.cancel(),
      requestCrewsCrewidBoardsBoardidInterestAsyncCancel: () => bookmarks.cancel(),
      clearCrewPostRequest() {
        for (const family of [posts, albums, postDeletions, pins, likes, bookmarks]) {
          family.cancel();
        }
      },
    };
  });

/**
 * An album shows the first picture of each post, as `media` or, from older ones, as `image`. A change
 * that brings none leaves the tile as it is.
 */
function asTile(item: CrewAlbumItem, post: Partial<FeedData>): CrewAlbumItem {
  const { medias, images, is_writer = item.is_writer } = post;
  const media = medias?.[0];
  const image = media?.image ?? images?.[0];
  return { ...item, ...(image && { media, image }), is_writer };
}

const ofCrew = (crewId?: number) => (key: string | number) =>
  crewId === undefined || key === crewId;
