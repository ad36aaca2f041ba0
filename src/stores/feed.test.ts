/*
 * Checks that a change to a post reaches the copies held by several stores, together with the
 * user's counters, the map and tracking. fillLists puts the same two posts into each of the tested
 * lists, and `everywhere` reads them all, so one expectation covers every list. The two posts
 * share the number 40, one as its id and one as its number within a crew, which shows up any
 * mix-up between them. Each test starts with a reset service and a newly signed-in store.
 */
import { applySnapshot, getSnapshot } from 'mobx-state-tree';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import * as tracking from '@/foundation/tracking/tracking';
import type { FeedData } from '@/records';
import { type Service, startService } from '../../service/testing';
import { signedInStore } from '../../test/signedInStore';
import type { RootStore } from './root';

let service: Service;
let root: RootStore;
let store: RootStore['FeedStore'];

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  root = signedInStore(service);
  store = root.FeedStore;
});

const listsOfPosts = {
  FeedStore: ['feedList'],
  HomeStore: ['homeFeedList'],
  SearchStore: ['searchTotalFeedList', 'searchFeedList', 'searchFeedPopularList'],
  UserStore: ['createFeedList', 'joinFeedList', 'likeFeedList', 'bookmarkFeedList'],
} as const;

/** Post 40 of the community, and a crew's post with the same number in its crew. */
async function fillLists(): Promise<{ post: FeedData; crewPost: FeedData; crewId: number }> {
  // The page is large so that both posts arrive in a single response.
  const answer = await store.getBoardsFilteringAsync({ page_size: 500 });
  const post = answer?.data.results.find(({ id }) => id === 40);
  // A crew post has an id of its own besides crew_board_id, its number within the crew.
  const crewPost = answer?.data.results.find(({ crew_board_id }) => crew_board_id === 40);
  const crewId = crewPost?.crew?.id;
  // Stops here if the service lacks the posts, instead of failing later with a confusing
  // difference.
  if (!post || !crewPost || !crewId) throw new Error('The posts are missing');
  // The rest of the snapshot is kept, so the sign-in and the user's counters survive when the
  // lists are replaced.
  const snapshot = getSnapshot(root);
  const filled = Object.entries(listsOfPosts).map(([name, lists]) => [
    name,
    {
      ...snapshot[name as keyof typeof listsOfPosts],
      ...Object.fromEntries(lists.map((list) => [list, [post, crewPost]])),
    },
  ]);
  applySnapshot(root, { ...snapshot, ...Object.fromEntries(filled) });
  return { post, crewPost, crewId };
}

/** Reads something from each of these lists, by the list's name. */
const everywhere = <Shown>(show: (list: readonly FeedData[]) => Shown): Record<string, Shown> =>
  Object.fromEntries(
    Object.entries(listsOfPosts).flatMap(([name, lists]) => {
      // The cast is needed because the list names differ from store to store, and TypeScript can't
      // index their union by a plain string.
      const held = root[name as keyof typeof listsOfPosts] as unknown as Record<string, FeedData[]>;
      return lists.map((list) => [list, show(held[list] ?? [])]);
    }),
  );
/**
 * Builds the expected side of a comparison: the same value under each list's name.
 */
const inEach = <Shown>(shown: Shown) => everywhere(() => shown);
const ids = (list: readonly FeedData[]) => list.map(({ id }) => id);
/**
 * The signed-in user's counters, in the order posts, likes, bookmarks.
 */
const mine = () => {
  const { board_count, liked_board_count, interested_board_count } = root.AuthStore.userInfo ?? {};
  return [board_count, liked_board_count, interested_board_count];
};

describe('a change of a post', () => {
  it('reaches the post in every list, but no crew post with the same number', async () => {
    const { post, crewPost } = await fillLists();
    const [, liked = 0] = mine();
    const track = vi.spyOn(tracking, 'trackEvent');
    await store.postBoardsBoardidLikeAsync(post);
    const like_count = (post.like_count ?? 0) + 1;
    // The first row is the community post. Comparing the full object also shows that no other
    // field changed.
    expect(everywhere(([first]) => first)).toEqual(inEach({ ...post, is_like: true, like_count }));
    expect(everywhere((list) => list[1])).toEqual(inEach(crewPost));
    expect(mine()[1]).toBe(liked + 1);
    // Compares all calls, so a second event for the same like would fail too.
    expect(track.mock.calls).toEqual([['like_feed', { feed_id: 40 }]]);

    // The post is passed with a count of 0, and the row must end at 0, not at -1.
    await store.deleteBoardsBoardidLikeAsync({ ...post, like_count: 0 });
    expect(store.feedList[0]).toMatchObject({ is_like: false, like_count: 0 });
    // The user's own list of likes loses the post, while other lists just update its row.
    expect(ids(root.UserStore.likeFeedList)).toEqual([crewPost.id]);
    expect(mine()[1]).toBe(liked);
  });

  it('keeps other changes made during the request', async () => {
    const { post, crewPost, crewId } = await fillLists();
    const plain = { is_like: false, is_interest: false };
    const { CrewStore } = root;
    // The four requests overlap, and each is given a post with both marks off. If an answer wrote
    // that whole post back, it would undo the mark set by the other request on the same row.
    await Promise.all([
      store.postBoardsBoardidLikeAsync({ ...post, ...plain }),
      store.postBoardsBoardidInterestAsync({ ...post, ...plain }),
      CrewStore.postCrewsCrewidBoardsBoardidLikeAsync(crewId, 40, { ...crewPost, ...plain }),
      CrewStore.postCrewsCrewidBoardsBoardidInterestAsync(crewId, 40, { ...crewPost, ...plain }),
    ]);
    const marked = { is_like: true, is_interest: true };
    expect(store.feedList).toMatchObject([marked, marked]);
  });

  it("made in a crew reaches only the crew's post, which keeps its ids", async () => {
    const { post, crewPost, crewId } = await fillLists();
    // As the post names a crew, 40 is its number there and not its id. The match has to go through
    // crew_board_id, and the row must keep its own id.
    const edited = { id: 40, type: 2, crew: { id: crewId }, content: '새 글' };
    store.updateFeedListItem(edited);
    expect(everywhere((list) => list[0])).toEqual(inEach(post));
    expect(everywhere((list) => list[1])).toMatchObject(
      inEach({ id: crewPost.id, crew_board_id: 40, content: '새 글' }),
    );
  });

  it("adds a bookmark at the top of the user's own list, and removes it again", async () => {
    const { post, crewPost } = await fillLists();
    const count = mine()[2] ?? 0;
    // fillLists put the post into the bookmarks, so it's taken out first to see it added. This
    // changes the list and not the counter, which is why one more than the earlier count is
    // expected below.
    root.UserStore.removeBookmarkFeedList(40);
    await store.postBoardsBoardidInterestAsync({ ...post, is_interest: false });
    expect(root.UserStore.bookmarkFeedList).toEqual([{ ...post, is_interest: true }, crewPost]);
    expect(mine()[2]).toBe(count + 1);
    await store.deleteBoardsBoardidInterestAsync(post);
    expect(root.UserStore.bookmarkFeedList).toEqual([crewPost]);
    expect(store.feedList[0]).toMatchObject({ is_interest: false });
    expect(mine()[2]).toBe(count);
  });

  // Even 200 counts as unexpected: the status has to be the one the request is meant to return,
  // not just any success.
  it.each([200, 403, 500])('is not applied after the unexpected status %j', async (status) => {
    const { post } = await fillLists();
    const before = getSnapshot(root);
    for (const method of ['POST', 'DELETE']) service.next(`${method} *`, { status, times: 4 });
    for (const change of [
      store.postBoardsBoardidLikeAsync,
      store.deleteBoardsBoardidInterestAsync,
      store.deleteBoardsBoardidAsync,
      () => store.postBoardsBoardidBlockAsync(post.id),
    ]) {
      // An unexpected answer may resolve or reject. Taking the response out of the error lets both
      // cases be checked the same way.
      const answer = await change(post).catch(({ response }) => response);
      expect(answer.status).toBe(status);
    }
    // Compares the state of all stores, so a changed counter or a loading flag left on would fail
    // as well.
    expect(getSnapshot(root)).toEqual(before);
  });
});

describe('a removed post', () => {
  // Tells for each post whether the map has a marker with its id, which for a crew post is its own
  // id and not 40.
  const isMarked = (...posts: FeedData[]) =>
    posts.map(({ id }) => store.feedLocationList.some(({ board_id }) => board_id === id));

  // Both rows remove number 40. The crew's id, given in the second row only, decides which of the
  // two posts is meant.
  it.each([
    ['hidden', () => store.postBoardsBoardidBlockAsync(40), 'post'],
    ['deleted in its crew', (crewId: number) => store.removeFeedList(40, crewId), 'crewPost'],
  ] as const)('because it was %s leaves every list and the map', async (_, remove, gone) => {
    const { crewId, ...both } = await fillLists();
    const left = gone === 'post' ? both.crewPost : both.post;
    await store.getBoardLocationsAsync({ page_size: 500 });
    // Both markers must be there beforehand, or their absence afterwards would prove nothing.
    expect(isMarked(left, both[gone])).toEqual([true, true]);
    await remove(crewId);
    expect(everywhere(ids)).toEqual(inEach([left.id]));
    expect(isMarked(left, both[gone])).toEqual([true, false]);
  });

  it("lowers the user's counter when it was the user's own, also for the next one", async () => {
    await root.UserStore.getMyFeedAsync('create', { page_size: 100 });
    const posts = root.UserStore.createFeedList.filter(({ type }) => type === 1).slice(0, 2);
    const count = mine()[0] ?? 0;
    const tag = vi.spyOn(tracking, 'oneSignalSendTag');
    // Both deletions run at once, so each has to lower the current counter. If both started from
    // the count read at the beginning, 5 would become 4 instead of 3.
    await Promise.all(posts.map(store.deleteBoardsBoardidAsync));
    for (const { id } of posts) expect(ids(root.UserStore.createFeedList)).not.toContain(id);
    expect(mine()[0]).toBe(count - 2);
    expect(tag).toHaveBeenCalledWith('upload_second', count - 2);
  });
});

it('shows list and map of the last filter when responses arrive out of order', async () => {
  // The first two answers are held back, so they would arrive after the newer ones.
  service.next('GET *', { delay: 500, times: 2 });
  const old = [store.getBoardsAsync({ page_size: 2 }), store.getBoardLocationsAsync()];
  // Both old requests must have reached the service before they are cancelled, so that the delays
  // are spent on them and not on the new ones.
  await vi.waitFor(() => expect(service.requests('GET *')).toHaveLength(2));
  store.getBoardsAsyncCancel();
  store.getBoardLocationsAsyncCancel();
  const current = [store.getBoardsAsync({ page_size: 3 }), store.getBoardLocationsAsync()];
  expect(await Promise.allSettled(old)).toMatchObject([
    { reason: { message: 'canceled' } },
    { reason: { message: 'canceled' } },
  ]);
  // The end of the cancelled requests must not switch off the flags, which now belong to the
  // requests still running.
  expect(store).toMatchObject({ isLoadingFeed: true, isLoadingFeedLocation: true });
  await Promise.all(current);
  expect(store.feedList).toHaveLength(3);
  expect(store.feedLocationList).toHaveLength(30);

  // A row that changes while the next page is loading keeps its change.
  const shown = store.feedList;
  const edited = { ...(shown[0] as FeedData), content: '고침' };
  // Started before the edit and awaited after it, so the row changes while the page is on its way.
  // The new rows must be added to the list as it is on arrival, not to the one seen at the start.
  const next = store.getBoardsAsync(undefined, store.getBoardsNext);
  store.updateFeedListItem(edited);
  const page = await next;
  expect(store.feedList).toEqual([edited, ...shown.slice(1), ...(page?.data.results ?? [])]);
});
