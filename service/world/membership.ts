import { byId, remove } from './records';
import { leaveRoom, showRoom } from './rooms';
import type { Crew, CrewChat } from './types';
import type { World } from './world';

/**
 * Private chats are open to members and invited people, others to everybody whom the crew hasn't
 * blocked.
 */
export function mayEnter(world: World, chat: CrewChat, memberId: number): boolean {
  const isInside = byId(world.rooms, chat.roomId).members.has(memberId);
  const isWelcome = !chat.is_private || chat.invited.has(memberId);
  const isBlocked = byId(world.crews, chat.crewId).blocked.has(memberId);
  return isInside || (isWelcome && !isBlocked);
}

const chatsOf = ({ crewChats }: World, { id }: Crew): CrewChat[] =>
  crewChats.filter(({ crewId }) => crewId === id);

/** Updates the crew's title and picture in its chats. */
export function showRoomsOf(world: World, crew: Crew): void {
  for (const { roomId } of chatsOf(world, crew)) showRoom(world, byId(world.rooms, roomId));
}

/** Removes a member from a chat. To return to a private one, they need a new invitation. */
export function removeFromChat(world: World, chat: CrewChat, memberId: number): void {
  chat.invited.delete(memberId);
  leaveRoom(world, byId(world.rooms, chat.roomId), memberId);
}

/** Removes a member from a crew and all its chats. */
export function leaveCrew(world: World, crew: Crew, memberId: number): void {
  crew.members.delete(memberId);
  for (const chat of chatsOf(world, crew)) removeFromChat(world, chat, memberId);
}

/** Makes another member the owner of a crew and its chats. */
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
