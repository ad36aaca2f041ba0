import { koreanTime } from '../../core/clock';
import { crewTalks } from '../texts/talk';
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

/** Texts by writers who take turns. Where more are asked for, they begin again. */
export const inTurn = (
  texts: readonly string[],
  writers: number[],
  count = texts.length,
): Words[] =>
  Array.from({ length: count }, (_, index) => ({
    message: texts[index % texts.length],
    by: writers[index % writers.length],
  }));

/** What a crew's chat ends with: for each chat of an activity something else, and so many lines before. */
export function createTalks() {
  const turns = new Map<string, number>();
  return (activity = '', length = 0): string[] => {
    const talks = crewTalks[activity] ?? [];
    const turn = turns.get(activity) ?? 0;
    turns.set(activity, turn + 1);
    const last = talks[turn % talks.length] ?? [];
    const all = talks.flat();
    const before = Array.from({ length: Math.max(0, length - last.length) });
    return [...before.map((_, index) => all[index % all.length] ?? ''), ...last];
  };
}
export type NextTalk = ReturnType<typeof createTalks>;
