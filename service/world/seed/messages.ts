import { koreanTime } from '../../core/clock';
import type { Message } from '../types';

const MINUTE = 60_000;

/** A message before it has its number and its time; `by` wrote it. */
export type Words = Partial<Message> & { by?: number };

/** Writes talks down, the last word of each some minutes before its end. */
export function createScribe(firstMessage: number, gap: number) {
  let lastMessage = firstMessage;
  return (words: Words[], end: number): Message[] =>
    words.map(({ by, ...fields }, index) => {
      lastMessage += 1;
      const created_at = koreanTime(end - (words.length - index) * gap * MINUTE);
      return { id: lastMessage, type: 'chat_message', writerId: by, created_at, ...fields };
    });
}

/** So many texts, one after the other and from the start again, by writers who take turns. */
export const inTurn = (texts: readonly string[], count: number, writers: number[]): Words[] =>
  Array.from({ length: count }, (_, index) => ({
    message: texts[index % texts.length],
    by: writers[index % writers.length],
  }));
