import { byId } from './records';
import type { CrewChat } from './types';
import type { World } from './world';

/** Private chats are for those inside and the invited, the others for all but those whom the crew blocks. */
export function mayEnter(world: World, chat: CrewChat, memberId: number): boolean {
  const isInside = byId(world.rooms, chat.roomId).members.has(memberId);
  const isWelcome = !chat.is_private || chat.invited.has(memberId);
  const isBlocked = byId(world.crews, chat.crewId).blocked.has(memberId);
  return isInside || (isWelcome && !isBlocked);
}
