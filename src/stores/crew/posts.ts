/*
 * Holds the loaded posts and album pictures of several crews at once, in one frozen record keyed
 * by crew id. Pages enter it through `intoCrew`, while changes to posts and memberships enter
 * through the event subscription; both end in `changeContents`. Pinning and deleting don't edit
 * the lists here but hand the result to `FeedStore`, and likes and bookmarks go through
 * `markPost`. `CrewStore` extends this model and resets its fields along with its own.
 */
import { types } from 'mobx-state-tree';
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
import { acceptMissing } from '@/api/retry';
import { trackEvent } from '@/foundation/tracking/tracking';
import { log } from '@/platform/log';
import type { CrewAlbumItem, CrewData, CursorPage, FeedData } from '@/records';
import { inCrew, mergeCrewPost, postIdentity, removeById, sameId } from '../merge';
import { pageAt, type Query, withPage } from '../paged';
import { markPost, type PostMark } from '../postMarks';
import { subscribeStore } from '../recordEvents';
import { type Answer, type RequestOptions, requestFamily } from '../requests';
import { rootOf } from '../rootOf';
import { albumWith } from './album';

/** The loaded lists of one crew; a list is undefined until its first page has arrived. */
type CrewContents = {
  /**
   * An empty list counts as loaded and still takes part in updates, unlike an undefined one.
   */
  feedList?: readonly FeedData[];
  /**
   * The id of a tile is the id of its post, which is why one post id is enough to update or remove
   * both.
   */
  albumList?: readonly CrewAlbumItem[];
  /** Addresses of the next pages, empty after the last. */
  feedNext?: string;
  /**
   * While this is set, the album has older pages to load, and `albumWith` won't append a post that
   * is older than all loaded tiles.
   */
  albumNext?: string;
  /** Whether the user was a member when last known. */
  isMember?: boolean;
};

/**
 * The functions for pins, likes and bookmarks are passed as this type, so `pin` and `mark` can
 * call any of them with a crew id, a post id and a config.
 */
type CrewPostRequest = typeof deleteCrewsCrewidBoardsBoardidLike;

/** The field names of each list and its next page. */
const contentLists = {
  feedList: ['feedNext', 'getCrewsCrewidBoardsNext'],
  albumList: ['albumNext', 'getCrewsCrewidAlbumsNext'],
} as const;

/** Posts and albums of crews. */
export const CrewPosts = types
  .model('CrewPosts', {
    isLoadingCrewFeed: false,
    isLoadingCrewAlbum: false,
    isLoadingCrewFeedDelete: false,
    isLoadingCrewFeedPin: false,
    isLoadingCrewFeedLike: false,
    isLoadingCrewFeedBookmark: false,
    /** Of the crew that was loaded last; `crewDetailFeedList` has each crew's own. */
    getCrewsCrewidBoardsNext: '',
    getCrewsCrewidAlbumsNext: '',
    /** By crew id. */
    crewDetailFeedList: types.frozen<Readonly<Record<number, CrewContents>>>({}),
  })
  .actions((self) => ({
    // Builds new objects because a frozen value must be replaced, not edited, for observers to
    // notice. Fields missing from `change` keep their value, but a field given as undefined
    // overwrites the old one. A crew without an entry gets one.
    changeContents(crewId: number, change: CrewContents) {
      const contents = { ...self.crewDetailFeedList[crewId], ...change };
      self.crewDetailFeedList = { ...self.crewDetailFeedList, [crewId]: contents };
    },
  }))
  .actions((self) => ({
    updateCrewFeedListItem(crewId?: number, post?: Partial<FeedData>) {
      log('updateCrewFeedListItem', crewId, post?.id);
      // Comparing with undefined keeps 0 usable as an id. A crew that has no entry is skipped, so
      // a post seen elsewhere doesn't create one.
      const contents = crewId !== undefined && self.crewDetailFeedList[crewId];
      if (!contents || !post) return;
      const { feedList, albumList, albumNext } = contents;
      // Spreading undefined adds nothing, so a list that hasn't loaded stays undefined and isn't
      // mistaken for an empty one.
      self.changeContents(crewId, {
        ...(feedList && { feedList: mergeCrewPost(feedList, post) }),
        ...(albumList && { albumList: albumWith(albumList, post, !albumNext) }),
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
    /** After leaving a crew, its posts for members disappear, except for the user's own. */
    updateMembership({ id = -1, is_crew_member: isMember }: Partial<CrewData>) {
      // Still the old entry after `changeContents` below, since that replaces objects instead of
      // editing them. The later check therefore sees the former membership.
      const last = self.crewDetailFeedList[id];
      // Skips events that don't mention membership, such as a new member count, and those that
      // repeat what is known.
      if (isMember === undefined || last?.isMember === isMember) return;
      // Stored even if no list of the crew has loaded yet, so a later departure is recognized.
      self.changeContents(id, { isMember });
      // Past this point the user has gone from member to non-member. Joining, or learning for the
      // first time that the user isn't a member, leaves the lists alone.
      if (!last?.isMember) return;
      const open = last.feedList?.filter(({ is_private, is_writer }) => !is_private || is_writer);
      // If the posts haven't loaded, `open` is undefined and every loaded picture goes. A picture
      // whose post is on a page not yet loaded goes too.
      self.changeContents(id, {
        feedList: open,
        // Album pictures don't say whether they are for members only, so only those of visible
        // posts stay.
        albumList: last.albumList?.filter((tile) => open?.some((post) => sameId(post.id, tile.id))),
      });
    },
  }))
  .actions((self) => ({
    afterAttach: () =>
      subscribeStore(
        self,
        {
          // The crew comes from the post itself; without one, `updateCrewFeedListItem` changes
          // nothing.
          post: (post) => post.type === 2 && self.updateCrewFeedListItem(post.crew?.id, post),
          postRemoved: (id, crewId = -1) => self.removeCrewFeedList(id, crewId),
          crew: self.updateMembership,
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

    // Makes both the pin and the unpin method. The key joins both ids, so post 42 of crew 7 has
    // "7/42". `is_pinned` also guards the tracking, which is skipped when unpinning.
    const pin =
      (is_pinned: boolean, name: string, send: CrewPostRequest) =>
      (crewId: number, postId: number, post: FeedData): Promise<Answer> =>
        pins.run((config) => send(crewId, postId, config), {
          name,
          key: `${crewId}/${postId}`,
          afterwards: [
            () =>
              rootOf(self).FeedStore.updateFeedListItem({
                ...postIdentity(inCrew(post, crewId, postId)),
                is_pinned,
              }),
            () =>
              is_pinned && trackEvent('pintolist_crewfeed', { crew_id: crewId, feed_id: postId }),
          ],
        });
    // Makes the four methods for likes and bookmarks. Those that remove a mark pass no `track`, so
    // they aren't tracked.
    const mark =
      (
        kind: PostMark,
        isOn: boolean,
        send: CrewPostRequest,
        track?: (crew_id: number, feed_id: number) => void,
      ) =>
      (crewId: number, postId: number, post: FeedData): Promise<Answer> =>
        markPost(self, {
          family: kind === 'like' ? likes : bookmarks,
          mark: kind,
          isOn,
          post: inCrew(post, crewId, postId),
          send: (config) => send(crewId, postId, config),
          expects: 200,
          track: () => track?.(crewId, postId),
        });

    /**
     * Adds a page to a list of its crew; pages of several crews can be open on top of each other.
     */
    const intoCrew = <Item>(
      crewId: number,
      list: keyof typeof contentLists,
      cursor?: string,
    ): RequestOptions<CursorPage<Item>> => {
      // For 'feedList' these are 'feedNext', in the crew's entry, and 'getCrewsCrewidBoardsNext',
      // on the store.
      const [next, lastNext] = contentLists[list];
      // The store's field is overwritten whichever crew is loading, so with two crews open it
      // belongs to the latest call. The crew's own address is written only if it has an entry, so
      // merely starting a first load doesn't create one.
      const setNext = (address: string) => {
        self[lastNext] = address;
        if (self.crewDetailFeedList[crewId]) self.changeContents(crewId, { [next]: address });
      };
      return {
        key: crewId,
        // A first page makes the old next address obsolete, so it is cleared. With a cursor it
        // stays until the answer is applied.
        prepare: () => {
          if (!cursor) setNext('');
        },
        apply: (page) => {
          // Read when the answer is applied, not when the request starts, so changes made to the
          // list in between are kept.
          const loaded = (self.crewDetailFeedList[crewId]?.[list] ?? []) as readonly Item[];
          self.changeContents(crewId, { [list]: withPage(loaded, page, cursor) });
          // Must follow `changeContents`: on a crew's first page the entry doesn't exist before
          // it, and `setNext` would then skip the crew's own address. A page without `next` sets
          // it to empty, which marks the last page.
          setNext(page?.next ?? '');
        },
      };
    };

    return {
      /** Each crew loads independently, since another one may be open below. */
      getCrewsCrewidBoardsAsync: (
        crewId: number,
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<FeedData>>> =>
        posts.run(
          pageAt((config) => getCrewsCrewidBoards(crewId, config), params, cursor),
          intoCrew(crewId, 'feedList', cursor),
        ),
      getCrewsCrewidAlbumsAsync: (
        crewId: number,
        params?: Query,
        cursor?: string,
      ): Promise<Answer<CursorPage<CrewAlbumItem>>> =>
        albums.run(
          pageAt((config) => getCrewsCrewidAlbums(crewId, config), params, cursor),
          intoCrew(crewId, 'albumList', cursor),
        ),

      // Passes both ids to `FeedStore` and leaves the lists here untouched itself.
      deleteCrewsCrewidBoardsBoardidAsync: (crewId: number, postId: number): Promise<Answer> =>
        postDeletions.run(
          (config) => acceptMissing(deleteCrewsCrewidBoardsBoardid(crewId, postId, config)),
          {
            key: `${crewId}/${postId}`,
            expects: 204,
            afterwards: [
              () => rootOf(self).FeedStore.removeFeedList(postId, crewId),
              // Owners can delete other members' posts, so the user's counters come from the
              // service.
              () => rootOf(self).AuthStore.renewUserInfo(),
            ],
          },
        ),

      postCrewsCrewidBoardsBoardidPinAsync: pin(
        true,
        'postCrewsCrewidBoardsBoardidPin',
        postCrewsCrewidBoardsBoardidPin,
      ),
      deleteCrewsCrewidBoardsBoardidPinAsync: pin(
        false,
        'deleteCrewsCrewidBoardsBoardidPin',
        deleteCrewsCrewidBoardsBoardidPin,
      ),
      postCrewsCrewidBoardsBoardidLikeAsync: mark(
        'like',
        true,
        postCrewsCrewidBoardsBoardidLike,
        (crew_id, feed_id) => trackEvent('like_crewfeed', { crew_id, feed_id }),
      ),
      deleteCrewsCrewidBoardsBoardidLikeAsync: mark(
        'like',
        false,
        deleteCrewsCrewidBoardsBoardidLike,
      ),
      postCrewsCrewidBoardsBoardidInterestAsync: mark(
        'bookmark',
        true,
        postCrewsCrewidBoardsBoardidInterest,
        (_, feed_id) => trackEvent('pinned_crewfeed', { feed_id }),
      ),
      deleteCrewsCrewidBoardsBoardidInterestAsync: mark(
        'bookmark',
        false,
        deleteCrewsCrewidBoardsBoardidInterest,
      ),

      /** Cancels the requests of one crew, or of all. */
      getCrewsCrewidBoardsAsyncCancel: (crewId?: number) => posts.cancel(ofCrew(crewId)),
      getCrewsCrewidAlbumsAsyncCancel: (crewId?: number) => albums.cancel(ofCrew(crewId)),
      deleteCrewsCrewidBoardsBoardidAsyncCancel: () => postDeletions.cancel(),
      // Covers pinning and unpinning, as both run in `pins`. The cancel methods for likes and
      // bookmarks work the same way.
      requestCrewsCrewidBoardsBoardidPinAsyncCancel: () => pins.cancel(),
      requestCrewsCrewidBoardsBoardidLikeAsyncCancel: () => likes.cancel(),
      requestCrewsCrewidBoardsBoardidInterestAsyncCancel: () => bookmarks.cancel(),
      // `CrewStore` calls this from `clearAllCrewFeedRequest`, so a new family must be added to
      // this array to be cancelled on a reset.
      clearCrewPostRequest() {
        for (const family of [posts, albums, postDeletions, pins, likes, bookmarks]) {
          family.cancel();
        }
      },
    };
  });

/**
 * Selects requests by key. `ofCrew(7)` matches the number 7 that `intoCrew` sets, but not "7/42",
 * so it suits the page requests and not those for single posts. Without an id every key matches,
 * while 0 is treated as an ordinary id.
 */
const ofCrew = (crewId?: number) => (key: string | number) =>
  crewId === undefined || key === crewId;
