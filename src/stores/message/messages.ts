import type { RoomId } from '@/foundation/routes';
import type { MediaPick } from '@/platform/media/pick.types';
import type { ChatMessage, UserMessageType } from '@/records';
import { changeWhere, removeWhere } from '../merge';

/** Picked files, shown in place of the uploaded pictures. */
export type LocalMedia = { localImages?: MediaPick[]; localMedias?: MediaPick[] };

/** A message as a room shows it. */
export type ShownMessage = ChatMessage & LocalMedia;

/**
 * A "failed" message can be sent again or dropped. An "accepted" one has reached the service and
 * stays visible until its room is loaded.
 */
export type SendState = 'waiting' | 'uploading' | 'posting' | 'accepted' | 'failed';

/** A message that is being sent. */
export type SendingChat = Omit<ChatMessage, 'id' | 'room_id' | 'type' | 'images' | 'medias'> &
  LocalMedia & {
    isSendingChat: true;
    /** A temporary id that begins with "temp_". */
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

/** Merges messages from any source, without duplicates, newest first. */
export function mergeMessages(loaded: Messages, incoming: Messages): Messages {
  const byId = new Map([...loaded, ...incoming].map((message) => [message.id, message]));
  return [...byId.values()].sort(newestFirst);
}

/**
 * Replaces loaded messages by a reloaded newest page. Messages that arrived since are kept. Older
 * ones are kept only if there can be no gap: none is missing up to `completeUpTo`, and the page
 * reaches back to it. After an interruption, loaded messages up to `gapAfter` that the page should
 * contain but doesn't were deleted meanwhile.
 */
export function withReloadedPage(
  loaded: Messages,
  page: Messages,
  completeUpTo = 0,
  gapAfter = 0,
): Messages {
  const ids = page.map(({ id }) => id);
  const newest = Math.max(gapAfter, ...ids);
  const oldest = Math.min(...ids);
  return mergeMessages(
    loaded.filter(({ id }) => id > newest || (completeUpTo >= oldest && id < oldest)),
    page,
  );
}

export function withMessage(loaded: Messages, message: ShownMessage): Messages {
  return loaded.some(({ id }) => id === message.id) ? loaded : mergeMessages([message], loaded);
}

/** Removes deleted messages, also from the quotes in replies. */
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
 * Corrects unread counts so that they never rise towards older messages: a member who has read a
 * message has read all before it. The newest message keeps its own count.
 */
export function withConsistentUnreadCounts(messages: Messages): Messages {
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

/** Lowers the unread counts after a member has read up to a message. */
export function withReadUpTo(messages: Messages, lastReadId: number): Messages {
  return messages.map((message) =>
    message.id > lastReadId && message.unread_count
      ? { ...message, unread_count: message.unread_count - 1 }
      : message,
  );
}
