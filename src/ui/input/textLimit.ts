import { Platform } from 'react-native';
import { beginningOf } from '@/foundation/text';

/**
 * The limit for the native input. In a full field iPhones refuse every key, also those that would
 * complete the last Korean syllable. So there it takes one character more, which `withinLimit`
 * removes again.
 */
export const nativeLimit = (limit?: number): number | undefined =>
  limit !== undefined && Platform.OS === 'ios' ? limit + 1 : limit;

/** What a limited field keeps of a changed text: whatever was added last has to fit. */
export function withinLimit(before: string, text: string, limit: number): string {
  if (text.length <= limit) return text;
  const shorter = Math.min(before.length, text.length);
  let start = 0;
  while (start < shorter && before[start] === text[start]) start += 1;
  let end = 0;
  while (end < shorter - start && before.at(-1 - end) === text.at(-1 - end)) end += 1;
  // A vowel takes the last consonant along: "간" becomes "가나".
  const isOneKey = before.length === limit && start + end >= limit - 1;
  if (isOneKey) return before;
  const rest = text.slice(text.length - end);
  return (
    text.slice(0, start) +
    beginningOf(text.slice(start, text.length - end), limit - start - end) +
    rest
  );
}
