type Value = string | number | undefined;

const places = ['OOOO', 'XXXX', 'YYYY'];

/**
 * Fills the placeholders of a text in a single pass, so that placeholders within values stay as
 * they are. A particle "으로" after one becomes "로" where the value requires it.
 */
export function fillText(text: string, ...values: Value[]): string {
  return text.replace(/(OOOO|XXXX|YYYY)('?)(으로)?/g, (_, place, quote, particle = '') => {
    const value = String(values[places.indexOf(place)] ?? '');
    return value + quote + (particle && takesRo(value) ? '로' : particle);
  });
}

const FIRST_SYLLABLE = '가'.charCodeAt(0);
const LAST_SYLLABLE = '힣'.charCodeAt(0);
/** Unicode orders syllables by their final consonant last: none, then 27 others. */
const FINALS = 28;
const FINAL_RIEUL = 8;

/** Whether a word ends in a Korean vowel or ㄹ. */
function takesRo(word: string): boolean {
  const last = word.charCodeAt(word.length - 1);
  const final = (last - FIRST_SYLLABLE) % FINALS;
  return last >= FIRST_SYLLABLE && last <= LAST_SYLLABLE && (final === 0 || final === FINAL_RIEUL);
}

export type TextPart = { text: string; isEmphasised: boolean };

/** Splits the text at its "<>" before filling it, so that "<>" within values stays as it is. */
export function emphasisParts(text: string, ...values: Value[]): TextPart[] {
  return text
    .split('<>')
    .map((part, index) => ({ text: fillText(part, ...values), isEmphasised: index % 2 === 1 }));
}

/** Splits a text at each match of the search, ignoring case. */
export function splitByMatch(text: string, searched: string): TextPart[] {
  if (!searched) return [{ text, isEmphasised: false }];
  const literal = searched.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
  return text
    .split(new RegExp(`(${literal})`, 'gi'))
    .map((part, index) => ({ text: part, isEmphasised: index % 2 === 1 }))
    .filter((part) => part.text !== '');
}

/** For one-line previews, which show no emphasis. */
export function plainText(text: string, ...values: Value[]): string {
  return fillText(text.replaceAll('<>', ''), ...values);
}

// Input is cleaned by these before it is checked or sent.

const LONGEST_BLANK = 80;

/** Also removes invisible characters, so that input without anything visible counts as empty. */
export function removeSpace(text?: string): string {
  return (text ?? '').replace(/[\s\u180E\u200B\u2800\u3164]/g, '');
}

/** Replaces each run of blanks by a single one. */
export function replaceSpace(text?: string): string {
  return (text ?? '').replace(/\s{2,}/g, ' ');
}

/** The normal form of a keyword, for searching and for saving an alert. */
export const normalizeKeyword = (text: string): string => replaceSpace(text).trim();

/** Keeps at most one empty line between paragraphs. */
export function replaceDoubleLineBreak(text?: string): string {
  return (text ?? '').replace(/\n{2,}/g, '\n\n');
}

/** Shortens runs of more than 80 blanks. */
export function replaceSpaceLimit(text?: string): string {
  return (text ?? '').replace(/\s{80,}/g, ' '.repeat(LONGEST_BLANK));
}

/** Cleans a long text before it is sent. */
export const cleanedText = (text: string): string =>
  replaceSpaceLimit(replaceDoubleLineBreak(text).trim());

/** For previews: line breaks in the text would use up their few lines. */
export const asOneLine = (text: string): string => text.trim().replace(/\s+/g, ' ');

export function removeLineBreak(text?: string): string {
  return (text ?? '').replaceAll('\n', '');
}

const emoji =
  /[\u2700-\u27BF]|[\u{10000}-\u{10FFFF}]|[\u0023-\u0039]\uFE0F?\u20E3|[\u3299\u3297\u303D\u3030\u24C2\u203C\u2049\u25AA\u25AB\u25B6\u25C0\u25FB-\u25FE\u00A9\u00AE\u2122\u2139\u2600-\u26FF\u2B05-\u2B07\u2B1B\u2B1C\u2B50\u2B55\u231A\u231B\u2328\u23CF\u23E9-\u23F3\u23F8-\u23FA\u2934\u2935\u2190-\u21FF]/gu;

export function removeEmoji(text?: string): string {
  return (text ?? '').replace(emoji, '');
}

export function isNonEmoji(text?: string): boolean {
  return Boolean(text) && removeEmoji(text) === text;
}

/** The first `length` UTF-16 units, one less where the cut would split an emoji. */
export function beginningOf(text: string, length: number): string {
  const isSplit = /[\uD800-\uDBFF]/.test(text.charAt(length - 1)) && text.length > length;
  return text.slice(0, isSplit ? length - 1 : length);
}

/** Cuts a text to `length` and appends "...". */
export const shortened = (text: string, length: number): string =>
  text.length > length ? `${beginningOf(text, length)}...` : text;

/** As many whole words from the start of the text as fit. A single long word is cut. */
export function firstWords(text: string, length: number): string {
  const beginning = beginningOf(text, length);
  const isWhole = !text.charAt(beginning.length).trim();
  return isWhole ? beginning.trimEnd() : beginning.replace(/\s+\S*$/, '');
}
