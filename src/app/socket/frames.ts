/*
 * Turns each frame of the socket into changes of the stores and the navigation. `handleFrame`
 * picks a handler by the frame's type, and a frame without one is taken as a chat message.
 * Handlers for crews and chats that are gone or closed to the user also close the screens on top
 * that show them. For this, the matchers at the end take an id first and return a test for a
 * route.
 */
import {
  SCREEN_CREW_DETAIL,
  SCREEN_CREW_FEED_DETAIL,
  SCREEN_MESSAGE_DETAIL_CREW,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH,
} from '@/foundation/routes';
import type { ChatMessage, ChatRoom, CrewChatRoom, CrewData } from '@/records';
import { sameId } from '@/stores/merge';
import { messageType } from '@/stores/message/messageTypes';
import { publish } from '@/stores/recordEvents';
import type { RootStore } from '@/stores/root';
import type { ToastKey } from '@/ui/toast/ToastMessage';

type Route = { name: string; params?: object };

type Surroundings = {
  stores: Pick<RootStore, 'AuthStore' | 'CrewStore' | 'MessageStore'>;
  /** The open screens, topmost last. */
  routes: readonly Route[];
  /** Closes this many of them from the top, and shows a toast. */
  closeScreens: (toast: ToastKey, count: number) => void;
};

/** Any field may be missing in what the service sends. */
type Frame = Partial<ChatMessage> & {
  type?: unknown;
  rooms?: ChatRoom[];
  chatroom_ids?: number[];
  crew_id?: number;
  crew_ids?: number[];
  crewchat_id?: number;
  last_read_message_id?: unknown;
  message_id?: number;
  user_id?: number;
};

type Handler = (frame: Frame, surroundings: Surroundings) => void;

/**
 * A last read id of 0 counts, while a missing, negative or non-numeric one leaves the unread
 * counts alone, as does a frame without a room.
 */
const someoneRead: Handler = ({ room_id, last_read_message_id: lastRead }, { stores }) => {
  if (room_id && typeof lastRead === 'number' && lastRead > -1) {
    stores.MessageStore.decreaseMessageUnreadCount(room_id, lastRead);
  }
};

/**
 * The user's own entering and leaving must not lower the counts, which stand for what others have
 * read.
 */
const otherRead: Handler = (frame, surroundings) => {
  const { userInfo } = surroundings.stores.AuthStore;
  if (!sameId(frame.user_id, userInfo?.id)) someoneRead(frame, surroundings);
};

/** Closes the topmost screens, as long as they match. */
function close(
  { routes, closeScreens }: Surroundings,
  isMeant: (route: Route) => boolean,
  toast: ToastKey,
): void {
  // Counts the screens above the last one that doesn't match. With [home, crew 5, post of crew 5]
  // and a test for pages and posts of crew 5, that one has index 0, so 3 - 1 - 0 = 2 are closed.
  // If all match, the index is -1 and the count is the full length. If the top screen doesn't
  // match, the count is 0, and matching screens below it stay open.
  const count = routes.length - 1 - routes.findLastIndex((route) => !isMeant(route));
  if (count > 0) closeScreens(toast, count);
}

const removedFromCrew: Handler = ({ crew_ids = [] }, surroundings) => {
  for (const id of crew_ids) {
    surroundings.stores.CrewStore.onRemovedFromCrew(id);
    close(surroundings, isCrewPage(id), 'kickUserByAdmin');
    close(surroundings, isCrewRoom(id), 'kickUserByAdmin');
  }
};

/**
 * The keys are the `type` values of the frames. A type that is missing here ends up in
 * `receiveMessage`, so an event that isn't a message needs an entry.
 */
const handlers: Readonly<Record<string, Handler>> = {
  room_update: ({ rooms = [] }, { stores }) => stores.MessageStore.updateMessageRoomList(rooms),
  room_remove: ({ chatroom_ids = [] }, { stores: { MessageStore } }) => {
    MessageStore.removeMessageRoomList(chatroom_ids);
    // Runs after the store has dropped the rooms, so subscribers to `roomLeft` find them gone.
    for (const id of chatroom_ids) publish(MessageStore, ({ roomLeft }) => roomLeft?.(id));
  },

  // Two calls, because a crew's pages and its chat show different toasts.
  crew_delete: ({ crew_id = -1 }, surroundings) => {
    surroundings.stores.CrewStore.onCrewDeleted(crew_id);
    close(surroundings, isPageOrPost(crew_id), 'errorNotfoundCrew');
    close(surroundings, isCrewRoom(crew_id), 'errorNotfoundCrewChat');
  },
  crew_ban: removedFromCrew,
  crew_block: removedFromCrew,
  crewchat_delete: ({ crewchat_id }, surroundings) =>
    close(surroundings, isCrewChat(crewchat_id), 'errorNotfoundCrewChat'),
  crewchat_ban: ({ crewchat_id }, surroundings) =>
    close(surroundings, isCrewChat(crewchat_id), 'kickUserByAdmin'),

  room_join: someoneRead,
  crewchat_room_join: someoneRead,
  user_entered: otherRead,
  user_left: otherRead,

  chat_message_delete: ({ room_id = -1, message_id = -1 }, { stores }) =>
    stores.MessageStore.removeMessageDetailChat(room_id, message_id),
};

/** Applies an event of the service to the stores, and closes the screens that it makes obsolete. */
export function handleFrame(frame: Frame, surroundings: Surroundings): void {
  // A frame without a type becomes 'undefined', which has no handler. The check for an own
  // property keeps a type such as 'constructor' from finding a function that the object inherits.
  const type = String(frame.type);
  if (Object.hasOwn(handlers, type)) handlers[type]?.(frame, surroundings);
  else receiveMessage(frame as ChatMessage, surroundings);
}

const receiveMessage = (message: ChatMessage, { stores }: Surroundings) => {
  const type = messageType(message.type);
  // Drops unknown types, and messages that need a writer but came without a user.
  if (!type || (type.hasWriter && !message.user)) return;
  const isFraud = message.type === 'chat_system_message_fraud_detection';
  // A fraud warning names its room in `chatroom_id`, other messages in `room_id`. Without that id,
  // the message is dropped.
  const roomId = isFraud ? message.chatroom_id : message.room_id;
  if (roomId !== undefined) stores.MessageStore.setMessageDetailChat(roomId, message);
};

/**
 * Takes the names, then the crew, then the route: `isOneOf(SCREEN_CREW_DETAIL)(5)` accepts only
 * that screen with a `crewId` that is the same as 5.
 */
const isOneOf =
  (...names: string[]) =>
  (crewId?: number) =>
  (route: Route) =>
    names.includes(route.name) &&
    sameId((route.params as { crewId?: number } | undefined)?.crewId, crewId);

const isCrewPage = isOneOf(SCREEN_CREW_DETAIL);
const isPageOrPost = isOneOf(SCREEN_CREW_DETAIL, SCREEN_CREW_FEED_DETAIL);

/** The screens of a crew chat. */
const chatScreens = [
  SCREEN_MESSAGE_DETAIL_CREW,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_SEARCH,
  SCREEN_MESSAGE_DETAIL_CREW_CHAT_PINNED,
] as string[];

type ChatParams = {
  crewId?: number;
  crewChatId?: number;
  crewData?: Partial<CrewData>;
  crewChatData?: Partial<CrewChatRoom>;
};

/** A crew chat that was opened from a push message or a card only has ids as parameters. */
const chatParams = ({ name, params }: Route): ChatParams =>
  (chatScreens.includes(name) && params) || {};

/**
 * The crew's id may be in any of four places, depending on how the chat was opened, and one match
 * is enough. For other screens, `chatParams` returns an empty object, so they offer no id.
 */
const isCrewRoom = (crewId?: number) => (route: Route) => {
  const { crewChatData, crewData, ...params } = chatParams(route);
  return [crewChatData?.crew_id, crewChatData?.crew?.id, crewData?.id, params.crewId].some((id) =>
    sameId(id, crewId),
  );
};

const isCrewChat = (crewChatId?: number) => (route: Route) => {
  const { crewChatData, ...params } = chatParams(route);
  return [crewChatData?.id, params.crewChatId].some((id) => sameId(id, crewChatId));
};
