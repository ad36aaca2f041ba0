import type {
  ChatMessage,
  ChatMessageBody,
  ChatRoom,
  CursorPage,
  FraudSearch,
  Wrapped,
} from '@/records';
import { chatApiClient } from './client';
import { get, type Id, post, postEmpty, remove } from './endpoint';
import * as paths from './paths';

type ByRoom = [roomId: Id];
type ByMessage = [roomId: Id, messageId: Id];

export const getChatsChatrooms = get<CursorPage<ChatRoom>>(paths.API_PATH_CHATS_CHATROOMS);
export const getChatsChatroomsRoomid = get<Wrapped<ChatRoom>, ByRoom>(
  paths.API_PATH_CHATS_CHATROOMS_ROOMID,
);
export const postChatsChatroomsRoomidLeave = postEmpty<ByRoom>(
  paths.API_PATH_CHATS_CHATROOMS_ROOMID_LEAVE,
);
export const getChatsChatroomsRoomidMessages = get<CursorPage<ChatMessage>, ByRoom>(
  paths.API_PATH_CHATS_CHATROOMS_ROOMID_MESSAGES,
);
export const getChatChatroomsRoomidMessagesMessageid = get<unknown, ByMessage>(
  paths.API_PATH_CHATS_CHATROOMS_ROOMID_MESSAGES_MESSAGEID,
);
export const deleteChatChatroomsRoomidMessagesMessageid = remove<ByMessage>(
  paths.API_PATH_CHATS_CHATROOMS_ROOMID_MESSAGES_MESSAGEID,
);
export const postChatroomsRoomidMessages = post<ChatMessageBody, ChatMessage, ByRoom>(
  paths.API_PATH_CHATROOMS_ROOMID_MESSAGES,
  chatApiClient,
);
export const getRoomsRoomidMessages = get<unknown, ByRoom>(paths.API_PATH_ROOMS_ROOMID_MESSAGES);
export const getRoomsRoomidMessagesCrews = get<unknown, ByRoom>(
  paths.API_PATH_ROOMS_ROOMID_MESSAGES_CREWS,
);
export const getRoomsRoomidPinnedMessages = get<CursorPage<ChatMessage>, ByRoom>(
  paths.API_PATH_ROOMS_ROOMID_PINNED_MESSAGES,
);
/** Not retried: each pin posts a system message to the room. */
export const postRoomsRoomidMessagesMessageidPin = postEmpty<ByMessage>(
  paths.API_PATH_ROOMS_ROOMID_MESSAGES_MESSAGEID_PIN,
);
export const deleteRoomsRoomidMessagesMessageidPin = remove<ByMessage>(
  paths.API_PATH_ROOMS_ROOMID_MESSAGES_MESSAGEID_PIN,
  200,
);
export const getSearchesRoomsRoomidMessages = get<CursorPage<ChatMessage>, ByRoom>(
  paths.API_PATH_SEARCHES_ROOMS_ROOMID_MESSAGES,
);
export const postFraudSearch = post<FraudSearch, { is_fraud?: boolean }>(
  paths.API_PATH_FRAUD_SEARCH,
);
