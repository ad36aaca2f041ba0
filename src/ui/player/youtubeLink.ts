import { VIDEO_SITE_DOMAIN, VIDEO_SITE_SHORT_DOMAIN } from '@/foundation/config';
import { linkedParts } from '@/foundation/links';
import { removeLineBreak } from '@/foundation/text';
import { parseWebAddress } from '@/navigation/webAddress';

export type YoutubeVideo = {
  id: string;
  /** Upright, as filmed with a phone. */
  isShorts: boolean;
};

/** The video behind a link that somebody typed; nothing for every other text. */
export function findYoutubeVideo(link: string): YoutubeVideo | undefined {
  const text = link.trim();
  const url = parseWebAddress(/^https?:/i.test(text) ? text : `https://${text}`);
  if (!url) return undefined;
  const isShort = isOnHost(url, VIDEO_SITE_SHORT_DOMAIN);
  if (!isShort && !isOnHost(url, VIDEO_SITE_DOMAIN)) return undefined;

  const [first = '', second = ''] = url.pathname.slice(1).split('/');
  const isShorts = !isShort && first === 'shorts' && second !== '';
  const id = isShorts ? second : (isShort && first) || queryValue(text, 'v');
  // The id is written into the player's page, where other letters could become a script.
  return /^[\w-]+$/.test(id) ? { id, isShorts } : undefined;
}

/** What a field takes of a text: what "share" copies in other apps has words around the address. */
export function enteredVideoLink(text: string): string {
  const isAlone = !/\s/.test(text.trim()) && findYoutubeVideo(text);
  const links = isAlone ? [] : linkedParts(text);
  return removeLineBreak(links.find(({ url }) => url && findYoutubeVideo(url))?.url ?? text);
}

/** The second at which the link wants to start. */
export function startSecond(link: string): number {
  return Number(queryValue(link, 't').replace(/\D/g, ''));
}

export function linkAtSecond(link: string, second: number): string {
  return `${link.trim()}${link.includes('?') ? '&' : '?'}t=${second}s`;
}

function isOnHost({ hostname }: URL, domain: string): boolean {
  return hostname === domain || hostname.endsWith(`.${domain}`);
}

/** Also finds it in links that were glued together with a second question mark. */
function queryValue(link: string, name: string): string {
  const query = link.split('#')[0]?.split('?')[1] ?? '';
  const pairs = query.split('&').map((pair) => pair.split('='));
  return pairs.filter(([key]) => key === name).at(-1)?.[1] ?? '';
}
