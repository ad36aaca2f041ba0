import { created, gone, refuse } from '../core/answers';
import type { Call, Route, Routes } from '../core/call';
import { areas, places } from '../world/places';
import type { Crew, CrewChat, Member, Post } from '../world/types';
import type { World } from '../world/world';
import { commentRoutes, createBoxReader, editPost, likePost, writePost } from './boards';

export function crews(world: World, key: string): Routes {
  const readBox = createBoxReader(key);
  const find = ({ params }: Call) => world.find(world.crews, params.crewId);
  const show = (me: Member) => (crew: Crew) => world.showCrew(crew, me);
  const all = ({ me, query }: Call) => {
    const found = world.crews.filter(
      (crew) =>
        (!query.area_id || crew.area?.id === Number(query.area_id)) &&
        (!query.activity_id || crew.activity?.id === Number(query.activity_id)) &&
        (!query.is_member || crew.members.has(me.info.id) === (query.is_member === 'true')),
    );
    return query.sort === 'popular'
      ? found.sort((one, other) => other.members.size - one.members.size)
      : found.sort((one, other) => other.createdAt - one.createdAt);
  };
  const post = ({ params }: Call): Post =>
    world.posts.find(
      ({ crewId, crew_board_id }) =>
        crewId === Number(params.crewId) && crew_board_id === Number(params.boardId),
    ) ?? refuse(404);
  const postsOf = (crew: Crew) =>
    world.posts
      .filter(({ crewId }) => crewId === crew.id)
      .sort(
        (one, other) =>
          Number(other.is_pinned) - Number(one.is_pinned) || other.createdAt - one.createdAt,
      )
      // Known by their numbers in the crew, by which a page goes on.
      .map((each) => ({ id: each.crew_board_id ?? each.id, post: each }));
  const changePost =
    (change: (post: Post, me: Member) => void): Route =>
    (call) => {
      change(post(call), call.me);
      return {};
    };
  const changeMembers =
    (change: (crew: Crew, userId: number) => void): Route =>
    (call) => {
      for (const id of call.body.user_ids ?? []) change(find(call), Number(id));
      return {};
    };
  const memberPage = (call: Call, ids: Iterable<number>) => {
    const keyword = call.query.keyword ?? '';
    const found = [...ids].map(world.member).filter(({ info }) => info.nickname.includes(keyword));
    return call.page(
      found.map((member) => ({
        ...world.summary(member.info.id),
        area: member.info.area,
        description: member.info.description,
        is_owner: member.info.id === find(call).ownerId,
        invite_status: 0,
      })),
    );
  };
  const outside = (inside: Set<number>) =>
    world.members.map(({ info }) => info.id).filter((id) => !inside.has(id));
  const images = (ids: number[] = []) => ids.flatMap((id) => world.uploads.get(id) ?? []);
  const quiet = (set: Set<number>, { me }: Call, isQuiet: boolean) => {
    if (isQuiet) set.add(me.info.id);
    else set.delete(me.info.id);
    return {};
  };

  const chat = ({ params }: Call): CrewChat => world.find(world.crewChats, params.crewChatId);
  const roomOf = ({ room_id }: CrewChat) => world.find(world.rooms, room_id);

  return {
    'GET /v3/crews': (call) => call.page(all(call), show(call.me)),
    'POST /v3/crews': ({ me, body }) => {
      const crew: Crew = {
        ...body,
        id: world.newId(),
        ownerId: me.info.id,
        members: new Set([me.info.id]),
        blocked: new Set(),
        quiet: new Set(),
        createdAt: world.clock.now(),
        created_at: world.now(),
        images: images(body.image_ids),
        area: areas.find(({ id }) => id === body.area_id) ?? me.info.area,
        activity: { id: body.activity_id, name: '' },
        place: places[0] as Crew['place'],
      };
      world.crews.push(crew);
      return created(show(me)(crew));
    },
    'GET /v3/crews/:crewId': (call) => {
      if (find(call).blocked.has(call.me.info.id)) refuse(403);
      return show(call.me)(find(call));
    },
    'PUT /v3/crews/:crewId': (call) => {
      const { title, description, image_ids } = call.body;
      const crew = Object.assign(find(call), { title, description });
      if (image_ids) crew.images = images(image_ids);
      return show(call.me)(crew);
    },
    'DELETE /v3/crews/:crewId': (call) => {
      const crew = find(call);
      if (crew.ownerId !== call.me.info.id) refuse(403);
      world.remove(world.crews, crew);
      for (const id of crew.members) world.push(id, { type: 'crew_delete', crew_id: crew.id });
      return gone();
    },
    'GET /v3/crew-locations': (call) => {
      const isInside = readBox(call.query.bounding_box);
      return call.page(
        all(call).filter(({ place }) => isInside(place)),
        ({ id, place }) => ({ crew_id: id, latitude: place.latitude, longitude: place.longitude }),
      );
    },
    'POST /crews/:crewId/join': (call) => {
      if (find(call).blocked.has(call.me.info.id)) refuse(403);
      find(call).members.add(call.me.info.id);
      call.me.info.crew_policy_agreed = true;
      return {};
    },
    'POST /crews/:crewId/leave': (call) => {
      find(call).members.delete(call.me.info.id);
      return {};
    },
    'POST /crews/:crewId/notification': (call) => quiet(find(call).quiet, call, false),
    'DELETE /crews/:crewId/notification': (call) => quiet(find(call).quiet, call, true),
    'GET /crews/:crewId/members': (call) => memberPage(call, find(call).members),
    'GET /crews/:crewId/invitable-users': (call) => memberPage(call, outside(find(call).members)),
    'POST /crews/:crewId/members/invite': () => ({}),
    'POST /crews/:crewId/members/ban': changeMembers((crew, id) => crew.members.delete(id)),
    'POST /v3/crews/:crewId/members/block': changeMembers((crew, id) => {
      crew.members.delete(id);
      crew.blocked.add(id);
    }),
    'DELETE /v3/crews/:crewId/members/block': changeMembers((crew, id) => crew.blocked.delete(id)),
    'GET /crews/:crewId/blocked-members': (call) => memberPage(call, find(call).blocked),

    'GET /v3/crews/:crewId/albums': (call) =>
      call.page(postsOf(find(call)), ({ id, post: each }) => ({
        id,
        media: each.medias?.[0],
        is_writer: each.writerId === call.me.info.id,
      })),
    'GET /v3/crews/:crewId/boards': (call) =>
      call.page(postsOf(find(call)), ({ post: each }) => world.showCrewPost(each, call.me)),
    'POST /v3/crews/:crewId/boards': (call) => {
      const numbers = world.posts.map(({ crew_board_id }) => crew_board_id ?? 0);
      const fields = { type: 2, crewId: find(call).id, crew_board_id: Math.max(...numbers) + 1 };
      return created(world.showCrewPost(writePost(world, call, fields), call.me));
    },
    'GET /v3/crews/:crewId/boards/:boardId': (call) => world.showCrewPost(post(call), call.me),
    'PUT /v3/crews/:crewId/boards/:boardId': (call) =>
      world.showCrewPost(editPost(world, post(call), call), call.me),
    'DELETE /v3/crews/:crewId/boards/:boardId': (call) => {
      world.remove(world.posts, post(call));
      return gone();
    },
    'POST /v3/crews/:crewId/boards/:boardId/pin': changePost((each) => {
      each.is_pinned = true;
    }),
    'DELETE /v3/crews/:crewId/boards/:boardId/pin': changePost((each) => {
      each.is_pinned = false;
    }),
    'POST /v3/crews/:crewId/boards/:boardId/like': changePost((each, me) =>
      likePost(each, me, true),
    ),
    'DELETE /v3/crews/:crewId/boards/:boardId/like': changePost((each, me) =>
      likePost(each, me, false),
    ),
    'POST /v3/crews/:crewId/boards/:boardId/interest': changePost((each, me) => {
      me.savedPosts.add(each.id);
    }),
    'DELETE /v3/crews/:crewId/boards/:boardId/interest': changePost((each, me) => {
      me.savedPosts.delete(each.id);
    }),
    'GET /v3/crews/:crewId/boards/:boardId/liked-users': (call) =>
      call.page(
        world.members
          .filter(({ likedPosts }) => likedPosts.has(post(call).id))
          .map((member) => world.showUser(call.me, member)),
      ),
    'POST /v3/crews/:crewId/boards/:boardId/report': () => created({}),
    ...commentRoutes(world, '/v3/crews/:crewId/boards/:boardId', post, () => ({})),

    'GET /crews/:crewId/crewchats': (call) =>
      call.page(
        world.crewChats.filter(({ crewId }) => crewId === find(call).id),
        (each) => world.showCrewChat(each, call.me),
      ),
    'POST /crews/:crewId/crewchats': (call) => {
      const { me, body } = call;
      const roomId = world.newId();
      const made: CrewChat = {
        ...body,
        id: world.newId(),
        room_id: String(roomId),
        crewId: find(call).id,
        ownerId: me.info.id,
        members: new Set([me.info.id]),
        invited: new Set(),
        quiet: new Set(),
      };
      world.crewChats.push(made);
      world.rooms.push({
        id: roomId,
        room_type: 'crew',
        crewChatId: made.id,
        members: made.members,
        read: new Map(),
        messages: [],
      });
      return created(world.showCrewChat(made, me));
    },
    'GET /crews/:crewId/crewchats/:crewChatId': (call) => world.showCrewChat(chat(call), call.me),
    'PUT /crews/:crewId/crewchats/:crewChatId': (call) =>
      world.showCrewChat(Object.assign(chat(call), call.body), call.me),
    'DELETE /crews/:crewId/crewchats/:crewChatId': (call) => {
      const ended = chat(call);
      world.remove(world.crewChats, ended);
      for (const id of ended.members) {
        world.push(id, { type: 'crewchat_delete', crewchat_id: ended.id });
        world.push(id, { type: 'room_remove', chatroom_ids: [Number(ended.room_id)] });
      }
      return gone();
    },
    'POST /crews/:crewId/crewchats/:crewChatId/enter': (call) => {
      chat(call).members.add(call.me.info.id);
      return {};
    },
    'POST /crews/:crewId/crewchats/:crewChatId/leave': (call) => {
      chat(call).members.delete(call.me.info.id);
      world.push(call.me.info.id, { type: 'room_remove', chatroom_ids: [roomOf(chat(call)).id] });
      return {};
    },
    'POST /crews/:crewId/crewchats/:crewChatId/notification': (call) =>
      quiet(chat(call).quiet, call, false),
    'DELETE /crews/:crewId/crewchats/:crewChatId/notification': (call) =>
      quiet(chat(call).quiet, call, true),
    'GET /crews/:crewId/crewchats/:crewChatId/members': (call) =>
      memberPage(call, chat(call).members),
    'GET /crews/:crewId/crewchats/:crewChatId/invitable-users': (call) =>
      memberPage(
        call,
        [...find(call).members].filter((id) => !chat(call).members.has(id)),
      ),
    'POST /crews/:crewId/crewchats/:crewChatId/members/invite': (call) => {
      for (const id of call.body.user_ids ?? []) chat(call).invited.add(Number(id));
      return {};
    },
    'POST /crews/:crewId/crewchats/:crewChatId/members/ban': (call) => {
      for (const id of call.body.user_ids ?? []) {
        chat(call).members.delete(Number(id));
        world.push(Number(id), { type: 'crewchat_ban', crewchat_id: chat(call).id });
      }
      return {};
    },
  };
}
