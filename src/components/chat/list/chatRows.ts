import { sameId } from '@/stores/merge';
import type { SendingChat, ShownMessage } from '@/stores/message/messages';
import { rowOf } from '@/stores/message/messageText';
import type { MessageRow } from '@/stores/message/messageTypes';
import { gridOf, photosOf } from '../rows/messageMedia';

export type ChatEntry = ShownMessage | SendingChat;

/**
 * A message with its neighbours. A row keeps its identity while none of them changes, so that it
 * isn't re-rendered.
 */
export type ChatRow = {
  key: string;
  message: ChatEntry;
  /** Selects the component; undefined for messages that aren't shown. */
  kind?: MessageRow;
  isMine: boolean;
  /**
   * Rows of the same shape have the same views and a similar height, so that the list can reuse
   * them.
   */
  shape: string;
  /** The message below. */
  newer?: ChatEntry;
  /** The message above; undefined for the oldest loaded one. */
  older?: ChatEntry;
};

export const isSending = (message: ChatEntry): message is SendingChat => 'isSendingChat' in message;

/**
 * The rows of a chat. Messages and rows are ordered newest first, and pending messages come first
 * of all. Unchanged rows are taken from `known`.
 */
export function chatRows(
  messages: readonly ChatEntry[],
  myId?: number,
  known: readonly ChatRow[] = [],
): readonly ChatRow[] {
  // Usually only new messages were added, and all older rows can be reused at once.
  let same = 0;
  while (same < known.length && known.at(-1 - same)?.message === messages.at(-1 - same)) same += 1;
  const kept = same > 1 ? known.slice(1 - same) : [];
  const before = new Map(
    known.slice(0, known.length - kept.length).map((row) => [row.message, row]),
  );
  const others = messages.slice(0, messages.length - kept.length).map((message, index) => {
    const [newer, older] = [messages[index - 1], messages[index + 1]];
    const row = before.get(message);
    if (row && row.newer === newer && row.older === older) return row;
    const kind = rowOf(message);
    const isMine = sameId(message.user?.id, myId);
    const shape = [kind, isMine, kind === 'photos' && gridOf(photosOf(message).length).length];
    return { key: String(message.id), message, kind, isMine, shape: shape.join(), newer, older };
  });
  return [...others, ...kept];
}

/** The index of a message's row, or -1. */
export const indexOf = (rows: readonly ChatRow[], id: unknown) =>
  rows.findIndex(({ key }) => key === String(id));

// Days depend on the phone's time zone, minutes don't.

const dayOf = ({ created_at }: ChatEntry) => new Date(created_at).setHours(0, 0, 0, 0);
const minuteOf = ({ created_at }: ChatEntry) => Math.floor(new Date(created_at).getTime() / 60_000);
const isSameDay = (one: ChatEntry, other: ChatEntry) => dayOf(one) === dayOf(other);
const isSameMinute = (one: ChatEntry, other?: ChatEntry) =>
  other !== undefined && minuteOf(one) === minuteOf(other);

/** The notice that opens a crew's chat. The first date is shown below it. */
const isOpening = ({ type }: ChatEntry) => type === 'chat_system_message_crewchat_new';

/**
 * Whether the date is shown above the row. A message that isn't drawn can have the date too, if
 * others follow on that day.
 */
export const startsDay = ({ message, kind, newer, older }: ChatRow) =>
  !isOpening(message) &&
  (!older || isOpening(older) || !isSameDay(message, older)) &&
  (kind !== undefined || (newer !== undefined && isSameDay(message, newer)));

const isBubble = (message?: ChatEntry) =>
  message?.type === 'chat_message' || message?.type === 'chat_image';
const isByTheSame = (one: ChatEntry, other?: ChatEntry) => sameId(one.user?.id, other?.user?.id);

/** Whether the message above already shows the sender. */
export const continuesGroup = (row: ChatRow) =>
  isBubble(row.older) &&
  isByTheSame(row.message, row.older) &&
  !startsDay(row) &&
  isSameMinute(row.message, row.older);

const isMedia = ({ type }: ChatEntry) => type === 'chat_image' || type === 'chat_video';

/**
 * Whether the row shows the time, because the message below doesn't show it for both. A video only
 * does that for photos and videos.
 */
export const endsGroup = ({ message, newer }: ChatRow) =>
  !(
    (isBubble(newer) || isMedia(message)) &&
    isByTheSame(message, newer) &&
    isSameMinute(message, newer)
  );

/**
 * The number of members who haven't read the message. It can't exceed the count of the next
 * message, because reading that implies having read this one. If the next one has no count, photos
 * and videos show none, and texts their own.
 */
export function unreadCount({ message, newer: below }: ChatRow): number {
  // A pending message has no readers yet.
  const newer = below && isSending(below) ? undefined : below;
  const count = message.unread_count ?? 0;
  const ceiling = newer?.unread_count ?? 0;
  return ceiling > 0 || (newer && isMedia(message)) ? Math.min(count, ceiling) : count;
}
