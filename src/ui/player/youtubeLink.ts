import { VIDEO_SITE_DOMAIN, VIDEO_SITE_SHORT_DOMAIN } from '@/foundation/config';
import { linkedParts } from '@/foundation/links';
import { removeLineBreak } from '@/foundation/text';
import { parseWebAddress } from '@/platform/webAddress';

export type YoutubeVideo = {
  id: string;
  /** A vertical video. */
  isShorts: boolean;
};

/** Finds the video of a link entered by a user; undefined for all other texts. */
export function findYoutubeVideo(link: string): YoutubeVideo | undefined {
  const text = link.trim();
  const url = parseWebAddress(/^https?:/i.test(text) ? text : `https://${text}`);
  if (!url) return undefined;
  const isShort = isOnHost(url, VIDEO_SITE_SHORT_DOMAIN);
  if (!isShort && !isOnHost(url, VIDEO_SITE_DOMAIN)) return undefined;

  const [first = '', second = ''] = url.pathname.slice(1).split('/');
  const isShorts = !isShort && first === 'shorts' && second !== '';
  const id = isShorts ? second : (isShort && first) || queryValue(text, 'v');
  // The id is inserted into the player's page: other characters could inject a script.
  return /^[\w-]+$/.test(id) ? { id, isShorts } : undefined;
}

/**
 * The value for a link field: other apps' "share" copies the link with words around it, which are
 * removed.
 */
export function enteredVideoLink(text: string): string {
  const isAlone = !/\s/.test(text.trim()) && findYoutubeVideo(text);
  const links = isAlone ? [] : linkedParts(text);
  return removeLineBreak(links.find(({ url }) => url && findYoutubeVideo(url))?.url ?? text);
}

/** The start time in a link, in seconds. */
export function startSecond(link: string): number {
  return Number(queryValue(link, 't').replace(/\D/g, ''));
}

export function linkAtSecond(link: string, second: number): string {
  return `${link.trim()}${link.includes('?') ? '&' : '?'}t=${second}s`;
}

function isOnHost({ hostname }: URL, domain: string): boolean {
  return hostname === domain || hostname.endsWith(`.${domain}`);
}

/** Also reads parameters after a second question mark, as in carelessly joined links. */
function queryValue(link: string, name: string): string {
  const query = link.split('#')[0]?.split('?')[1] ?? '';
  const pairs = query.split('&').map((pair) => pair.split('='));
  return pairs.filter(([key]) => key === name).at(-1)?.[1] ?? '';
}
