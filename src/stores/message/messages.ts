import type { RoomId } from '@/foundation/routes';
import type { MediaPick } from '@/platform/media/pick.types';
import type { ChatMessage, UserMessageType } from '@/records';
import { changeWhere, removeWhere } from '../merge';

/** What was picked on the phone; shown in place of the uploaded pictures. */
export type LocalMedia = { localImages?: MediaPick[]; localMedias?: MediaPick[] };

/** A message of a room as it is shown. */
export type ShownMessage = ChatMessage & LocalMedia;

/**
 * What has failed waits to be sent again or dropped. What the service has taken stays in sight until its
 * room is loaded.
 */
export type SendState = 'waiting' | 'uploading' | 'posting' | 'taken' | 'failed';

/** A message on its way to the service. */
export type SendingChat = Omit<ChatMessage, 'id' | 'room_id' | 'type' | 'images' | 'medias'> &
  LocalMedia & {
    isSendingChat: true;
    /** Begins with "temp_". */
    id: string;
    type: UserMessageType;
    room_id: RoomId;
    room_type: 'store' | 'crew';
    state: SendState;
  };

type Messages = readonly ShownMessage[];

const userTypes: readonly string[] = ['chat_message', 'chat_image', 'chat_video'];
export const isFromUser = ({ type }: Pick<ChatMessage, 'type'>) => userTypes.includes(type);

const newestFirst = (one: ChatMessage, other: ChatMessage) => other.id - one.id;

/** Joins messages from wherever they come: each once, the newest first. */
export function joined(loaded: Messages, incoming: Messages): Messages {
  const byId = new Map([...loaded, ...incoming].map((message) => [message.id, message]));
  return [...byId.values()].sort(newestFirst);
}

/**
 * The newest page takes the place of what was loaded, but for what has arrived since, and for what is
 * older if nothing can lie between: if the page reaches back to `sure`, up to which all is there.
 */
export function reloaded(loaded: Messages, page: Messages, sure = 0): Messages {
  const ids = page.map(({ id }) => id);
  const newest = Math.max(0, ...ids);
  const oldest = Math.min(...ids);
  return joined(
    loaded.filter(({ id }) => id > newest || (sure >= oldest && id < oldest)),
    page,
  );
}

export function withMessage(loaded: Messages, message: ShownMessage): Messages {
  return loaded.some(({ id }) => id === message.id) ? loaded : joined([message], loaded);
}

/** Deleted messages go, and an answer to one doesn't go on telling what that said. */
export const withoutDeleted = <Message extends ChatMessage>(
  messages: readonly Message[],
  isDeleted: (id: number) => boolean,
): readonly Message[] =>
  changeWhere(
    removeWhere(messages, ({ id }) => isDeleted(id)),
    ({ parent_message: quoted }) => Boolean(quoted && !quoted.is_deleted && isDeleted(quoted.id)),
    ({ parent_message: quoted, ...message }) =>
      ({
        ...message,
        parent_message: quoted && { id: quoted.id, type: quoted.type, is_deleted: true },
      }) as Message,
  );

/**
 * Whoever has read a message has read the older ones too, so that their counts never rise towards
 * the past. The newest message keeps its own.
 */
export function withSmoothCounts(messages: Messages): Messages {
  let ceiling = 0;
  let hasUserMessage = false;
  let newer: ShownMessage | undefined;
  return messages.map((message) => {
    if (hasUserMessage) {
      if (newer && isFromUser(newer)) ceiling = newer.unread_count ?? ceiling;
    } else if (isFromUser(message)) {
      hasUserMessage = true;
      ceiling = message.unread_count ?? 0;
    }
    const unread_count = Math.min(ceiling, message.unread_count ?? 0);
    const keepsCount = !newer || message.unread_count === unread_count;
    newer = keepsCount ? message : { ...message, unread_count };
    return newer;
  });
}

/** Somebody has read up to a message. */
export function withOneReader(messages: Messages, lastReadId: number): Messages {
  return messages.map((message) =>
    message.id > lastReadId && message.unread_count
      ? { ...message, unread_count: message.unread_count - 1 }
      : message,
  );
}
