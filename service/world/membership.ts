import { byId, remove } from './records';
import { leaveRoom, showRoom } from './talk';
import type { Crew, CrewChat, Room } from './types';
import type { World } from './world';

/** Private chats are for those inside and the invited, the others for all but those whom the crew blocks. */
export function mayEnter(world: World, chat: CrewChat, memberId: number): boolean {
  const isInside = byId(world.rooms, chat.roomId).members.has(memberId);
  const isWelcome = !chat.is_private || chat.invited.has(memberId);
  const isBlocked = byId(world.crews, chat.crewId).blocked.has(memberId);
  return isInside || (isWelcome && !isBlocked);
}

const roomsOf = ({ crewChats, rooms }: World, crew: Crew): Room[] =>
  crewChats.filter(({ crewId }) => crewId === crew.id).map(({ roomId }) => byId(rooms, roomId));

/** The chats of a crew show what it is called, and its picture. */
export function showRoomsOf(world: World, crew: Crew): void {
  for (const room of roomsOf(world, crew)) showRoom(world, room);
}

/** Somebody leaves a crew, and with it all its chats. */
export function leaveCrew(world: World, crew: Crew, memberId: number): void {
  crew.members.delete(memberId);
  for (const room of roomsOf(world, crew)) leaveRoom(world, room, memberId);
}

export function endCrew(world: World, crew: Crew): void {
  for (const id of crew.members) {
    leaveCrew(world, crew, id);
    world.push(id, { type: 'crew_delete', crew_id: crew.id });
  }
  remove(world.crews, crew);
  world.crewChats = world.crewChats.filter(({ crewId }) => crewId !== crew.id);
  world.posts = world.posts.filter(({ crewId }) => crewId !== crew.id);
}
