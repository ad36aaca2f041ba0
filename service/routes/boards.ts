import type { Media, MediaReference } from '../../src/api/types';
import { created, gone, refuse } from '../core/answers';
import type { Call, Route, Routes } from '../core/call';
import { createPositionReader } from '../core/positions';
import { postCategories } from '../world/catalogue';
import { areas, places } from '../world/places';
import type { Member, Post } from '../world/types';
import type { World } from '../world/world';

const numbers = (text = '') => text.split(',').filter(Boolean).map(Number);
const firstPlace = places[0] as Post['place'];

/** Whether a place lies in the part of the map that is shown. */
export function createBoxReader(key: string) {
  const read = createPositionReader(key);
  return (box?: string) => {
    if (!box) return () => true;
    const [west = 0, south = 0, east = 0, north = 0] = String(read(box)).split(',').map(Number);
    return ({ latitude, longitude }: { latitude: number; longitude: number }) =>
      latitude >= south && latitude <= north && longitude >= west && longitude <= east;
  };
}

export function mediaOf(world: World, references: MediaReference[] = []): Media[] {
  return references.map(({ media_type, image, video }) => ({
    media_type,
    image: { id: image?.id, url: world.uploads.get(image?.id ?? 0)?.url ?? '' },
    video: video && { id: video.id, url: world.uploads.get(video.id)?.url ?? '' },
  }));
}

/** A new post, of the community or of a crew. */
export function writePost(world: World, { me, body }: Call, fields: Partial<Post> = {}): Post {
  const place = body.location ?? firstPlace;
  const post: Post = {
    ...body,
    id: world.newId(),
    type: 1,
    writerId: me.info.id,
    createdAt: world.clock.now(),
    created_at: world.now(),
    category: { id: body.category_id, name: postCategories[body.category_id - 1]?.name ?? '' },
    medias: mediaOf(world, body.medias),
    area: areas.find(({ id }) => id === body.area_id) ?? me.info.area,
    place,
    like_count: 0,
    comment_count: 0,
    view_count: 0,
    ...fields,
  };
  world.posts.push(post);
  return post;
}

export function editPost(world: World, post: Post, { me, body }: Call): Post {
  if (post.writerId !== me.info.id) refuse(403);
  return Object.assign(post, { ...body, medias: mediaOf(world, body.medias) });
}

export function likePost(post: Post, me: Member, isLike: boolean): void {
  if (me.likedPosts.has(post.id) === isLike) return;
  post.like_count = Math.max(0, (post.like_count ?? 0) + (isLike ? 1 : -1));
  if (isLike) me.likedPosts.add(post.id);
  else me.likedPosts.delete(post.id);
}

/** Comments hang on a post, wherever that stands. */
export function commentRoutes(
  world: World,
  path: string,
  find: (call: Call) => Post,
  likeAnswer: () => unknown,
): Routes {
  const comment = ({ params }: Call) => world.find(world.comments, params.commentId);
  const like =
    (isLike: boolean): Route =>
    (call) => {
      const liked = comment(call);
      const { likedComments } = call.me;
      if (likedComments.has(liked.id) !== isLike) {
        liked.like_count = Math.max(0, (liked.like_count ?? 0) + (isLike ? 1 : -1));
        if (isLike) likedComments.add(liked.id);
        else likedComments.delete(liked.id);
      }
      return likeAnswer();
    };
  return {
    [`GET ${path}/comments`]: (call) => {
      const post = find(call);
      const parent = Number(call.query.parent_id) || null;
      const list = world.comments.filter(
        ({ postId, parent_id }) => postId === post.id && (parent_id ?? null) === parent,
      );
      if (call.query.sort !== 'oldest') list.reverse();
      return call.page(list, (each) => world.showComment(each, call.me));
    },
    [`POST ${path}/comments`]: (call) => {
      const { me, body } = call;
      const post = find(call);
      const written = {
        id: world.newId(),
        postId: post.id,
        writerId: me.info.id,
        parent_id: body.parent_id ?? null,
        content: body.content,
        medias: mediaOf(world, body.medias),
        mention_users: (body.mention_user_ids ?? []).map(world.summary),
        createdAt: world.clock.now(),
        created_at: world.now(),
        like_count: 0,
        reply_count: 0,
      };
      world.comments.push(written);
      post.comment_count = (post.comment_count ?? 0) + 1;
      const parent = world.comments.find(({ id }) => id === written.parent_id);
      if (parent) parent.reply_count = (parent.reply_count ?? 0) + 1;
      return created(world.showComment(written, me));
    },
    [`GET ${path}/comments/:commentId`]: (call) => world.showComment(comment(call), call.me),
    [`DELETE ${path}/comments/:commentId`]: (call) => {
      const post = find(call);
      world.remove(world.comments, comment(call));
      post.comment_count = Math.max(0, (post.comment_count ?? 0) - 1);
      return gone();
    },
    [`POST ${path}/comments/:commentId/like`]: like(true),
    [`DELETE ${path}/comments/:commentId/like`]: like(false),
    [`POST ${path}/comments/:commentId/report`]: () => created({}),
  };
}

export function boards(world: World, key: string): Routes {
  const readBox = createBoxReader(key);
  const find = ({ params }: Call) => world.find(world.posts, params.boardId);
  const all = ({ me, query }: Call) => {
    const categories = numbers(query.category_ids);
    const sports = numbers(query.sport_type_ids);
    const takesPart = (post: Post) =>
      post.writerId === me.info.id ||
      world.comments.some(({ postId, writerId }) => postId === post.id && writerId === me.info.id);
    const found = world.posts.filter(
      (post) =>
        !post.is_private &&
        !me.hiddenPosts.has(post.id) &&
        !me.blocks.has(post.writerId) &&
        (!query.area_id || post.area?.id === Number(query.area_id)) &&
        (categories.length + sports.length === 0 ||
          categories.includes(post.category?.id ?? 0) ||
          sports.includes(post.activity_stats?.sport_type_id ?? 0)) &&
        (!query.is_interacted || takesPart(post) === (query.is_interacted === 'true')),
    );
    return query.sort === 'popular'
      ? found.sort((one, other) => (other.like_count ?? 0) - (one.like_count ?? 0))
      : found.reverse();
  };

  return {
    'GET /v3/boards': (call) => call.page(all(call), (post) => world.showPost(post, call.me)),
    'POST /v3/boards': (call) => created(world.showPost(writePost(world, call), call.me)),
    'GET /v3/boards/:boardId': (call) => world.showPost(find(call), call.me),
    'PUT /v3/boards/:boardId': (call) => world.showPost(editPost(world, find(call), call), call.me),
    'DELETE /v3/boards/:boardId': (call) => {
      if (find(call).writerId !== call.me.info.id) refuse(403);
      world.remove(world.posts, find(call));
      return gone();
    },
    'POST /v3/boards/:boardId/like': (call) => {
      likePost(find(call), call.me, true);
      return created({});
    },
    'DELETE /v3/boards/:boardId/like': (call) => {
      likePost(find(call), call.me, false);
      return gone();
    },
    'GET /v3/boards/:boardId/liked-users': (call) =>
      call.page(
        world.members
          .filter(({ likedPosts }) => likedPosts.has(find(call).id))
          .map((member) => world.showUser(call.me, member)),
      ),
    'POST /v3/boards/:boardId/interest': (call) => {
      call.me.savedPosts.add(find(call).id);
      return created({});
    },
    'DELETE /v3/boards/:boardId/interest': (call) => {
      call.me.savedPosts.delete(find(call).id);
      return gone();
    },
    'POST /v3/boards/:boardId/block': (call) => {
      call.me.hiddenPosts.add(find(call).id);
      return created({});
    },
    'DELETE /v3/boards/:boardId/block': (call) => {
      call.me.hiddenPosts.delete(find(call).id);
      return gone();
    },
    'POST /v3/boards/:boardId/report': () => created({}),
    'GET /v3/board-locations': (call) => {
      const isInside = readBox(call.query.bounding_box);
      return call.page(
        all(call).filter(({ place }) => isInside(place)),
        ({ id, place }) => ({ board_id: id, latitude: place.latitude, longitude: place.longitude }),
      );
    },
    ...commentRoutes(world, '/v3/boards/:boardId', find, () => created({})),
  };
}
