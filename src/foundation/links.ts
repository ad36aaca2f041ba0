import { LinkifyIt } from 'linkify-it';
import { API_PATH_ORIGIN } from './config';

export type LinkedPart = { text: string; url?: string };

let finder: LinkifyIt | undefined;

/** Cuts a text at the web addresses in it, which people also write without "https://". */
export function linkedParts(text: string): LinkedPart[] {
  // Far from every text that could hold one does.
  if (!/\.|:\/\//.test(text)) return [{ text }];
  finder ??= createFinder();
  const parts: LinkedPart[] = [];
  let end = 0;
  for (const { index, lastIndex, raw, url } of finder.match(withoutParticles(text)) ?? []) {
    parts.push({ text: text.slice(end, index) }, { text: raw, url: secure(url) });
    end = lastIndex;
  }
  parts.push({ text: text.slice(end) });
  return parts.filter((part) => part.text !== '');
}

export const firstLink = (text = ''): string | undefined =>
  linkedParts(text).find(({ url }) => url)?.url;

/** Where a link leads that somebody has entered in a field of its own, if it leads anywhere. */
export function enteredLink(text = ''): string | undefined {
  const entered = text.trim();
  return /^(https?:\/\/|[^\s@]+\.)\S+$/i.test(entered) ? entered : firstLink(entered);
}

/**
 * Korean words are often written right after or before an address: "gear.kr에서". Blanks in their
 * place keep them out of it, and everything where it is.
 */
const withoutParticles = (text: string) =>
  text
    .replace(/([a-z\d])([가-힣]+)/gi, (_, last, word) => last + ' '.repeat(word.length))
    .replace(/[가-힣](?=https?:\/\/)/gi, ' ');

function createFinder() {
  const created = new LinkifyIt({ fuzzyLink: true, fuzzyEmail: false });
  for (const other of ['mailto:', 'ftp:', '//']) created.add(other, null);
  return created;
}

/** Only what is at the start is the scheme. The service's own pages are taken as they are. */
const secure = (url: string) =>
  url.startsWith(`${API_PATH_ORIGIN}/`) ? url : `https://${url.replace(/^(https?:)?\/\//i, '')}`;
