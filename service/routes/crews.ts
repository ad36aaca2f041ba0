import type { CrewBody, CrewMember, MembersBody } from '../../src/records';
import { created, noContent, refuse } from '../core/answers';
import type { Call, Route, Routes } from '../core/call';
import { matchesKeyword } from '../core/text';
import { activityNamed } from '../world/configuration';
import { imagesOf, onlyUrl } from '../world/media';
import { endCrew, leaveCrew, showRoomsOf } from '../world/membership';
import { aboutCrew, notify } from '../world/notifications';
import { areRelated, byId, remove } from '../world/records';
import { areas, around, middleOf } from '../world/texts/places';
import type { Crew, Member, Post, TimeByMember } from '../world/types';
import { maySee, showsPost } from '../world/visibility';
import { editPost, onMap, postRoutes, writePost } from './boards';

const DAY = 24 * 3_600_000;

export const crewOf = ({ world, params }: Call): Crew => byId(world.crews, params.crewId);

/** Refuses everybody but the owner. */
export function requireOwner<Owned extends { ownerId: number }>(owned: Owned, { me }: Call): Owned {
  return owned.ownerId === me.id ? owned : refuse(403);
}

export function findCrews(call: Call): Crew[] {
  const { world, me, query } = call;
  const isNear = around(query.area_id, query.distance);
  const isShown = onMap(call);
  const found = world.crews.filter(
    (crew) =>
      isNear(crew.area) &&
      isShown(crew.place) &&
      (!query.activity_id || crew.activity?.id === Number(query.activity_id)) &&
      (!query.is_member || crew.members.has(me.id) === (query.is_member === 'true')) &&
      matchesKeyword(`${crew.title} ${crew.activity?.name}`, query.keyword),
  );
  return query.sort === 'popular'
    ? found.sort((one, other) => other.members.size - one.members.size)
    : found.sort((one, other) => other.created_at.localeCompare(one.created_at));
}

function peopleNamed({ world, query }: Call, ids: Iterable<number>): Member[] {
  const found = [...ids].map(world.member);
  return found.filter(({ info }) => matchesKeyword(info.nickname, query.keyword));
}

export const memberPage = (call: Call, ids: Iterable<number>, ownerId: number) =>
  call.page(
    peopleNamed(call, ids),
    (member): CrewMember => ({
      ...call.views.foundPerson(member),
      area: { dong: member.info.area?.dong },
      is_owner: member.id === ownerId,
    }),
  );

/** People who can be invited; `invited` holds who was asked when. */
export const candidatePage = (call: Call, ids: Iterable<number>, invited: TimeByMember) =>
  call.page(peopleNamed(call, ids), (member): CrewMember => {
    const asked = invited.get(member.id);
    const isRecent = asked !== undefined && call.world.clock.now() - Date.parse(asked) < DAY;
    return {
      ...call.views.foundPerson(member),
      invite_status: asked === undefined ? 0 : isRecent ? 1 : 2,
    };
  });

/**
 * People who can be invited: the member's followers and followings and the crew's members, unless
 * they are in already or blocked.
 */
export function invitableUsers(call: Call, inside: Set<number>): number[] {
  const { blocked, members } = crewOf(call);
  return call.world.members
    .filter((member) => members.has(member.id) || areRelated(call.me, member))
    .filter(({ id, withdrawnAt }) => !inside.has(id) && !blocked.has(id) && !withdrawnAt)
    .map(({ id }) => id);
}

/**
 * Invites the given people, or with `is_all` everybody but the excluded. Each one gets at most one
 * invitation a day.
 */
export function invite(call: Call, candidates: number[], invited: TimeByMember): number[] {
  const { world, query, readBody } = call;
  const { user_ids, exclude_user_ids = [] } = readBody<MembersBody>('user_ids');
  const isAll = query.is_all === 'true';
  const chosen = isAll ? candidates.filter((id) => !exclude_user_ids.includes(id)) : user_ids;
  const isRecent = (id: number) => world.clock.now() - Date.parse(invited.get(id) ?? '') < DAY;
  if (query.is_all === undefined && chosen.some(isRecent)) refuse(400);
  const asked = chosen.filter((id) => !isRecent(id));
  for (const id of asked) invited.set(id, world.now());
  return asked;
}

const removeMembers =
  (type: 'crew_ban' | 'crew_block'): Route =>
  (call) => {
    const crew = requireOwner(crewOf(call), call);
    for (const id of call.readBody<MembersBody>('user_ids').user_ids) {
      leaveCrew(call.world, crew, id);
      if (type === 'crew_block') crew.blocked.add(id);
      call.world.push(id, { type, crew_ids: [crew.id] });
    }
    return {};
  };

/** Turns the notifications of a crew or chat on or off. */
export const setQuiet =
  (of: (call: Call) => { quiet: Set<number> }, isQuiet: boolean): Route =>
  (call) => {
    const { quiet } = of(call);
    if (isQuiet) quiet.add(call.me.id);
    else quiet.delete(call.me.id);
    return {};
  };

const anyPostOf = ({ world, params }: Call): Post =>
  world.posts.find(
    ({ crewId, crew_board_id }) =>
      crewId === Number(params.crewId) && crew_board_id === Number(params.boardId),
  ) ?? refuse(404, 20401);

/** A post of the crew that the member can see. */
function postOf(call: Call): Post {
  const post = anyPostOf(call);
  return maySee(call.world, post, call.me) ? post : refuse(403);
}

/** Pinned posts first. */
function crewPosts(call: Call): Post[] {
  const { world, me } = call;
  const { id } = crewOf(call);
  const found = world.posts
    .filter((post) => post.crewId === id && showsPost(world, post, me))
    .reverse();
  return found.sort((one, other) => Number(other.is_pinned) - Number(one.is_pinned));
}

const pin =
  (isPinned: boolean): Route =>
  (call) => {
    requireOwner(crewOf(call), call);
    postOf(call).is_pinned = isPinned;
    return {};
  };

export const crews: Routes = {
  'GET /v3/crews': (call) => call.page(findCrews(call), call.views.crewRow),
  'POST /v3/crews': (call) => {
    const { world, me, readBody, views } = call;
    const { image_ids, activity_id, area_id, ...plain } = readBody<CrewBody>(
      'title',
      'activity_id',
    );
    const area = areas.find(({ id }) => id === area_id) ?? me.info.area;
    const crew: Crew = {
      ...plain,
      id: world.newId(),
      ownerId: me.id,
      members: new Set([me.id]),
      blocked: new Set(),
      invited: new Map(),
      quiet: new Set(),
      created_at: world.now(),
      images: imagesOf(world, image_ids),
      activity: activityNamed(activity_id),
      area,
      place: middleOf(area) ?? refuse(400),
    };
    world.crews.push(crew);
    return created(views.crew(crew));
  },
  'GET /v3/crews/:crewId': (call) => {
    const crew = crewOf(call);
    return crew.blocked.has(call.me.id) ? refuse(403) : call.views.crew(crew);
  },
  'PUT /v3/crews/:crewId': (call) => {
    const crew = requireOwner(crewOf(call), call);
    const { image_ids, activity_id, ...plain } = call.readBody<CrewBody>('title');
    const images = imagesOf(call.world, image_ids, crew.images);
    const activity = activityNamed(activity_id);
    Object.assign(crew, { ...plain, images, activity });
    showRoomsOf(call.world, crew);
    return call.views.crew(crew);
  },
  'DELETE /v3/crews/:crewId': (call) => {
    endCrew(call.world, requireOwner(crewOf(call), call));
    return noContent();
  },
  'GET /v3/crew-locations': (call) =>
    call.page(findCrews(call), ({ id, place }) => ({
      crew_id: id,
      latitude: place.latitude,
      longitude: place.longitude,
    })),

  'POST /crews/:crewId/join': (call) => {
    const crew = crewOf(call);
    if (crew.blocked.has(call.me.id)) refuse(403);
    crew.members.add(call.me.id);
    call.me.info.crew_policy_agreed = true;
    return {};
  },
  'POST /crews/:crewId/leave': (call) => {
    leaveCrew(call.world, crewOf(call), call.me.id);
    return {};
  },
  'POST /crews/:crewId/notification': setQuiet(crewOf, false),
  'DELETE /crews/:crewId/notification': setQuiet(crewOf, true),
  'GET /crews/:crewId/members': (call) => {
    const { members, ownerId } = crewOf(call);
    return memberPage(call, members, ownerId);
  },
  'GET /crews/:crewId/blocked-members': (call) =>
    call.page([...crewOf(call).blocked].map(call.views.summary)),
  'GET /crews/:crewId/invitable-users': (call) => {
    const { members, invited } = crewOf(call);
    return candidatePage(call, invitableUsers(call, members), invited);
  },
  'POST /crews/:crewId/members/invite': (call) => {
    const { world, me } = call;
    const crew = crewOf(call);
    if (!crew.members.has(me.id)) refuse(403);
    for (const id of invite(call, invitableUsers(call, crew.members), crew.invited)) {
      notify(world, id, me, {
        type: 'notification_crew_invite_user',
        message: `${me.info.nickname}님이 '${crew.title}' 크루에 초대했어요`,
        ...aboutCrew(crew),
      });
    }
    return {};
  },
  'POST /crews/:crewId/members/ban': removeMembers('crew_ban'),
  'POST /v3/crews/:crewId/members/block': removeMembers('crew_block'),
  'DELETE /v3/crews/:crewId/members/block': (call) => {
    const { blocked } = requireOwner(crewOf(call), call);
    for (const id of call.readBody<MembersBody>('user_ids').user_ids) blocked.delete(id);
    return {};
  },

  'GET /v3/crews/:crewId/albums': (call) => {
    const withPictures = crewPosts(call).filter(({ medias }) => medias.length > 0);
    return call.page(withPictures, ({ crew_board_id, medias, writerId }) => ({
      id: crew_board_id,
      media: { image: onlyUrl(medias[0]?.image) },
      is_writer: writerId === call.me.id,
    }));
  },
  'GET /v3/crews/:crewId/boards': (call) => call.page(crewPosts(call), call.views.crewPost),
  'POST /v3/crews/:crewId/boards': (call) => {
    const crew = crewOf(call);
    const { id, members } = crew;
    if (!members.has(call.me.id)) refuse(403);
    crew.latest_content_created_at = call.world.now();
    // Posts are numbered separately within each crew.
    const inCrew = { type: 2, crewId: id, crew_board_id: call.world.newId() };
    return created(call.views.crewPost(writePost(call, inCrew)));
  },
  'GET /v3/crews/:crewId/boards/:boardId': (call) => {
    const post = postOf(call);
    post.view_count += 1;
    return call.views.crewPostPage(post);
  },
  'PUT /v3/crews/:crewId/boards/:boardId': (call) =>
    call.views.crewPost(editPost(call, postOf(call))),
  'DELETE /v3/crews/:crewId/boards/:boardId': (call) => {
    const post = postOf(call);
    if (post.writerId !== call.me.id) requireOwner(crewOf(call), call);
    remove(call.world.posts, post);
    return noContent();
  },
  'POST /v3/crews/:crewId/boards/:boardId/pin': pin(true),
  'DELETE /v3/crews/:crewId/boards/:boardId/pin': pin(false),
  ...postRoutes(
    '/v3/crews/:crewId/boards/:boardId',
    postOf,
    { added: () => ({}), removed: () => ({}) },
    anyPostOf,
  ),
};
