/*
 * Shapes stored crews and their chats into the records that one member, `me`, gets to see. The
 * views copy the stored record, then add counts and flags worked out from its sets at the time of
 * the call, so nothing here is kept between calls. The full crew builds its list of chats with the
 * chat row, and a chat's own page starts from that same row and adds facts about the crew.
 */
import type { CrewChatRoom, CrewData } from '../../../src/records';
import { onlyUrl } from '../media';
import { byId } from '../records';
import type { Crew, CrewChat, Member } from '../types';
import type { World } from '../world';
import type { PeopleViews } from './people';

export function crewViews(world: World, me: Member, { summary }: PeopleViews) {
  const views = {
    crewRow: (crew: Crew): CrewData => ({
      ...crew,
      member_count: crew.members.size,
      is_crew_member: crew.members.has(me.id),
    }),
    crew: (crew: Crew): CrewData => ({
      ...crew,
      member_count: crew.members.size,
      is_crew_member: crew.members.has(me.id),
      is_crew_owner: crew.ownerId === me.id,
      is_notification: !crew.quiet.has(me.id),
      owner: summary(crew.ownerId),
      crewchats: world.crewChats.filter(({ crewId }) => crewId === crew.id).map(views.crewChatRow),
    }),
    /** A chat in the form of its crew's page. */
    crewChatRow: (chat: CrewChat): CrewChatRoom => {
      // A chat has no members or messages itself; both belong to the room behind `roomId`. In a
      // room without messages, `at(-1)` gives undefined, and so does the date below.
      const { members, messages } = byId(world.rooms, chat.roomId);
      return {
        ...chat,
        room_id: String(chat.roomId),
        member_count: members.size,
        is_crewchat_member: members.has(me.id),
        is_invited: chat.invited.has(me.id),
        latest_message_created_at: messages.at(-1)?.created_at,
      };
    },
    crewChat: (chat: CrewChat): CrewChatRoom => {
      const crew = byId(world.crews, chat.crewId);
      // Takes the date out of the row, so that a chat's own page doesn't carry it as lists do.
      const { latest_message_created_at, ...row } = views.crewChatRow(chat);
      // The crew's first picture stands for both the chat and the crew inside it.
      const image = onlyUrl(crew.images[0]);
      return {
        ...row,
        welcome_message: chat.welcome_message,
        image,
        crew_id: crew.id,
        crew: { id: crew.id, title: crew.title, activity: crew.activity, image },
        is_owner: chat.ownerId === me.id,
        is_crew_member: crew.members.has(me.id),
        is_notification: !chat.quiet.has(me.id),
      };
    },
  };
  return views;
}
export type CrewViews = ReturnType<typeof crewViews>;
