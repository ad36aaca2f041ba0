/*
 * Serves the posts of the community and lends its parts to other kinds of posts. `findPosts`
 * filters and sorts for both the list and the map, while `writePost` and `editPost` share one
 * reader of the form. `postRoutes` builds the routes for likes, bookmarks, reports and comments
 * around a `find` function passed in, so the caller decides which posts can be reached and with
 * which error. Marks and comments live on the post object itself and are changed in place, with
 * notifications sent after the change.
 */
import type { CommentBody, PostBody } from '../../src/records';
import { created, noContent, refuse } from '../core/answers';
import type { Call, Route, Routes } from '../core/call';
import { checked, type Point } from '../core/positions';
import { matchesKeyword } from '../core/text';
import { categoryOfPost } from '../world/configuration';
import { mediasOf } from '../world/media';
import { notifyOfNewPost, notifyOfPost } from '../world/notifications';
import { mark, remove } from '../world/records';
import { areas, around } from '../world/texts/places';
import type { Post, PostComment } from '../world/types';
import { tookPart } from '../world/views/people';
import { showsPost } from '../world/visibility';
import { numbers } from './products';

/** A filter for map requests: everything within the bounds, or the posts at one marker. */
export function onMap({ query, secret }: Call): (place?: Point) => boolean {
  if (query.bounding_box) {
    const box = String(secret('bounding_box')).split(',').map(Number);
    // The order is west, south, east, north: with 126.9,37.5,127.1,37.6 a place at latitude 37.55
    // and longitude 127 is inside, and so are places on the edges. A missing number becomes NaN.
    const [west = NaN, south = NaN, east = NaN, north = NaN] = box;
    checked({ latitude: south, longitude: west });
    checked({ latitude: north, longitude: east });
    // Posts without a location never lie within bounds, but they do pass when no position is asked
    // for.
    return (place) =>
      place !== undefined &&
      place.latitude >= south &&
      place.latitude <= north &&
      place.longitude >= west &&
      place.longitude <= east;
  }
  if (!query.latitude) return () => true;
  // Needs exact equality, so the app has to send back a marker's coordinates unchanged.
  return (place) =>
    place?.latitude === Number(query.latitude) && place.longitude === Number(query.longitude);
}

/**
 * Categories and sports are alternatives: a post needs to match one of either list, and two empty
 * lists let all pass. The other conditions must hold together. For `is_interacted`, a value other
 * than "true" selects the posts in which the member took no part.
 */
export function findPosts(call: Call): Post[] {
  const { world, me, query } = call;
  const categories = numbers(query.category_ids);
  const sports = numbers(query.sport_type_ids);
  const isNear = around(query.area_id);
  const isShown = onMap(call);
  const found = world.posts.filter(
    (post) =>
      showsPost(world, post, me) &&
      isNear(post.area) &&
      isShown(post.location) &&
      (categories.length + sports.length === 0 ||
        categories.includes(post.category.id) ||
        sports.includes(post.activity_stats?.sport_type_id ?? 0)) &&
      (!query.is_interacted || tookPart(post, me.id) === (query.is_interacted === 'true')) &&
      matchesKeyword(post.content, query.keyword),
  );
  // Sorting and reversing work on the filtered copy, so `world.posts` keeps its order. Equal
  // numbers of likes stay oldest first.
  if (query.sort === 'popular')
    return found.sort((one, other) => other.likes.size - one.likes.size);
  // New posts are appended to `world.posts`, so the reverse is newest first.
  return found.reverse();
}

/** Reads the fields of a post form. */
function readForm({ world, me, readBody }: Call, held?: Post) {
  // `plain` collects the remaining fields, such as the content, which go into the post as sent.
  const { category_id, medias, area_id, location, activity_stats, ...plain } = readBody<PostBody>(
    'category_id',
    'content',
  );
  // An unknown or missing area falls back to the member's own, also when editing. `held` passes on
  // the pictures that the post already has.
  return {
    ...plain,
    category: categoryOfPost(category_id),
    medias: mediasOf(world, medias, held?.medias),
    location: location && checked(location),
    activity_stats,
    area: areas.find(({ id }) => id === area_id) ?? me.info.area,
  };
}

/** Adds a post to the community, and to a crew if given. */
export function writePost(call: Call, inCrew: Partial<Post> = {}): Post {
  const { world, me } = call;
  // The order of the spreads matters: the fields set here win over those of the form, and `inCrew`
  // comes last so that a crew can override any of them.
  const post: Post = {
    ...readForm(call),
    id: world.newId(),
    type: 1,
    crew_board_id: undefined,
    writerId: me.id,
    created_at: world.now(),
    view_count: 0,
    is_pinned: false,
    likes: new Map(),
    saves: new Map(),
    comments: [],
    ...inCrew,
  };
  world.posts.push(post);
  notifyOfNewPost(world, me, post);
  return post;
}

export function editPost(call: Call, post: Post): Post {
  if (post.writerId !== call.me.id) refuse(403);
  // Changes the existing object, so its likes, comments and date of creation survive.
  return Object.assign(post, readForm(call, post));
}

/**
 * `code` is the error to answer with if there is no such post.
 */
type Find = (call: Call, code?: number) => Post;

/**
 * Likes, bookmarks and comments, shared by posts of the community and of crews. `done` is the
 * response to both marks. `findAny` also finds posts that the member can no longer open, so that
 * marks on them can be taken back.
 */
export function postRoutes(path: string, find: Find, done: Done, findAny = find): Routes {
  // Searches only this post's comments, so a comment's id under the wrong post gives 404.
  const commentOf = ({ comments }: Post, commentId: number): PostComment =>
    comments.find(({ id }) => id === commentId) ?? refuse(404, 51000);
  const comment = (call: Call) => commentOf(find(call), Number(call.params.commentId));
  const like =
    (isLiked: boolean): Route =>
    (call) => {
      const { world, me } = call;
      // A new like needs a post that can be opened; taking one back does not.
      const post = (isLiked ? find : findAny)(call, 51200);
      mark(post.likes, me.id, isLiked, world.now());
      // Taking a like back notifies nobody.
      if (isLiked) notifyOfPost(world, [post.writerId], me, 'liked', post);
      return isLiked ? done.added() : done.removed();
    };
  const save =
    (isSaved: boolean): Route =>
    (call) => {
      const post = (isSaved ? find : findAny)(call);
      mark(post.saves, call.me.id, isSaved, call.world.now());
      return isSaved ? done.added() : done.removed();
    };
  const likeComment =
    (isLiked: boolean): Route =>
    (call) => {
      const { world, me } = call;
      const liked = comment(call);
      mark(liked.likes, me.id, isLiked, world.now());
      if (isLiked) notifyOfPost(world, [liked.writerId], me, 'commentLiked', find(call), liked);
      return isLiked ? done.added() : done.removed();
    };
  return {
    [`POST ${path}/like`]: like(true),
    [`DELETE ${path}/like`]: like(false),
    [`POST ${path}/interest`]: save(true),
    [`DELETE ${path}/interest`]: save(false),
    [`POST ${path}/report`]: report(find),
    [`GET ${path}/liked-users`]: (call) => {
      // Keys of a map keep the order in which they were added, so the reversal below puts the
      // latest likes first. People whom the member blocks are left out.
      const likers = [...find(call).likes.keys()].filter((id) => !call.me.blocks.has(id));
      return call.page(likers.reverse().map(call.world.member), call.views.person);
    },

    /** Comments, newest first; with `parent_id` the replies to one. */
    [`GET ${path}/comments`]: (call) => {
      const { query, views, page } = call;
      const post = find(call);
      // Without `parent_id` this is undefined, which selects the comments at the top level, as
      // they have no parent.
      const parent = Number(query.parent_id) || undefined;
      const found = views.comments(post).filter(({ parent_id }) => parent_id === parent);
      if (query.sort !== 'oldest') found.reverse();
      return page(found, (each) => views.comment(post, each));
    },
    [`POST ${path}/comments`]: (call) => {
      const { world, me, readBody, views } = call;
      const post = find(call);
      const { content, parent_id, mention_user_ids, medias } = readBody<CommentBody>('content');
      // A parent that is not among this post's comments is refused before anything is stored.
      const parent = parent_id === undefined ? undefined : commentOf(post, parent_id);
      const written: PostComment = {
        id: world.newId(),
        writerId: me.id,
        parent_id,
        content,
        created_at: world.now(),
        medias: mediasOf(world, medias),
        mentions: mention_user_ids ?? [],
        likes: new Map(),
      };
      post.comments.push(written);
      const answered = [post.writerId, ...(parent ? [parent.writerId] : [])];
      const named = written.mentions;
      notifyOfPost(world, named, me, 'mentioned', post, written);
      // Somebody who is mentioned hears of the comment only once: if 1 wrote the post, 2 the
      // parent and the comment names 2, then 2 gets "mentioned" and 1 gets "commented".
      const others = answered.filter((id) => !named.includes(id));
      notifyOfPost(world, others, me, 'commented', post, written);
      return created(views.comment(post, written));
    },
    [`GET ${path}/comments/:commentId`]: (call) => call.views.comment(find(call), comment(call)),
    [`DELETE ${path}/comments/:commentId`]: (call) => {
      const { id, writerId } = comment(call);
      if (writerId !== call.me.id) refuse(403, 51001);
      const post = find(call);
      // Replies to the comment go with it.
      post.comments = post.comments.filter((each) => each.id !== id && each.parent_id !== id);
      return noContent();
    },
    [`POST ${path}/comments/:commentId/like`]: likeComment(true),
    [`DELETE ${path}/comments/:commentId/like`]: likeComment(false),
    [`POST ${path}/comments/:commentId/report`]: report(comment),
  };
}

/** Accepts reports that name a subject and a reason. */
const report =
  (find: (call: Call) => unknown): Route =>
  (call) => {
    call.readBody<{ report_template_id: number }>('report_template_id');
    // Called only for its refusal if the subject does not exist. The report itself is not stored.
    find(call);
    return created();
  };

type Done = { added: () => unknown; removed: () => unknown };

/**
 * Does not ask whether the member may see the post, so a hidden one is still found and its block
 * can be lifted.
 */
const find: Find = ({ world, params }, code = 20401) =>
  world.posts.find(({ id }) => id === Number(params.boardId)) ?? refuse(404, code);

/**
 * `postRoutes` runs while this object is created, so `report` and `find` have to be defined above
 * it.
 */
export const boards: Routes = {
  'GET /v3/boards': (call) => call.page(findPosts(call), call.views.post),
  'POST /v3/boards': (call) => created(call.views.post(writePost(call))),
  'GET /v3/boards/:boardId': (call) => {
    const post = find(call);
    // Counted before the page is built, so the response includes this visit.
    post.view_count += 1;
    return call.views.postPage(post);
  },
  'PUT /v3/boards/:boardId': (call) => call.views.post(editPost(call, find(call))),
  'DELETE /v3/boards/:boardId': (call) => {
    const post = find(call);
    if (post.writerId !== call.me.id) refuse(403);
    remove(call.world.posts, post);
    return noContent();
  },
  'POST /v3/boards/:boardId/block': (call) => {
    call.me.hiddenPosts.add(find(call).id);
    return created();
  },
  'DELETE /v3/boards/:boardId/block': (call) => {
    call.me.hiddenPosts.delete(find(call).id);
    return noContent();
  },
  'GET /v3/board-locations': (call) =>
    call.page(findPosts(call), ({ id, location }) => ({
      board_id: id,
      latitude: location?.latitude,
      longitude: location?.longitude,
    })),
  ...postRoutes('/v3/boards/:boardId', find, { added: created, removed: noContent }),
};
