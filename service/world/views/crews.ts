import type { CrewChatRoom, CrewData } from '../../../src/records';
import { byId } from '../records';
import type { Crew, CrewChat, Member } from '../types';
import type { World } from '../world';
import type { PeopleViews } from './people';

export function crewViews(world: World, me: Member, { summary }: PeopleViews) {
  const views = {
    crewRow: (crew: Crew): CrewData => {
      const { ownerId, members, blocked, invited, quiet, place, ...shown } = crew;
      return {
        ...shown,
        member_count: members.size,
        is_crew_owner: ownerId === me.id,
        is_crew_member: members.has(me.id),
      };
    },
    crew: (crew: Crew): CrewData => ({
      ...views.crewRow(crew),
      owner: summary(crew.ownerId),
      is_notification: !crew.quiet.has(me.id),
      crewchats: world.crewChats.filter(({ crewId }) => crewId === crew.id).map(views.crewChat),
    }),
    crewChat: (chat: CrewChat): CrewChatRoom => {
      const { crewId, roomId, ownerId, invited, quiet, ...shown } = chat;
      const crew = byId(world.crews, crewId);
      const room = byId(world.rooms, roomId);
      const { id, title, images, activity } = crew;
      return {
        ...shown,
        room_id: String(roomId),
        image: images[0],
        crew_id: crewId,
        crew: { id, title, images, activity },
        member_count: room.members.size,
        is_owner: ownerId === me.id,
        is_crew_member: crew.members.has(me.id),
        is_crewchat_member: room.members.has(me.id),
        is_invited: invited.has(me.id),
        is_notification: !quiet.has(me.id),
        latest_message_created_at: room.messages.at(-1)?.created_at,
      };
    },
  };
  return views;
}
export type CrewViews = ReturnType<typeof crewViews>;
