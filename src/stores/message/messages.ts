import type { RoomId } from '@/foundation/routes';
import type { MediaPick } from '@/platform/media/pick.types';
import type { ChatMessage, UserMessageType } from '@/records';
import { changeWhere, counted, removeWhere } from '../merge';

/** Picked files, shown in place of the uploaded pictures. */
export type LocalMedia = { localImages?: MediaPick[]; localMedias?: MediaPick[] };

/** A message as a room shows it. */
export type ShownMessage = ChatMessage & LocalMedia;

/**
 * A "failed" message can be sent again or dropped. An "accepted" one has reached the service and
 * stays visible until its room shows the delivered message.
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
    /** The id of the delivered message, once it is accepted. */
    messageId?: number;
  };

type Messages = readonly ShownMessage[];

const userTypes: readonly string[] = ['chat_message', 'chat_image', 'chat_video'];
export const isFromUser = ({ type }: Pick<ChatMessage, 'type'>) => userTypes.includes(type);

const newestFirst = (one: ChatMessage, other: ChatMessage) => other.id - one.id;

const inOrder = (messages: Messages): Messages =>
  [...new Map(messages.map((message) => [message.id, message])).values()].sort(newestFirst);

/** Merges messages from any source into loaded ones, without duplicates, newest first. */
export function mergeMessages(loaded: Messages, incoming: Messages): Messages {
  const added = inOrder(incoming);
  const [newest, oldest] = [added[0], added.at(-1)];
  const [first, last] = [loaded[0], loaded.at(-1)];
  if (!newest || !oldest) return loaded;
  // A chat can have thousands of loaded messages and get several a second, so they are sorted only
  // if that is necessary.
  if (!first || !last || oldest.id > first.id) return [...added, ...loaded];
  if (newest.id < last.id) return [...loaded, ...added];
  return inOrder([...loaded, ...added]);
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
  const isNewest = message.id > (loaded[0]?.id ?? 0);
  const isKnown = !isNewest && loaded.some(({ id }) => id === message.id);
  return isKnown ? loaded : mergeMessages(loaded, [message]);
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
export const withReadUpTo = (messages: Messages, lastReadId: number): Messages =>
  changeWhere(
    messages,
    ({ id, unread_count }) => id > lastReadId && Boolean(unread_count),
    (message) => ({ ...message, unread_count: counted(message.unread_count, -1) }),
  );
