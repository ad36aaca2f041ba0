import type { Id } from '@/api/endpoint';
import { type MaybeId, sameId } from '@/foundation/sameId';
import type { FeedData, Picture } from '@/records';

export { sameId };

// How a changed or removed record reaches the lists that hold it. These functions never change a
// list: they give a new one, in which rows that are not meant keep their identity and so need not
// redraw, or the same one when no row is meant.

export function changeWhere<Item>(
  list: readonly Item[],
  isMeant: (item: Item) => boolean,
  change: (item: Item) => Item,
): readonly Item[] {
  let changed: Item[] | undefined;
  let index = 0;
  for (const item of list) {
    if (isMeant(item)) {
      changed ??= [...list];
      changed[index] = change(item);
    }
    index += 1;
  }
  return changed ?? list;
}

export function removeWhere<Item>(
  list: readonly Item[],
  isMeant: (item: Item) => boolean,
): readonly Item[] {
  const left = list.filter((item) => !isMeant(item));
  return left.length === list.length ? list : left;
}

/** A whole record, or some of its fields. */
type Change<Item extends { id: Id }> = Partial<Item> | undefined;

/** Lays a change over the row with its id. */
export function mergeById<Item extends { id: Id }>(
  list: readonly Item[],
  change: Change<Item>,
): readonly Item[] {
  if (!change) return list;
  const { id, ...fields } = change;
  return changeWhere(
    list,
    (item) => sameId(item.id, id),
    (item) => ({ ...item, ...fields }),
  );
}

export function removeById<Item extends { id: Id }>(
  list: readonly Item[],
  id: MaybeId,
): readonly Item[] {
  return removeWhere(list, (item) => sameId(item.id, id));
}

/** Also takes what was removed off the total that the service counted. */
export function removeCounted<Item>(
  list: readonly Item[],
  total: number,
  isMeant: (item: Item) => boolean,
): [list: readonly Item[], total: number] {
  const left = removeWhere(list, isMeant);
  return [left, counted(total, left.length - list.length)];
}

/** A counter after one more or one less. It never falls below 0. */
export function counted(count: number | undefined, by: number): number {
  return Math.max(0, (count ?? 0) + by);
}

type Likeable = { is_like?: boolean; like_count?: number };

/** What a like changes that has come or gone. */
export const likeOf = ({ like_count }: Likeable, is_like: boolean) => ({
  is_like,
  like_count: counted(like_count, is_like ? 1 : -1),
});

/** A record once the user likes it, or no longer. It may know that already. */
export const withLike = <Item extends Likeable>(item: Item, isOn: boolean): Item =>
  Boolean(item.is_like) === isOn ? item : { ...item, ...likeOf(item, isOn) };

// Posts. In lists that mix them, posts of the community and of crews have ids from one range, while
// a crew post's own number is its `crew_board_id`. In its crew's lists that number is its `id`.

type Post = Pick<FeedData, 'id' | 'type' | 'crew_board_id' | 'crew'>;

export const isCrewPost = (post: Partial<Post>): boolean =>
  post.type === 2 || post.crew_board_id !== undefined;

/** The number of a crew post in its crew, wherever the record comes from. */
export const crewPostId = (post: Partial<Post>): MaybeId => post.crew_board_id ?? post.id;

/** A crew's post as the lists of the community know it, wherever it comes from. */
export function inCrew(post: FeedData, crewId: number, postId: number): FeedData {
  return { ...post, type: 2, crew: { ...post.crew, id: crewId }, crew_board_id: postId };
}

/** For a change of a few fields: the rest may have changed since the post was drawn. */
export const namesOf = ({ id, type, crew, crew_board_id }: Post): Post => ({
  id,
  type,
  crew,
  crew_board_id,
});

/** Each crew counts its posts from 1. Who doesn't name the crew means any. */
const isOfCrew = (item: Post, crewId: MaybeId) =>
  item.crew?.id === undefined || crewId === undefined || sameId(item.crew.id, crewId);

/** Tells the rows of one list apart. A crew's post may have the number of another post as its `id`. */
export const keyOfRow = (row: Partial<Post>): string =>
  isCrewPost(row) ? `crew ${row.crew?.id} ${crewPostId(row)}` : String(row.id);

/** Finds a post in lists of the community, the home, the search and the user. */
export const isSamePost = (post: Partial<Post>) =>
  isCrewPost(post)
    ? (item: Post) =>
        item.type === 2 &&
        sameId(item.crew_board_id, crewPostId(post)) &&
        isOfCrew(item, post.crew?.id)
    : (item: Post) => item.type !== 2 && sameId(item.id, post.id);

/** For the same lists. */
export function mergePost<Item extends Post>(
  list: readonly Item[],
  change: Change<Item>,
): readonly Item[] {
  if (!change) return list;
  return changeWhere(list, isSamePost(change), (item) => layOverPost(item, change));
}

/** For the lists of one crew. */
export function mergeCrewPost<Item extends Post>(
  list: readonly Item[],
  change: Change<Item>,
): readonly Item[] {
  if (!change) return list;
  return changeWhere(
    list,
    (item) => sameId(item.id, crewPostId(change)),
    (item) => layOverPost(item, change),
  );
}

/**
 * The same post has other ids on other screens, so a row keeps the ones it came with. A change may
 * name no more of the crew than its id.
 */
function layOverPost<Item extends Post>(item: Item, change: Partial<Item>): Item {
  const { id, type, crew_board_id, crew, ...fields } = change;
  return { ...item, ...fields, ...(crew && { crew: { ...item.crew, ...crew } }) };
}

/** With a crew, `id` is the post's number in it. For lists that `mergePost` serves. */
export function removePost<Item extends Post>(
  list: readonly Item[],
  id: MaybeId,
  crewId: MaybeId = -1,
): readonly Item[] {
  const isCrews = Number(crewId) > -1;
  return removeWhere(list, (item) =>
    isCrews
      ? sameId(item.crew_board_id, id) && isOfCrew(item, crewId)
      : sameId(item.id, id) && !hasCrewNumberOnly(item),
  );
}

/** A bookmark that was set on a crew's screen, where its number in the community isn't known. */
const hasCrewNumberOnly = ({ id, type, crew_board_id }: Post) =>
  type === 2 && sameId(id, crew_board_id);

/**
 * Tiles show one `image`, while a full record has `images`. A change without either leaves the
 * tile's picture alone; an empty `images` takes it away.
 */
export function withTileImage<Change extends { image?: Picture; images?: Picture[] }>(
  change: Change,
): Change {
  return change.images ? { ...change, image: change.images[0] } : change;
}
