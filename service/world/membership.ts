import { byId, remove } from './records';
import { leaveRoom, showRoom } from './talk';
import type { Crew, CrewChat } from './types';
import type { World } from './world';

/** Private chats are for those inside and the invited, the others for all but those whom the crew blocks. */
export function mayEnter(world: World, chat: CrewChat, memberId: number): boolean {
  const isInside = byId(world.rooms, chat.roomId).members.has(memberId);
  const isWelcome = !chat.is_private || chat.invited.has(memberId);
  const isBlocked = byId(world.crews, chat.crewId).blocked.has(memberId);
  return isInside || (isWelcome && !isBlocked);
}

const chatsOf = ({ crewChats }: World, { id }: Crew): CrewChat[] =>
  crewChats.filter(({ crewId }) => crewId === id);

/** The chats of a crew show what it is called, and its picture. */
export function showRoomsOf(world: World, crew: Crew): void {
  for (const { roomId } of chatsOf(world, crew)) showRoom(world, byId(world.rooms, roomId));
}

/** Whoever is sent away comes back to a private chat only when they are invited anew. */
export function shutOut(world: World, chat: CrewChat, memberId: number): void {
  chat.invited.delete(memberId);
  leaveRoom(world, byId(world.rooms, chat.roomId), memberId);
}

/** Somebody leaves a crew, and with it all its chats. */
export function leaveCrew(world: World, crew: Crew, memberId: number): void {
  crew.members.delete(memberId);
  for (const chat of chatsOf(world, crew)) shutOut(world, chat, memberId);
}

/** Somebody else leads a crew from now on, and its chats. */
export function handOver(world: World, crew: Crew, memberId: number): void {
  crew.ownerId = memberId;
  for (const chat of chatsOf(world, crew)) {
    chat.ownerId = memberId;
    byId(world.rooms, chat.roomId).members.add(memberId);
  }
  showRoomsOf(world, crew);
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
