import { sameId } from '@/stores/merge';
import type { SendingChat, ShownMessage } from '@/stores/message/messages';
import { rowOf } from '@/stores/message/messageText';
import type { MessageRow } from '@/stores/message/messageTypes';
import { gridOf, photosOf } from '../rows/messageMedia';

export type ChatEntry = ShownMessage | SendingChat;

/** A message with what stands around it. Rows stay the same ones while nothing of that changes. */
export type ChatRow = {
  key: string;
  message: ChatEntry;
  /** What draws it, if anything does. */
  kind?: MessageRow;
  isMine: boolean;
  /** Rows of one shape are made of the same views, and about as high. */
  shape: string;
  /** Drawn below. */
  newer?: ChatEntry;
  /** Drawn above; the oldest message that is loaded has none. */
  older?: ChatEntry;
};

export const isSending = (message: ChatEntry): message is SendingChat => 'isSendingChat' in message;

/** Both messages and rows come the newest first. What is pending stands below what was said. */
export function chatRows(
  messages: readonly ChatEntry[],
  myId?: number,
  known: readonly ChatRow[] = [],
): readonly ChatRow[] {
  // Most often something new stands below all that was there.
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

/** The index of a message that is shown, or -1. */
export const indexOf = (rows: readonly ChatRow[], id: unknown) =>
  rows.findIndex(({ key }) => key === String(id));

// Dates are those of the phone; minutes are the same everywhere.

const dayOf = ({ created_at }: ChatEntry) => new Date(created_at).setHours(0, 0, 0, 0);
const minuteOf = ({ created_at }: ChatEntry) => Math.floor(new Date(created_at).getTime() / 60_000);
const isSameDay = (one: ChatEntry, other: ChatEntry) => dayOf(one) === dayOf(other);
const isSameMinute = (one: ChatEntry, other?: ChatEntry) =>
  other !== undefined && minuteOf(one) === minuteOf(other);

/** The notice that opens a crew's chat: the first date stands below it. */
const isOpening = ({ type }: ChatEntry) => type === 'chat_system_message_crewchat_new';

/** What isn't drawn may be the first of a day, too, on which something else was said. */
export const startsDay = ({ message, kind, newer, older }: ChatRow) =>
  !isOpening(message) &&
  (!older || isOpening(older) || !isSameDay(message, older)) &&
  (kind !== undefined || (newer !== undefined && isSameDay(message, newer)));

const isBubble = (message?: ChatEntry) =>
  message?.type === 'chat_message' || message?.type === 'chat_image';
const isByTheSame = (one: ChatEntry, other?: ChatEntry) => sameId(one.user?.id, other?.user?.id);

/** The one above says already who is speaking. */
export const continuesRun = (row: ChatRow) =>
  isBubble(row.older) &&
  isByTheSame(row.message, row.older) &&
  !startsDay(row) &&
  isSameMinute(row.message, row.older);

const isMedia = ({ type }: ChatEntry) => type === 'chat_image' || type === 'chat_video';

/** The one below doesn't say the time for both. A video does so only for photos and videos. */
export const endsRun = ({ message, newer }: ChatRow) =>
  !(
    (isBubble(newer) || isMedia(message)) &&
    isByTheSame(message, newer) &&
    isSameMinute(message, newer)
  );

/** Who has read a newer message has read this one too. Photos and videos say nothing in doubt. */
export function unreadCount({ message, newer: below }: ChatRow): number {
  // Nobody can have read what wasn't sent.
  const newer = below && isSending(below) ? undefined : below;
  const count = message.unread_count ?? 0;
  const ceiling = newer?.unread_count ?? 0;
  return ceiling > 0 || (newer && isMedia(message)) ? Math.min(count, ceiling) : count;
}
