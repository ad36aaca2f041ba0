import {
  APP_SCHEME,
  DEEP_LINK_SERVICE_HOST,
  DYNAMIC_LINK_HOST,
  SHORT_URL_PREFIX,
} from '@/foundation/config';
import { parseDeepLink } from '@/navigation/deepLink';
import { deepLinkTarget } from '@/navigation/deepLinkTable';
import { pathOnService } from '@/navigation/pathOnService';
import { parseWebAddress } from '@/platform/webAddress';

/** How to handle an address that a page requests, or that the web view is opened with. */
export type PageRequest = {
  kind:
    | 'page'
    /** The app has a screen for it. */
    | 'appLink'
    /** The link service resolves it to a page. */
    | 'shortLink'
    /** The deep-link service resolves it for the app. */
    | 'deepLinkService'
    | 'intent'
    /** For another app: a phone number, an email address, a store. */
    | 'otherApp'
    | 'nothing';
  address: string;
};

/** Classifies an address. Web addresses within a frame always load in the frame. */
export function sortRequest(address: string, system: string, isTopFrame = true): PageRequest {
  const host = parseWebAddress(address)?.host;
  if (host !== undefined && !isTopFrame) return { kind: 'page', address };
  if (host === DEEP_LINK_SERVICE_HOST) return { kind: 'deepLinkService', address };
  // Links shared by the app itself may have another host.
  const isShared = address.startsWith(`${SHORT_URL_PREFIX}?`);
  if (host === DYNAMIC_LINK_HOST || isShared) return { kind: 'shortLink', address };
  if (host !== undefined) return { kind: isAppPage(address) ? 'appLink' : 'page', address };
  // The web view reports broken addresses itself.
  if (/^(https?|about):/i.test(address)) return { kind: 'page', address };
  if (address.startsWith(APP_SCHEME)) return { kind: 'appLink', address };
  if (system === 'android' && address.startsWith('intent:')) return sortIntent(address);
  // These access the phone or the page itself, and must never be passed to other apps.
  const isInner = /^(file|content|javascript|data|blob):/i.test(address);
  return { kind: isInner ? 'nothing' : 'otherApp', address };
}

function isAppPage(address: string): boolean {
  const link = pathOnService(address) === undefined ? undefined : parseDeepLink(address);
  return link !== undefined && deepLinkTarget(link) !== undefined;
}

/** On Android, a short link can be wrapped in an intent that contains its target. */
function sortIntent(address: string): PageRequest {
  const wrapped = parseWebAddress(address.replace(/^intent:/, 'https:').replace(/#.*$/s, ''));
  if (wrapped?.host !== DYNAMIC_LINK_HOST) return { kind: 'intent', address };
  return { kind: 'appLink', address: wrapped.searchParams.get('link') ?? '' };
}
