import { SCREEN_CREW_DETAIL, SCREEN_MESSAGE_DETAIL_CREW } from '@/foundation/routes';
import type { ChatMessage, ChatRoom, CrewChatRoom, CrewData } from '@/records';
import { sameId } from '@/stores/merge';
import { messageType } from '@/stores/message/messageTypes';
import type { RootStore } from '@/stores/root';
import type { ToastKey } from '@/ui/toast/ToastMessage';

type Surroundings = {
  stores: Pick<RootStore, 'AuthStore' | 'CrewStore' | 'MessageStore'>;
  /** The screen on top. */
  route?: { name: string; params?: object };
  /** Closes the screen on top and says why. */
  closeScreen: (toast: ToastKey) => void;
};

/** Whatever the service sends may lack anything. */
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

const someoneRead: Handler = ({ room_id, last_read_message_id: lastRead }, { stores }) => {
  if (room_id && typeof lastRead === 'number' && lastRead > -1) {
    stores.MessageStore.decreaseMessageUnreadCount(room_id, lastRead);
  }
};

const otherRead: Handler = (frame, surroundings) => {
  const { userInfo } = surroundings.stores.AuthStore;
  if (!sameId(frame.user_id, userInfo?.id)) someoneRead(frame, surroundings);
};

const removedFromCrew: Handler = ({ crew_ids = [] }, { stores, route, closeScreen }) => {
  for (const id of crew_ids) stores.CrewStore.tellSentAway(id);
  if (crew_ids.some((id) => isCrewPage(route, id) || isCrewRoom(route, id))) {
    closeScreen('kickUserByAdmin');
  }
};

const handlers: Readonly<Record<string, Handler>> = {
  room_update: ({ rooms = [] }, { stores }) => stores.MessageStore.updateMessageRoomList(rooms),
  room_remove: ({ chatroom_ids = [] }, { stores }) =>
    stores.MessageStore.removeMessageRoomList(chatroom_ids),

  crew_delete: ({ crew_id = -1 }, { stores, route, closeScreen }) => {
    stores.CrewStore.removeCrewList(crew_id);
    if (isCrewPage(route, crew_id)) closeScreen('errorNotfoundCrew');
    if (isCrewRoom(route, crew_id)) closeScreen('errorNotfoundCrewChat');
  },
  crew_ban: removedFromCrew,
  crew_block: removedFromCrew,
  crewchat_delete: ({ crewchat_id }, { route, closeScreen }) => {
    if (isCrewChat(route, crewchat_id)) closeScreen('errorNotfoundCrewChat');
  },
  crewchat_ban: ({ crewchat_id }, { route, closeScreen }) => {
    if (isCrewChat(route, crewchat_id)) closeScreen('kickUserByAdmin');
  },

  room_join: someoneRead,
  crewchat_room_join: someoneRead,
  user_entered: otherRead,
  user_left: otherRead,

  chat_message_delete: ({ room_id = -1, message_id = -1 }, { stores }) =>
    stores.MessageStore.removeMessageDetailChat(room_id, message_id),
};

/** What the service tells live becomes a change of the stores, or ends the screen that it was about. */
export function handleFrame(frame: Frame, surroundings: Surroundings): void {
  const type = String(frame.type);
  if (Object.hasOwn(handlers, type)) handlers[type]?.(frame, surroundings);
  else receiveMessage(frame as ChatMessage, surroundings);
}

const receiveMessage = (message: ChatMessage, { stores }: Surroundings) => {
  const type = messageType(message.type);
  if (!type || (type.hasWriter && !message.user)) return;
  const isFraud = message.type === 'chat_system_message_fraud_detection';
  const roomId = isFraud ? message.chatroom_id : message.room_id;
  if (roomId !== undefined) stores.MessageStore.setMessageDetailChat(roomId, message);
};

type Route = Surroundings['route'];

const isCrewPage = (route: Route, crewId?: number) =>
  route?.name === SCREEN_CREW_DETAIL &&
  sameId((route.params as { crewId?: number } | undefined)?.crewId, crewId);

/** A push or a card opens a crew's room with the ids alone. */
const roomParams = (route: Route) =>
  route?.name === SCREEN_MESSAGE_DETAIL_CREW
    ? (route.params as {
        crewId?: number;
        crewChatId?: number;
        crewData?: Partial<CrewData>;
        crewChatData?: Partial<CrewChatRoom>;
      })
    : undefined;

function isCrewRoom(route: Route, crewId?: number): boolean {
  const { crewChatData, crewData, ...params } = roomParams(route) ?? {};
  return [crewChatData?.crew_id, crewChatData?.crew?.id, crewData?.id, params.crewId].some((id) =>
    sameId(id, crewId),
  );
}

function isCrewChat(route: Route, crewChatId?: number): boolean {
  const { crewChatData, ...params } = roomParams(route) ?? {};
  return [crewChatData?.id, params.crewChatId].some((id) => sameId(id, crewChatId));
}
