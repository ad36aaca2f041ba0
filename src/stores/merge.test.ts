import { describe, expect, it } from 'vitest';
import type { FeedData, Picture } from '@/records';
import {
  keyOfRow,
  mergeById,
  mergeCrewPost,
  mergePost,
  removeById,
  removeCounted,
  removePost,
  sameId,
  withTileImage,
} from './merge';

it.each([
  [7, 7, true],
  [7, '7', true],
  ['7', '07', false],
  [undefined, undefined, false],
  [undefined, 'undefined', false],
])('the ids %j and %j are the same: %j', (one, other, isSame) => {
  expect(sameId(one, other)).toBe(isSame);
});

describe('by id', () => {
  const list = [
    { id: 1, title: '텐트' },
    { id: 2, title: '배낭' },
  ];

  it('merges a change into its row, and keeps the identity of the others', () => {
    const merged = mergeById(list, { id: 2, title: '새 배낭' });
    expect(merged).toEqual([list[0], { id: 2, title: '새 배낭' }]);
    expect(merged[0]).toBe(list[0]);
    expect(list[1]?.title).toBe('배낭');
  });

  it('returns the same list when no row matches', () => {
    expect(mergeById(list, { id: 3, title: '' })).toBe(list);
    expect(mergeById(list, undefined)).toBe(list);
    expect(mergeById(list, { title: '' })).toBe(list);
    expect(removeById(list, 3)).toBe(list);
    expect(removeById(list, undefined)).toBe(list);
  });

  it('subtracts removed rows from the total, down to 0', () => {
    const withId = (id: number) => (item: { id: number }) => item.id === id;
    expect(removeCounted(list, 40, withId(1))).toEqual([[list[1]], 39]);
    expect(removeCounted(list, 0, withId(1))).toEqual([[list[1]], 0]);
    expect(removeCounted(list, 40, withId(3))).toEqual([list, 40]);
  });
});

describe('posts', () => {
  // Two posts with the number 40: one of the community, and one of a crew, whose community id is
  // 900.
  const community: FeedData = { id: 40, type: 1, like_count: 0 };
  const crew: FeedData = { id: 900, type: 2, crew_board_id: 40, like_count: 0 };
  const mixed = [community, crew];
  const crewOwn: FeedData[] = [
    { id: 40, like_count: 0 },
    { id: 900, like_count: 0 },
  ];

  it.each([
    ['a post of the community', { id: 40, type: 1 }, 0],
    ['a post without a type', { id: 40, crew_board_id: undefined }, 0],
    ['a crew post from the community', { id: 900, type: 2, crew_board_id: 40 }, 1],
    ['a crew post from its crew', { id: 40, type: 2 }, 1],
  ])('%s changes only its own row, which keeps its ids', (_, post, row) => {
    const merged = mergePost(mixed, { ...post, like_count: 5 });
    expect(merged[row]).toEqual({ ...mixed[row], like_count: 5 });
    expect(merged[1 - row]).toBe(mixed[1 - row]);
  });

  it("a community post's change never reaches a crew post with the same numbers", () => {
    expect(mergePost(mixed, { id: 900, type: 1, like_count: 5 })).toBe(mixed);
  });

  it.each([
    ['the community', { id: 900, type: 2, crew_board_id: 40 }],
    ['its crew', { id: 40, type: 2 }],
  ])("a crew post's change from %s reaches its row in the crew's lists", (_, post) => {
    const merged = mergeCrewPost(crewOwn, { ...post, like_count: 5 });
    expect(merged).toEqual([{ id: 40, like_count: 5 }, crewOwn[1]]);
  });

  it('keep the fields of their crew that a change lacks', () => {
    const row: FeedData = { ...crew, crew: { id: 3, title: '새벽등반' } };
    const merged = mergePost([row], { id: 40, type: 2, crew: { id: 3 }, like_count: 5 });
    expect(merged).toEqual([{ ...row, like_count: 5 }]);
  });

  it("a crew post's change never reaches another crew, which has the same numbers", () => {
    const ofCrews: FeedData[] = [
      { id: 900, type: 2, crew_board_id: 40, crew: { id: 1 } },
      { id: 901, type: 2, crew_board_id: 40, crew: { id: 2 } },
    ];
    const [first, second] = ofCrews;
    const change = { id: 40, type: 2, crew: { id: 2 }, like_count: 5 };
    const merged = mergePost(ofCrews, change);
    expect(merged[0]).toBe(first);
    expect(merged[1]).toMatchObject({ id: 901, like_count: 5 });
    expect(removePost(ofCrews, 40, 2)).toEqual([first]);
    expect(removePost(ofCrews, 40, 1)).toEqual([second]);
  });

  it('have unique keys in mixed lists, even with the same numbers', () => {
    // Bookmarked on the crew's page, where the community id is unknown.
    const bookmarked: FeedData = { id: 40, type: 2, crew_board_id: 40, crew: { id: 3 } };
    const ofAnother = { ...bookmarked, crew: { id: 4 } };
    expect(new Set([community, bookmarked, ofAnother].map(keyOfRow)).size).toBe(3);
    expect(keyOfRow({ ...bookmarked, id: 900 })).toBe(keyOfRow(bookmarked));
  });

  it('are removed by their number in the crew when a crew is given', () => {
    expect(removePost(mixed, 40, 3)).toEqual([community]);
    expect(removePost(mixed, 40)).toEqual([crew]);
    expect(removePost(mixed, 900)).toEqual([community]);
  });
});

it('a row keeps its picture unless the change contains pictures', () => {
  const picture: Picture = { url: 'a' };
  const tile = { id: 1, image: picture };
  const merged = (change: { images?: Picture[]; image?: Picture; title?: string }) =>
    mergeById([tile], withTileImage({ id: 1, ...change }))[0]?.image;
  expect(merged({ title: '후기' })).toBe(picture);
  expect(merged({ images: [{ url: 'b' }, { url: 'c' }] })).toEqual({ url: 'b' });
  expect(merged({ image: { url: 'd' } })).toEqual({ url: 'd' });
  expect(merged({ images: [] })).toBeUndefined();
});
