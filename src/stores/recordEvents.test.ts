/*
 * Checks that record events reach the lists that hold a record, both in the stores and in a
 * PagedList kept by a screen. Actions on the stores publish the events, and the tests then compare
 * the rows on both sides. Responses that are held back at the service put events before or after
 * the sending of a request, which decides whether they are applied to its page. Each test gets a
 * new state tree, and with it a bus of its own.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { getBoards } from '@/api/boards';
import type { FeedData } from '@/records';
import { type Service, startService } from '../../service/testing';
import { signedInStore } from '../../test/signedInStore';
import { keepUpdated, subscribe } from './recordEvents';
import type { RootStore } from './root';
import { PagedList } from './usePagedList';

let service: Service;
let root: RootStore;

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  root = signedInStore(service);
});

/** A list of posts held by an open screen. */
async function heldPosts() {
  // Reads the endpoint directly, so the rows belong to this list and not to FeedStore; only the
  // subscription below keeps them current.
  const list = new PagedList<FeedData>({ name: 'getBoards', read: getBoards });
  await list.load();
  const close = keepUpdated<FeedData>(root, 'post', (edit) => list.change(edit));
  return { list, close };
}

it('apply a like, an edit and a removal to a list that a screen holds', async () => {
  const { list, close } = await heldPosts();
  const [post, second, third] = list.items as [FeedData, FeedData, FeedData];
  const { total = 0 } = list;
  // The passed count of 4 is the starting point, so the like makes it 5 whatever the service had
  // sent.
  await root.FeedStore.postBoardsBoardidLikeAsync({ ...post, like_count: 4 });
  root.FeedStore.updateFeedListItem({ id: second.id, type: second.type, content: '고침' });
  root.FeedStore.removeFeedList(third.id);
  expect(list.items[0]).toMatchObject({ id: post.id, is_like: true, like_count: 5 });
  expect(list.items[1]).toMatchObject({ id: second.id, content: '고침' });
  expect(list.items).toHaveLength(29);
  expect(list.total).toBe(total - 1);

  close();
  // After close() the list no longer listens, so the removed post stays in it.
  root.FeedStore.removeFeedList(post.id);
  expect(list.items[0]?.id).toBe(post.id);
});

it('are applied again to a page that was requested before them', async () => {
  const { list, close } = await heldPosts();
  const { FeedStore } = root;
  await FeedStore.getBoardsAsync({ page_size: 30 });
  const [post, gone] = list.items as [FeedData, FeedData];
  service.next('GET /v3/boards', { hold: true, times: 2 });
  const pages = [list.refresh(), FeedStore.getBoardsAsync({ page_size: 30 })];
  // Two requests were made before, one by heldPosts and one by the store; reaching four means that
  // both held ones have arrived and the events below come after their sending.
  await vi.waitFor(() => expect(service.requests('GET /v3/boards')).toHaveLength(4));
  FeedStore.updateFeedListItem({ ...post, content: '고침' });
  FeedStore.removeFeedList(gone.id);
  await service.release();
  await Promise.all(pages);
  for (const items of [list.items, FeedStore.feedList]) {
    // The held responses still contain the removed post, so 29 of 30 rows shows that the removal
    // was repeated on the new page.
    expect(items).toHaveLength(29);
    expect(items[0]).toMatchObject({ id: post.id, content: '고침' });
  }
  close();
});

it('are not applied to a page that was requested after them', async () => {
  const { FeedStore } = root;
  await FeedStore.getBoardsAsync({ page_size: 30 });
  const [post, other] = FeedStore.feedList as [FeedData, FeedData];
  FeedStore.updateFeedListItem({ ...post, like_count: 5 });
  // The service has another count by now.
  service.next('GET /v3/boards', { hold: true });
  const page = FeedStore.getBoardsAsync({ page_size: 30 });
  await vi.waitFor(() => expect(service.requests('GET /v3/boards')).toHaveLength(2));
  // Published while the page is on its way, so it is repeated on the response and 7 stays. The
  // count of 5 was published before the request, so there the page's own count wins.
  FeedStore.updateFeedListItem({ ...other, like_count: 7 });
  await service.release();
  await page;
  expect(FeedStore.feedList[0]?.like_count).toBe(post.like_count);
  expect(FeedStore.feedList[1]?.like_count).toBe(7);
});

it('stay within their state tree, and reach all subscribers even if one fails', () => {
  const mine = vi.fn();
  const foreign = vi.fn();
  // Listeners are called in the order of subscribing, so the one that throws comes before `mine`
  // and would block it if errors weren't isolated.
  subscribe(root, {
    productRemoved: () => {
      throw new Error('out of order');
    },
  });
  // Subscribing through a child store gives the same bus, because the bus is looked up by the root
  // of the tree. The second signed-in store below is another root and hears nothing.
  subscribe(root.HomeStore, { productRemoved: mine });
  subscribe(signedInStore(service), { productRemoved: foreign });
  root.ProductStore.removeProductList(7);
  expect(mine).toHaveBeenCalledExactlyOnceWith(7);
  expect(foreign).not.toHaveBeenCalled();
});

describe('embedded members and crews', () => {
  const writerIn = (posts: readonly FeedData[], id?: number) =>
    posts.find(({ writer }) => writer?.id === id)?.writer;

  it("get the user's new name and picture", async () => {
    // The user has id 1. The writer has to change before the lists load, as both take their rows
    // from the service.
    const own = service.world.posts.at(-1);
    if (own) own.writerId = 1;
    const { list, close } = await heldPosts();
    await root.FeedStore.getBoardsAsync();
    const image = { id: 5, url: 'new.jpg' };
    root.AuthStore.changeUserInfo(() => ({ nickname: '눈길', image }));
    for (const posts of [list.items, root.FeedStore.feedList]) {
      expect(writerIn(posts, 1)).toMatchObject({ id: 1, nickname: '눈길', image });
    }
    close();
  });

  it('remove the records of a member whom the user blocks', async () => {
    const { list, close } = await heldPosts();
    const { FeedStore, UserStore } = root;
    const somebody = list.items[0]?.writer?.id ?? 0;
    // Following the writer first puts them in followingList too, so the block has to clear three
    // lists.
    await UserStore.postAccountsUsersUseridFollowAsync(somebody, '');
    await Promise.all([FeedStore.getBoardsAsync(), UserStore.getMyFollowAsync(1)]);
    const shown = () => [
      ...[...list.items, ...FeedStore.feedList].map(({ writer }) => writer?.id),
      ...UserStore.followingList.map(({ id }) => id),
    ];
    // Guards the check after the block, which would also pass if the member had never been shown.
    // One row in each of the three lists already makes 3.
    expect(shown().filter((id) => id === somebody).length).toBeGreaterThan(2);
    UserStore.onUserBlocked(somebody);
    expect(shown()).not.toContain(somebody);
    close();
  });

  it("get a crew's new title, and disappear with the crew, the user's own posts last", async () => {
    const { list, close } = await heldPosts();
    const { CrewStore } = root;
    // The empty array is flattened away, so posts outside crew 7 leave no entry.
    const ofCrew = () => list.items.flatMap(({ crew, content }) => (crew?.id === 7 ? content : []));
    const post = (content: string, writerId: number, is_private: boolean): FeedData => ({
      ...{ id: writerId, type: 2, crew: { id: 7 } },
      ...{ content, is_private, writer: { id: writerId, nickname: '' } },
    });
    // The three posts differ in writer and privacy, and the steps below shrink this same list, so
    // their order matters: the mildest loss of access comes first.
    list.change(() => [post('own', 1, true), post('private', 2, true), post('public', 3, false)]);
    CrewStore.updateCrewListItem({ id: 7, title: '새벽 산행' });
    expect(list.items[0]?.crew?.title).toBe('새벽 산행');
    // Leaving the crew hides only the private post of somebody else; the user's own private post
    // and the public one stay.
    CrewStore.updateCrewListItem({ id: 7, is_crew_member: false });
    expect(ofCrew()).toEqual(['own', 'public']);
    // Being barred also takes the public post of another member, but not the user's own.
    CrewStore.removeCrewList(7, true);
    expect(ofCrew()).toEqual(['own']);
    // Without the second argument the crew itself is gone, and the user's own post goes with it.
    CrewStore.removeCrewList(7);
    expect(ofCrew()).toEqual([]);
    close();
  });
});
