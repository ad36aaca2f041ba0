import type { Id } from '@/api/endpoint';
import { type MaybeId, sameId } from '@/foundation/sameId';
import type { FeedData, Picture } from '@/records';

export { sameId };

// How changed or removed records are merged into lists. These functions never mutate: they return a
// new list in which unaffected rows keep their identity, so those needn't redraw. If no row is
// affected, they return the same list.

export function changeWhere<Item>(
  list: readonly Item[],
  matches: (item: Item) => boolean,
  change: (item: Item) => Item,
): readonly Item[] {
  let changed: Item[] | undefined;
  let index = 0;
  for (const item of list) {
    if (matches(item)) {
      changed ??= [...list];
      changed[index] = change(item);
    }
    index += 1;
  }
  return changed ?? list;
}

export function removeWhere<Item>(
  list: readonly Item[],
  matches: (item: Item) => boolean,
): readonly Item[] {
  const left = list.filter((item) => !matches(item));
  return left.length === list.length ? list : left;
}

/** A whole record, or some of its fields. */
type Change<Item extends { id: Id }> = Partial<Item> | undefined;

/** Merges a change into the row with its id. */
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

/** Also subtracts the removed rows from the total that the service has counted. */
export function removeCounted<Item>(
  list: readonly Item[],
  total: number,
  matches: (item: Item) => boolean,
): [list: readonly Item[], total: number] {
  const left = removeWhere(list, matches);
  return [left, counted(total, left.length - list.length)];
}

/** A counter after a change of `by`, at least 0. */
export function counted(count: number | undefined, by: number): number {
  return Math.max(0, (count ?? 0) + by);
}

type Likeable = { is_like?: boolean; like_count?: number };

/** The fields that change with a like or unlike. */
export const likeOf = ({ like_count }: Likeable, is_like: boolean) => ({
  is_like,
  like_count: counted(like_count, is_like ? 1 : -1),
});

/** The record after a like or unlike. Safe to apply to a record that already includes it. */
export const withLike = <Item extends Likeable>(item: Item, isOn: boolean): Item =>
  Boolean(item.is_like) === isOn ? item : { ...item, ...likeOf(item, isOn) };

// Posts. Lists that mix posts of the community and of crews use community ids, and `crew_board_id`
// is a crew post's number within its crew. In the lists of a crew, that number is the `id`.

type Post = Pick<FeedData, 'id' | 'type' | 'crew_board_id' | 'crew'>;

export const isCrewPost = (post: Partial<Post>): boolean =>
  post.type === 2 || post.crew_board_id !== undefined;

/** A crew post's number within its crew, for records of either kind of list. */
export const crewPostId = (post: Partial<Post>): MaybeId => post.crew_board_id ?? post.id;

/** Converts a post from a crew's list to the form of community lists. */
export function inCrew(post: FeedData, crewId: number, postId: number): FeedData {
  return { ...post, type: 2, crew: { ...post.crew, id: crewId }, crew_board_id: postId };
}

/**
 * Only the identifying fields, for changes of a few fields: other fields of the drawn post may be
 * outdated.
 */
export const postIdentity = ({ id, type, crew, crew_board_id }: Post): Post => ({
  id,
  type,
  crew,
  crew_board_id,
});

/** Post numbers are unique within a crew only. Without a crew, any matches. */
const isOfCrew = (item: Post, crewId: MaybeId) =>
  item.crew?.id === undefined || crewId === undefined || sameId(item.crew.id, crewId);

/**
 * A unique key for the rows of mixed lists, where a crew post's `id` can equal that of another
 * post.
 */
export const keyOfRow = (row: Partial<Post>): string =>
  isCrewPost(row) ? `crew ${row.crew?.id} ${crewPostId(row)}` : String(row.id);

/** Matches a post in mixed lists: community, home, search and the user's own. */
export const isSamePost = (post: Partial<Post>) =>
  isCrewPost(post)
    ? (item: Post) =>
        item.type === 2 &&
        sameId(item.crew_board_id, crewPostId(post)) &&
        isOfCrew(item, post.crew?.id)
    : (item: Post) => item.type !== 2 && sameId(item.id, post.id);

/** Merges a change into a post of a mixed list. */
export function mergePost<Item extends Post>(
  list: readonly Item[],
  change: Change<Item>,
): readonly Item[] {
  if (!change) return list;
  return changeWhere(list, isSamePost(change), (item) => mergeIntoPost(item, change));
}

/** Merges a change into a post of a crew's list. */
export function mergeCrewPost<Item extends Post>(
  list: readonly Item[],
  change: Change<Item>,
): readonly Item[] {
  if (!change) return list;
  return changeWhere(
    list,
    (item) => sameId(item.id, crewPostId(change)),
    (item) => mergeIntoPost(item, change),
  );
}

/**
 * Rows keep their own ids, which differ between lists. The change may contain only part of the
 * crew.
 */
function mergeIntoPost<Item extends Post>(item: Item, change: Partial<Item>): Item {
  const { id, type, crew_board_id, crew, ...fields } = change;
  return { ...item, ...fields, ...(crew && { crew: { ...item.crew, ...crew } }) };
}

/**
 * Removes a post from a mixed list. With a `crewId`, `id` is the post's number within that crew.
 */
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

/** A post that was bookmarked on its crew's page, where the community id is unknown. */
const hasCrewNumberOnly = ({ id, type, crew_board_id }: Post) =>
  type === 2 && sameId(id, crew_board_id);

/**
 * List rows show a single `image`, full records have `images`. A change without either keeps the
 * row's picture; an empty `images` removes it.
 */
export function withTileImage<Change extends { image?: Picture; images?: Picture[] }>(
  change: Change,
): Change {
  return change.images ? { ...change, image: change.images[0] } : change;
}
