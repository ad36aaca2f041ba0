import { sameId } from '@/stores/merge';
import type { SendingChat, ShownMessage } from '@/stores/message/messages';

export type ChatEntry = ShownMessage | SendingChat;

/** A message with what stands around it. Rows stay the same ones while nothing of that changes. */
export type ChatRow = {
  key: string;
  message: ChatEntry;
  /** Drawn below. */
  newer?: ChatEntry;
  /** Drawn above; the oldest message that is loaded has none. */
  older?: ChatEntry;
};

export const isSending = (message: ChatEntry): message is SendingChat => 'isSendingChat' in message;

/** What is pending stands below what was said. Both come and go the newest first. */
export function chatRows(
  sending: readonly SendingChat[],
  messages: readonly ShownMessage[],
  known: readonly ChatRow[] = [],
): readonly ChatRow[] {
  const all: ChatEntry[] = [...sending, ...messages];
  const before = new Map(known.map((row) => [row.message, row]));
  return all.map((message, index) => {
    const [newer, older] = [all[index - 1], all[index + 1]];
    const row = before.get(message);
    if (row && row.newer === newer && row.older === older) return row;
    return { key: String(message.id), message, newer, older };
  });
}

/** The index of a message that is shown, or -1. */
export const indexOf = (rows: readonly ChatRow[], id: unknown) =>
  rows.findIndex(({ key }) => key === String(id));

// Dates and minutes are those of the phone.

const timeOf = ({ created_at }: ChatEntry) => new Date(created_at);
const isSameDay = (one: ChatEntry, other: ChatEntry) =>
  timeOf(one).toDateString() === timeOf(other).toDateString();
const isSameMinute = (one: ChatEntry, other?: ChatEntry) =>
  other !== undefined &&
  isSameDay(one, other) &&
  timeOf(one).getHours() === timeOf(other).getHours() &&
  timeOf(one).getMinutes() === timeOf(other).getMinutes();

export const startsDay = ({ message, older }: ChatRow) => !older || !isSameDay(message, older);

const isBubble = (message?: ChatEntry) =>
  message?.type === 'chat_message' || message?.type === 'chat_image';
const isByTheSame = (one: ChatEntry, other?: ChatEntry) => sameId(one.user?.id, other?.user?.id);

/** The one above says already who is speaking. */
export const continuesRun = (row: ChatRow) =>
  isBubble(row.older) &&
  isByTheSame(row.message, row.older) &&
  !startsDay(row) &&
  isSameMinute(row.message, row.older);

/** The one below doesn't say the time for both. */
export const endsRun = ({ message, newer }: ChatRow) =>
  !(isBubble(newer) && isByTheSame(message, newer) && isSameMinute(message, newer));

/** Who has read a newer message has read this one too. Photos and videos say nothing in doubt. */
export function unreadCount({ message, newer }: ChatRow): number {
  const count = message.unread_count ?? 0;
  const ceiling = newer?.unread_count ?? 0;
  const isMedia = message.type === 'chat_image' || message.type === 'chat_video';
  return ceiling > 0 || (newer && isMedia) ? Math.min(count, ceiling) : count;
}
