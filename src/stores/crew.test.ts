import { getSnapshot } from 'mobx-state-tree';
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { readSaved } from '@/foundation/saved';
import { STORAGE_KEY_JOINED_CREW_CHAT_HISTORY } from '@/foundation/storageKeys';
import * as tracking from '@/foundation/tracking/tracking';
import type { CrewData, FeedData } from '@/records';
import { type Service, startService } from '../../service/testing';
import { signedInStore } from '../../test/signedInStore';
import { albumWith } from './crew/album';
import type { RootStore } from './root';

let service: Service;
let root: RootStore;
let store: RootStore['CrewStore'];

beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());
beforeEach(() => {
  service.reset();
  root = signedInStore(service);
  store = root.CrewStore;
});

const ids = (list: readonly { id: number }[] = []) => list.map(({ id }) => id);
const contents = (crewId: number) => store.crewDetailFeedList[crewId];

describe('the posts of two crews, one opened above the other', () => {
  /** A crew other than the first that has some posts too. */
  const otherCrew = () => {
    const counts = new Map<number, number>();
    for (const { crewId = 1, is_private } of service.world.posts) {
      if (!is_private) counts.set(crewId, (counts.get(crewId) ?? 0) + 1);
    }
    const found = [...counts].find(([crewId, count]) => crewId !== 1 && count > 2);
    return found?.[0] ?? -1;
  };

  it('load in parallel, and each continues at its own next page', async () => {
    const other = otherCrew();
    service.next('GET /v3/crews/1/boards', { delay: 40 });
    const [first, second] = await Promise.all([
      store.getCrewsCrewidBoardsAsync(1, { page_size: 2 }),
      store.getCrewsCrewidBoardsAsync(other, { page_size: 1 }),
      store.getCrewsCrewidAlbumsAsync(1, { page_size: 4 }),
    ]);
    expect(contents(1)?.albumList).toHaveLength(4);
    const next = await store.getCrewsCrewidBoardsAsync(1, undefined, contents(1)?.feedNext);
    expect(next?.data.results).toHaveLength(2);
    const found = [...(first?.data.results ?? []), ...(next?.data.results ?? [])];
    expect(contents(1)?.feedList).toEqual(found);
    expect(contents(other)).toEqual({
      feedList: second?.data.results,
      feedNext: second?.data.next,
    });
  });

  it('are cancelled separately', async () => {
    const other = otherCrew();
    const old = store.getCrewsCrewidBoardsAsync(1, { page_size: 2 });
    const above = store.getCrewsCrewidBoardsAsync(other, { page_size: 1 });
    expect(await store.getCrewsCrewidBoardsAsync(1)).toBeUndefined();
    store.getCrewsCrewidBoardsAsyncCancel(1);
    const anew = store.getCrewsCrewidBoardsAsync(1, { page_size: 3 });
    await expect(old).rejects.toThrow('canceled');
    await Promise.all([above, anew]);
    expect(contents(1)?.feedList).toHaveLength(3);
    expect(contents(other)?.feedList).toHaveLength(1);
  });

  it('have no next page after a failed refresh', async () => {
    service.next('GET *', { status: 500 });
    await expect(store.getCrewsCrewidBoardsAsync(1)).rejects.toThrow();
    expect(contents(1)).toBeUndefined();
    await store.getCrewsCrewidBoardsAsync(1, { page_size: 2 });
    const { feedList } = contents(1) ?? {};
    service.next('GET *', { status: 500 });
    await expect(store.getCrewsCrewidBoardsAsync(1)).rejects.toThrow();
    expect(contents(1)).toEqual({ feedList, feedNext: '' });
  });
});

describe("a crew's post", () => {
  /**
   * Loads a crew's post both in its crew's list and in the community's, beside a post with the same
   * number.
   */
  async function load() {
    await root.FeedStore.getBoardsAsync({ page_size: 500 });
    await Promise.all([
      store.getCrewsCrewidBoardsAsync(1, { page_size: 100 }),
      store.getCrewsCrewidAlbumsAsync(1, { page_size: 100 }),
    ]);
    const isCommunity = ({ id }: FeedData) =>
      root.FeedStore.feedList.some((each) => each.id === id && each.type === 1);
    const post = contents(1)?.feedList?.find(isCommunity) as FeedData;
    // Only a crew's owner can pin posts.
    const crew = service.world.crews.find(({ id }) => id === 1);
    if (crew) crew.ownerId = 1;
    const { feedList } = root.FeedStore;
    return {
      post,
      twin: feedList.find(({ id }) => id === post.id),
      inCommunity: () =>
        root.FeedStore.feedList.find(({ crew_board_id }) => crew_board_id === post.id),
      inCrew: () => contents(1)?.feedList?.find(({ id }) => id === post.id),
      inAlbum: () => contents(1)?.albumList?.find(({ id }) => id === post.id),
    };
  }

  it.each([
    ['Pin', 'is_pinned', undefined, 'pintolist_crewfeed', { crew_id: 1 }],
    ['Like', 'is_like', 'liked_board_count', 'like_crewfeed', { crew_id: 1 }],
    ['Interest', 'is_interest', 'interested_board_count', 'pinned_crewfeed', {}],
  ] as const)(
    'shows its %s in the crew and in the community',
    async (name, field, counter, event, more) => {
      const { post, twin, inCommunity, inCrew, inAlbum } = await load();
      const before = inCommunity();
      const count = () => (counter ? (root.AuthStore.userInfo?.[counter] ?? 0) : 0);
      const atStart = count();
      const countAtEvent = vi.fn();
      vi.spyOn(tracking, 'trackEvent').mockImplementation((...args) => {
        countAtEvent(...args, count());
      });

      await store[`postCrewsCrewidBoardsBoardid${name}Async`](1, post.id, post);
      expect(inCrew()).toMatchObject({ id: post.id, [field]: true });
      expect(inCommunity()).toMatchObject({ id: before?.id, type: 2, [field]: true });
      expect(inAlbum()).toMatchObject({ id: post.id, is_writer: post.is_writer });
      expect(root.FeedStore.feedList).toContain(twin);
      const now = atStart + (counter ? 1 : 0);
      expect(countAtEvent.mock.calls).toEqual([[event, { ...more, feed_id: post.id }, now]]);

      // The community lists the post under another id.
      const card = inCommunity() as FeedData;
      await store[`deleteCrewsCrewidBoardsBoardid${name}Async`](1, post.id, card);
      expect(inCrew()).toMatchObject({ id: post.id, [field]: false });
      expect(inCommunity()).toMatchObject({ id: before?.id, [field]: false });
      expect(root.UserStore.bookmarkFeedList).toEqual([]);
      expect(count()).toBe(atStart);
    },
  );

  it('appears in the album with its first picture, as long as it has one', async () => {
    const { post, inAlbum } = await load();
    const tile = inAlbum();
    const change = (fields: Partial<FeedData>) =>
      root.FeedStore.updateFeedListItem({ id: post.id, type: 2, crew: { id: 1 }, ...fields });
    change({ content: '고침' });
    expect(inAlbum()).toEqual(tile);
    const cover = { media_type: 0, image: { url: 'new' } } as const;
    change({ medias: [cover] });
    expect(inAlbum()).toMatchObject({ media: cover, image: cover.image });
    change({ images: [] });
    expect(inAlbum()).toMatchObject({ media: cover, image: cover.image });
    const before = ids(contents(1)?.albumList);
    change({ medias: [] });
    expect(inAlbum()).toBeUndefined();
    change({ medias: [cover] });
    expect(ids(contents(1)?.albumList)).toEqual(before);
  });

  const mediaOf = (url: string) => ({ media_type: 0, image: { url } }) as const;
  it.each<[string, Partial<FeedData>, string[]]>([
    ['stay', { medias: ['one', 'two', 'three'].map(mediaOf) }, ['one', 'two', 'three']],
    ['lose one', { medias: ['one', 'three'].map(mediaOf) }, ['one', 'three']],
    ['are all removed', { medias: undefined }, []],
    ["aren't part of the change", { is_like: true }, ['one', 'two', 'three']],
  ])('keeps its tiles right in an album that lists all pictures, if they %s', (_, change, left) => {
    const tiles = ['one', 'two', 'three'].map((url) => ({ id: 7, media: mediaOf(url) }));
    const album = albumWith(tiles, { id: 7, ...change }, true);
    expect(album.map(({ media }) => media?.image.url)).toEqual(left);
  });

  it('keeps its picture in the album if it is an older post, without `medias`', () => {
    const album = [{ id: 7, image: { url: 'one' } }];
    expect(albumWith(album, { id: 7, medias: undefined }, true)).toMatchObject(album);
    const changed = albumWith(album, { id: 7, medias: [], images: [{ url: 'two' }] }, true);
    expect(changed).toMatchObject([{ id: 7, image: { url: 'two' } }]);
    expect(albumWith(album, { id: 7, medias: [] }, true)).toEqual([]);
  });

  it('disappears from crew and community when it is deleted', async () => {
    const { post, twin, inCommunity, inCrew, inAlbum } = await load();
    await store.deleteCrewsCrewidBoardsBoardidAsync(1, post.id);
    expect([inCommunity(), inCrew(), inAlbum()]).toEqual([undefined, undefined, undefined]);
    expect(root.FeedStore.feedList).toContain(twin);
  });

  it.each([201, 500])("doesn't change after the unexpected status %j", async (status) => {
    const { post } = await load();
    const before = getSnapshot(root);
    service.next('POST *', { status, times: 2 });
    await store.postCrewsCrewidBoardsBoardidLikeAsync(1, post.id, post).catch(() => undefined);
    expect(getSnapshot(root)).toEqual(before);
  });
});

it('disappears for users outside the crew if it is for members only', async () => {
  const { FeedStore } = root;
  const { world } = service;
  world.crews.find(({ id }) => id === 1)?.members.add(1);
  const [hidden, open, own] = world.posts.filter(({ crewId }) => crewId === 1).slice(-3);
  Object.assign(hidden ?? {}, { is_private: true, writerId: 2 });
  Object.assign(own ?? {}, { is_private: true, writerId: 1 });
  Object.assign(open ?? {}, { is_private: false });
  store.updateCrewListItem({ id: 1, is_crew_member: true });
  await Promise.all([
    store.getCrewsCrewidBoardsAsync(1, { page_size: 100 }),
    store.getCrewsCrewidAlbumsAsync(1, { page_size: 100 }),
    FeedStore.getBoardsAsync({ page_size: 100 }),
  ]);
  const shown = (post = hidden) => [
    ids(contents(1)?.feedList).includes(post?.crew_board_id ?? -1),
    ids(contents(1)?.albumList).includes(post?.crew_board_id ?? -1),
    ids(FeedStore.feedList).includes(post?.id ?? -1),
  ];
  expect(shown()).toEqual([true, true, true]);
  store.updateCrewListItem({ id: 1, is_crew_member: false });
  expect(shown()).toEqual([false, false, false]);
  expect(shown(open)).toEqual([true, true, true]);
  expect(shown(own)).toEqual([true, true, true]);
});

describe('a crew', () => {
  const load = async () => {
    await Promise.all([
      store.getCrewsAsync({ page_size: 100 }),
      store.getCrewLocationsAsync({ page_size: 100 }),
      root.HomeStore.getHomeModulesPopularCrewsAsync(),
      root.SearchStore.getSearchesCrewsAsync({ page_size: 100 }),
    ]);
    await root.UserStore.getMyCrewAsync('create', { page_size: 100 });
    await root.UserStore.getMyCrewAsync('join', { page_size: 100 });
  };
  const everywhere = (crewId: number) =>
    [
      store.crewList,
      root.HomeStore.homePopularCrewList,
      root.SearchStore.searchCrewList,
      root.UserStore.createCrewList,
      root.UserStore.joinCrewList,
    ].map((list) => list.find(({ id }) => id === crewId));

  it('is updated in every list after joining or leaving, and keeps its picture', async () => {
    service.world.crews.at(-1)?.members.add(1);
    await load();
    const crew = root.HomeStore.homePopularCrewList[0] as CrewData;
    expect(ids(root.UserStore.joinCrewList)).toContain(crew.id);
    const count = root.AuthStore.userInfo?.join_crew_count ?? 0;
    await store.postCrewsCrewidLeaveAsync({ id: crew.id, title: crew.title, member_count: 0 });
    const [inList, inHome, inSearch, , amongJoined] = everywhere(crew.id);
    for (const shown of [inList, inHome, inSearch]) {
      expect(shown).toMatchObject({ is_crew_member: false, member_count: 0 });
    }
    expect(inHome?.image).toEqual(crew.image);
    expect(amongJoined).toBeUndefined();
    expect(root.AuthStore.userInfo?.join_crew_count).toBe(count - 1);
    // The title may be older than the one that the lists show.
    store.onCrewJoined({ ...crew, title: 'old', member_count: 5 }, 'crewmain');
    expect(everywhere(crew.id)[0]).toEqual({ ...inList, is_crew_member: true, member_count: 6 });
    expect(root.AuthStore.userInfo?.join_crew_count).toBe(count);
    // A chat doesn't know how many members its crew has.
    store.onCrewJoined({ id: crew.id }, 'crewchat');
    const { size } = service.world.crews.find(({ id }) => id === crew.id)?.members ?? new Set();
    await vi.waitFor(() => expect(everywhere(crew.id)[0]?.member_count).toBe(size));
  });

  it.each([
    ['deleted', { delay: 0 }],
    ['deleted without an answer', { isDone: true }],
    ['gone already', { status: 404 }],
  ])('disappears from all lists and the map after it was %s', async (_, fault) => {
    await load();
    service.next('DELETE *', fault);
    const crewId = root.UserStore.createCrewList[0]?.id ?? -1;
    const count = root.AuthStore.userInfo?.create_crew_count ?? 0;
    expect(await store.deleteCrewsCrewidAsync(crewId)).toMatchObject({ status: 204 });
    expect(everywhere(crewId).filter(Boolean)).toEqual([]);
    const marked = store.crewLocationList.map(({ crew_id }) => crew_id);
    expect(marked).not.toContain(crewId);
    expect(marked.length).toBeGreaterThan(0);
    expect(root.AuthStore.userInfo?.create_crew_count).toBe(count - 1);
  });
});

it('is remembered once when its chat is opened', async () => {
  for (const crewId of [7, 3, 7, 5]) store.addJoinedCrewChatHistory(crewId);
  store.removeJoinedCrewChatHistory(3);
  store.initializeCrewStore();
  expect(store.crewChatHistoryList).toEqual([7, 5]);
  expect(await readSaved(STORAGE_KEY_JOINED_CREW_CHAT_HISTORY)).toEqual([7, 5]);
});
