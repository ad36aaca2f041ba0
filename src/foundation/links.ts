import { LinkifyIt } from 'linkify-it';
import { API_PATH_ORIGIN } from './config';

export type LinkedPart = { text: string; url?: string };

let finder: LinkifyIt | undefined;

/**
 * Removes marks that can't be seen: some are copied with a text, and with those for languages that
 * are written from right to left "ab.pw/moc.sknab" would read "banks.com/wp.ba".
 */
export const withoutMarks = (text: string): string =>
  text.replace(/[\u061C\u200B\u200E\u200F\u202A-\u202E\u2060\u2066-\u2069\uFEFF]/g, '');

/** Letters that are written from right to left, such as Arabic and Hebrew ones. */
const leftward = /[\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFF\u{10800}-\u{10FFF}\u{1E800}-\u{1EFFF}]/u;

/**
 * Keeps the parts of a shown address in their order. With such a letter, "ab.pw/…/bank.com" could
 * begin with the bank. Other addresses stay as they are, for those who copy them.
 */
export const isolated = (address: string): string =>
  leftward.test(address) ? `\u2066${address}\u2069` : address;

/** Splits a text at its web addresses, including those without "https://". */
export function linkedParts(written: string): LinkedPart[] {
  const text = withoutMarks(written);
  // Most texts hold none: skip the expensive search.
  if (!/\.|:\/\//.test(text)) return [{ text }];
  finder ??= createFinder();
  const parts: LinkedPart[] = [];
  let end = 0;
  for (const { index, lastIndex, raw, url } of finder.match(withoutNeighbours(text)) ?? []) {
    if (!plainAddress.test(raw)) continue;
    parts.push({ text: text.slice(end, index) }, { text: raw, url: secure(url) });
    end = lastIndex;
  }
  parts.push({ text: text.slice(end) });
  return parts.filter((part) => part.text !== '');
}

export const firstLink = (text = ''): string | undefined =>
  linkedParts(text).find(({ url }) => url)?.url;

/** The address that a member has entered in a link field; undefined if it isn't one. */
export function enteredLink(text = ''): string | undefined {
  const entered = withoutMarks(text).trim();
  return plainAddress.test(entered) ? secure(entered) : undefined;
}

/**
 * Begins with the site that it opens: "https://bank.com@ab.pw" and "https://bank.com⁄ab.pw" lead to
 * ab.pw. Letters of other scripts can look like Latin ones.
 */
const plainAddress = /^(https?:\/\/|(?=[^/?#]*\.[\w가-힣]))[\w가-힣.-]+(:\d+)?([/?#]\S*)?$/i;

/**
 * Emoji, arrows and other symbols, and letters as in "ㅋㅋ". The unseen signs within emoji count only
 * there: "n\u200Daver.com" would read "naver.com" and lead to aver.com.
 */
const symbols =
  /[ㄱ-ㆎ\u2190-\u27BF\u2B00-\u2BFF\u{1F000}-\u{1FBFF}]|(?<![\u200D\uFE0F!-~가-힣])[\u200D\uFE0F]/gu;

const blank = (text: string) => ' '.repeat(text.length);

/**
 * Korean particles are written right after an address without a space: "gear.kr에서". So are "~~" and
 * "^^", emoji, on either side, and a label before it: "카페:gear.kr". Replacing them with blanks keeps
 * them out of the match and all positions unchanged.
 */
const withoutNeighbours = (text: string) =>
  text
    .replace(symbols, blank)
    // Looking behind saves time on long rows of them.
    .replace(/(?<![~^])[~^]+(?=[!?.,;]*(?!\S))/g, blank)
    .replace(/([가-힣]):/g, '$1 ')
    .replace(/([a-z\d])([가-힣]+)/gi, (_, last, word) => last + blank(word))
    .replace(/[가-힣](?=https?:\/\/)/gi, ' ');

function createFinder() {
  const created = new LinkifyIt({ fuzzyLink: true, fuzzyEmail: false });
  for (const other of ['mailto:', 'ftp:', '//']) created.add(other, null);
  return created;
}

/** Makes it an "https://" address, except for the service's own pages. */
export const secure = (url: string) =>
  url.startsWith(`${API_PATH_ORIGIN}/`) ? url : `https://${url.replace(/^(https?:)?\/\//i, '')}`;
