import { koreanTime } from '../../core/clock';
import { crewConversations } from '../texts/conversations';
import type { Message } from '../types';

const MINUTE = 60_000;

/** A message without id and time; `by` is its writer. */
export type MessageDraft = Partial<Message> & { by?: number };

/** Returns a function that numbers and dates messages, `gap` minutes apart and ending at `end`. */
export function createMessageWriter(firstMessage: number, gap: number) {
  let lastMessage = firstMessage;
  return (words: MessageDraft[], end: number): Message[] =>
    words.map(({ by, ...fields }, index) => {
      lastMessage += 1;
      const created_at = koreanTime(end - (words.length - index) * gap * MINUTE);
      return { id: lastMessage, type: 'chat_message', writerId: by, created_at, ...fields };
    });
}

/** Messages with these texts, whose writers take turns. With a larger `count` the texts repeat. */
export const takeTurns = (
  texts: readonly string[],
  writers: number[],
  count = texts.length,
): MessageDraft[] =>
  Array.from({ length: count }, (_, index) => ({
    message: texts[index % texts.length],
    by: writers[index % writers.length],
  }));

/**
 * Returns a function that gives the texts of a crew's chat: the activity's next conversation, after
 * `length` older lines in all.
 */
export function createConversations() {
  const turns = new Map<string, number>();
  return (activity = '', length = 0): string[] => {
    const conversations = crewConversations[activity] ?? [];
    const turn = turns.get(activity) ?? 0;
    turns.set(activity, turn + 1);
    const last = conversations[turn % conversations.length] ?? [];
    const all = conversations.flat();
    const before = Array.from({ length: Math.max(0, length - last.length) });
    return [...before.map((_, index) => all[index % all.length] ?? ''), ...last];
  };
}
export type NextConversation = ReturnType<typeof createConversations>;
