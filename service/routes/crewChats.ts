import type { CrewChatBody, MembersBody } from '../../src/records';
import { created, noContent, refuse } from '../core/answers';
import type { Call, Routes } from '../core/call';
import { mayEnter, removeFromChat } from '../world/membership';
import { aboutCrew, notify } from '../world/notifications';
import { byId, remove } from '../world/records';
import { addMessage, leaveRoom, openRoom, showRoom } from '../world/rooms';
import type { CrewChat, Room } from '../world/types';
import {
  candidatePage,
  crewOf,
  invitableUsers,
  invite,
  memberPage,
  requireOwner,
  setQuiet,
} from './crews';

const MAX_CHATS = 3;

/** A chat that the member can see. */
function chatOf({ world, params, me }: Call): CrewChat {
  const chat = byId(world.crewChats, params.crewChatId);
  return mayEnter(world, chat, me.id) ? chat : refuse(403);
}
const roomOf = ({ world }: Call, { roomId }: CrewChat): Room => byId(world.rooms, roomId);

function openChat(call: Call): CrewChat {
  const { world, me } = call;
  const crew = requireOwner(crewOf(call), call);
  if (world.crewChats.filter(({ crewId }) => crewId === crew.id).length >= MAX_CHATS) refuse(403);
  const body = call.readBody<CrewChatBody>('title');
  const id = world.newId();
  const room = openRoom(world, { crewChatId: id }, [me.id]);
  const chat = {
    ...body,
    id,
    roomId: room.id,
    crewId: crew.id,
    ownerId: me.id,
    invited: new Map(),
    quiet: new Set<number>(),
  };
  world.crewChats.push(chat);
  const message = `'${body.title}' 채팅방이 열렸어요`;
  addMessage(world, room, { type: 'chat_system_message_crewchat_new', message, by: me.id });
  return chat;
}

/**
 * Joins a chat, and its crew with it. Private chats are open to members and invited people only.
 */
function enterChat(call: Call): CrewChat {
  const { world, me } = call;
  const chat = chatOf(call);
  const crew = crewOf(call);
  const room = roomOf(call, chat);
  if (room.members.has(me.id)) return chat;
  crew.members.add(me.id);
  me.info.crew_policy_agreed = true;
  room.members.add(me.id);
  room.read.set(me.id, room.messages.at(-1)?.id ?? 0);
  addMessage(world, room, {
    type: 'chat_system_message_crewchat_join_member',
    message: `${me.info.nickname}님이 들어왔어요`,
    by: me.id,
  });
  if (chat.welcome_message) {
    const { welcome_message: message, ownerId: writerId } = chat;
    // The welcome message is sent in the owner's name.
    addMessage(world, room, { type: 'chat_welcome_message', message, writerId, by: me.id });
  }
  return chat;
}

/** The chat rooms of a crew. */
export const crewChats: Routes = {
  'GET /crews/:crewId/crewchats': (call) => {
    const { id } = crewOf(call);
    const chats = call.world.crewChats.filter(({ crewId }) => crewId === id);
    return { results: chats.map(call.views.crewChat) };
  },
  'POST /crews/:crewId/crewchats': (call) => created(call.views.crewChatRow(openChat(call))),
  'GET /crews/:crewId/crewchats/:crewChatId': (call) => call.views.crewChat(chatOf(call)),
  'PUT /crews/:crewId/crewchats/:crewChatId': (call) => {
    const chat = requireOwner(chatOf(call), call);
    Object.assign(chat, call.readBody<CrewChatBody>('title'));
    showRoom(call.world, roomOf(call, chat));
    return call.views.crewChat(chat);
  },
  'DELETE /crews/:crewId/crewchats/:crewChatId': (call) => {
    const { world } = call;
    const chat = requireOwner(chatOf(call), call);
    for (const id of roomOf(call, chat).members) {
      world.push(id, { type: 'crewchat_delete', crewchat_id: chat.id });
      world.push(id, { type: 'room_remove', chatroom_ids: [chat.roomId] });
    }
    remove(world.rooms, roomOf(call, chat));
    remove(world.crewChats, chat);
    return noContent();
  },
  'POST /crews/:crewId/crewchats/:crewChatId/enter': (call) => call.views.crewChat(enterChat(call)),
  'POST /crews/:crewId/crewchats/:crewChatId/leave': (call) => {
    leaveRoom(call.world, roomOf(call, chatOf(call)), call.me.id);
    return {};
  },
  'POST /crews/:crewId/crewchats/:crewChatId/notification': setQuiet(chatOf, false),
  'DELETE /crews/:crewId/crewchats/:crewChatId/notification': setQuiet(chatOf, true),
  'GET /crews/:crewId/crewchats/:crewChatId/members': (call) => {
    const chat = chatOf(call);
    return memberPage(call, roomOf(call, chat).members, chat.ownerId);
  },
  'GET /crews/:crewId/crewchats/:crewChatId/invitable-users': (call) => {
    const chat = chatOf(call);
    return candidatePage(call, invitableUsers(call, roomOf(call, chat).members), chat.invited);
  },
  'POST /crews/:crewId/crewchats/:crewChatId/members/invite': (call) => {
    const { world, me } = call;
    const chat = chatOf(call);
    const crew = crewOf(call);
    const candidates = invitableUsers(call, roomOf(call, chat).members);
    for (const id of invite(call, candidates, chat.invited)) {
      notify(world, id, me, {
        type: 'notification_crewchat_invite_user',
        message: `${me.info.nickname}님이 '${chat.title}' 채팅방에 초대했어요`,
        ...aboutCrew(crew),
        crewchat: { room_id: String(chat.roomId) },
      });
    }
    return {};
  },
  'POST /crews/:crewId/crewchats/:crewChatId/members/ban': (call) => {
    const chat = requireOwner(chatOf(call), call);
    for (const id of call.readBody<MembersBody>('user_ids').user_ids) {
      call.world.push(id, { type: 'crewchat_ban', crewchat_id: chat.id });
      removeFromChat(call.world, chat, id);
    }
    return {};
  },
};
