import type { ChatMessage, ChatRoom } from './chat';

type RoomFrame = {
  /** My own id, as text. */
  user_id: string;
  room_id: number | string;
};

/** What the app sends over the chat socket. */
export type ClientFrame =
  | { type: 'ping' }
  | ({ type: 'room_join' | 'room_leave' } & RoomFrame)
  | ({ type: 'crewchat_room_join' | 'crewchat_room_leave' } & RoomFrame)
  | { type: 'unsubscription'; token: string };

/** What the service sends. A chat message is a frame of its own. */
export type ServerFrame =
  | { type: 'subscription'; status: number }
  | { type: 'room_update'; rooms?: ChatRoom[] }
  | { type: 'room_remove'; chatroom_ids?: number[] }
  | { type: 'crew_delete'; crew_id: number }
  | { type: 'crew_ban' | 'crew_block'; crew_ids?: number[] }
  | { type: 'crewchat_delete' | 'crewchat_ban'; crewchat_id: number }
  | { type: 'room_join' | 'crewchat_room_join'; room_id: number; last_read_message_id: number }
  | {
      type: 'user_entered' | 'user_left';
      room_id: number;
      last_read_message_id: number;
      user_id: number;
    }
  | { type: 'chat_message_delete'; room_id: number; message_id: number }
  | ChatMessage;
