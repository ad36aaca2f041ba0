import {
  APP_SCHEME,
  DEEP_LINK_SERVICE_HOST,
  DYNAMIC_LINK_HOST,
  SHORT_URL_PREFIX,
} from '@/foundation/config';
import { parseDeepLink } from '@/navigation/deepLink';
import { deepLinkTarget } from '@/navigation/deepLinkTable';
import { parseWebAddress, pathOnService } from '@/navigation/webAddress';

/** What becomes of an address that a page asks for, or that the web view is opened with. */
export type PageRequest = {
  kind:
    | 'page'
    /** A screen of the app shows it. */
    | 'appLink'
    /** The link service knows the page behind it. */
    | 'shortLink'
    /** The deep-link service tells the app where it leads. */
    | 'deepLinkService'
    | 'intent'
    /** Some other app may take it: a phone number, a mail address, a store. */
    | 'otherApp'
    | 'nothing';
  address: string;
};

/** What a frame inside a page loads from the web is its own; nothing of it leads into the app. */
export function sortRequest(address: string, system: string, isTopFrame = true): PageRequest {
  const host = parseWebAddress(address)?.host;
  if (host !== undefined && !isTopFrame) return { kind: 'page', address };
  if (host === DEEP_LINK_SERVICE_HOST) return { kind: 'deepLinkService', address };
  // Those that the app itself has shared may have another host.
  const isShared = address.startsWith(`${SHORT_URL_PREFIX}?`);
  if (host === DYNAMIC_LINK_HOST || isShared) return { kind: 'shortLink', address };
  if (host !== undefined) return { kind: isAppPage(address) ? 'appLink' : 'page', address };
  // The web view itself tells that an address is broken.
  if (/^(https?|about):/i.test(address)) return { kind: 'page', address };
  if (address.startsWith(APP_SCHEME)) return { kind: 'appLink', address };
  if (system === 'android' && address.startsWith('intent:')) return sortIntent(address);
  // These reach into the phone or the page itself: no other app has a say in them.
  const isInner = /^(file|content|javascript|data|blob):/i.test(address);
  return { kind: isInner ? 'nothing' : 'otherApp', address };
}

function isAppPage(address: string): boolean {
  const link = pathOnService(address) === undefined ? undefined : parseDeepLink(address);
  return link !== undefined && deepLinkTarget(link) !== undefined;
}

/** On Android a short link may come wrapped into an intent, with its target written out. */
function sortIntent(address: string): PageRequest {
  const wrapped = parseWebAddress(address.replace(/^intent:/, 'https:').replace(/#.*$/s, ''));
  if (wrapped?.host !== DYNAMIC_LINK_HOST) return { kind: 'intent', address };
  return { kind: 'appLink', address: wrapped.searchParams.get('link') ?? '' };
}
